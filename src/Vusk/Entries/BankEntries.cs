using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>Banks, and the sounds without a place that are made from them.</summary>
static unsafe class BankEntries
{
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskCreateBank = &vuskCreateBank;
        entries.vuskCreateBankFromPath = &vuskCreateBankFromPath;
        entries.vuskCreateStreamBank = &vuskCreateStreamBank;
        entries.vuskBankCreateSound = &vuskBankCreateSound;
        entries.vuskBankCreateMusic = &vuskBankCreateMusic;
        entries.vuskBankCreateInstrument = &vuskBankCreateInstrument;
        entries.vuskBankDestroy = &vuskBankDestroy;
        entries.vuskBankIsValid = &vuskBankIsValid;
        entries.vuskBankStopSounds = &vuskBankStopSounds;
        entries.vuskBankGetRefSoundCount = &vuskBankGetRefSoundCount;
        entries.vuskBankGetNumSounds = &vuskBankGetNumSounds;
    }

    [UnmanagedCallersOnly]
    static int vuskCreateBank(ulong* dest, void* image) =>
        Add(dest, (nint)image, static (_, start) => Image.Open((void*)start) is { } found ? new Bank(found) : null);

    [UnmanagedCallersOnly]
    static int vuskCreateBankFromPath(ulong* dest, byte* path, int isExternalStorage) => Read(dest, path, isExternalStorage);

    // No bank is large enough to be worth streaming: it is read whole.
    [UnmanagedCallersOnly]
    static int vuskCreateStreamBank(ulong* dest, byte* path, int streamBufferSize, int streamCount, int isExternalStorage) =>
        Read(dest, path, isExternalStorage);

    [UnmanagedCallersOnly]
    static int vuskBankCreateSound(ulong bank, ulong* dest, int number, VUSK_SOUND_PORT port, ulong externalId) =>
        Creation.Flat<Clip>(dest, bank, number);

    [UnmanagedCallersOnly]
    static int vuskBankCreateMusic(ulong bank, ulong* dest, int number, VUSK_SOUND_PORT port, ulong externalId) =>
        Creation.Flat<Music>(dest, bank, number);

    [UnmanagedCallersOnly]
    static int vuskBankCreateInstrument(ulong bank, ulong* dest, int number, ulong externalId) => Creation.Flat<Tone>(dest, bank, number);

    // Nothing is left to do in the background, so the asynchronous form is done at once too.
    [UnmanagedCallersOnly]
    static int vuskBankDestroy(ulong bank, int async) =>
        On<SoundEngine>.Try(Handles.Engine, bank, static (engine, bank) => engine.Destroy(bank));

    [UnmanagedCallersOnly]
    static int vuskBankIsValid(ulong bank) => On<Bank>.Get(bank, static _ => 1);

    [UnmanagedCallersOnly]
    static int vuskBankStopSounds(ulong bank, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (bank, fadeTime), static (engine, a) =>
        {
            if (engine.Find(a.bank) is not Bank found) return false;
            engine.Sounds.StopAllOf(found, a.fadeTime);
            return true;
        });

    [UnmanagedCallersOnly]
    static int vuskBankGetRefSoundCount(ulong bank) =>
        On<SoundEngine>.Ask(
            Handles.Engine, bank, static (engine, bank) => engine.Find(bank) is Bank found ? engine.Sounds.CountOf(found) : 0, 0);

    [UnmanagedCallersOnly]
    static int vuskBankGetNumSounds(ulong bank) => On<Bank>.Get(bank, static bank => bank.Image.Sounds.Length + bank.Image.Pieces.Length);

    static int Read(ulong* dest, byte* path, int isExternal) =>
        Add(dest, (path: Border.Text(path), isExternal), static (host, a) =>
            a.path == null ? null : Bank.Read(a.isExternal != 0 ? a.path : Path.Combine(host.PackageFolder, a.path)));

    /// <summary>The bank is read and checked while the mixing goes on.</summary>
    static int Add<T>(ulong* dest, T source, Func<SoundHost, T, Bank?> open) =>
        dest == null ? Border.Refused : Border.Give(dest, Border.Ask((source, open), static (host, a) =>
        {
            if (host.Engine is not { } engine || a.open(host, a.source) is not { } bank) return 0ul;
            var handle = 0ul;
            if (bank.Image.Kind is ImageKind.Sounds or ImageKind.Music)
                lock (host.Turn) handle = host.Engine == engine ? engine.Add(bank) : 0;
            if (handle == 0) bank.Dispose();
            return handle;
        }, 0ul));
}
