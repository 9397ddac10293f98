namespace Velmor.Vusk;

/// <summary>What the entries call an instrument: one beat's note of one layer of a music bank, begun in time with playing music.</summary>
sealed class Tone(Mixer mixer, Orchestra orchestra) : Sound(mixer)
{
    const int MiddleKey = 60, HighestKey = 127;

    int instrument;
    Meter meter;
    Note note;
    float waits;

    public override float Length => 60 / meter.Tempo;

    /// <summary>The seconds since the moment that it waited for; negative before.</summary>
    public float SecondsOnGrid => (float)Elapsed - waits;

    /// <summary>That moment, in the music.</summary>
    public Timing Moment { get; private set; }

    /// <summary>The tone counts semitones from middle C. Without music it begins at once.</summary>
    public bool PlayWith(Music? music, VuskSyncType syncType, int tone, float fadeSeconds)
    {
        if (State != VUSK_SOUND_STATE.READY || tone is < -MiddleKey or > HighestKey - MiddleKey) return false;
        if (music is { HasBegun: true, Conductor: var conductor })
        {
            var tick = conductor.NextMoment(syncType);
            waits = conductor.Seconds(tick - conductor.Tick);
            Moment = conductor.Meter.TimingOf(tick);
        }
        note = orchestra.Strike(instrument, MiddleKey + tone, 1, Length) with { Delay = (int)(waits * SoundHost.Rate) };
        return Play(fadeSeconds, 0);
    }

    protected override int? Load(int number)
    {
        if (!orchestra.CanPlay(Bank.Image) || (uint)number >= Bank.Image.Layers.Length) return null;
        var piece = Bank.Image.Pieces[0];
        instrument = Bank.Image.Layers[number].Instrument;
        meter = new(piece.Tempo, piece.BeatsPerBar);
        note = orchestra.Strike(instrument, MiddleKey, 1, Length);
        waits = 0;
        Moment = default;
        Level = piece.Volume;
        return piece.Category;
    }

    protected override bool Render(Block voice, float pitch)
    {
        note.AddTo(voice.Left, pitch);
        return note.IsSounding;
    }
}
