/*
 * Plays a piece by turning its score into struck notes, block by block. Load sets the conductor,
 * balance and ensemble to the bank's image, and must succeed before the piece is played. Render
 * then walks the conductor's tick through the block, strikes the notes that fall due, reports
 * markers, and turns to the next section or hands over to other music; at the end the ensemble
 * sounds the whole block. Conductor.Tick is the shared place in the score from which notes,
 * markers and fades are reckoned.
 */
namespace Velmor.Vusk;

/// <summary>A piece of a music bank, played note by note on the orchestra. Notes ring on across the ends of sections.</summary>
sealed class Music(Mixer mixer, Orchestra orchestra, int tracks) : Sound(mixer)
{
    readonly Ensemble ensemble = new(tracks);
    Successor? successor;
    /// <summary>
    /// Once true, Render strikes no more notes and only lets the old ones ring; Load clears it.
    /// </summary>
    bool hasHandedOver;
    nint callback;
    nint userData;

    public Conductor Conductor { get; } = new();

    public Balance Balance { get; } = new();

    public override float Length => Conductor.Measure().Seconds;

    public override bool Loops => Conductor.Measure().Loops;

    protected override bool IsStereo => true;

    public void SetMusicCallback(nint function, nint data) => (callback, userData) = (function, data);

    /// <summary>-1 when there is none of that name.</summary>
    public int SectionNamed(string? name) => Array.FindIndex(Bank.Image.Sections.ToArray(), section => section.Name.Is(name));

    /// <summary>-1 when there is none of that name.</summary>
    public int ModeNamed(string? name) => Array.FindIndex(Bank.Image.Modes.ToArray(), mode => mode.Name.Is(name));

    public bool PlayFrom(Entrance place, int mode, float fadeSeconds, float seekSeconds) =>
        State == VUSK_SOUND_STATE.READY && Conductor.Enter(place) && Balance.SetMode(mode, 0) && Play(fadeSeconds, seekSeconds);

    /// <summary>A change of mode takes one beat.</summary>
    public bool SetMode(int mode) => Balance.SetMode(mode, HasBegun ? Conductor.Seconds(Meter.Beat) : 0);

    public bool JumpTo(Entrance place)
    {
        var former = Conductor.Section;
        if (!Conductor.Enter(place)) return false;
        // Ends the held time of sounding notes, which then die away by their own release. A
        // refused jump has returned above and doesn't touch them.
        ensemble.LetGo();
        ReportSectionAfter(former);
        return true;
    }

    /// <summary>Changes over to the same place in another section.</summary>
    public bool SyncTo(int section, float fadeSeconds) =>
        Conductor.Has(new(section)) && JumpTo(new(section, Conductor.Tick % Conductor.TicksOf(section), 0, fadeSeconds));

    /// <summary>Lets other music, which is ready, take over at the end of this section.</summary>
    public bool HandOverTo(Music? next, int section, int mode)
    {
        if (next == this || next is not { State: VUSK_SOUND_STATE.READY } || !next.Conductor.Has(new(section))) return false;
        if ((uint)mode >= next.Bank.Image.Modes.Length) return false;
        successor = new(next, next.Handle, section, mode);
        return true;
    }

    protected override int? Load(int number)
    {
        if (number != 0 || !orchestra.CanPlay(Bank.Image)) return null;
        Conductor.Open(Bank.Image);
        Balance.Open(Bank.Image);
        ensemble.Open();
        successor = null;
        hasHandedOver = false;
        callback = 0;
        Level = Bank.Image.Pieces[0].Volume;
        return Bank.Image.Pieces[0].Category;
    }

    protected override void Seek(double seconds) => Conductor.Skip(seconds);

    protected override bool Render(Block voice, float pitch)
    {
        var ticksPerFrame = Conductor.Meter.TicksPerSecond * pitch / SoundHost.Rate;
        var goesOn = true;
        for (var frame = 0.0; goesOn && !hasHandedOver && frame < voice.Length;)
        {
            var reached = Conductor.Tick + (voice.Length - frame) * ticksPerFrame;
            // One pass goes to the end of the block or of the page, whichever comes first. With
            // 0.1 ticks per frame, 512 frames and a page that ends in 30 ticks, the first pass
            // takes 300 frames and the next section gets 212.
            var until = Math.Min(reached, Conductor.PageEnd);
            while (Conductor.TakeNoteBefore(until) is { } note) Strike(note, frame + (note.Tick - Conductor.Tick) / ticksPerFrame);
            frame += (until - Conductor.Tick) / ticksPerFrame;
            // Needs the old tick as its lower bound, so it must come before Tick moves, as must
            // the frame count above.
            PassMarkers(until);
            Conductor.Tick = until;
            if (reached < Conductor.PageEnd) break;
            if (HandsOver()) break;
            var former = Conductor.Section;
            goesOn = Conductor.TurnPage();
            ReportSectionAfter(former);
        }
        ensemble.Render(voice, Bank.Image.Layers, Balance, pitch, Conductor.Echo);
        return goesOn;
    }

    protected override void Report(SoundCallbackType what)
    {
        base.Report(what);
        Tell(what == SoundCallbackType.Start ? MusicCallbackType.OnStart : MusicCallbackType.OnFinish);
    }

    void Tell(MusicCallbackType what, MarkerInfo argument = default) =>
        Reports.Add(new(callback, userData, SoundCallbackType.None, what) { Argument = argument });

    void PassMarkers(double until)
    {
        // The start counts and the end doesn't, so a point on the border of two passes is told
        // once.
        foreach (ref readonly var point in Bank.Image.Markers)
            if (point.Section == Conductor.Section && point.Tick >= Conductor.Tick && point.Tick < until)
                Tell(MusicCallbackType.OnMarker, Markers.InfoOf(Bank.Image, point));
    }

    void Strike(in NoteRecord record, double frame)
    {
        var instrument = Bank.Image.Layers[record.Layer].Instrument;
        // The swell is fixed as the note is struck, so a fade-in is made of ever stronger notes,
        // not of a rising volume.
        var note = orchestra.Strike(instrument, record.Key, record.Strength * Conductor.Swell, Conductor.Seconds(record.Ticks));
        // A negative delay would make Note.AddTo slice before its channel's start.
        ensemble.Add(note with { Layer = record.Layer, Delay = Math.Max(0, (int)frame) });
    }

    /// <summary>What still sounds rings out below the music that takes over.</summary>
    bool HandsOver()
    {
        const float RingSeconds = 0.4f;
        if (successor is not var (next, handle, section, mode) || next.Handle != handle) return false;
        // If the other music refuses, the page is turned as usual, and the successor is tried
        // again at the next one.
        hasHandedOver = next.PlayFrom(new(section), mode, 0, 0);
        if (hasHandedOver) Stop(RingSeconds);
        return hasHandedOver;
    }

    void ReportSectionAfter(int former)
    {
        if (Conductor.Section != former) Tell(MusicCallbackType.OnSectionChanged, new() { markerIndex = Conductor.Section });
    }

    readonly record struct Successor(Music Music, ulong Handle, int Section, int Mode);
}
