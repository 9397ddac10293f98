/*
 * Fills the table with the entries that start, end, suspend and tune the engine as a whole.
 * vuskInitialize builds a SoundEngine from a configuration image and installs it in the host, and
 * vuskRelease disposes of the host if it has an engine. Master volume and pitch are Fades in the
 * mixer: a setter gives the target and the time, the mixer moves them on with each block, and the
 * getters read where they stand.
 */
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>Starting and ending the engine, and what holds for all that it plays.</summary>
static unsafe class SystemEntries
{
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskResultSucceeded = &vuskResultSucceeded;
        entries.vuskResultFailed = &vuskResultFailed;
        entries.vuskSetAssetManager = &vuskSetAssetManager;
        entries.vuskInitialize = &vuskInitialize;
        entries.vuskRelease = &vuskRelease;
        entries.vuskIsActive = &vuskIsActive;
        entries.vuskIsSuspended = &vuskIsSuspended;
        entries.vuskSuspend = &vuskSuspend;
        entries.vuskResume = &vuskResume;
        entries.vuskSetMasterVolume = &vuskSetMasterVolume;
        entries.vuskSetMasterPitch = &vuskSetMasterPitch;
        entries.vuskGetMasterVolume = &vuskGetMasterVolume;
        entries.vuskGetMasterPitch = &vuskGetMasterPitch;
        entries.vuskGetVolumeLevels = &vuskGetVolumeLevels;
        entries.vuskCallEvent = &vuskCallEvent;
        entries.vuskGetEventInfo = &vuskGetEventInfo;
        entries.vuskDebugHostInitialize = &vuskDebugHostInitialize;
        entries.vuskDebugHostRelease = &vuskDebugHostRelease;
    }

    /// <summary>
    /// 0 counts as success and only negative results as failure, so this and vuskResultFailed are
    /// exact opposites.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskResultSucceeded(int result) => result >= 0 ? 1 : 0;

    [UnmanagedCallersOnly]
    static int vuskResultFailed(int result) => result < 0 ? 1 : 0;

    // The package is a plain folder here, which the host knows.
    [UnmanagedCallersOnly]
    static void vuskSetAssetManager(void* assetMgr) { }

    [UnmanagedCallersOnly]
    static int vuskInitialize(
        void* config, int numBanks, uint numBankUpdateDestributes, uint numVoiceTracks, uint numMusicTracks, uint numInstrumentTracks,
        uint numMusics, uint numEvents, int numActions, int enableMainRestrictedAudioPort, int enablePadSpeaker)
    {
        const int Most = 4096;
        // The order differs from that of the parameters: musics come before music tracks. Within
        // gives an int for each, so a swap would not show in the types.
        var capacity = new Capacity(
            numBanks, Within(numVoiceTracks), Within(numMusics), Within(numMusicTracks), Within(numInstrumentTracks));
        return Border.Ask((config: (nint)config, capacity), static (host, a) =>
        {
            // This first test turns away a second start before an engine is built for nothing.
            if (host.Engine != null || Image.Open((void*)a.config) is not { Kind: ImageKind.Configuration } image) return Border.Refused;
            var engine = new SoundEngine(Bank.Copy(image), a.capacity, host.Reports);
            // The engine is built before the lock is taken, so another call may have installed one
            // meanwhile and the test is repeated. The call that comes too late disposes of its own
            // engine and is refused.
            lock (host.Turn)
                if (host.Engine == null)
                {
                    host.Engine = engine;
                    return Border.Done;
                }
            engine.Dispose();
            return Border.Refused;
        }, Border.Refused);

        // The limit comes before the cast: 5000 becomes 4096, and so does 4294967295, which a bare
        // cast would turn into -1.
        static int Within(uint count) => (int)Math.Min(count, Most);
    }

    [UnmanagedCallersOnly]
    static int vuskRelease() =>
        Border.Ask(0, static (host, _) =>
        {
            if (host.Engine == null) return Border.Refused;
            host.Dispose();
            return Border.Done;
        }, Border.Refused);

    [UnmanagedCallersOnly]
    static int vuskIsActive() => On<SoundEngine>.Get(Handles.Engine, static _ => 1);

    [UnmanagedCallersOnly]
    static int vuskIsSuspended() => On<SoundEngine>.Get(Handles.Engine, static engine => engine.IsSuspended ? 1 : 0);

    [UnmanagedCallersOnly]
    static void vuskSuspend() => On<SoundEngine>.Do(Handles.Engine, true, static (engine, on) => engine.Suspend(on));

    [UnmanagedCallersOnly]
    static void vuskResume() => On<SoundEngine>.Do(Handles.Engine, false, static (engine, on) => engine.Suspend(on));

    /// <summary>
    /// The default limits of Fade.To hold, so 20 becomes 16 and -1 becomes 0, while NaN gives false
    /// and changes nothing. Volume is a field, so To works on the mixer's own Fade and not on a
    /// copy.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSetMasterVolume(float value, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (value, fadeTime), static (engine, a) => engine.Mixer.Volume.To(a.value, a.fadeTime));

    /// <summary>
    /// The lower limit is Sound.LowestPitch instead of 0; the upper one stays 16.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSetMasterPitch(float value, float fadeTime) =>
        On<SoundEngine>.Try(
            Handles.Engine, (value, fadeTime), static (engine, a) => engine.Mixer.Pitch.To(a.value, a.fadeTime, Sound.LowestPitch));

    /// <summary>
    /// One second into a fade of two seconds from 1 to 0 this is about 0.5, not the target.
    /// </summary>
    [UnmanagedCallersOnly]
    static float vuskGetMasterVolume() => On<SoundEngine>.Get(Handles.Engine, static engine => engine.Mixer.Volume.Value);

    [UnmanagedCallersOnly]
    static float vuskGetMasterPitch() => On<SoundEngine>.Get(Handles.Engine, static engine => engine.Mixer.Pitch.Value);

    // The destination is one number, so it gets the peak of the louder channel.
    [UnmanagedCallersOnly]
    static int vuskGetVolumeLevels(float* dest, int* channelCount)
    {
        const int Channels = 2;
        if (channelCount == null) return Border.Refused;
        // The levels are peaks over the last 2048 frames that the analyser took in, after the
        // limiter. The count becomes 2 if this succeeds and 0 if not.
        var result = On<SoundEngine>.Write(Handles.Engine, dest, static engine => MathF.Max(engine.Mixer.Levels.X, engine.Mixer.Levels.Y));
        *channelCount = result == Border.Done ? Channels : 0;
        return result;
    }

    [UnmanagedCallersOnly]
    static int vuskCallEvent(byte* name) => On<SoundEngine>.Try(Handles.Engine, Border.Text(name), Events.Call);

    [UnmanagedCallersOnly]
    static int vuskGetEventInfo(NameRecord* infos, int* count) =>
        NameTable.Write(infos, count, static image => image.Events.ToArray().Select(one => NameTable.Row(one.Number, one.Name)));

    // There is no tool that could connect, so no port is opened.
    [UnmanagedCallersOnly]
    static void vuskDebugHostInitialize(int port) { }

    /// <summary>
    /// vuskDebugHostInitialize opens nothing, so there is nothing to close.
    /// </summary>
    [UnmanagedCallersOnly]
    static void vuskDebugHostRelease() { }
}
