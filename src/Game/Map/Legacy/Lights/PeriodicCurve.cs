namespace Velmor.Game.Map;

/// <summary>Curves through two or more keys (x rising, y) that repeat before the first key and behind the last.</summary>
public static class PeriodicCurve
{
    public static float Line1D(float t, float[] x, float[] y)
    {
        var (i, into) = Locate(t, x);
        return y[i] + into / (x[i + 1] - x[i]) * (y[i + 1] - y[i]);
    }

    /// <param name="z">From <see cref="MakeSplineWork"/>.</param>
    public static float Spline1D(float t, float[] x, float[] y, float[] z)
    {
        var (i, d) = Locate(t, x);
        var h = x[i + 1] - x[i];
        var slope = (y[i + 1] - y[i]) / h - (2 * z[i] + z[i + 1]) * h;
        return (((z[i + 1] - z[i]) * d / h + 3 * z[i]) * d + slope) * d + y[i];
    }

    /// <summary>A sixth of the cubic spline's second derivative at each key: solves its cyclic tridiagonal equations.</summary>
    public static float[] MakeSplineWork(float[] x, float[] y)
    {
        var n = x.Length - 1;
        var z = new float[n + 1];
        // A single piece has no neighbour to bend toward.
        if (n < 2) return z;
        Span<float> h = stackalloc float[n + 1], d = stackalloc float[n + 1], w = stackalloc float[n + 1];
        for (var i = 0; i < n; i++)
        {
            h[i] = x[i + 1] - x[i];
            w[i] = (y[i + 1] - y[i]) / h[i];
        }
        w[n] = w[0];
        for (var i = 1; i < n; i++) d[i] = 2 * (x[i + 1] - x[i - 1]);
        d[n] = 2 * (h[n - 1] + h[0]);
        for (var i = 1; i <= n; i++) z[i] = w[i] - w[i - 1];

        // From here on w is the column that ties the last key to the first.
        w.Clear();
        w[1] = h[0];
        w[n - 1] = h[n - 1];
        w[n] = d[n];
        for (var i = 1; i < n; i++)
        {
            var t = h[i] / d[i];
            z[i + 1] -= z[i] * t;
            d[i + 1] -= h[i] * t;
            w[i + 1] -= w[i] * t;
        }
        w[0] = w[n];
        z[0] = z[n];
        for (var i = n - 2; i >= 0; i--)
        {
            var t = h[i] / d[i + 1];
            z[i] -= z[i + 1] * t;
            w[i] -= w[i + 1] * t;
        }
        z[n] = z[0] /= w[0];
        for (var i = 1; i < n; i++) z[i] = (z[i] - w[i] * z[0]) / d[i];
        return z;
    }

    /// <summary>The piece that holds a moment, and how far into it that is.</summary>
    static (int Piece, float Into) Locate(float t, float[] x)
    {
        var period = x[^1] - x[0];
        if (t > x[^1]) t -= period * MathF.Ceiling((t - x[^1]) / period);
        if (t < x[0]) t += period * MathF.Ceiling((x[0] - t) / period);
        var found = Array.BinarySearch(x, t);
        var piece = Math.Clamp((found < 0 ? ~found : found) - 1, 0, x.Length - 2);
        return (piece, t - x[piece]);
    }
}
