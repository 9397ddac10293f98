using System.Numerics;

namespace Velmor.Vusk;

/// <summary>The one pair of ears. As in the scene, x is to the right of who looks along z with y above.</summary>
readonly record struct Listener(Vector3 Position, Vector3 Right, Vector3 Up, Vector3 Forward)
{
    public Vector3 Velocity { get; init; }

    public static Listener AtOrigin => new(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);

    /// <summary>Null when the numbers give no place or no direction.</summary>
    public static Listener? At(Vector3 position, Vector3 forward, Vector3 up)
    {
        var right = Vector3.Normalize(Vector3.Cross(up, forward));
        if (!float.IsFinite(position.LengthSquared() + right.LengthSquared())) return null;
        forward = Vector3.Normalize(forward);
        return new Listener(position, right, Vector3.Cross(forward, right), forward);
    }

    /// <summary>A way through the scene as right, up and forward.</summary>
    public Vector3 See(Vector3 way) => new(Vector3.Dot(way, Right), Vector3.Dot(way, Up), Vector3.Dot(way, Forward));
}
