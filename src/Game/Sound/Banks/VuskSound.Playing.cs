using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Vusk;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

// Starts sounds of the bank, and steers the last one.
unsafe partial class VuskSound
{
    [Setting] public int SoundNumber;
    [Setting] public bool Is3DSound;

    /// <summary>The ranges and factors below hold in place of those of the bank.</summary>
    [Setting] public bool UseEditor3DParam;

    [Setting] public float AudibleRange = 30;
    [Setting] public float InnerRange = 10;
    [Setting] public float InteriorFactor;
    [Setting] public float DopplerFactor;
    [Setting] public float YThickness;
    [Setting] public bool IsForcePlay;

    /// <summary>What the engine reports about the sound is written to the log.</summary>
    [Setting] public bool EnableCallback;

    private protected ulong hsound_;

    ulong externalId = Define.VUSK_INVALID_EXTERNAL_ID;

    public ulong Handle => hsound_;

    /// <summary>Where a 3D sound starts and stays; without a value it goes with the component's object.</summary>
    public Vector3? Place { get; set; }

    public VUSK_SOUND_STATE State => API.vuskSoundGetState(hsound_);

    public bool IsPlaying => hsound_ != 0 && State == VUSK_SOUND_STATE.PLAYING;

    public float Volume
    {
        get
        {
            API.vuskSoundGetVolume(hsound_, out var value);
            return value;
        }
        set => SetVolume(value, 0);
    }

    public float Pitch
    {
        get
        {
            API.vuskSoundGetPitch(hsound_, out var value);
            return value;
        }
        set => SetPitch(value, 0);
    }

    public float SwitchValue
    {
        get
        {
            API.vuskSoundGetSwitchValue(hsound_, out var value);
            return value;
        }
        set => SetSwitchValue(value);
    }

    public virtual float ElapsedTime
    {
        get
        {
            API.vuskSoundGetElapsedTime(hsound_, out var value);
            return value;
        }
    }

    public float PlayLength
    {
        get
        {
            API.vuskSoundGetPlayLength(hsound_, out var value);
            return value;
        }
    }

    private protected Vector3 Position => Place ?? Transform.Position;

    public virtual void Play(float fadeTime = 0, float seekTime = 0)
    {
        if (!Is3DSound) API.vuskBankCreateSound(hbank_, out hsound_, SoundNumber, VUSK_SOUND_PORT.AUTO, externalId);
        else if (UseEditor3DParam)
            API.vuskLayCreateDynamicSoundObjectWithDetailParam(out hsound_, hbank_, SoundNumber, Details(), externalId);
        else
        {
            API.vuskLayCreateDynamicSoundObject(out hsound_, hbank_, SoundNumber, externalId);
            SetPosition(Position);
        }
        if (EnableCallback) API.vuskSoundSetCallback(hsound_, &Report, null);
        API.vuskSoundPlay(hsound_, fadeTime, seekTime);
    }

    public bool IsPaused() => hsound_ != 0 && State == VUSK_SOUND_STATE.PAUSED;
    public void SetHandle(ulong handle) => hsound_ = handle;
    public void Stop(float fadeOutTime) => API.vuskSoundStop(hsound_, fadeOutTime);
    public void Suspend(float fadeOutTime) => API.vuskSoundSuspend(hsound_, fadeOutTime);
    public void Resume(float fadeInTime) => API.vuskSoundResume(hsound_, fadeInTime);
    public void SetVolume(float volume, float fadeTime) => API.vuskSoundSetVolume(hsound_, volume, fadeTime);
    public void SetPitch(float pitch, float fadeTime) => API.vuskSoundSetPitch(hsound_, pitch, fadeTime);
    public void SetSwitchValue(float value) => API.vuskSoundSetSwitchValue(hsound_, value);
    public void SetPanning(float pan, float fadeTime) => API.vuskSoundSetPanning(hsound_, pan, fadeTime);
    public void SetZeroone(int slot, float value, float fadeTime) => API.vuskSoundSetZeroOne(hsound_, slot, value, fadeTime);
    public void SetPanSmoothing(bool enable) => API.vuskSoundSetPanSmoothing(hsound_, enable);
    public void SetVolumeSmoothing(bool enable) => API.vuskSoundSetVolumeSmoothing(hsound_, enable);
    public void SetEnableLowpass(bool enable) => API.vuskSoundSetEnableLowpass(hsound_, enable);
    public void SetLowpassValue(float value, float fadeTime) => API.vuskSoundSetLowpassValue(hsound_, value, fadeTime);
    public void SetPosition(Vector3 position) => MoveTo(position, isMove: false);

    // These hold for the sounds that are started from now on.
    public void Set3DSoundMode(bool is3D) => Is3DSound = is3D;
    public void SetExternalID(ulong id) => externalId = id;
    public void ResetExteralID() => externalId = Define.VUSK_INVALID_EXTERNAL_ID;

    public void Set3DRange(float audible, float inner)
    {
        if (UseEditor3DParam) (AudibleRange, InnerRange) = (audible, inner);
    }

    internal void MoveTo(Vector3 position, bool isMove) => API.vuskSoundSetPosition(hsound_, position.X, position.Y, position.Z, isMove);

    /// <summary>An engine that takes the place of the built-in one may call from its own thread, which knows no log.</summary>
    private protected static void Tell(string? line)
    {
        try
        {
            if (line is not null && Run.HasCurrent) Current.Log.Info(line);
            else if (line is not null) Console.WriteLine(line);
        }
        catch (Exception e)
        {
            // Nothing may be thrown into the engine.
            Console.Error.WriteLine(e);
        }
    }

    [UnmanagedCallersOnly]
    static void Report(SoundCallbackType type, void* userData) =>
        Tell(type is SoundCallbackType.Start or SoundCallbackType.Finish ? type.ToString() : null);

    SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM Details()
    {
        var point = default(SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM);
        point.InitializeParameter();
        return point with
        {
            audibleRange = AudibleRange, innerRange = InnerRange, interiorFactor = InteriorFactor,
            posX = Position.X, posY = Position.Y, posZ = Position.Z,
            dopplerFactor = DopplerFactor, yThickness = YThickness, isForcePlay = IsForcePlay ? 1 : 0,
        };
    }
}
