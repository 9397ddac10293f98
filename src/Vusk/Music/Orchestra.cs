namespace Velmor.Vusk;

/// <summary>The instruments of the configuration, on which all music is played.</summary>
sealed class Orchestra(Image configuration)
{
    const int TuningKey = 69, TuningHertz = 440;

    /// <summary>Whether it has every instrument that a music bank asks for.</summary>
    public bool CanPlay(Image music)
    {
        foreach (var layer in music.Layers)
            if (layer.Instrument >= configuration.Instruments.Length) return false;
        return music.Kind == ImageKind.Music;
    }

    /// <summary>A note from the instrument's recording that lies nearest to the key.</summary>
    public Note Strike(int instrument, int key, float strength, double heldSeconds)
    {
        var record = configuration.Instruments[instrument];
        var hertz = TuningHertz * Math.Pow(2, (key - TuningKey) / 12.0);
        var recordings = configuration.Recordings.Slice(record.FirstRecording, record.Recordings);
        var nearest = recordings[0];
        foreach (var recording in recordings)
            if (hertz * hertz > (double)recording.Hertz * nearest.Hertz) nearest = recording;
        var playhead = new Playhead(configuration, nearest, nearest.Hertz == 0 ? 1 : hertz / nearest.Hertz);
        return new Note(playhead, strength, heldSeconds, record.Release);
    }
}
