using System.Numerics;

namespace Velmor.Game.Hud;

/// <summary>Where an arrow stands, counted from the middle of the screen, and where it points.</summary>
readonly record struct ArrowPlacement(Vector2 Position, Vector2 Direction)
{
    const float PADDING_X = 0.91f;
    const float PADDING_Y = 0.85f;
    const float NearDepth = 10;
    const float FarDepth = 200;

    /// <summary>So far apart, two arrows don't cover each other.</summary>
    const float Width = 110;

    /// <param name="viewport">Where the camera would show the member; 0 to 1 is the screen.</param>
    /// <param name="fromCamera">The way to the member in the camera's axes: right, up and ahead.</param>
    internal static bool IsOnScreen(Vector2 viewport, Vector3 fromCamera) =>
        viewport is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } && fromCamera.Z > 0;

    /// <summary>Null for a member who is exactly on the camera's axis.</summary>
    internal static ArrowPlacement? Find(Vector2 viewport, Vector3 fromCamera, Vector2 screen)
    {
        var side = fromCamera.AsVector2();
        if (side == Vector2.Zero) return null;
        var reach = screen / 2 * new Vector2(PADDING_X, PADDING_Y);
        var edge = side / MathF.Max(MathF.Abs(side.X) / reach.X, MathF.Abs(side.Y) / reach.Y);

        // Near the camera and behind it, the projection says little about the way.
        if (fromCamera.Z < NearDepth) return new(edge, side);
        var projected = (viewport - new Vector2(0.5f)) * screen;
        var farness = MathF.Min((fromCamera.Z - NearDepth) / (FarDepth - NearDepth), 1);
        var position = Vector2.Lerp(edge, Vector2.Clamp(projected, -reach, reach), farness);
        return new(position, projected - position);
    }

    /// <summary>Leaves the lower left corner, which the command fills, by the shorter way.</summary>
    internal ArrowPlacement OutOfCorner(Vector2 corner, Vector2 screen)
    {
        var place = Position;
        var missing = corner - screen / 2 - place;
        if (missing is { X: > 0, Y: > 0 }) place += missing.X < missing.Y ? missing with { Y = 0 } : missing with { X = 0 };
        return this with { Position = place };
    }

    /// <summary>Moves along the edge, towards its middle, until none of the other arrows is covered.</summary>
    internal ArrowPlacement Beside(ReadOnlySpan<ArrowPlacement> others, Vector2 screen)
    {
        var reach = screen / 2 * new Vector2(PADDING_X, PADDING_Y);
        var axis = MathF.Abs(Position.X) / reach.X < MathF.Abs(Position.Y) / reach.Y ? 0 : 1;
        var place = Position;
        var step = place[axis] > 0 ? -Width : Width;
        for (var pass = 0; pass < others.Length; pass++)
            foreach (var (other, _) in others)
                if (Vector2.Distance(place, other) < Width) place[axis] = other[axis] + step;
        return this with { Position = place };
    }
}
