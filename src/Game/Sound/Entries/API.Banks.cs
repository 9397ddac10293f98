/*
 * Forwards bank calls to the sound engine behind Vusk(), turning C# types into what its entries
 * take: references become pinned pointers, strings go through Utf8 and bools become 1 or 0. The
 * engine's int results are handed back unread, so judging them is up to the caller. Out values are
 * cleared before the call, so one that the engine leaves unwritten reads as 0. The create calls
 * for banks give the handle that the calls for sounds, music and instruments need.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// Banks, and what their images hold.
unsafe partial class API
{
    /// <summary>
    /// The image pointer goes on as it is. Nothing here pins or frees its memory, so the caller has
    /// to keep it valid for the call.
    /// </summary>
    public static int vuskCreateBank(out ulong dest, void* image)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskCreateBank(destAt, image);
    }

    public static int vuskCreateBankFromPath(out ulong dest, string path, bool isExternalStorage)
    {
        dest = default;
        // Both pins last just for the call. dest may lie in an object that the garbage collector
        // could otherwise move while the engine writes to it.
        fixed (ulong* destAt = &dest)
        fixed (byte* text = Utf8(path))
            return Vusk().vuskCreateBankFromPath(destAt, text, isExternalStorage ? 1 : 0);
    }

    public static int vuskCreateStreamBank(out ulong dest, string path, int streamBufferSize, int streamCount, bool isExternalStorage)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
        fixed (byte* text = Utf8(path))
            return Vusk().vuskCreateStreamBank(destAt, text, streamBufferSize, streamCount, isExternalStorage ? 1 : 0);
    }

    /// <summary>
    /// SoundObject ignores the returned int and takes a dest of 0 as a missing sound, which works
    /// because dest is cleared before the call.
    /// </summary>
    public static int vuskBankCreateSound(ulong bank, out ulong dest, int number, VUSK_SOUND_PORT port, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskBankCreateSound(bank, destAt, number, port, externalId);
    }

    public static int vuskBankCreateMusic(ulong bank, out ulong dest, int number, VUSK_SOUND_PORT port, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskBankCreateMusic(bank, destAt, number, port, externalId);
    }

    public static int vuskBankCreateInstrument(ulong bank, out ulong dest, int number, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskBankCreateInstrument(bank, destAt, number, externalId);
    }

    public static int vuskBankDestroy(ulong bank, bool isAsync) => Vusk().vuskBankDestroy(bank, isAsync ? 1 : 0);
    /// <summary>
    /// Any value but 0 counts as valid, not just 1.
    /// </summary>
    public static bool vuskBankIsValid(ulong bank) => Vusk().vuskBankIsValid(bank) != 0;
    public static int vuskBankStopSounds(ulong bank, float fadeTime) => Vusk().vuskBankStopSounds(bank, fadeTime);
    public static int vuskBankGetRefSoundCount(ulong bank) => Vusk().vuskBankGetRefSoundCount(bank);
    public static int vuskBankGetNumSounds(ulong bank) => Vusk().vuskBankGetNumSounds(bank);

    public static int vuskSabGetSoundCount(void* image, out int count)
    {
        count = default;
        fixed (int* countAt = &count)
            return Vusk().vuskSabGetSoundCount(image, countAt);
    }

    public static int vuskSabGetMaterialCount(void* image, out int count)
    {
        count = default;
        fixed (int* countAt = &count)
            return Vusk().vuskSabGetMaterialCount(image, countAt);
    }

    public static int vuskMabGetMusicCount(void* image, out int count)
    {
        count = default;
        fixed (int* countAt = &count)
            return Vusk().vuskMabGetMusicCount(image, countAt);
    }

    public static int vuskMabGetInstrumentCount(void* image, out int count)
    {
        count = default;
        fixed (int* countAt = &count)
            return Vusk().vuskMabGetInstrumentCount(image, countAt);
    }

    public static int vuskMabGetMaterialCount(void* image, out int count)
    {
        count = default;
        fixed (int* countAt = &count)
            return Vusk().vuskMabGetMaterialCount(image, countAt);
    }

    /// <summary>
    /// By ref rather than out: info is not cleared, so what the caller has put into it reaches the
    /// engine, and stays there if the engine writes nothing.
    /// </summary>
    public static int vuskSabGetSoundInfo(void* image, int index, ref SABSoundInfo info)
    {
        fixed (SABSoundInfo* at = &info)
            return Vusk().vuskSabGetSoundInfo(image, index, at);
    }

    /// <summary>
    /// Unlike the sound info above, this one starts from zeros, so nothing of the caller's old
    /// content gets through.
    /// </summary>
    public static int vuskSabGetMaterialInfo(void* image, int index, out SABMaterialInfo info)
    {
        info = default;
        fixed (SABMaterialInfo* infoAt = &info)
            return Vusk().vuskSabGetMaterialInfo(image, index, infoAt);
    }

    public static int vuskMabGetMusicInfo(void* image, int index, out MABMusicInfo info)
    {
        info = default;
        fixed (MABMusicInfo* infoAt = &info)
            return Vusk().vuskMabGetMusicInfo(image, index, infoAt);
    }

    public static int vuskMabGetInstrumentInfo(void* image, int index, out MABInstrumentInfo info)
    {
        info = default;
        fixed (MABInstrumentInfo* infoAt = &info)
            return Vusk().vuskMabGetInstrumentInfo(image, index, infoAt);
    }

    public static int vuskMabGetMaterialInfo(void* image, int index, out MABMaterialInfo info)
    {
        info = default;
        fixed (MABMaterialInfo* infoAt = &info)
            return Vusk().vuskMabGetMaterialInfo(image, index, infoAt);
    }
}
