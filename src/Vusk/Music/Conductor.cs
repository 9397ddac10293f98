using static Velmor.Boundary.Vusk.VUSK_TRANSITION_STATE;

namespace Velmor.Vusk;

/// <summary>Where music comes in: a place in a section, how its first notes swell, in seconds, and whether the hall takes part.</summary>
readonly record struct Entrance(int Section, double Tick = 0, float FadeDelay = 0, float FadeSeconds = 0, bool HasEffect = false);

/// <summary>Knows where a piece stands, which notes are due, and which section follows.</summary>
sealed class Conductor
{
    // No seek or wait goes further ahead: each section on the way costs time.
    const double LongestWay = 60 * 60;

    Image score;
    Entrance entrance;
    Entrance? queued;
    int nextNote;

    public Meter Meter { get; private set; }

    public int Section => entrance.Section;

    public double Tick { get; set; }

    /// <summary>Negative when the piece ends with this section.</summary>
    public int NextSection => queued?.Section ?? score.Sections[Section].Next;

    public int SectionEnd => TicksOf(Section);

    public float SecondsSinceEntrance => Seconds(Tick - entrance.Tick);

    /// <summary>How strong notes are that begin now.</summary>
    public float Swell =>
        entrance.FadeSeconds > 0 ? float.ClampNative((SecondsSinceEntrance - entrance.FadeDelay) / entrance.FadeSeconds, 0, 1) : 1;

    /// <summary>
    /// How much more the hall hears of the music. A change with the transition effect drowns in it, and comes out of it within a bar.
    /// </summary>
    public float Echo
    {
        get
        {
            const float Most = 3, Rise = 0.05f;
            if (!entrance.HasEffect) return 1;
            var left = 1 - SecondsSinceEntrance / Seconds(Meter.Bar);
            return 1 + Most * MathF.Max(left, 0) * MathF.Min(SecondsSinceEntrance / Rise, 1);
        }
    }

    public VUSK_TRANSITION_STATE State =>
        queued != null ? TRANSITION_STATE_WAIT : Swell < 1 ? TRANSITION_STATE_POST_ENTRY : TRANSITION_STATE_READY;

    public void Open(Image music)
    {
        score = music;
        Meter = new(music.Pieces[0].Tempo, music.Pieces[0].BeatsPerBar);
        Enter(new(0));
    }

    public float Seconds(double ticks) => (float)(ticks / Meter.TicksPerSecond);

    public bool Has(Entrance place) =>
        (uint)place.Section < score.Sections.Length && place.Tick >= 0 && place.Tick < TicksOf(place.Section);

    public int TicksOf(int section) => score.Sections[section].Bars * Meter.Bar;

    /// <summary>The seconds from the first section until the piece ends or comes back to itself, and which of the two it does.</summary>
    public (float Seconds, bool Loops) Measure()
    {
        Span<bool> played = stackalloc bool[score.Sections.Length];
        var ticks = 0.0;
        var section = 0;
        for (; section >= 0 && !played[section]; section = score.Sections[section].Next)
        {
            played[section] = true;
            ticks += TicksOf(section);
        }
        return (Seconds(ticks), section >= 0);
    }

    /// <summary>Goes there at once.</summary>
    public bool Enter(Entrance place)
    {
        if (!Has(place)) return false;
        entrance = place;
        queued = null;
        Tick = place.Tick;
        nextNote = score.Sections[Section].FirstNote;
        while (IsDue(Tick)) nextNote++;
        return true;
    }

    /// <summary>Goes there at the end of this section.</summary>
    public bool Queue(Entrance place)
    {
        if (!Has(place)) return false;
        queued = place;
        return true;
    }

    /// <summary>Goes on from the end of a section; false at the end of the piece.</summary>
    public bool TurnPage() => Enter(queued ?? new(NextSection));

    public void Skip(double seconds)
    {
        var tick = Tick + Math.Min(seconds, LongestWay) * Meter.TicksPerSecond;
        while (tick >= SectionEnd)
        {
            tick -= SectionEnd;
            if (TurnPage()) continue;
            Tick = SectionEnd;
            nextNote = score.Notes.Length;
            return;
        }
        Enter(new(Section, tick));
    }

    /// <summary>Takes the next note, if it begins before that tick.</summary>
    public NoteRecord? TakeNoteBefore(double tick) => IsDue(tick) ? score.Notes[nextNote++] : null;

    /// <summary>
    /// The next such moment that is at least some seconds away. It is told in ticks of this section, also when it lies in a later one.
    /// For a marker that never comes, the section's end serves.
    /// </summary>
    public double NextMoment(VuskSyncType type, float leastSeconds = 0)
    {
        var earliest = Tick + (leastSeconds > 0 ? Math.Min(leastSeconds, LongestWay) * Meter.TicksPerSecond : 0);
        if (type is VuskSyncType.INVALID or VuskSyncType.IMMEDIATE) return earliest;
        var (section, next, start) = (Section, NextSection, 0.0);
        for (var searched = 0; searched <= score.Sections.Length;)
        {
            var end = start + TicksOf(section);
            if (earliest <= end)
            {
                if (MomentIn(section, type, earliest - start) is { } moment) return start + moment;
                searched++;
            }
            if (next < 0) return end;
            (section, next, start) = (next, score.Sections[next].Next, end);
        }
        return Math.Max(earliest, SectionEnd);
    }

    // Bars are counted anew in each section, so its end is such a moment too.
    double? MomentIn(int section, VuskSyncType type, double earliest) =>
        type >= VuskSyncType.MARKER0 ? Markers.Next(score, section, type - VuskSyncType.MARKER0, earliest)
        : Meter.GridOf(type) is { } grid ? Math.Min(Math.Ceiling(earliest / grid) * grid, TicksOf(section))
        : TicksOf(section);

    bool IsDue(double tick)
    {
        var section = score.Sections[Section];
        return nextNote < section.FirstNote + section.Notes && score.Notes[nextNote].Tick < tick;
    }
}
