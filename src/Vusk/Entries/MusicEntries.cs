/*
 * Lets a native client steer playing music: start it, queue or jump to sections, change or blend
 * modes, set layer volumes, hand over to another piece, and read back where it stands. Each entry
 * packs its arguments into a tuple and passes them to On, which finds the music by handle and runs
 * the work under the engine's lock. Names and timings are first turned into section or mode
 * indices and ticks, so the by-name entries end in the same calls as those by index. At and Place
 * build the entrances for entries that take a bar, beat and unit.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary;

namespace Velmor.Vusk.Entries;

/// <summary>Steering music: its sections, modes and layers.</summary>
static unsafe class MusicEntries
{
    /// <summary>
    /// Each field's function pointer type must match its method's signature, so parameters may only
    /// be reordered or retyped together with the table and the client.
    /// </summary>
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskMusicPlayFrom = &vuskMusicPlayFrom;
        entries.vuskMusicPlayFromTiming = &vuskMusicPlayFromTiming;
        entries.vuskMusicSetCallback = &vuskMusicSetCallback;
        entries.vuskMusicSetLayerVolume = &vuskMusicSetLayerVolume;
        entries.vuskMusicSetNextSection = &vuskMusicSetNextSection;
        entries.vuskMusicSetMode = &vuskMusicSetMode;
        entries.vuskMusicSetNextSectionByName = &vuskMusicSetNextSectionByName;
        entries.vuskMusicSetModeByName = &vuskMusicSetModeByName;
        entries.vuskMusicBlendMode = &vuskMusicBlendMode;
        entries.vuskMusicBlendModeByName = &vuskMusicBlendModeByName;
        entries.vuskMusicJumpTo = &vuskMusicJumpTo;
        entries.vuskMusicSetNextSectionAndTiming = &vuskMusicSetNextSectionAndTiming;
        entries.vuskMusicSetNextSectionAndTimingByName = &vuskMusicSetNextSectionAndTimingByName;
        entries.vuskMusicSyncTo = &vuskMusicSyncTo;
        entries.vuskMusicSyncToByName = &vuskMusicSyncToByName;
        entries.vuskMusicSetNextMusic = &vuskMusicSetNextMusic;
        entries.vuskMusicGetSectionIndex = &vuskMusicGetSectionIndex;
        entries.vuskMusicGetNextSectionIndex = &vuskMusicGetNextSectionIndex;
        entries.vuskMusicGetModeIndex = &vuskMusicGetModeIndex;
        entries.vuskMusicGetTransitionState = &vuskMusicGetTransitionState;
        entries.vuskMusicGetModeState = &vuskMusicGetModeState;
        entries.vuskMusicGetModeTransitionRate = &vuskMusicGetModeTransitionRate;
        entries.vuskGetNumSections = &vuskGetNumSections;
        entries.vuskGetNumModes = &vuskGetNumModes;
        entries.vuskGetNumLayers = &vuskGetNumLayers;
        entries.vuskGetSectionName = &vuskGetSectionName;
        entries.vuskGetModeName = &vuskGetModeName;
    }

    /// <summary>
    /// The entrance is made from the section alone; where to begin is left to seekTime, unlike in
    /// the entry below, which names a musical position and passes 0 for the seek.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicPlayFrom(ulong music, int section, int mode, float fadeTime, float seekTime) =>
        On<Music>.Try(music, (section, mode, fadeTime, seekTime), static (music, a) =>
            music.PlayFrom(new(a.section), a.mode, a.fadeTime, a.seekTime));

    /// <summary>
    /// At only bundles the three numbers, so it can run before the lock. Place needs the meter of
    /// the music that was found, so it runs inside.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicPlayFromTiming(ulong music, int bar, int beat, int unit, float fadeTime, int section, int mode) =>
        On<Music>.Try(music, (section, mode, fadeTime, timing: At(bar, beat, unit)), static (music, a) =>
            music.PlayFrom(Place(music, a.section, a.timing), a.mode, a.fadeTime, 0));

    /// <summary>
    /// Neither a function pointer nor a void* can be a type argument of the tuple, so both are
    /// carried as nint. The client must keep the function and its data alive for as long as they
    /// are set.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetCallback(ulong music, delegate* unmanaged<MusicCallbackType, void*, void*, void> callback, void* userData) =>
        On<Music>.Do(music, (function: (nint)callback, data: (nint)userData), static (music, a) =>
            music.SetMusicCallback(a.function, a.data));

    [UnmanagedCallersOnly]
    static int vuskMusicSetLayerVolume(ulong music, int index, float volume, float fadeTime) =>
        On<Music>.Try(music, (index, volume, fadeTime), static (music, a) => music.Balance.SetVolume(a.index, a.volume, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskMusicSetNextSection(ulong music, int index) =>
        On<Music>.Try(music, index, static (music, index) => music.Conductor.Queue(new(index)));

    /// <summary>
    /// Modes belong to the music and its Balance, sections to its Conductor; a mode is therefore
    /// set at once through SetMode, whereas a section is put in the Conductor's queue.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetMode(ulong music, int index) => On<Music>.Try(music, index, static (music, index) => music.SetMode(index));

    /// <summary>
    /// The text is read from the client's pointer before the lock is taken; the search for the
    /// section waits until the music is known, as each bank has its own names.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetNextSectionByName(ulong music, byte* name) =>
        On<Music>.Try(music, Border.Text(name), static (music, name) => music.Conductor.Queue(new(music.SectionNamed(name))));

    [UnmanagedCallersOnly]
    static int vuskMusicSetModeByName(ulong music, byte* name) =>
        On<Music>.Try(music, Border.Text(name), static (music, name) => music.SetMode(music.ModeNamed(name)));

    /// <summary>
    /// Goes to Balance.Blend with a rate, where vuskMusicSetMode goes to SetMode without one. A
    /// false from Blend is returned as a refusal.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicBlendMode(ulong music, int mode, float rate, float fadeTime) =>
        On<Music>.Try(music, (mode, rate, fadeTime), static (music, a) => music.Balance.Blend(a.mode, a.rate, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskMusicBlendModeByName(ulong music, byte* name, float rate, float fadeTime) =>
        On<Music>.Try(music, (name: Border.Text(name), rate, fadeTime), static (music, a) =>
            music.Balance.Blend(music.ModeNamed(a.name), a.rate, a.fadeTime));

    /// <summary>
    /// Uses Place with its defaults: no fade delay, no fade and no transition effect.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicJumpTo(ulong music, int section, int bar, int beat, int unit) =>
        On<Music>.Try(music, (section, timing: At(bar, beat, unit)), static (music, a) => music.JumpTo(Place(music, a.section, a.timing)));

    /// <summary>
    /// The work is queued and not done at once. The fade values and the effect flag are carried in
    /// the entrance, so the Conductor has them when the section's turn comes.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetNextSectionAndTiming(
        ulong music, int section, int bar, int beat, int unit, float fadeInOffset, float fadeTime, int useTransitionEffect) =>
        On<Music>.Try(music, (section, timing: At(bar, beat, unit), fadeInOffset, fadeTime, useTransitionEffect), static (music, a) =>
            music.Conductor.Queue(Place(music, a.section, a.timing, a.fadeInOffset, a.fadeTime, a.useTransitionEffect != 0)));

    /// <summary>
    /// Differs from the entry above only in finding the section by name, inside the lock. Keep the
    /// two argument lists to Place alike, or the same request would sound different by name and by
    /// index.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetNextSectionAndTimingByName(
        ulong music, byte* name, int bar, int beat, int unit, float fadeInOffset, float fadeTime, int useTransitionEffect) =>
        On<Music>.Try(
            music, (name: Border.Text(name), timing: At(bar, beat, unit), fadeInOffset, fadeTime, useTransitionEffect), static (music, a) =>
            music.Conductor.Queue(
                Place(music, music.SectionNamed(a.name), a.timing, a.fadeInOffset, a.fadeTime, a.useTransitionEffect != 0)));

    [UnmanagedCallersOnly]
    static int vuskMusicSyncTo(ulong music, int section, float fadeTime) =>
        On<Music>.Try(music, (section, fadeTime), static (music, a) => music.SyncTo(a.section, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskMusicSyncToByName(ulong music, byte* name, float fadeTime) =>
        On<Music>.Try(music, (name: Border.Text(name), fadeTime), static (music, a) =>
            music.SyncTo(music.SectionNamed(a.name), a.fadeTime));

    /// <summary>
    /// Two handles must be resolved in one turn, so the engine is the target and both are looked up
    /// inside. The first must name music, or the call is refused. The second may name none: the
    /// cast then gives null, and HandOverTo decides what that means.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicSetNextMusic(ulong music, ulong next, int section, int mode) =>
        On<SoundEngine>.Try(Handles.Engine, (music, next, section, mode), static (engine, a) =>
            engine.Find(a.music) is Music found && found.HandOverTo(engine.Find(a.next) as Music, a.section, a.mode));

    /// <summary>
    /// Index 0 is a real section, so a dead handle cannot be answered with 0; Border.Refused is
    /// returned in its place. The 0 passed in is only a filler for the unused argument.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskMusicGetSectionIndex(ulong music) =>
        On<Music>.Ask(music, 0, static (music, _) => music.Conductor.Section, Border.Refused);

    [UnmanagedCallersOnly]
    static int vuskMusicGetNextSectionIndex(ulong music) =>
        On<Music>.Ask(music, 0, static (music, _) => music.Conductor.NextSection, Border.Refused);

    [UnmanagedCallersOnly]
    static int vuskMusicGetModeIndex(ulong music) => On<Music>.Ask(music, 0, static (music, _) => music.Balance.Mode, Border.Refused);

    /// <summary>
    /// Get answers a dead handle with the default of the type, here the enum value 0, so the client
    /// cannot tell a dead handle from music that is in that state.
    /// </summary>
    [UnmanagedCallersOnly]
    static VUSK_TRANSITION_STATE vuskMusicGetTransitionState(ulong music) => On<Music>.Get(music, static music => music.Conductor.State);

    [UnmanagedCallersOnly]
    static VUSK_MODE_STATE vuskMusicGetModeState(ulong music) => On<Music>.Get(music, static music => music.Balance.State);

    [UnmanagedCallersOnly]
    static float vuskMusicGetModeTransitionRate(ulong music) => On<Music>.Get(music, static music => music.Balance.Progress);

    /// <summary>
    /// The count comes from the image of the bank that the music belongs to. 0 is also the answer
    /// for a dead handle.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskGetNumSections(ulong music) => On<Music>.Get(music, static music => music.Bank.Image.Sections.Length);

    [UnmanagedCallersOnly]
    static int vuskGetNumModes(ulong music) => On<Music>.Get(music, static music => music.Bank.Image.Modes.Length);

    [UnmanagedCallersOnly]
    static int vuskGetNumLayers(ulong music) => On<Music>.Get(music, static music => music.Bank.Image.Layers.Length);

    /// <summary>
    /// The cast lets Write store the whole Array256 in one assignment, so outName must have room
    /// for all of it, however short the name is. An index out of range, also a negative one, gives
    /// null; the call is then refused and the buffer left alone.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskGetSectionName(ulong music, byte* outName, int index) =>
        On<Music>.Write(music, (Array256<byte>*)outName, index, static (music, index) =>
            (uint)index < music.Bank.Image.Sections.Length ? Border.Widen(music.Bank.Image.Sections[index].Name) : null);

    [UnmanagedCallersOnly]
    static int vuskGetModeName(ulong music, byte* outName, int index) =>
        On<Music>.Write(music, (Array256<byte>*)outName, index, static (music, index) =>
            (uint)index < music.Bank.Image.Modes.Length ? Border.Widen(music.Bank.Image.Modes[index].Name) : null);

    /// <summary>
    /// Keeps the numbers as they came; they mean nothing in ticks until Place reads them with a
    /// meter.
    /// </summary>
    public static Timing At(int bar, int beat, int unit) => new() { bar = bar, beat = beat, unit = unit };

    /// <summary>
    /// Call this only inside the work given to On, since it reads the music's Conductor. The same
    /// bar and beat can be different ticks in different music, hence the meter of this one. A
    /// fadeDelay of NaN or infinity becomes 0, while a finite one, also a negative one, is passed
    /// on.
    /// </summary>
    static Entrance Place(
        Music music, int section, Timing timing, float fadeDelay = 0, float fadeSeconds = 0, bool hasEffect = false) =>
        new(section, music.Conductor.Meter.TickOf(timing), float.IsFinite(fadeDelay) ? fadeDelay : 0, fadeSeconds, hasEffect);
}
