using System.Numerics;

namespace Velmor.Engine;

/// <summary>A value at a time in seconds.</summary>
public readonly record struct Key<T>(float Time, T Value);

/// <summary>Reads the values between keys, which stand in the order of their times.</summary>
static class Keys
{
    internal static Vector3 At(this Key<Vector3>[] keys, float time)
    {
        var next = Next(keys, time, out var part);
        return part == 0f ? keys[next].Value : Vector3.Lerp(keys[next - 1].Value, keys[next].Value, part);
    }

    internal static Vector4 At(this Key<Vector4>[] keys, float time)
    {
        var next = Next(keys, time, out var part);
        return part == 0f ? keys[next].Value : Vector4.Lerp(keys[next - 1].Value, keys[next].Value, part);
    }

    internal static Quaternion At(this Key<Quaternion>[] keys, float time)
    {
        var next = Next(keys, time, out var part);
        return part == 0f ? keys[next].Value : Quaternion.Lerp(keys[next - 1].Value, keys[next].Value, part);
    }

    // The key to go to, and how much of the way from the one before it has been gone; 0 stands for the key itself.
    static int Next<T>(Key<T>[] keys, float time, out float part)
    {
        part = 0f;
        if (time <= keys[0].Time) return 0;
        if (time >= keys[^1].Time) return keys.Length - 1;
        int low = 0, high = keys.Length - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        part = (time - keys[low].Time) / (keys[high].Time - keys[low].Time);
        return part == 0f ? low : high;
    }
}
