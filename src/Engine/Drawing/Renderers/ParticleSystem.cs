using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Soft puffs that appear on a ring around the object and then drift through the world by themselves. Its materials have the
/// shader "Particles/Puff".
/// </summary>
public sealed class ParticleSystem : Renderer
{
    const int Corners = 4;

    readonly Random dice = new(1);
    Particle[] particles = [];
    Mesh? mesh;
    int count;
    float due;

    [Setting] public int MaxParticles { get; set; } = 32;

    /// <summary>Particles a second.</summary>
    [Setting] public float Rate { get; set; } = 5;

    /// <summary>In seconds.</summary>
    [Setting] public float Lifetime { get; set; } = 5;

    [Setting] public float Size { get; set; } = 1;

    /// <summary>The least and the greatest distance at which they appear.</summary>
    [Setting] public Vector2 Ring { get; set; }

    /// <summary>Each sets off level, in a direction of its own.</summary>
    [Setting] public float Speed { get; set; }

    /// <summary>Those that live; they can be changed in place.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    public override Mesh? Shape => count > 0 ? mesh : null;

    /// <summary>Adds one, if there is room.</summary>
    public void Emit(Vector3 position, Vector3 velocity)
    {
        if (count < particles.Length) particles[count++] = new() { Position = position, Velocity = velocity, RemainingLifetime = Lifetime };
    }

    protected internal override void OnCreated()
    {
        particles = new Particle[MaxParticles];
        Vector2[] quad = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        int[] triangles = [0, 1, 2, 2, 3, 0];
        mesh = new Mesh
        {
            Positions = new Vector3[MaxParticles * Corners],
            Colors = new Color32[MaxParticles * Corners],
            TextureCoordinates = [.. particles.SelectMany(_ => quad)],
            // A corner's normal says how far it lies from the middle, as the camera sees it.
            Normals = new Vector3[MaxParticles * Corners],
            Submeshes = [[.. particles.SelectMany((_, i) => triangles.Select(corner => i * Corners + corner))]],
        };
    }

    protected internal override void OnFrame()
    {
        var seconds = World.Clock.Delta;
        for (var i = count - 1; i >= 0; i--)
        {
            particles[i].Position += particles[i].Velocity * seconds;
            particles[i].RemainingLifetime -= seconds;
            if (particles[i].RemainingLifetime <= 0) particles[i] = particles[--count];
        }
        for (due += Rate * seconds; due >= 1; due--)
            Emit(Transform.Position + AnyWay() * float.Lerp(Ring.X, Ring.Y, dice.NextSingle()), AnyWay() * Speed);
    }

    protected internal override void OnLateFrame()
    {
        if (mesh is null) return;
        var toLocal = Transform.WorldToLocal;
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var lives = i / Corners < count;
            var particle = particles[lives ? i / Corners : 0];
            var presence = MathF.Sin(Math.Clamp(particle.RemainingLifetime / Lifetime, 0, 1) * MathF.PI);
            mesh.Positions[i] = Vector3.Transform(particle.Position, toLocal);
            mesh.Normals[i] = lives ? new Vector3((mesh.TextureCoordinates[i] - new Vector2(0.5f)) * Size, 0) : Vector3.Zero;
            mesh.Colors[i] = (Color32)Color.White.WithAlpha(presence);
        }
        var middles = Bounds.Around(mesh.Positions);
        mesh.Bounds = new(middles.Min - new Vector3(Size), middles.Max + new Vector3(Size));
        mesh.Changed();
    }

    protected internal override void OnDestroyed() => mesh?.Destroy();

    Vector3 AnyWay()
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        return new(sin, 0, cos);
    }

    /// <summary>One puff, in the world's space.</summary>
    public struct Particle
    {
        public Vector3 Position, Velocity;
        public float RemainingLifetime;
    }
}
