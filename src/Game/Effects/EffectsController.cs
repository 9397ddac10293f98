using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Makes the rings with which members aim, and knows the local member's.</summary>
public sealed class EffectsController
{
    public enum EffectType
    {
        TestTargetRing,
        SyncTargetRing,
    }

    // WAITS: EffectsController.StartEffect
    public static SceneObject? StartEffect(EffectType type, Vector3 position) => null;

    // WAITS: EffectsController.SetOwnTargetRing
    public static void SetOwnTargetRing(Transform? ring) { }

    // WAITS: EffectsController.Instance
    public static EffectsController? Instance => null;

    // WAITS: EffectsController.OwnTargetRing
    public Transform? OwnTargetRing => null;
}
