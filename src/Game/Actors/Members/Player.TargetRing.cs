/*
 * Carries out aiming requests for the member led on this device; requests for other members are
 * dropped. UpdateTargetRing starts, ends or moves the ring by show mode. TargetRing holds it
 * between calls, and each change is passed on to CombinationHintChart, while EffectsController
 * learns which ring is the own one.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Hud;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// The ring on the ground with which a member aims.
partial class Player
{
    const int HideRing = 0;
    const int ShowRing = 1;
    const int LeaveRing = 3;

    /// <summary>The ring of another player's member sets itself here.</summary>
    public SyncTargetRing? TargetRing { get => field.OrNull(); set; }

    public void UpdateTargetRing(in SetTargetRingParam param)
    {
        if (!isLocal || param.m_showMode == LeaveRing) return;
        if (param.m_showMode == ShowRing)
        {
            ShowTargetRing(param.m_targetPos);
            return;
        }
        // A mode without a constant, such as 2, reaches the move at the end. Without a ring,
        // hiding and moving do nothing.
        if (TargetRing is not { } ring) return;
        if (param.m_showMode == HideRing)
        {
            // This must come before the removal, which clears TargetRing.
            CombinationHintChart.SetTargetRingPosition(ring.Transform.LocalPosition);
            RemoveTargetRing();
            return;
        }
        ring.Transform.Position = param.m_targetPos;
        CombinationHintChart.SetTargetRingPosition(param.m_targetPos);
    }

    void ShowTargetRing(Vector3 position)
    {
        TargetRing ??= EffectsController.StartEffect(EffectsController.EffectType.SyncTargetRing, position)?.Get<SyncTargetRing>();
        if (TargetRing is not { } ring) return;
        ring.SetUniqueId(ObjAdapter.UniqueObjId);
        EffectsController.SetOwnTargetRing(ring.Transform);
        CombinationHintChart.SetTargetRingPosition(position);
    }

    void RemoveTargetRing()
    {
        if (TargetRing is not { } ring) return;
        EffectsController.EndRing(ring.Owner);
        TargetRing = null;
        EffectsController.SetOwnTargetRing(null);
    }
}
