namespace Velmor.Vusk;

/// <summary>All sounds that there can be, made once so that playing allocates nothing.</summary>
sealed class SoundPool
{
    readonly Sound[] sounds;
    int made;

    public SoundPool(Capacity capacity, Orchestra orchestra, Mixer mixer)
    {
        // The same luck in every run.
        var luck = new Random(0);
        sounds =
        [
            .. Enumerable.Range(0, capacity.Voices).Select(_ => new Clip(mixer, luck)),
            .. Enumerable.Range(0, capacity.Musics).Select(_ => new Music(mixer, orchestra, capacity.MusicTracks)),
            .. Enumerable.Range(0, capacity.Instruments).Select(_ => new Tone(mixer, orchestra)),
        ];
    }

    public ReadOnlySpan<Sound> All => sounds;

    public Sound? Find(ulong handle) =>
        sounds.ElementAtOrDefault(Handles.PlaceOf(handle)) is { IsAlive: true } sound && sound.Handle == handle ? sound : null;

    /// <summary>A new, ready sound; null when the bank lacks the number or nothing can make room for it.</summary>
    public T? Create<T>(Bank bank, int number) where T : Sound
    {
        var place = FindPlace<T>();
        if (place < 0) return null;
        var sound = (T)sounds[place];
        if (sound.IsAlive) sound.Stop(0);
        return sound.Create(Handles.Make(HandleKind.Sound, place, ++made), bank, number) ? sound : null;
    }

    /// <summary>Stops all sounds of a bank or a category.</summary>
    public void StopAllOf(object owner, float seconds)
    {
        foreach (var sound in sounds)
            if (sound.IsAlive && (sound.Bank == owner || sound.Category == owner)) sound.Stop(seconds);
    }

    public int CountOf(Bank bank) => sounds.Count(sound => sound.IsAlive && sound.Bank == bank);

    /// <summary>A free place, else that of the oldest sound that isn't a running loop: a missing loop would be missed for good.</summary>
    int FindPlace<T>()
    {
        var oldest = -1;
        for (var place = 0; place < sounds.Length; place++)
        {
            var sound = sounds[place];
            if (sound is not T) continue;
            if (!sound.IsAlive) return place;
            if (sound.Loops && sound.HasBegun) continue;
            if (oldest < 0 || sound.Handle < sounds[oldest].Handle) oldest = place;
        }
        return oldest;
    }
}
