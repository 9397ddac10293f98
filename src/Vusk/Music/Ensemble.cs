namespace Velmor.Vusk;

/// <summary>The notes of one piece that sound now, in a hall of their own, so that its echo fades and stops with the piece.</summary>
sealed class Ensemble(int tracks)
{
    static readonly PresetRecord Hall = new(default, 0, Wet: 0.36f, Seconds: 1.9f, Damping: 0.5f);

    readonly Note[] notes = new Note[tracks];
    Reverb? hall;

    public void Open()
    {
        Array.Clear(notes);
        hall ??= new();
        hall.Set(Hall, 0);
        hall.Forget();
    }

    /// <summary>When all tracks are taken, the faintest note gives way.</summary>
    public void Add(in Note note)
    {
        if (notes.Length == 0) return;
        var faintest = 0;
        for (var i = 1; i < notes.Length; i++)
            if (notes[i].Loudness < notes[faintest].Loudness) faintest = i;
        notes[faintest] = note;
    }

    public void LetGo()
    {
        foreach (ref var note in notes.AsSpan()) note.LetGo();
    }

    /// <summary>The hall hears the music times the echo.</summary>
    public void Render(Block output, ReadOnlySpan<LayerRecord> layers, Balance balance, float pitch, float echo)
    {
        Span<float> formerGains = stackalloc float[layers.Length];
        for (var layer = 0; layer < layers.Length; layer++) formerGains[layer] = balance.GainOf(layer);
        balance.Advance(output.Seconds);

        Span<float> sum = stackalloc float[output.Length];
        Span<float> sent = stackalloc float[output.Length];
        for (var layer = 0; layer < layers.Length; layer++)
        {
            sum.Clear();
            foreach (ref var note in notes.AsSpan())
                if (note.IsSounding && note.Layer == layer) note.AddTo(sum, pitch);
            var (from, to) = (formerGains[layer], balance.GainOf(layer));
            // Who sits far back reaches the ear mostly through the hall.
            var sides = Block.GainsAt(layers[layer].Pan) * layers[layer].Nearness;
            Block.Add(sum, output.Left, from * sides.X, to * sides.X);
            Block.Add(sum, output.Right, from * sides.Y, to * sides.Y);
            Block.Add(sum, sent, from * echo, to * echo);
        }
        hall!.Answer(sent, output);
    }
}
