/*
 * Holds three arrays of values, each with a count of the slots in use that Clear sets back to 0.
 * Adding writes at the count and returns the value itself, not its number, so whoever reads back
 * must keep count: the first value after Clear has number 0.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// Values that a later pass reads back by the number of their adding. The arrays only grow, and clearing starts them anew.
partial class VelinSharedBuffer
{
    const int VECTOR3_DEFAULT_CAPACITY = 2048, VECTOR2_DEFAULT_CAPACITY = 1024, COLOR_DEFAULT_CAPACITY = 1024;

    Vector3[] vector3Buffer = new Vector3[VECTOR3_DEFAULT_CAPACITY];
    Vector2[] vector2Buffer = new Vector2[VECTOR2_DEFAULT_CAPACITY];
    Color[] colorBuffer = new Color[COLOR_DEFAULT_CAPACITY];
    int vector3Count, vector2Count, colorCount;

    /// <summary>
    /// Covers the whole array, also the stale or zero slots past the count. A span taken before an
    /// adding that grows the array still shows the old one.
    /// </summary>
    public ReadOnlySpan<Vector3> Vector3Buffer => vector3Buffer;

    public ReadOnlySpan<Vector2> Vector2Buffer => vector2Buffer;

    public ReadOnlySpan<Color> ColorBuffer => colorBuffer;

    public Vector3 AddVector3(float x, float y, float z) =>
        Add(ref vector3Buffer, ref vector3Count, new(x, y, z), VECTOR3_DEFAULT_CAPACITY);

    public Vector2 AddVector2(float x, float y) => Add(ref vector2Buffer, ref vector2Count, new(x, y), VECTOR2_DEFAULT_CAPACITY);

    public Color AddColor(float r, float g, float b, float a) =>
        Add(ref colorBuffer, ref colorCount, new(r, g, b, a), COLOR_DEFAULT_CAPACITY);

    public Color AddColor32(byte r, byte g, byte b, byte a) =>
        AddColor(r / (float)byte.MaxValue, g / (float)byte.MaxValue, b / (float)byte.MaxValue, a / (float)byte.MaxValue);

    static T Add<T>(ref T[] values, ref int count, T value, int growth)
    {
        // A full array grows by a fixed step and keeps its values: the 2049th vector makes 2048
        // slots into 4096.
        if (count == values.Length) Array.Resize(ref values, count + growth);
        return values[count++] = value;
    }
}
