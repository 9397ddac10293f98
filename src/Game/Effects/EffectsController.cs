using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Session;

namespace Velmor.Game.Effects;

/// <summary>Makes the rings with which members aim, and knows the local member's.</summary>
public sealed class EffectsController : SingletonSkribFast<EffectsController>
{
    /// <summary>By <see cref="EffectType"/>.</summary>
    [Setting] Template[] effects = [];

    /// <summary>A ring that no one else in a room knows of needn't end; it is kept for the next spell.</summary>
    SceneObject? spareRing;

    public enum EffectType
    {
        TestTargetRing,
        SyncTargetRing,
    }

    public Transform? OwnTargetRing { get => field is { Owner.IsDestroyed: false } ? field : null; private set; }

    public static SceneObject? StartEffect(EffectType type, Vector3 position)
    {
        if (Instance is not { } self) return null;
        if (type != EffectType.SyncTargetRing || self.TakeSpareRing() is not { } ring)
            return self.World.Copy(self.effects[(int)type].Root, position, Quaternion.Identity);
        ring.Transform.Position = position;
        ring.Active = true;
        return ring;
    }

    /// <summary>Ends a ring that <see cref="StartEffect"/> has made.</summary>
    public static void EndRing(SceneObject ring)
    {
        if (Instance is not { } self || self.spareRing.Exists() || ring.Get<QuorlReplicator>() is { Enabled: true }) ring.Destroy();
        else self.KeepRing(ring);
    }

    /// <summary>Makes the ring for the next spell, unless there is one.</summary>
    internal static void StockRing()
    {
        if (!RoomManager.IsSingleMode || Instance is not { } self || self.spareRing.Exists()) return;
        if (StartEffect(EffectType.SyncTargetRing, Vector3.Zero) is { } ring) EndRing(ring);
    }

    public static void SetOwnTargetRing(Transform? ring) => Instance?.OwnTargetRing = ring;

    void KeepRing(SceneObject ring)
    {
        ring.Active = false;
        spareRing = ring;
    }

    SceneObject? TakeSpareRing()
    {
        if (!RoomManager.IsSingleMode || spareRing.OrNull() is not { } ring) return null;
        spareRing = null;
        return ring;
    }
}
