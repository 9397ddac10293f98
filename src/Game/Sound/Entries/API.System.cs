/*
 * Passes each call to the engine entry of the same name, reached through Vusk(), which takes the
 * calling member's name to check that the library has that entry. The engine knows no C# types, so
 * bool goes in as 1 or 0 and comes out of any non-zero integer, and text goes in as zero-ended
 * bytes. Variables of the caller are pinned for as long as the engine writes to them.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// Starting, stopping and suspending the engine, and its master volume.
unsafe partial class API
{
    public static bool vuskResultSucceeded(int result) => Vusk().vuskResultSucceeded(result) != 0;
    public static bool vuskResultFailed(int result) => Vusk().vuskResultFailed(result) != 0;
    public static void vuskSetAssetManager(void* assetMgr) => Vusk().vuskSetAssetManager(assetMgr);
    public static int vuskInitialize(void* config, int numBanks, uint numBankUpdateDestributes, uint numVoiceTracks, uint numMusicTracks,
        uint numInstrumentTracks, uint numMusics, uint numEvents, int numActions, bool enableMainRestrictedAudioPort,
        bool enablePadSpeaker) =>
        Vusk().vuskInitialize(config, numBanks, numBankUpdateDestributes, numVoiceTracks, numMusicTracks, numInstrumentTracks, numMusics,
            numEvents, numActions, enableMainRestrictedAudioPort ? 1 : 0, enablePadSpeaker ? 1 : 0);
    public static int vuskRelease() => Vusk().vuskRelease();
    public static bool vuskIsActive() => Vusk().vuskIsActive() != 0;
    public static bool vuskIsSuspended() => Vusk().vuskIsSuspended() != 0;
    public static void vuskSuspend() => Vusk().vuskSuspend();
    public static void vuskResume() => Vusk().vuskResume();
    public static int vuskSetMasterVolume(float value, float fadeTime) => Vusk().vuskSetMasterVolume(value, fadeTime);
    public static int vuskSetMasterPitch(float value, float fadeTime) => Vusk().vuskSetMasterPitch(value, fadeTime);
    public static float vuskGetMasterVolume() => Vusk().vuskGetMasterVolume();
    public static float vuskGetMasterPitch() => Vusk().vuskGetMasterPitch();

    public static int vuskGetVolumeLevels(out float dest, out int channelCount)
    {
        // Both are cleared first, so the caller reads 0 wherever the engine writes nothing.
        dest = default;
        channelCount = default;
        fixed (float* destAt = &dest)
        fixed (int* channelCountAt = &channelCount)
            return Vusk().vuskGetVolumeLevels(destAt, channelCountAt);
    }

    public static int vuskCallEvent(string name)
    {
        // Utf8 adds the zero byte by which the engine finds the end, so "ab" goes over as three
        // bytes. They are pinned only until the call returns.
        fixed (byte* text = Utf8(name))
            return Vusk().vuskCallEvent(text);
    }

    /// <summary>
    /// On the way in, count is the room in infos, in records; ReadNames takes it on the way out as
    /// the number filled.
    /// </summary>
    public static int vuskGetEventInfo(NameRecord* infos, ref int count)
    {
        fixed (int* at = &count)
            return Vusk().vuskGetEventInfo(infos, at);
    }

    public static void vuskDebugHostInitialize(int port) => Vusk().vuskDebugHostInitialize(port);
    public static void vuskDebugHostRelease() => Vusk().vuskDebugHostRelease();
}
