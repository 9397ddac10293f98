namespace Velmor.Boundary.Morx;

/// <summary>A value over a particle's life: straight lines between evenly spaced keys.</summary>
public struct Course
{
    /// <summary>The most keys that one can have.</summary>
    public const int Capacity = 8;

    readonly int count;
    readonly Array8<float> keys;

    /// <summary>Takes one key at least.</summary>
    public Course(params ReadOnlySpan<float> values)
    {
        count = values.Length;
        values.CopyTo(keys);
    }

    /// <summary>False for what no file should hold.</summary>
    public readonly bool IsSound => count is >= 1 and <= Capacity;

    /// <summary>The greatest of its keys.</summary>
    public readonly float Peak
    {
        get
        {
            var peak = 0f;
            foreach (var key in keys) peak = MathF.Max(peak, key);
            return peak;
        }
    }

    /// <summary>The value at a share of the life, from 0 to 1.</summary>
    public readonly float At(float share)
    {
        var place = share * (count - 1);
        var before = Math.Clamp((int)place, 0, count - 1);
        return float.Lerp(keys[before], keys[Math.Min(before + 1, count - 1)], place - before);
    }
}
