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
    public T? Create<T>(Bank bank, int number, bool isForced = false) where T : Sound
    {
        var place = FindPlace<T>(isForced);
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

    /// <summary>
    /// A free place, else that of the oldest sound that isn't a running loop: a missing loop would be missed for good. Only what is
    /// forced to play takes the place of one.
    /// </summary>
    int FindPlace<T>(bool isForced)
    {
        var (oldest, oldestLoop) = (-1, -1);
        for (var place = 0; place < sounds.Length; place++)
        {
            var sound = sounds[place];
            if (sound is not T) continue;
            if (!sound.IsAlive) return place;
            ref var former = ref (sound.Loops && sound.HasBegun ? ref oldestLoop : ref oldest);
            if (former < 0 || sound.Handle < sounds[former].Handle) former = place;
        }
        return oldest < 0 && isForced ? oldestLoop : oldest;
    }
}
