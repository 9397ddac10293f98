/*
 * Fills the table with the entries that tell where music and instruments stand, and with the one
 * that plays an instrument along with music. Most questions about music go through Ask, which
 * hands the music's Conductor to a small reading lambda. The Conductor counts in ticks: its Meter
 * turns them into bars, beats and units, and its Seconds turns them into time. Questions about a
 * coming moment first get its tick from the Conductor and then share SecondsUntil.
 */
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>Where music stands, and instruments that play in time with it. Sections change at their end, modes at once.</summary>
static unsafe class TimingEntries
{
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskMusicGetPlaySec = &vuskMusicGetPlaySec;
        entries.vuskMusicGetTransitionPlaySec = &vuskMusicGetTransitionPlaySec;
        entries.vuskMusicGetTempo = &vuskMusicGetTempo;
        entries.vuskMusicGetMusicalTime = &vuskMusicGetMusicalTime;
        entries.vuskMusicGetRemainTimeSecBeforeSyncPoint = &vuskMusicGetRemainTimeSecBeforeSyncPoint;
        entries.vuskMusicGetRemainTimeSecBeforeModeSyncPoint = &vuskMusicGetRemainTimeSecBeforeModeSyncPoint;
        entries.vuskMusicGetRemainTimeSecUntilTiming = &vuskMusicGetRemainTimeSecUntilTiming;
        entries.vuskMusicGetRemainTimeSecUntil = &vuskMusicGetRemainTimeSecUntil;
        entries.vuskMusicGetUnitPerBeat = &vuskMusicGetUnitPerBeat;
        entries.vuskMusicGetUnitPerBar = &vuskMusicGetUnitPerBar;
        entries.vuskMusicGetSyncPointSample = &vuskMusicGetSyncPointSample;
        entries.vuskMusicGetModeSyncPointSample = &vuskMusicGetModeSyncPointSample;
        entries.vuskMusicCalcCurrentTiming = &vuskMusicCalcCurrentTiming;
        entries.vuskMusicGetJust = &vuskMusicGetJust;
        entries.vuskMusicGetNear = &vuskMusicGetNear;
        entries.vuskMusicGetSyncPointTiming = &vuskMusicGetSyncPointTiming;
        entries.vuskInstrumentPlay = &vuskInstrumentPlay;
        entries.vuskInstrumentGetPlaySec = &vuskInstrumentGetPlaySec;
        entries.vuskInstrumentGetQuantizedPlaySec = &vuskInstrumentGetQuantizedPlaySec;
        entries.vuskInstrumentGetQuantizedTiming = &vuskInstrumentGetQuantizedTiming;
    }

    [UnmanagedCallersOnly]
    static float vuskMusicGetPlaySec(ulong music) => On<Music>.Get(music, static music => (float)music.Elapsed);

    [UnmanagedCallersOnly]
    static float vuskMusicGetTransitionPlaySec(ulong music) => Ask(music, static c => c.TransitionSeconds);

    [UnmanagedCallersOnly]
    static float vuskMusicGetTempo(ulong music) => Ask(music, static c => c.Meter.Tempo);

    // In bars since the section began.
    [UnmanagedCallersOnly]
    static float vuskMusicGetMusicalTime(ulong music) => Ask(music, static c => (float)c.Tick / c.Meter.Bar);

    /// <summary>
    /// PageEnd is the tick of the sync point, so the difference is what is left of the way there,
    /// turned into seconds.
    /// </summary>
    [UnmanagedCallersOnly]
    static float vuskMusicGetRemainTimeSecBeforeSyncPoint(ulong music) => Ask(music, static c => c.Seconds(c.PageEnd - c.Tick));

    /// <summary>
    /// Modes change at once, so there is no wait. The handle isn't looked at, and the answer is 0
    /// for any value of it.
    /// </summary>
    [UnmanagedCallersOnly]
    static float vuskMusicGetRemainTimeSecBeforeModeSyncPoint(ulong music) => 0;

    /// <summary>
    /// The Conductor finds the tick at which this timing comes next, and SecondsUntil measures from
    /// the present tick to it. The last argument, 0, is the fallback.
    /// </summary>
    [UnmanagedCallersOnly]
    static float vuskMusicGetRemainTimeSecUntilTiming(ulong music, int bar, int beat, int unit) =>
        On<Music>.Ask(music, MusicEntries.At(bar, beat, unit), static (music, timing) =>
            SecondsUntil(music, music.Conductor.Next(timing)), 0);

    [UnmanagedCallersOnly]
    static float vuskMusicGetRemainTimeSecUntil(ulong music, VuskSyncType syncType, float syncTimeSec) =>
        On<Music>.Ask(music, (syncType, syncTimeSec), static (music, a) =>
            SecondsUntil(music, music.Conductor.NextMoment(a.syncType, a.syncTimeSec)), 0);

    [UnmanagedCallersOnly]
    static int vuskMusicGetUnitPerBeat(ulong music) => Ask(music, static _ => Meter.UnitsPerBeat);

    /// <summary>
    /// Bar and Unit are both lengths in ticks, so their quotient is the number of units in a bar.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicGetUnitPerBar(ulong music) => Ask(music, static c => c.Meter.Bar / Meter.Unit);

    /// <summary>
    /// This is a position counted from tick 0, not a distance from now. The cast cuts off the
    /// fraction: at 48000 samples a second, 2.5 seconds give 120000.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicGetSyncPointSample(ulong music) => Ask(music, static c => (int)(c.Seconds(c.PageEnd) * SoundHost.Rate));

    /// <summary>
    /// The present tick stands in for the sync point, since a mode can change right now.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicGetModeSyncPointSample(ulong music) => Ask(music, static c => (int)(c.Seconds(c.Tick) * SoundHost.Rate));

    [UnmanagedCallersOnly]
    static Timing vuskMusicCalcCurrentTiming(ulong music) => Ask(music, static c => c.Meter.TimingOf(c.Tick));

    [UnmanagedCallersOnly]
    static Timing vuskMusicGetJust(ulong music) => Ask(music, static c => c.Meter.TimingOf(c.Tick));

    /// <summary>
    /// Half a unit is added so that the second half of a unit already counts as the next one. If a
    /// unit had 100 ticks, tick 140 would be read as 190 and stay in unit 1, and tick 160 as 210,
    /// in unit 2.
    /// </summary>
    [UnmanagedCallersOnly]
    static Timing vuskMusicGetNear(ulong music) => Ask(music, static c => c.Meter.TimingOf(c.Tick + Meter.Unit / 2));

    [UnmanagedCallersOnly]
    static Timing vuskMusicGetSyncPointTiming(ulong music) => Ask(music, static c => c.Meter.TimingOf(c.PageEnd));

    /// <summary>
    /// Both handles are looked up in the same engine, so this starts from the engine and not from
    /// the instrument. A handle that isn't a Tone gives false. One that isn't Music becomes null,
    /// and PlayWith is still called with it.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskInstrumentPlay(ulong instrument, ulong music, VuskSyncType syncType, int tone, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (instrument, music, syncType, tone, fadeTime), static (engine, a) =>
            engine.Find(a.instrument) is Tone found && found.PlayWith(engine.Find(a.music) as Music, a.syncType, a.tone, a.fadeTime));

    [UnmanagedCallersOnly]
    static float vuskInstrumentGetPlaySec(ulong instrument) => On<Tone>.Get(instrument, static tone => (float)tone.Elapsed);

    [UnmanagedCallersOnly]
    static float vuskInstrumentGetQuantizedPlaySec(ulong instrument) => On<Tone>.Get(instrument, static tone => tone.SecondsOnGrid);

    [UnmanagedCallersOnly]
    static Timing vuskInstrumentGetQuantizedTiming(ulong instrument) => On<Tone>.Get(instrument, static tone => tone.Moment);

    /// <summary>
    /// The reading lambda travels as the argument, so the inner lambda can be static and captures
    /// nothing. As T is a struct, the fallback is its zero value: 0 for a number, a Timing with all
    /// fields zero.
    /// </summary>
    static T Ask<T>(ulong music, Func<Conductor, T> read) where T : struct =>
        On<Music>.Ask(music, read, static (music, read) => read(music.Conductor), default);

    /// <summary>
    /// With the music at tick 720, a moment at tick 960 gives the seconds of 240 ticks. A tick that
    /// has passed gives a negative difference.
    /// </summary>
    static float SecondsUntil(Music music, double tick) => music.Conductor.Seconds(tick - music.Conductor.Tick);
}
