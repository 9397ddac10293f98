using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Makes the rings with which members aim, and knows the local member's.</summary>
public sealed class EffectsController : SingletonSkribFast<EffectsController>
{
    /// <summary>By <see cref="EffectType"/>.</summary>
    [Setting] Template[] effects = [];

    public enum EffectType
    {
        TestTargetRing,
        SyncTargetRing,
    }

    public Transform? OwnTargetRing { get => field is { Owner.IsDestroyed: false } ? field : null; private set; }

    public static SceneObject? StartEffect(EffectType type, Vector3 position) =>
        Instance is { } self ? self.World.Copy(self.effects[(int)type].Root, position, Quaternion.Identity) : null;

    public static void SetOwnTargetRing(Transform? ring) => Instance?.OwnTargetRing = ring;
}
