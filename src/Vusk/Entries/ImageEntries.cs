/*
 * Answers a native client's questions about a bank image in memory: how many sounds, pieces,
 * layers and recordings it holds, and the details of one by index. Fill puts the address of each
 * entry into the table through which the client calls. An entry hands Tell the image pointer, the
 * kind of bank it expects and a small reader; Tell opens the image, checks it and writes the
 * answer. The info builders below turn image records into the client's structs. Nothing is kept
 * between calls, and no engine lock is taken.
 */
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>What the image of a bank holds; the engine need not run for these. A piece's instruments are its layers.</summary>
static unsafe class ImageEntries
{
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskSabGetSoundCount = &vuskSabGetSoundCount;
        entries.vuskSabGetMaterialCount = &vuskSabGetMaterialCount;
        entries.vuskMabGetMusicCount = &vuskMabGetMusicCount;
        entries.vuskMabGetInstrumentCount = &vuskMabGetInstrumentCount;
        entries.vuskMabGetMaterialCount = &vuskMabGetMaterialCount;
        entries.vuskSabGetSoundInfo = &vuskSabGetSoundInfo;
        entries.vuskSabGetMaterialInfo = &vuskSabGetMaterialInfo;
        entries.vuskMabGetMusicInfo = &vuskMabGetMusicInfo;
        entries.vuskMabGetInstrumentInfo = &vuskMabGetInstrumentInfo;
        entries.vuskMabGetMaterialInfo = &vuskMabGetMaterialInfo;
    }

    /// <summary>
    /// A count has no index to check, so 0 is passed and the reader ignores it. The int answer
    /// becomes a non-null int?, so an empty list is answered with 0 and not refused.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSabGetSoundCount(void* image, int* count) =>
        Tell(image, ImageKind.Sounds, 0, count, static (image, _) => image.Sounds.Length);

    [UnmanagedCallersOnly]
    static int vuskSabGetMaterialCount(void* image, int* count) =>
        Tell(image, ImageKind.Sounds, 0, count, static (image, _) => image.Recordings.Length);

    [UnmanagedCallersOnly]
    static int vuskMabGetMusicCount(void* image, int* count) =>
        Tell(image, ImageKind.Music, 0, count, static (image, _) => image.Pieces.Length);

    [UnmanagedCallersOnly]
    static int vuskMabGetInstrumentCount(void* image, int* count) =>
        Tell(image, ImageKind.Music, 0, count, static (image, _) => image.Layers.Length);

    [UnmanagedCallersOnly]
    static int vuskMabGetMaterialCount(void* image, int* count) =>
        Tell(image, ImageKind.Music, 0, count, static (image, _) => image.Recordings.Length);

    /// <summary>
    /// The cast to uint covers both ends of the range in one comparison: -1 becomes 4294967295,
    /// which is never below Length. A null from the reader makes Tell refuse.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSabGetSoundInfo(void* image, int index, SABSoundInfo* info) =>
        Tell(image, ImageKind.Sounds, index, info, static (image, i) => (uint)i < image.Sounds.Length ? SoundInfo(image, i) : null);

    [UnmanagedCallersOnly]
    static int vuskSabGetMaterialInfo(void* image, int index, SABMaterialInfo* info) =>
        Tell(image, ImageKind.Sounds, index, info, static (image, i) => (uint)i < image.Recordings.Length ? MaterialInfo(image, i) : null);

    /// <summary>
    /// The index only decides whether there is an answer; MusicInfo itself takes none and describes
    /// Pieces[0].
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMabGetMusicInfo(void* image, int index, MABMusicInfo* info) =>
        Tell(image, ImageKind.Music, index, info, static (image, i) => (uint)i < image.Pieces.Length ? MusicInfo(image) : null);

    [UnmanagedCallersOnly]
    static int vuskMabGetInstrumentInfo(void* image, int index, MABInstrumentInfo* info) =>
        Tell(image, ImageKind.Music, index, info, static (image, i) => (uint)i < image.Layers.Length ? InstrumentInfo(image, i) : null);

    [UnmanagedCallersOnly]
    static int vuskMabGetMaterialInfo(void* image, int index, MABMaterialInfo* info) =>
        Tell(image, ImageKind.Music, index, info, static (image, i) =>
            (uint)i < image.Recordings.Length ? MusicMaterialInfo(image, i) : null);

    /// <summary>
    /// T? is Nullable&lt;T&gt; here, so a reader can say "no such item" with null. The kind is
    /// compared before the reader runs, so a reader may rely on having the right sort of bank.
    /// </summary>
    static int Tell<T>(void* start, ImageKind kind, int index, T* dest, Func<Image, int, T?> read) where T : unmanaged
    {
        // A null dest is caught first, before the image is opened. On refusal dest keeps what it
        // held.
        if (dest == null || Image.Open(start) is not { } image || image.Kind != kind || read(image, index) is not { } answer)
            return Border.Refused;
        *dest = answer;
        return Border.Done;
    }

    static SABSoundInfo SoundInfo(Image image, int index)
    {
        var sound = image.Sounds[index];
        // A sound holds only the index of its recording; length, rate and loop are read from
        // there. The cast to float keeps fractions: 72000 samples at a rate of 48000 last 1.5
        // seconds.
        var recording = image.Recordings[sound.Recording];
        return new()
        {
            name = Border.Widen(sound.Name), number = sound.Number, volume = sound.Volume,
            playLength = (float)recording.Length / recording.Rate, isLoop = recording.LoopStart >= 0 ? 1 : 0,
            innnerRange = sound.InnerRange, audiobleRange = sound.AudibleRange,
        };
    }

    static SABMaterialInfo MaterialInfo(Image image, int index)
    {
        const byte Plain16Bit = 1;
        var recording = image.Recordings[index];
        // A negative LoopStart means no loop and gives 0 for both ends. Otherwise the loop runs to
        // the end of the recording: a start of 0 in 48000 samples gives 0 and 48000, so loopEnd
        // still tells it from no loop.
        var (start, end) = recording.LoopStart < 0 ? (0, 0) : (recording.LoopStart, recording.Length);
        return new() { format = Plain16Bit, channel = 1, sampleRate = recording.Rate, loopStart = (uint)start, loopEnd = (uint)end };
    }

    static MABMaterialInfo MusicMaterialInfo(Image image, int index)
    {
        // Reuses the sound bank's answer, so both kinds of bank describe loops alike; only field
        // names and types differ. The number is the index asked for.
        var material = MaterialInfo(image, index);
        return new()
        {
            number = (uint)index, sampleFormat = material.format, channel = material.channel, sampleRate = (uint)material.sampleRate,
            loopStart = material.loopStart, loopEnd = material.loopEnd,
        };
    }

    static MABMusicInfo MusicInfo(Image image)
    {
        // The ranges come from a freshly made Source and not from the image, so music reports the
        // defaults of that class.
        var usual = new Source();
        return new()
        {
            name = Border.Widen(image.Pieces[0].Name), volume = image.Pieces[0].Volume, sampleRate = SoundHost.Rate,
            innerRange = usual.InnerRange, audiobleRange = usual.AudibleRange,
            numSection = (byte)image.Sections.Length, numMode = (byte)image.Modes.Length,
        };
    }

    /// <summary>
    /// A layer shares the name, volume and ranges of the piece; only its number is its own.
    /// playLength is 60 divided by the tempo, so a tempo of 30 gives 2, whatever the length of the
    /// recordings.
    /// </summary>
    static MABInstrumentInfo InstrumentInfo(Image image, int layer)
    {
        var music = MusicInfo(image);
        return new()
        {
            name = music.name, number = (ushort)layer, playLength = 60 / image.Pieces[0].Tempo, volume = music.volume,
            innerRange = music.innerRange, audiobleRange = music.audiobleRange,
        };
    }
}
