/*
 * Casts a ray each frame from the parent towards the main camera and picks layer _02 when the hit
 * collider carries the marker component, otherwise _04.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Moves its effect to another draw layer while an <see cref="EffectChangeDrawLayerCollider"/> is before it.</summary>
public sealed class EffectChangeDrawLayer : Component
{
    /// <summary>
    /// Only bit 23 is set, so colliders on other layers are left out.
    /// </summary>
    const int MarkerMask = 1 << 23;

    [Setting] public float testDistance = 150;

    public Vector3 rayDir { get; private set; } = Vector3.UnitY;

    protected override void OnFrame()
    {
        if (Owner.Parent is not { Transform.Position: var from } || Current.MainCamera is not { Transform.Position: var eye }) return;
        // Normalizing a zero vector would give NaN, so the last direction stays when both
        // positions are equal.
        if (eye != from) rayDir = Vector3.Normalize(eye - from);
        var isBehind = CollisionSpace.Of(World).RayCast(from, rayDir, testDistance, MarkerMask, out var hit)
            && hit.Collider.Get<EffectChangeDrawLayerCollider>() is not null;
        Get<MorxInstance>()?.DrawLayer = isBehind ? eDrawLayer._02 : eDrawLayer._04;
    }
}
