namespace Velmor.ContentBuilder.Shapes;

/// <summary>Values over the course of a motion, from 0 to 1.</summary>
public static class Course
{
    /// <summary>A soft way through stops, each a time and a value.</summary>
    public static float Through(float t, params (float Time, float Value)[] stops)
    {
        if (t <= stops[0].Time) return stops[0].Value;
        for (var i = 1; i < stops.Length; i++)
        {
            if (t > stops[i].Time) continue;
            var part = (t - stops[i - 1].Time) / (stops[i].Time - stops[i - 1].Time);
            return stops[i - 1].Value + (stops[i].Value - stops[i - 1].Value) * (part * part * (3 - 2 * part));
        }
        return stops[^1].Value;
    }

    /// <summary>Swings between -1 and 1, this many times; it begins in the middle, on the way up.</summary>
    public static float Wave(float t, float times = 1, float ahead = 0) => MathF.Sin((t * times + ahead) * MathF.Tau);

    /// <summary>Rises from 0 to 1 in the middle of a stretch and falls again; 0 elsewhere.</summary>
    public static float Hump(float t, float from = 0, float to = 1) => t <= from || t >= to ? 0
        : MathF.Sin((t - from) / (to - from) * MathF.PI);
}
