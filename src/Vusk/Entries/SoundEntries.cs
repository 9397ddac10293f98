/*
 * Lets a native client play, stop, place and adjust a sound by its handle, and read its state
 * back. Setters and getters alike go through On, which finds the sound and works on it under the
 * engine's lock. Faders, switches and smoothing live in the sound's Controls, and its place in
 * space in its Source; what is heard of that place is read from Arrival. Most setters pass on
 * whether the sound took the value, and getters that take a dest leave it untouched when there is
 * no answer.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>What can be done with any sound, also with music and instruments.</summary>
static unsafe class SoundEntries
{
    /// <summary>
    /// An entry that is not listed here cannot be reached through the table, even if its method
    /// exists.
    /// </summary>
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskSoundPlay = &vuskSoundPlay;
        entries.vuskSoundStop = &vuskSoundStop;
        entries.vuskSoundSuspend = &vuskSoundSuspend;
        entries.vuskSoundResume = &vuskSoundResume;
        entries.vuskSoundSetCallback = &vuskSoundSetCallback;
        entries.vuskSoundSetVolume = &vuskSoundSetVolume;
        entries.vuskSoundSetPitch = &vuskSoundSetPitch;
        entries.vuskSoundSetPanning = &vuskSoundSetPanning;
        entries.vuskSoundSetLowpassValue = &vuskSoundSetLowpassValue;
        entries.vuskSoundSetZeroOne = &vuskSoundSetZeroOne;
        entries.vuskSoundSetSwitchValue = &vuskSoundSetSwitchValue;
        entries.vuskSoundSetDistance = &vuskSoundSetDistance;
        entries.vuskSoundSetEnable3D = &vuskSoundSetEnable3D;
        entries.vuskSoundSetEnableLowpass = &vuskSoundSetEnableLowpass;
        entries.vuskSoundSetPanSmoothing = &vuskSoundSetPanSmoothing;
        entries.vuskSoundSetVolumeSmoothing = &vuskSoundSetVolumeSmoothing;
        entries.vuskSoundSetPosition = &vuskSoundSetPosition;
        entries.vuskSoundAddPosition = &vuskSoundAddPosition;
        entries.vuskSoundGetState = &vuskSoundGetState;
        entries.vuskSoundGetParentBankHandle = &vuskSoundGetParentBankHandle;
        entries.vuskSoundGetElapsedTime = &vuskSoundGetElapsedTime;
        entries.vuskSoundGetPlayLength = &vuskSoundGetPlayLength;
        entries.vuskSoundGetVolume = &vuskSoundGetVolume;
        entries.vuskSoundGetPitch = &vuskSoundGetPitch;
        entries.vuskSoundGetSwitchValue = &vuskSoundGetSwitchValue;
        entries.vuskSoundGetLowpassValue = &vuskSoundGetLowpassValue;
        entries.vuskSoundGetDistance = &vuskSoundGetDistance;
        entries.vuskSoundGetZeroOne = &vuskSoundGetZeroOne;
        entries.vuskSoundGetPanning = &vuskSoundGetPanning;
        entries.vuskSoundGetPanSmoothing = &vuskSoundGetPanSmoothing;
        entries.vuskSoundGetVolumeSmoothing = &vuskSoundGetVolumeSmoothing;
        entries.vuskSoundGetEnableLowpass = &vuskSoundGetEnableLowpass;
    }

    /// <summary>
    /// Play may say no, and Try turns its false into a refusal. Stop, below, goes through Do and so
    /// succeeds for any handle that names a sound.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundPlay(ulong sound, float fadeTime, float seekTime) =>
        On<Sound>.Try(sound, (fadeTime, seekTime), static (sound, a) => sound.Play(a.fadeTime, a.seekTime));

    [UnmanagedCallersOnly]
    static int vuskSoundStop(ulong sound, float fadeTime) => On<Sound>.Do(sound, fadeTime, static (sound, seconds) => sound.Stop(seconds));

    [UnmanagedCallersOnly]
    static int vuskSoundSuspend(ulong sound, float fadeTime) =>
        On<Sound>.Try(sound, fadeTime, static (sound, seconds) => sound.Suspend(seconds));

    [UnmanagedCallersOnly]
    static int vuskSoundResume(ulong sound, float fadeTime) =>
        On<Sound>.Try(sound, fadeTime, static (sound, seconds) => sound.Resume(seconds));

    /// <summary>
    /// The function and its data pass through the tuple as nint because pointers cannot be type
    /// arguments. SetCallback gets both in one locked step, so a function is never paired with the
    /// data of an earlier one.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetCallback(ulong sound, delegate* unmanaged<SoundCallbackType, void*, void> callback, void* userData) =>
        On<Sound>.Do(sound, (function: (nint)callback, data: (nint)userData), static (sound, a) => sound.SetCallback(a.function, a.data));

    [UnmanagedCallersOnly]
    static int vuskSoundSetVolume(ulong sound, float value, float fadeTime) =>
        On<Sound>.Try(sound, (value, fadeTime), static (sound, a) => sound.Controls.Volume.To(a.value, a.fadeTime));

    /// <summary>
    /// LowestPitch is handed over as the lower limit; the volume above passes no limit of its own,
    /// and the fader's defaults apply.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetPitch(ulong sound, float value, float fadeTime) =>
        On<Sound>.Try(sound, (value, fadeTime), static (sound, a) => sound.Controls.Pitch.To(a.value, a.fadeTime, Sound.LowestPitch));

    /// <summary>
    /// The limits are -1 and 1, against 0 and 1 for the low-pass and the numbered slots below.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetPanning(ulong sound, float value, float fadeTime) =>
        On<Sound>.Try(sound, (value, fadeTime), static (sound, a) => sound.Controls.Pan.To(a.value, a.fadeTime, -1, 1));

    [UnmanagedCallersOnly]
    static int vuskSoundSetLowpassValue(ulong sound, float value, float fadeTime) =>
        On<Sound>.Try(sound, (value, fadeTime), static (sound, a) => sound.Controls.Lowpass.To(a.value, a.fadeTime, 0, 1));

    /// <summary>
    /// The slot is tested before ZeroOnes is indexed, and &amp;&amp; stops there if it fails. A
    /// slot of -1 becomes 4294967295 as uint, so one comparison refuses negative and too large
    /// slots alike.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetZeroOne(ulong sound, int slot, float value, float fadeTime) =>
        On<Sound>.Try(sound, (slot, value, fadeTime), static (sound, a) =>
            (uint)a.slot < Controls.Slots && sound.Controls.ZeroOnes[a.slot].To(a.value, a.fadeTime, 0, 1));

    /// <summary>
    /// A plain assignment with no fade and no limits, so only a handle that names no sound is
    /// refused.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetSwitchValue(ulong sound, float value) =>
        On<Sound>.Do(sound, value, static (sound, value) => sound.Controls.SwitchValue = value);

    /// <summary>
    /// The comparison is written so that NaN fails it as well as negative values; turning it round
    /// to value &lt; 0 would let NaN through. It is made before the handle is looked up, so a bad
    /// value is refused without taking the lock.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetDistance(ulong sound, float value) =>
        value >= 0 ? On<Sound>.Do(sound, value, static (sound, value) => sound.Source.Distance = value) : Border.Refused;

    /// <summary>
    /// The client sends an int for a flag, and any non-zero value means on. The same holds for the
    /// other switches below.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetEnable3D(ulong sound, int enable) =>
        On<Sound>.Do(sound, enable != 0, static (sound, on) => sound.Source.IsPlaced = on);

    [UnmanagedCallersOnly]
    static int vuskSoundSetEnableLowpass(ulong sound, int enable) =>
        On<Sound>.Do(sound, enable != 0, static (sound, on) => sound.Controls.HasLowpass = on);

    [UnmanagedCallersOnly]
    static int vuskSoundSetPanSmoothing(ulong sound, int enable) =>
        On<Sound>.Do(sound, enable != 0, static (sound, on) => sound.Controls.SmoothsPan = on);

    [UnmanagedCallersOnly]
    static int vuskSoundSetVolumeSmoothing(ulong sound, int enable) =>
        On<Sound>.Do(sound, enable != 0, static (sound, on) => sound.Controls.SmoothsVolume = on);

    /// <summary>
    /// The vector is built before the lock, and isMove becomes a bool. MoveTo has the last word:
    /// its false is returned as a refusal.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundSetPosition(ulong sound, float x, float y, float z, int isMove) =>
        On<Sound>.Try(sound, (place: new Vector3(x, y, z), isMove: isMove != 0), static (sound, a) =>
            sound.Source.MoveTo(a.place, a.isMove));

    /// <summary>
    /// Position is read and moved within one turn of the lock, so two additions from different
    /// threads both count. From (1, 0, 2), a way of (0.5, 0, -1) leads to (1.5, 0, 1).
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundAddPosition(ulong sound, float x, float y, float z, int isMove) =>
        On<Sound>.Try(sound, (way: new Vector3(x, y, z), isMove: isMove != 0), static (sound, a) =>
            sound.Source.MoveTo(sound.Source.Position + a.way, a.isMove));

    [UnmanagedCallersOnly]
    static VUSK_SOUND_STATE vuskSoundGetState(ulong sound) => On<Sound>.Get(sound, static sound => sound.State);

    /// <summary>
    /// 0 is the answer for a handle that names no sound, as Get returns the default of ulong.
    /// </summary>
    [UnmanagedCallersOnly]
    static ulong vuskSoundGetParentBankHandle(ulong sound) => On<Sound>.Get(sound, static sound => sound.Bank.Handle);

    /// <summary>
    /// Narrowed to float to match the client's dest. Unlike the Get entries above, a dead handle is
    /// told apart here by the refusal and not by a zero.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundGetElapsedTime(ulong sound, float* dest) => On<Sound>.Write(sound, dest, static sound => (float)sound.Elapsed);

    [UnmanagedCallersOnly]
    static int vuskSoundGetPlayLength(ulong sound, float* dest) => On<Sound>.Write(sound, dest, static sound => sound.Length);

    [UnmanagedCallersOnly]
    static int vuskSoundGetVolume(ulong sound, float* dest) => On<Sound>.Write(sound, dest, static sound => sound.Controls.Volume.Value);

    [UnmanagedCallersOnly]
    static int vuskSoundGetPitch(ulong sound, float* dest) => On<Sound>.Write(sound, dest, static sound => sound.Controls.Pitch.Value);

    [UnmanagedCallersOnly]
    static int vuskSoundGetSwitchValue(ulong sound, float* dest) =>
        On<Sound>.Write(sound, dest, static sound => sound.Controls.SwitchValue);

    [UnmanagedCallersOnly]
    static int vuskSoundGetLowpassValue(ulong sound, float* dest) =>
        On<Sound>.Write(sound, dest, static sound => sound.Controls.Lowpass.Value);

    /// <summary>
    /// Reads Arrival, whereas vuskSoundSetDistance writes to Source, so the value set is not what
    /// this reads directly.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundGetDistance(ulong sound, float* dest) => On<Sound>.Write(sound, dest, static sound => sound.Arrival.Distance);

    /// <summary>
    /// A slot out of range gives null, which Write turns into a refusal without touching dest.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundGetZeroOne(ulong sound, int slot, float* dest) =>
        On<Sound>.Write(sound, dest, slot, static (sound, slot) =>
            (uint)slot < Controls.Slots ? sound.Controls.ZeroOnes[slot].Value : null);

    [UnmanagedCallersOnly]
    static int vuskSoundGetPanning(ulong sound, float* pan, float* frontRear, float* upDown)
    {
        // All three pointers are checked before anything is read, so the client gets the whole
        // answer or none of it.
        if (pan == null || frontRear == null || upDown == null) return Border.Refused;
        var direction = Vector3.Zero;
        // One Write fetches the three values in a single turn of the lock, so they belong to the
        // same moment; three calls could mix two positions. X is replaced by the sound's own Pan,
        // while Y and Z stay those of the arrival.
        var result = On<Sound>.Write(sound, &direction, static sound => sound.Arrival.Direction with { X = sound.Pan });
        // Y goes to upDown and Z to frontRear, which is not the order of the parameters: (0.5, 0,
        // -1) gives a pan of 0.5, an upDown of 0 and a frontRear of -1.
        if (result == Border.Done) (*pan, *upDown, *frontRear) = (direction.X, direction.Y, direction.Z);
        return result;
    }

    /// <summary>
    /// The bool is written as an int of 1 or 0, so dest must point to a full int and not to a
    /// one-byte flag.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskSoundGetPanSmoothing(ulong sound, int* dest) =>
        On<Sound>.Write(sound, dest, static sound => sound.Controls.SmoothsPan ? 1 : 0);

    [UnmanagedCallersOnly]
    static int vuskSoundGetVolumeSmoothing(ulong sound, int* dest) =>
        On<Sound>.Write(sound, dest, static sound => sound.Controls.SmoothsVolume ? 1 : 0);

    [UnmanagedCallersOnly]
    static int vuskSoundGetEnableLowpass(ulong sound, int* dest) =>
        On<Sound>.Write(sound, dest, static sound => sound.Controls.HasLowpass ? 1 : 0);
}
