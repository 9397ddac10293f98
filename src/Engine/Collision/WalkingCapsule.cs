using System.Numerics;

namespace Velmor.Engine;

/// <summary>One move of a character, made of sweeps that stop a little before what they meet.</summary>
ref struct WalkingCapsule(CollisionSpace space, int obstacles, List<CharacterHit> hits)
{
    const int MostTurns = 4;

    /// <summary>Where the move began, before anything pushed the capsule.</summary>
    internal required Vector3 Start { get; init; }

    internal Vector3 Position { get; set; }

    internal CharacterSides Touched { get; private set; }

    internal required float Radius { get; init; }

    internal required float HalfLength { get; init; }

    internal required float Skin { get; init; }

    internal required float StepOffset { get; init; }

    /// <summary>The upward part of the normal below which ground is too steep.</summary>
    internal required float FlattestWall { get; init; }

    /// <summary>Goes the shortest way out of what the capsule stands in; false when it stands free.</summary>
    internal bool LeaveOverlap()
    {
        var query = new SeparationQuery(Position, Radius, HalfLength);
        space.Ask(ref query, obstacles, ignoreTriggers: true);
        if (query.Depth <= 0f) return false;
        Position += query.Direction * (query.Depth + Skin);
        return true;
    }

    internal void Rise(float height)
    {
        if (Advance(Vector3.UnitY * height, out _, out _)) Touched |= CharacterSides.Above;
    }

    /// <summary>Goes down until something carries the capsule; slides down where it is too steep.</summary>
    internal void Fall(float height)
    {
        var left = -Vector3.UnitY * height;
        var previous = Vector3.Zero;
        for (var turn = 0; turn < MostTurns && Advance(left, out var hit, out var done); turn++)
        {
            Touched |= CharacterSides.Below;
            if (Carries(hit)) return;
            left = Along(left * (1f - done), hit.Normal, previous);
            previous = hit.Normal;
            if (left.Y >= 0f) return;
        }
    }

    /// <summary>Goes sideways along walls and up slopes; tries to step over what is in the way.</summary>
    internal void Walk(Vector3 motion)
    {
        var start = Position;
        var hitsBefore = hits.Count;
        var isBlocked = Slide(motion);
        if (!isBlocked && Position.X == Start.X && Position.Z == Start.Z) LeaveTouch(motion);
        if (!isBlocked || StepOffset <= 0f) return;

        var (plainEnd, hitsOnPlainWay) = (Position, hits.Count);
        Position = start;
        Advance(Vector3.UnitY * StepOffset, out _, out _);
        var lift = Position.Y - start.Y;
        Slide(motion);
        var landed = Advance(-Vector3.UnitY * lift, out var ground, out _);
        var gain = Vector3.Dot(Position - plainEnd, motion) / motion.Length();
        var highest = start.Y - HalfLength - Radius + StepOffset;
        if (gain > Skin && (!landed || ground.Point.Y <= highest && Carries(ground)))
        {
            hits.RemoveRange(hitsBefore, hitsOnPlainWay - hitsBefore);
            return;
        }
        Position = plainEnd;
        hits.RemoveRange(hitsOnPlainWay, hits.Count - hitsOnPlainWay);
    }

    // Flat ground that is touched without a gap can hold the capsule by mere rounding; with the gap it can't. Every other move stays
    // as it is.
    void LeaveTouch(Vector3 motion)
    {
        var (held, hitsBefore) = (Position, hits.Count);
        Advance(Vector3.UnitY * Skin, out _, out _);
        Slide(motion);
        if (Vector3.Dot(Position - held, motion) > Skin * motion.Length()) return;
        Position = held;
        hits.RemoveRange(hitsBefore, hits.Count - hitsBefore);
    }

    // True when something too steep was in the way.
    bool Slide(Vector3 motion)
    {
        var left = motion;
        var previous = Vector3.Zero;
        var blocked = false;
        for (var turn = 0; turn < MostTurns && Advance(left, out var hit, out var done); turn++)
        {
            Touched |= CharacterSides.Sides;
            var normal = hit.Normal;
            if (normal.Y < FlattestWall && normal with { Y = 0f } is var level && level != Vector3.Zero)
            {
                blocked = true;
                normal = Vector3.Normalize(level);
            }
            left = Along(left * (1f - done), normal, previous);
            previous = normal;
            if (Vector3.Dot(left, motion) <= 0f) break;
        }
        return blocked;
    }

    // Moves as far as possible; true when something was in the way.
    bool Advance(Vector3 motion, out CharacterHit hit, out float done)
    {
        hit = default;
        done = 1f;
        var length = motion.Length();
        if (length < 1e-6f) return false;
        var direction = motion / length;
        var query = new SweepQuery(Position, direction * (length + Skin), Radius, HalfLength, heldByTouch: true);
        space.Ask(ref query, obstacles, ignoreTriggers: true);
        if (query.Answer(out var met))
        {
            // The gap is measured square to the surface, so on a slant the way ends earlier.
            var free = met.Distance - Skin / MathF.Max(-Vector3.Dot(direction, met.Normal), 1e-3f);
            done = Math.Clamp(free / length, 0f, 1f);
        }
        Position += motion * done;
        if (done == 1f) return false;
        hit = new(met.Collider, met.Point, met.Normal, direction);
        hits.Add(hit);
        return true;
    }

    // On the edge of a step the capsule's own normal is slanted: there the ground just behind the edge counts.
    readonly bool Carries(in CharacterHit hit)
    {
        if (hit.Normal.Y >= FlattestWall) return true;
        var inward = -hit.Normal with { Y = 0f };
        var above = hit.Point + Vector3.Normalize(inward) * (Radius * 0.05f) + Vector3.UnitY * (Radius * 0.1f);
        return space.RayCast(above, -Vector3.UnitY, Radius * 0.2f, obstacles, out var ground, ignoreTriggers: true)
            && ground.Normal.Y >= FlattestWall;
    }

    // What is left of a motion along a surface; between two surfaces only the way along both.
    static Vector3 Along(Vector3 motion, Vector3 normal, Vector3 previous)
    {
        var along = motion - normal * Vector3.Dot(motion, normal);
        if (previous == Vector3.Zero || Vector3.Dot(along, previous) >= 0f) return along;
        var crease = Vector3.Cross(normal, previous);
        return crease.LengthSquared() < 1e-8f ? Vector3.Zero : crease * (Vector3.Dot(motion, crease) / crease.LengthSquared());
    }
}
