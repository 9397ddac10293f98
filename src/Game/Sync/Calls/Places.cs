using System.Numerics;

namespace Velmor.Game.Sync;

/// <summary>Judges places and turns that other members may have made up.</summary>
static class Places
{
    const float Farthest = short.MaxValue;

    public static bool IsSound(Vector3 position) => position.LengthSquared() < Farthest * Farthest;

    public static bool IsSound(Vector3 position, Quaternion rotation) => IsSound(position) && MathF.Round(rotation.Length()) == 1;
}
