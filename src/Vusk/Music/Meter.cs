namespace Velmor.Vusk;

/// <summary>Reckons between the ticks of a piece, seconds, and bars, beats and units, which all count from 0.</summary>
readonly record struct Meter(float Tempo, int BeatsPerBar)
{
    public const int UnitsPerBeat = 4;
    public const int Beat = SoundImage.TicksPerBeat, Unit = Beat / UnitsPerBeat;

    public int Bar => Beat * BeatsPerBar;

    public double TicksPerSecond => Tempo * (double)Beat / 60;

    public double TickOf(Timing timing) => (double)timing.bar * Bar + (double)timing.beat * Beat + (double)timing.unit * Unit;

    /// <summary>The unit in which a tick lies.</summary>
    public Timing TimingOf(double tick)
    {
        var whole = (int)tick;
        return new() { bar = whole / Bar, beat = whole % Bar / Beat, unit = whole % Beat / Unit };
    }

    /// <summary>The ticks from one such moment to the next; null for what doesn't recur.</summary>
    public int? GridOf(VuskSyncType type) => type switch
    {
        VuskSyncType.NEXT_UNIT => Unit,
        VuskSyncType.NEXT_2UNIT => 2 * Unit,
        VuskSyncType.NEXT_3UNIT => 3 * Unit,
        VuskSyncType.NEXT_BEAT => Beat,
        VuskSyncType.NEXT_2BEAT => 2 * Beat,
        VuskSyncType.NEXT_BAR => Bar,
        VuskSyncType.NEXT_2BAR => 2 * Bar,
        VuskSyncType.NEXT_4BAR => 4 * Bar,
        VuskSyncType.NEXT_8BAR => 8 * Bar,
        _ => null,
    };
}
