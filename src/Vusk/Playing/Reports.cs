namespace Velmor.Vusk;

/// <summary>
/// What is to be told to the client's callbacks. The mixing only notes it here; the calls are made by whoever next calls an entry,
/// without the engine's lock, so that no callback can hold up the sound.
/// </summary>
sealed unsafe class Reports
{
    // More than one frame of the game can bring. What comes on top is lost: making room would ask for memory.
    const int Most = 1024;

    readonly Queue<Report> waiting = new(Most);
    bool isTelling;

    public void Add(in Report report)
    {
        if (report.Callback != 0 && waiting.Count < Most) waiting.Enqueue(report);
    }

    /// <summary>A callback may call entries; what these bring is told after it.</summary>
    public void Tell(Lock turn)
    {
        if (waiting.Count == 0 || Interlocked.Exchange(ref isTelling, true)) return;
        try
        {
            while (Take(turn) is { } report) report.Tell();
        }
        finally
        {
            Volatile.Write(ref isTelling, false);
        }
    }

    Report? Take(Lock turn)
    {
        lock (turn) return waiting.TryDequeue(out var report) ? report : null;
    }
}

/// <summary>One call of a callback: of music when the type is one of music, else of a sound.</summary>
readonly unsafe record struct Report(nint Callback, nint UserData, SoundCallbackType Sound, MusicCallbackType Music = default)
{
    /// <summary>For a change of section its first number alone counts.</summary>
    public MarkerInfo Argument { get; init; }

    public void Tell()
    {
        var argument = Argument;
        if (Music == MusicCallbackType.None)
            ((delegate* unmanaged<SoundCallbackType, void*, void>)Callback)(Sound, (void*)UserData);
        else
            ((delegate* unmanaged<MusicCallbackType, void*, void*, void>)Callback)(
                Music, Music is MusicCallbackType.OnSectionChanged or MusicCallbackType.OnMarker ? &argument : null, (void*)UserData);
    }
}
