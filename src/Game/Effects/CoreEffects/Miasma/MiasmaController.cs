/*
 * Pushes particles inside the radius around the crystal cage outwards late in each frame and
 * shortens their lives; those at or beyond the radius are left alone.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Drives the wisps of bad air away from the crystal, and lets them fade there.</summary>
public sealed class MiasmaController : Component
{
    const float SecondsLostPerFrame = 0.1f;

    [Setting] public Transform crystalCage = null!;
    [Setting] public float intensity = 2, radius = 60;
    [Setting] public ParticleSystem? particleSystem;

    protected override void OnLateFrame()
    {
        particleSystem ??= Get<ParticleSystem>();
        if (particleSystem is null) return;
        foreach (ref var particle in particleSystem.Particles)
        {
            var away = particle.Position - crystalCage.Position;
            if (away.Length() >= radius) continue;
            // The push grows with distance: 10 units out, an intensity of 2 adds 20 to the
            // velocity, and at the centre nothing.
            particle.Velocity += away * intensity;
            particle.RemainingLifetime -= SecondsLostPerFrame;
        }
    }
}
