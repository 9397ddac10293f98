using System.Numerics;

namespace Velmor.Orvel.Rooms;

/// <summary>A place on the ground in one word, to a quarter of a unit.</summary>
static class PackedPlace
{
    const float Parts = 4;

    public static int Pack(Vector3 place) => Round(place.X) << 16 | (ushort)Round(place.Z);

    public static Vector3 Unpack(int word, float height) => new((word >> 16) / Parts, height, (short)word / Parts);

    /// <summary>Whether a place that came from another member can be one in a map.</summary>
    public static bool IsSound(Vector3 place) => place.LengthSquared() < (float)short.MaxValue * short.MaxValue;

    static int Round(float length) => (int)Math.Clamp(MathF.Round(length * Parts), short.MinValue, short.MaxValue);
}
