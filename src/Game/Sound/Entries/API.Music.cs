/*
 * Drives music: where it starts, which section and mode come next, how loud its layers are, and
 * where it stands in bars, beats and units. The music methods take a handle such as
 * vuskBankCreateMusic gives, and pass their arguments straight to the engine entry of the same
 * name. Setters hand back its int, while the getters for times, indexes and states return the
 * value itself. Variants ending in ByName take a name in place of an index and pin its text for
 * the length of the call.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// Sections, modes, layers and musical time.
unsafe partial class API
{
    public static int vuskMusicPlayFrom(ulong music, int section, int mode, float fadeTime, float seekTime) =>
        Vusk().vuskMusicPlayFrom(music, section, mode, fadeTime, seekTime);
    /// <summary>
    /// Section and mode come last here, but right after the handle in vuskMusicPlayFrom. They are
    /// ints like bar, beat and unit, so the compiler doesn't notice a swap.
    /// </summary>
    public static int vuskMusicPlayFromTiming(ulong music, int bar, int beat, int unit, float fadeTime, int section, int mode) =>
        Vusk().vuskMusicPlayFromTiming(music, bar, beat, unit, fadeTime, section, mode);
    /// <summary>
    /// The callback is a raw function pointer, so a managed method has to be static and marked
    /// UnmanagedCallersOnly to be taken as one. userData goes on unpinned; whatever it points to
    /// has to live as long as the engine can call back.
    /// </summary>
    public static int vuskMusicSetCallback(
        ulong music, delegate* unmanaged<MusicCallbackType, void*, void*, void> callback, void* userData) =>
        Vusk().vuskMusicSetCallback(music, callback, userData);
    public static int vuskMusicSetLayerVolume(ulong music, int index, float volume, float fadeTime) =>
        Vusk().vuskMusicSetLayerVolume(music, index, volume, fadeTime);
    public static int vuskMusicSetNextSection(ulong music, int index) => Vusk().vuskMusicSetNextSection(music, index);
    public static int vuskMusicSetMode(ulong music, int index) => Vusk().vuskMusicSetMode(music, index);

    public static int vuskMusicSetNextSectionByName(ulong music, string name)
    {
        // The pointer is good just inside this statement, so the text is pinned for this one call
        // and no longer.
        fixed (byte* text = Utf8(name))
            return Vusk().vuskMusicSetNextSectionByName(music, text);
    }

    public static int vuskMusicSetModeByName(ulong music, string name)
    {
        fixed (byte* text = Utf8(name))
            return Vusk().vuskMusicSetModeByName(music, text);
    }

    public static int vuskMusicBlendMode(ulong music, int mode, float rate, float fadeTime) =>
        Vusk().vuskMusicBlendMode(music, mode, rate, fadeTime);

    /// <summary>
    /// Does by name what vuskMusicBlendMode does by index. rate and fadeTime are both floats, so
    /// their order matters.
    /// </summary>
    public static int vuskMusicBlendModeByName(ulong music, string name, float rate, float fadeTime)
    {
        fixed (byte* text = Utf8(name))
            return Vusk().vuskMusicBlendModeByName(music, text, rate, fadeTime);
    }

    public static int vuskMusicJumpTo(ulong music, int section, int bar, int beat, int unit) =>
        Vusk().vuskMusicJumpTo(music, section, bar, beat, unit);
    /// <summary>
    /// The engine takes the bool as an int: true goes out as 1, false as 0. The two floats before
    /// it are easy to swap; the offset comes first.
    /// </summary>
    public static int vuskMusicSetNextSectionAndTiming(
        ulong music, int section, int bar, int beat, int unit, float fadeInOffset, float fadeTime, bool useTransitionEffect) =>
        Vusk().vuskMusicSetNextSectionAndTiming(music, section, bar, beat, unit, fadeInOffset, fadeTime, useTransitionEffect ? 1 : 0);

    public static int vuskMusicSetNextSectionAndTimingByName(
        ulong music, string name, int bar, int beat, int unit, float fadeInOffset, float fadeTime, bool useTransitionEffect)
    {
        fixed (byte* text = Utf8(name))
            return Vusk()
                .vuskMusicSetNextSectionAndTimingByName(music, text, bar, beat, unit, fadeInOffset, fadeTime, useTransitionEffect ? 1 : 0);
    }

    public static int vuskMusicSyncTo(ulong music, int section, float fadeTime) => Vusk().vuskMusicSyncTo(music, section, fadeTime);

    public static int vuskMusicSyncToByName(ulong music, string name, float fadeTime)
    {
        fixed (byte* text = Utf8(name))
            return Vusk().vuskMusicSyncToByName(music, text, fadeTime);
    }

    /// <summary>
    /// Both handles are plain ulongs, so the compiler can't tell them apart: the current music
    /// comes first, the next one second.
    /// </summary>
    public static int vuskMusicSetNextMusic(ulong music, ulong next, int section, int mode) =>
        Vusk().vuskMusicSetNextMusic(music, next, section, mode);
    /// <summary>
    /// The float is the answer itself. There is no result code beside it, as there is with the out
    /// getters for sounds.
    /// </summary>
    public static float vuskMusicGetPlaySec(ulong music) => Vusk().vuskMusicGetPlaySec(music);
    public static float vuskMusicGetTransitionPlaySec(ulong music) => Vusk().vuskMusicGetTransitionPlaySec(music);
    public static float vuskMusicGetTempo(ulong music) => Vusk().vuskMusicGetTempo(music);
    public static float vuskMusicGetMusicalTime(ulong music) => Vusk().vuskMusicGetMusicalTime(music);
    public static float vuskMusicGetRemainTimeSecBeforeSyncPoint(ulong music) => Vusk().vuskMusicGetRemainTimeSecBeforeSyncPoint(music);
    public static float vuskMusicGetModeTransitionRate(ulong music) => Vusk().vuskMusicGetModeTransitionRate(music);
    public static float vuskMusicGetRemainTimeSecBeforeModeSyncPoint(ulong music) =>
        Vusk().vuskMusicGetRemainTimeSecBeforeModeSyncPoint(music);
    public static float vuskMusicGetRemainTimeSecUntilTiming(ulong music, int bar, int beat, int unit) =>
        Vusk().vuskMusicGetRemainTimeSecUntilTiming(music, bar, beat, unit);
    public static float vuskMusicGetRemainTimeSecUntil(ulong music, VuskSyncType syncType, float syncTimeSec) =>
        Vusk().vuskMusicGetRemainTimeSecUntil(music, syncType, syncTimeSec);
    public static int vuskMusicGetSectionIndex(ulong music) => Vusk().vuskMusicGetSectionIndex(music);
    public static int vuskMusicGetNextSectionIndex(ulong music) => Vusk().vuskMusicGetNextSectionIndex(music);
    public static int vuskMusicGetModeIndex(ulong music) => Vusk().vuskMusicGetModeIndex(music);
    public static int vuskMusicGetUnitPerBeat(ulong music) => Vusk().vuskMusicGetUnitPerBeat(music);
    public static int vuskMusicGetUnitPerBar(ulong music) => Vusk().vuskMusicGetUnitPerBar(music);
    public static int vuskMusicGetSyncPointSample(ulong music) => Vusk().vuskMusicGetSyncPointSample(music);
    public static int vuskMusicGetModeSyncPointSample(ulong music) => Vusk().vuskMusicGetModeSyncPointSample(music);
    /// <summary>
    /// Timing comes back by value, as a copy for that moment; ask again to follow the music.
    /// </summary>
    public static Timing vuskMusicCalcCurrentTiming(ulong music) => Vusk().vuskMusicCalcCurrentTiming(music);
    public static Timing vuskMusicGetJust(ulong music) => Vusk().vuskMusicGetJust(music);
    public static Timing vuskMusicGetNear(ulong music) => Vusk().vuskMusicGetNear(music);
    public static Timing vuskMusicGetSyncPointTiming(ulong music) => Vusk().vuskMusicGetSyncPointTiming(music);
    public static VUSK_TRANSITION_STATE vuskMusicGetTransitionState(ulong music) => Vusk().vuskMusicGetTransitionState(music);
    public static VUSK_MODE_STATE vuskMusicGetModeState(ulong music) => Vusk().vuskMusicGetModeState(music);
    public static int vuskGetNumSections(ulong music) => Vusk().vuskGetNumSections(music);
    public static int vuskGetNumModes(ulong music) => Vusk().vuskGetNumModes(music);
    public static int vuskGetNumLayers(ulong music) => Vusk().vuskGetNumLayers(music);
    /// <summary>
    /// outName is the caller's buffer and no size goes with it, so it needs room for the whole
    /// name. It has to be pinned or unmanaged memory. The name arrives as bytes, which the caller
    /// has to turn into a string.
    /// </summary>
    public static int vuskGetSectionName(ulong music, byte* outName, int index) => Vusk().vuskGetSectionName(music, outName, index);
    public static int vuskGetModeName(ulong music, byte* outName, int index) => Vusk().vuskGetModeName(music, outName, index);
    /// <summary>
    /// Instrument first, music second: both are ulongs, so a swap compiles.
    /// </summary>
    public static int vuskInstrumentPlay(ulong instrument, ulong music, VuskSyncType syncType, int tone, float fadeTime) =>
        Vusk().vuskInstrumentPlay(instrument, music, syncType, tone, fadeTime);
    public static float vuskInstrumentGetPlaySec(ulong instrument) => Vusk().vuskInstrumentGetPlaySec(instrument);
    public static float vuskInstrumentGetQuantizedPlaySec(ulong instrument) => Vusk().vuskInstrumentGetQuantizedPlaySec(instrument);
    public static Timing vuskInstrumentGetQuantizedTiming(ulong instrument) => Vusk().vuskInstrumentGetQuantizedTiming(instrument);
}
