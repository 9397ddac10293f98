/*
 * Starts, stops, shapes and queries single sounds by handle, with the calls going straight to the
 * engine. Setters turn bools into 1 or 0 and return the engine's int. Getters with out values
 * clear them first, or read flags through a local int, so an unwritten value comes out as 0 or
 * false. SoundObject shows the order for a sound at a point: create it from a bank, set its
 * position, play it, then poll vuskSoundGetState until it has ended.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// Playing sounds. These entries also take the handles of music and instruments.
unsafe partial class API
{
    public static int vuskSoundPlay(ulong sound, float fadeTime, float seekTime) => Vusk().vuskSoundPlay(sound, fadeTime, seekTime);
    /// <summary>
    /// fadeTime is in seconds: SoundObject divides its frames by FramesPerSecond before it calls
    /// this.
    /// </summary>
    public static int vuskSoundStop(ulong sound, float fadeTime) => Vusk().vuskSoundStop(sound, fadeTime);
    public static int vuskSoundSuspend(ulong sound, float fadeTime) => Vusk().vuskSoundSuspend(sound, fadeTime);
    public static int vuskSoundResume(ulong sound, float fadeTime) => Vusk().vuskSoundResume(sound, fadeTime);
    /// <summary>
    /// callback has to stay callable and userData valid as long as the engine may use them; nothing
    /// here keeps either alive.
    /// </summary>
    public static int vuskSoundSetCallback(ulong sound, delegate* unmanaged<SoundCallbackType, void*, void> callback, void* userData) =>
        Vusk().vuskSoundSetCallback(sound, callback, userData);
    public static int vuskSoundSetVolume(ulong sound, float value, float fadeTime) => Vusk().vuskSoundSetVolume(sound, value, fadeTime);
    public static int vuskSoundSetPitch(ulong sound, float value, float fadeTime) => Vusk().vuskSoundSetPitch(sound, value, fadeTime);
    public static int vuskSoundSetPanning(ulong sound, float value, float fadeTime) => Vusk().vuskSoundSetPanning(sound, value, fadeTime);
    public static int vuskSoundSetLowpassValue(ulong sound, float value, float fadeTime) =>
        Vusk().vuskSoundSetLowpassValue(sound, value, fadeTime);
    public static int vuskSoundSetZeroOne(ulong sound, int slot, float value, float fadeTime) =>
        Vusk().vuskSoundSetZeroOne(sound, slot, value, fadeTime);
    public static int vuskSoundSetSwitchValue(ulong sound, float value) => Vusk().vuskSoundSetSwitchValue(sound, value);
    public static int vuskSoundSetDistance(ulong sound, float value) => Vusk().vuskSoundSetDistance(sound, value);
    /// <summary>
    /// SoundObject flattens a near sound with enable false, which goes out as 0, and later brings
    /// its 3D back with true, which goes out as 1.
    /// </summary>
    public static int vuskSoundSetEnable3D(ulong sound, bool enable) => Vusk().vuskSoundSetEnable3D(sound, enable ? 1 : 0);
    public static int vuskSoundSetEnableLowpass(ulong sound, bool enable) => Vusk().vuskSoundSetEnableLowpass(sound, enable ? 1 : 0);
    public static int vuskSoundSetPanSmoothing(ulong sound, bool enable) => Vusk().vuskSoundSetPanSmoothing(sound, enable ? 1 : 0);
    public static int vuskSoundSetVolumeSmoothing(ulong sound, bool enable) => Vusk().vuskSoundSetVolumeSmoothing(sound, enable ? 1 : 0);
    /// <summary>
    /// isMove tells a first placement from a move: SoundObject passes false between creating and
    /// playing a sound, and true in its later updates.
    /// </summary>
    public static int vuskSoundSetPosition(ulong sound, float x, float y, float z, bool isMove) =>
        Vusk().vuskSoundSetPosition(sound, x, y, z, isMove ? 1 : 0);
    public static int vuskSoundAddPosition(ulong sound, float x, float y, float z, bool isMove) =>
        Vusk().vuskSoundAddPosition(sound, x, y, z, isMove ? 1 : 0);
    /// <summary>
    /// The state is the return value, so there is no result code. SoundObject takes READY and
    /// PLAYING as still going on, and states that it doesn't list as ended.
    /// </summary>
    public static VUSK_SOUND_STATE vuskSoundGetState(ulong sound) => Vusk().vuskSoundGetState(sound);
    public static ulong vuskSoundGetParentBankHandle(ulong sound) => Vusk().vuskSoundGetParentBankHandle(sound);

    public static int vuskSoundGetElapsedTime(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetElapsedTime(sound, destAt);
    }

    public static int vuskSoundGetPlayLength(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetPlayLength(sound, destAt);
    }

    public static int vuskSoundGetVolume(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetVolume(sound, destAt);
    }

    public static int vuskSoundGetPitch(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetPitch(sound, destAt);
    }

    public static int vuskSoundGetSwitchValue(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetSwitchValue(sound, destAt);
    }

    public static int vuskSoundGetLowpassValue(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetLowpassValue(sound, destAt);
    }

    public static int vuskSoundGetDistance(ulong sound, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetDistance(sound, destAt);
    }

    public static int vuskSoundGetZeroOne(ulong sound, int slot, out float dest)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskSoundGetZeroOne(sound, slot, destAt);
    }

    /// <summary>
    /// The three values come from one call, so the three pins have to be held together. They are
    /// cleared first, so one that the engine skips reads as 0.
    /// </summary>
    public static int vuskSoundGetPanning(ulong sound, out float pan, out float frontRear, out float upDown)
    {
        pan = default;
        frontRear = default;
        upDown = default;
        fixed (float* panAt = &pan)
        fixed (float* frontRearAt = &frontRear)
        fixed (float* upDownAt = &upDown)
            return Vusk().vuskSoundGetPanning(sound, panAt, frontRearAt, upDownAt);
    }

    public static int vuskSoundGetPanSmoothing(ulong sound, out bool enable)
    {
        // The engine writes an int of four bytes, where a bool has one, so pointing it at enable
        // would overwrite what lies behind. A local on the stack needs no pin. If the engine
        // writes 1, enable is true; if it writes nothing, written stays 0 and enable is false.
        var written = 0;
        var result = Vusk().vuskSoundGetPanSmoothing(sound, &written);
        enable = written != 0;
        return result;
    }

    public static int vuskSoundGetVolumeSmoothing(ulong sound, out bool enable)
    {
        var written = 0;
        var result = Vusk().vuskSoundGetVolumeSmoothing(sound, &written);
        enable = written != 0;
        return result;
    }

    public static int vuskSoundGetEnableLowpass(ulong sound, out bool enable)
    {
        var written = 0;
        var result = Vusk().vuskSoundGetEnableLowpass(sound, &written);
        enable = written != 0;
        return result;
    }
}
