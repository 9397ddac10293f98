namespace Velmor.Engine;

/// <summary>A smooth line through keys, which stand in the order of their times; level before the first and after the last.</summary>
public sealed class Curve
{
    public Curve() { }

    public Curve(params ReadOnlySpan<CurveKey> keys) => Keys.AddRange(keys);

    [Setting]
    public List<CurveKey> Keys { get; private set; } = [];

    public float At(float time)
    {
        if (Keys.Count == 0) return 0f;
        if (time <= Keys[0].Time) return Keys[0].Value;
        var next = 1;
        while (next < Keys.Count && Keys[next].Time < time) next++;
        if (next == Keys.Count) return Keys[^1].Value;

        var (a, b) = (Keys[next - 1], Keys[next]);
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        // The cubic that has both values and both slopes.
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeAfter
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeBefore;
    }
}

/// <summary>A point of a curve, and how steep the curve is on both sides of it.</summary>
public readonly record struct CurveKey(
    [property: Setting] float Time,
    [property: Setting] float Value,
    [property: Setting] float SlopeBefore = 0f,
    [property: Setting] float SlopeAfter = 0f);
