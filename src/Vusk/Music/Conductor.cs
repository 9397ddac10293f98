using static Velmor.Boundary.Vusk.VUSK_TRANSITION_STATE;

namespace Velmor.Vusk;

/// <summary>Knows where a piece stands, which notes are due, and which section follows.</summary>
sealed class Conductor
{
    // No seek or wait goes further ahead: each section on the way costs time.
    const double LongestWay = 60 * 60;

    Image score;
    Entrance entrance;
    Entrance? queued;
    int nextNote;

    // The seconds of a change that lie before this section: a long fade goes on over its end.
    float earlier;

    public Meter Meter { get; private set; }

    public int Section => entrance.Section;

    public double Tick { get; set; }

    /// <summary>Negative when the piece ends with this section.</summary>
    public int NextSection => queued?.Section ?? score.Sections[Section].Next;

    public int SectionEnd => TicksOf(Section);

    /// <summary>Where this section is left: a queued one begins at the next exit, so that it isn't heard a minute late.</summary>
    public double PageEnd =>
        queued != null && Markers.Next(score, Section, SoundImage.ExitMarker, Tick) is { } exit ? exit : SectionEnd;

    /// <summary>For how long a change has been going on; 0 once it is over.</summary>
    public float TransitionSeconds => IsChanging ? SecondsSinceEntrance : 0;

    /// <summary>How strong notes are that begin now.</summary>
    public float Swell => entrance.SwellAfter(SecondsSinceEntrance);

    /// <summary>How much of the music the hall hears.</summary>
    public float Echo => entrance.EchoAfter(SecondsSinceEntrance, Seconds(Meter.Bar));

    public VUSK_TRANSITION_STATE State =>
        queued != null ? TRANSITION_STATE_WAIT : IsChanging ? TRANSITION_STATE_POST_ENTRY : TRANSITION_STATE_READY;

    bool IsChanging => Swell < 1 || Echo > 1;

    float SecondsSinceEntrance => earlier + Seconds(Tick - entrance.Tick);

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
        earlier = 0;
        Tick = place.Tick;
        nextNote = score.Sections[Section].FirstNote;
        while (IsDue(Tick)) nextNote++;
        return true;
    }

    /// <summary>Goes there at this section's next exit, or at its end.</summary>
    public bool Queue(Entrance place)
    {
        if (!Has(place)) return false;
        queued = place;
        return true;
    }

    /// <summary>Goes on from the end of a section; false at the end of the piece.</summary>
    public bool TurnPage()
    {
        if (queued is { } asked) return Enter(asked);
        var seconds = SecondsSinceEntrance;
        if (!Enter(entrance with { Section = NextSection, Tick = 0 })) return false;
        earlier = seconds;
        return true;
    }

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

    /// <summary>When that place of the section comes: in the next round if it has passed and the section repeats.</summary>
    public double Next(Timing timing)
    {
        var tick = Meter.TickOf(timing);
        return tick < Tick && NextSection == Section ? tick + SectionEnd : tick;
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
