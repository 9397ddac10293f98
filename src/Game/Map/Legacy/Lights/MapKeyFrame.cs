using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>A track that walks through a list of entries as time passes: its keys say where in the list it is at which frame.</summary>
public sealed class MapKeyFrame
{
    public const int Linear = 0;
    public const int Spline = 1;

    /// <summary>Any other mode than the two holds the first entry.</summary>
    [Setting] public int mode;

    /// <summary>The first and the last frame.</summary>
    [Setting] public int start, end;

    [Setting] public int count;

    /// <summary>The entries, and how many of them count.</summary>
    [Setting] public int[] jun_data = [];

    [Setting] public int jun_count;

    /// <summary>Frames, strictly increasing.</summary>
    [Setting] public float[] keys = [];

    /// <summary>For each key a place in the entries; 0 is the first.</summary>
    [Setting] public float[] values = [];

    public bool loop;

    float[] work = [];
    float localTime;
    bool run;

    public int frame { get; private set; }

    public bool IsRun() => run;

    /// <summary>Starts the track; its saved fields must be there by now.</summary>
    public void Initialize()
    {
        loop = true;
        run = true;
        GoTo(start);
        work = mode == Spline && keys.Length > 1 ? PeriodicCurve.MakeSplineWork(keys, values) : [];
    }

    public bool Calc() => Calc(Current.Clock.Delta);

    /// <summary>Lets time pass, and tells whether that led to another frame.</summary>
    public bool Calc(float deltaTime)
    {
        localTime += deltaTime;
        var now = NativeUtility.timeToFrame(localTime);
        if (now == frame) return false;
        frame = now;
        if (frame <= end) return true;
        if (end == start || !loop) run = false;
        if (end != start) GoTo(loop ? start : end);
        return true;
    }

    /// <summary>The entries around the present place, and how far it is from the one to the other; true when both count.</summary>
    public bool Get(out int j0, out int j1, out float rate)
    {
        const float NearlyOne = 0.9999f;
        var last = jun_count - 1;
        var place = Place();
        if (place <= 0 || place >= last)
        {
            rate = place <= 0 ? 0 : 1;
            j0 = j1 = jun_data[place <= 0 ? 0 : last];
            return false;
        }
        rate = place - (int)place;
        j0 = jun_data[(int)place];
        j1 = jun_data[Math.Min((int)(place + NearlyOne), last)];
        return !MathUtils.IsFloatZero(rate);
    }

    public bool CopyFrom(MapKeyFrame other)
    {
        mode = other.mode;
        start = other.start;
        end = other.end;
        count = other.count;
        jun_count = other.jun_count;
        jun_data = [.. other.jun_data];
        keys = [.. other.keys];
        values = [.. other.values];
        Initialize();
        return true;
    }

    float Place()
    {
        if (mode is not (Linear or Spline)) return 0;
        if (keys.Length < 2) return values.FirstOrDefault();
        return mode == Spline ? PeriodicCurve.Spline1D(frame, keys, values, work) : PeriodicCurve.Line1D(frame, keys, values);
    }

    void GoTo(int to)
    {
        frame = to;
        localTime = NativeUtility.frameToTime(to);
    }
}
