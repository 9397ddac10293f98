/*
 * Plays one sound effect at a time on a pooled object, either flat, at a point or along a line. A
 * setter looks the bank up through Prepare, creates the engine's sound and hands it to Play. From
 * then on OnFrame moves the sound with the transform and polls the engine until it has ended, when
 * Release clears the handle and returns the object to SoundObjectPoolManager. A handle of 0 means
 * idle; a setter that returns before Prepare leaves it so, and OnFrame then releases the object.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>Carries one playing sound effect, and goes back to the pool when it has ended.</summary>
public sealed class SoundObject : CacheSkrib
{
    /// <summary>The sound of the world that would disturb the reading of a letter.</summary>
    const int NotBesideLetters = 9;

    [Setting] internal bool debugShowLog;

    SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM polygonSoundParam;
    float audiobleRange;
    bool is3DSound = true;
    bool isLineSound;
    bool force3DSeTo2D;
    bool waitOneFrameToDetectStop;

    /// <summary>The sound effect that was last started here.</summary>
    public int soundNumber { get; private set; }

    /// <summary>The engine's handle; 0 while idle.</summary>
    public ulong soundHandle { get; private set; }

    /// <summary>
    /// A view into polygonSoundParam, not a copy, so writing to it fills the vertices. Three floats
    /// make one point: with numVertices at 2 it covers the first 6 floats.
    /// </summary>
    Span<Vector3> Line => MemoryMarshal.Cast<float, Vector3>((Span<float>)polygonSoundParam.vertices)[..polygonSoundParam.numVertices];

    public void SetSoundObject(int index, float fadeTime)
    {
        if (!Prepare(index, is3D: false, out var bank, out var sound)) return;
        API.vuskBankCreateSound(bank, out var handle, sound, VUSK_SOUND_PORT.AUTO, 0);
        Play(handle, fadeTime);
    }

    public void SetSoundObject(int index, float audible, float inner, Vector3 pos)
    {
        if (index == NotBesideLetters && AudioManager.Instance is { letterWindowExists: true }) return;
        Transform.LocalPosition = pos;
        if (!Prepare(index, is3D: true, out var bank, out var sound)) return;
        API.vuskLayCreateDynamicSoundObject(out var handle, bank, sound, 0);
        API.vuskSoundSetPosition(handle, pos.X, pos.Y, pos.Z, isMove: false);
        Play(handle, 0);
        Tell("3D sound");
    }

    /// <summary>Of more points than a line can have, the first ones count. Without any, nothing plays.</summary>
    public void SetLineSoundObject(int index, float audible, float inner, ReadOnlySpan<Vector3> posList)
    {
        // The points are used as they stand, but Follow sends the transform's position for lines
        // too, so one left from an earlier sound must not remain.
        Transform.LocalPosition = Vector3.Zero;
        if (posList.IsEmpty || !Prepare(index, is3D: true, out var bank, out var sound)) return;
        polygonSoundParam.InitializeParameter();
        polygonSoundParam.primitiveType = SOUNDOBJECT_PRIMITIVE_TYPES.SOUNDOBJECT_PRIMITIVE_TYPE_LINESTRIP;
        // Has to be set before the copy below, because Line takes its length from it.
        polygonSoundParam.numVertices = Math.Min(posList.Length, SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM.MaxVertices);
        posList[..Line.Length].CopyTo(Line);
        API.vuskLayCreatePolygonSoundObject(out var handle, bank, sound, polygonSoundParam, Define.VUSK_INVALID_EXTERNAL_ID);
        isLineSound = true;
        Play(handle, 0);
        Tell("line 3D sound");
    }

    /// <param name="fadeTime">In frames of the sound's clock.</param>
    public void StopSe(float fadeTime)
    {
        Tell("StopSe 3D sound");
        // Frames become seconds here: a fadeTime equal to FramesPerSecond fades for one second.
        // The handle stays, and OnFrame releases the emitter once the engine reports the end.
        API.vuskSoundStop(soundHandle, fadeTime / AudioManager.FramesPerSecond);
    }

    public void ChangePos(Vector3 pos)
    {
        if (soundHandle == 0) return;
        Transform.LocalPosition = pos;
        MoveTo(pos);
    }

    /// <param name="exact">A paused sound doesn't count.</param>
    public bool IsVuskSoundPlaying(bool exact) => soundHandle != 0 && API.vuskSoundGetState(soundHandle) switch
    {
        VUSK_SOUND_STATE.READY or VUSK_SOUND_STATE.PLAYING => true,
        VUSK_SOUND_STATE.PAUSED => !exact,
        _ => false,
    };

    public void SetDeactivate() => (soundHandle, audiobleRange, isLineSound) = (0, 0, false);

    protected override void OnFrame()
    {
        if (is3DSound && soundHandle != 0) Follow();
        // Play sets the flag, so the first frame after a start skips the check. Later on, a paused
        // sound counts as ended too.
        if (waitOneFrameToDetectStop) waitOneFrameToDetectStop = false;
        else if (!IsVuskSoundPlaying(exact: true)) Release();
    }

    /// <summary>Finds the sound's bank; without one the emitter goes back at once.</summary>
    bool Prepare(int index, bool is3D, out ulong bank, out int sound)
    {
        (soundHandle, soundNumber, is3DSound, force3DSeTo2D) = (0, index, is3D, false);
        (bank, sound) = (0, 0);
        // Without an AudioManager the call is skipped and null is not true, so the sound is
        // reported as missing, with bank and sound still 0.
        if (AudioManager.Instance?.Get3DSound(index, out _, out bank, out sound, out audiobleRange) == true) return true;
        MissingSounds.Of(World).Report(AudioManager.SoundType.SE, index);
        Release();
        return false;
    }

    void Play(ulong handle, float fadeTime)
    {
        if (handle == 0) MissingSounds.Of(World).Report(AudioManager.SoundType.SE, soundNumber);
        soundHandle = handle;
        waitOneFrameToDetectStop = true;
        API.vuskSoundPlay(handle, fadeTime, 0);
    }

    void Follow()
    {
        MoveTo(Transform.Position);
        var isNear = AudioManager.Instance is { isForce3DSeTo2D: true } audio && IsInside(audio);
        // Just a change reaches the engine. With isForce3DSeTo2D switched off isNear is false, so
        // a sound that had been flattened gets its 3D back.
        if (isNear == force3DSeTo2D) return;
        force3DSeTo2D = isNear;
        API.vuskSoundSetEnable3D(soundHandle, !isNear);
    }

    bool IsInside(AudioManager audio)
    {
        if (!isLineSound) return audio.IsInsideAudibleRangeAtForce3DSeTo2D(Transform.Position, audiobleRange);
        foreach (var point in Line)
            if (audio.IsInsideAudibleRangeAtForce3DSeTo2D(point, audiobleRange)) return true;
        return false;
    }

    void MoveTo(Vector3 pos) => API.vuskSoundSetPosition(soundHandle, pos.X, pos.Y, pos.Z, isMove: true);

    void Release()
    {
        // Logged first, while the handle is still known. The handle is cleared before the return,
        // so that the pool manager's searches pass over the emitter.
        Tell("Release sound");
        SetDeactivate();
        SoundObjectPoolManager.Instance?.ReturnSoundObject(this);
    }

    void Tell(string what)
    {
        if (debugShowLog) World.Log.Info($"◆◆◆ {what} no : {soundNumber} Handle : {soundHandle}");
    }
}
