using Velmor.Boundary.Vusk;
using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Starts and stops the sound engine, and keeps it silent while the player is elsewhere.</summary>
public sealed unsafe class VuskInitializer : Component
{
    /// <summary>Cut off at once, the music clicks.</summary>
    const float FocusFadeSeconds = 0.1f;

    [Setting] public int NumBanks = 128;
    [Setting] public uint NumBankUpdateDestributes = 1;
    [Setting] public uint NumVoiceTracks = 96;
    [Setting] public uint NumMusicTracks = 32;
    [Setting] public uint NumInstrumentTracks;
    [Setting] public uint NumMusics = 8;
    [Setting] public uint NumEvents = 64;
    [Setting] public int NumActions = 1024;
    [Setting] public bool EnableMainRestrictedAudioPort;
    [Setting] public bool EnablePadSpeaker;

    /// <summary>Sounds can have a place.</summary>
    [Setting] public bool EnableLayout;

    float masterVolume = 1;
    bool isUnheard;

    public bool IsActive => API.vuskIsActive();

    public bool IsSuspended
    {
        get => API.vuskIsSuspended();
        set
        {
            if (value == IsSuspended) return;
            if (value) Suspend();
            else Resume();
        }
    }

    public float MasterVolume
    {
        get => API.vuskGetMasterVolume();
        set
        {
            if (IsActive) SetMasterVolume(value, 0);
        }
    }

    public void Initialize(byte[]? config)
    {
        if (config is null || SoundImage.IsCut(config))
        {
            World.Log.Error($"Please set Vusk Config File to {Owner.Name}");
            return;
        }
        fixed (byte* image = config)
            API.vuskInitialize(
                image, NumBanks, NumBankUpdateDestributes, NumVoiceTracks, NumMusicTracks, NumInstrumentTracks, NumMusics, NumEvents,
                NumActions, EnableMainRestrictedAudioPort, EnablePadSpeaker);
        if (EnableLayout) API.vuskLayInitialize();
        if (isUnheard) SetMasterVolume(masterVolume, 0);
    }

    public void Release()
    {
        if (API.vuskLayIsActive()) API.vuskLayRelease();
        API.vuskRelease();
    }

    public void Suspend() => API.vuskSuspend();

    public void Resume() => API.vuskResume();

    public void SetMasterVolume(float volume, float fadeTime)
    {
        masterVolume = volume;
        API.vuskSetMasterVolume(isUnheard ? 0 : volume, fadeTime);
    }

    public void SetMasterPitch(float pitch, float fadeTime) => API.vuskSetMasterPitch(pitch, fadeTime);

    // Banks are plain files here, so the engine needs nobody to open them for it.
    protected override void OnCreated() => API.vuskSetAssetManager(null);

    // The game goes on beneath another window, and its sounds with it. Held back, they would all be heard on the player's return.
    protected override void OnFocusChanged(bool focused)
    {
        isUnheard = !focused;
        if (IsActive) SetMasterVolume(masterVolume, FocusFadeSeconds);
    }

    protected override void OnSuspended(bool suspended)
    {
        if (AudioManager.Instance is { IsVuskInitialized: true }) IsSuspended = suspended;
    }

    protected override void OnDestroyed() => Release();
}
