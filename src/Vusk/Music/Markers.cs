namespace Velmor.Vusk;

/// <summary>The points at which the client can wait for a piece, or hear of its passing.</summary>
static class Markers
{
    /// <summary>The tick of a marker's first point from there on; null when the section has none left.</summary>
    public static double? Next(Image score, int section, int marker, double tick)
    {
        foreach (ref readonly var point in score.Markers)
            if (point.Section == section && point.Marker == marker && point.Tick >= tick) return point.Tick;
        return null;
    }

    /// <summary>Which of its marker's points in the section this is, and how many there are.</summary>
    public static MarkerInfo InfoOf(Image score, in MarkerRecord passed)
    {
        var info = new MarkerInfo { markerIndex = passed.Marker };
        foreach (ref readonly var point in score.Markers)
        {
            if (point.Section != passed.Section || point.Marker != passed.Marker) continue;
            if (point.Tick < passed.Tick) info.pointIndex++;
            info.pointNum++;
        }
        return info;
    }
}
