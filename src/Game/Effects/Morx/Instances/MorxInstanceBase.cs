/*
 * Runs the life of one effect: request, start, running updates and end. Play and Stop only leave a
 * request in m_RequestStatus; OnUpdate acts on it once IsLoaded says that the file is ready.
 * OnLateUpdate then sends triggers, changed parameters, a frame skip and transforms, but only
 * while m_PlayingStatus is Playing. When the runtime no longer plays an effect that is still
 * marked as Playing, OnUpdate either repeats or stops it. OnUpdate has to come before OnLateUpdate
 * in a frame, as in EditorUpdate, for a new playback to get its placement in that same frame.
 */
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Stands for one instance of the effects runtime. What is asked of it is carried out by its next update.</summary>
public partial class MorxInstanceBase : CacheSkrib
{
    const int MostTriggersPerFrame = 8, NoFrameSkip = -1;

    [Setting] public int StartFrame;
    [Setting] public bool IsAutoRun = true;
    [Setting] public bool IsLoop;

    /// <summary>The object is destroyed when the effect ends or fails to load.</summary>
    [Setting] public bool IsAutoRelease;
    [Setting] public eUpdateStopAtHideControlType UpdateStopAtHideControlType;

    readonly List<int> m_KickRequestTriggers = new(MostTriggersPerFrame);
    ePlayingStatus m_PlayingStatus;
    eRequestStatus m_RequestStatus;
    MorxPluginInterface? m_RefPlugin;
    nint m_InstanceHandle;
    /// <summary>
    /// Triggers kicked since the last Play, one bit each. Stop leaves them set, and sending the
    /// queue does not clear them.
    /// </summary>
    uint m_KickedTriggerFlags;
    int m_FrameSkip = NoFrameSkip;
    bool m_IsPause;

    public event Action<SceneObject>? PlayedEvent;

    public event Action<SceneObject>? StoppedEvent;

    public enum ePlayingStatus
    {
        Empty,
        Playing,
        Loading,
        LoadErr,
        Standby,
    }

    public enum eRequestStatus
    {
        None,
        Play,
        Stop,
    }

    public enum eUpdateStopAtHideControlType
    {
        UseBinaryDataSetting,
        ForceOn,
    }

    public Signal<CLIPEVENTDATA> ClipCallEventCallback { get; } = new();

    public Signal<SOUNDDATA> SoundPlayCallback { get; } = new();

    public Signal<POSITIONNOTIFICATION_DATA> PositionNotificationCallback { get; } = new();

    public bool Playing => IsPlaying();

    public bool Pausing => IsPause();

    public bool PlayStarted { get; private set; }

    public bool PlayEnded { get; private set; }

    /// <summary>A bit for each draw part that is hidden.</summary>
    public uint ShowFlags { get; private set; }

    public bool IsShow => ShowFlags == 0;

    /// <summary>
    /// A handle of zero stands for no runtime instance; Unload sets it back to zero after the
    /// release.
    /// </summary>
    protected bool HasHandle => m_InstanceHandle != 0;

    MorxPluginInterface Plugin => m_RefPlugin ??= MorxSystem.Plugin;

    bool RuntimePlays => HasHandle && Plugin.IsPlaying(m_InstanceHandle) != PlayingStatus.None;

    /// <summary>
    /// Takes triggers 1 to 32, since a shift of a uint uses only the low five bits of its count.
    /// Trigger 1 gives 1 and trigger 3 gives 4.
    /// </summary>
    public static uint GetTriggerFlag(int trigger) => 1u << trigger - 1;

    public static void MorxLog(string message) => Current.Log.Info(message);

    public static void MorxLogError(string message) => Current.Log.Error(message);

    public void InitRef() => m_RefPlugin ??= MorxSystem.Plugin;

    /// <summary>True from the request on, also while the file is still loading.</summary>
    public bool IsPlaying() => !IsLoadError() && (m_RequestStatus == eRequestStatus.Play || RuntimePlays);

    public bool IsPause() => IsPlaying() && m_IsPause;

    public bool IsKickedTrigger(int trigger) => (m_KickedTriggerFlags & GetTriggerFlag(trigger)) != 0;

    /// <summary>
    /// Empties the trigger queue, so a trigger meant for this playback must be kicked after this
    /// call. A frame skip asked for earlier is kept.
    /// </summary>
    public bool Play()
    {
        m_RequestStatus = eRequestStatus.Play;
        PlayEnded = false;
        m_IsPause = false;
        m_KickRequestTriggers.Clear();
        m_KickedTriggerFlags = 0;
        ShowFlags = 0;
        return true;
    }

    /// <summary>
    /// Leaves m_PlayingStatus alone, because StopNow still needs it to see that a playback is
    /// ending.
    /// </summary>
    public bool Stop()
    {
        ForgetPlayback();
        m_RequestStatus = eRequestStatus.Stop;
        m_FrameSkip = NoFrameSkip;
        return true;
    }

    /// <summary>Pauses, or goes on after a pause.</summary>
    public bool Pause()
    {
        m_IsPause = !m_IsPause;
        Plugin.Pause(m_InstanceHandle);
        return true;
    }

    /// <summary>
    /// The last call before a late update wins. Zero or less sends nothing.
    /// </summary>
    public void FrameSkip(int frames) => m_FrameSkip = frames;

    /// <summary>Of more than eight triggers in a frame the rest count as kicked, but never reach the runtime.</summary>
    public bool KickTrigger(int trigger)
    {
        m_KickedTriggerFlags |= GetTriggerFlag(trigger);
        if (m_KickRequestTriggers.Count < MostTriggersPerFrame) m_KickRequestTriggers.Add(trigger);
        return true;
    }

    public bool SetShow(int index, bool show)
    {
        if (!HasHandle) return false;
        Plugin.SetShow(m_InstanceHandle, index, show);
        // The shift comes before the or: hiding part 2 sets the value 4, and showing it again
        // clears that bit only.
        ShowFlags = show ? ShowFlags & ~(1u << index) : ShowFlags | 1u << index;
        return true;
    }

    public void OnClipCall(CLIPEVENTDATA data) => ClipCallEventCallback.Raise(data);

    public void OnSoundPlay(SOUNDDATA data) => SoundPlayCallback.Raise(data);

    public void OnPositionNotify(POSITIONNOTIFICATION_DATA data) => PositionNotificationCallback.Raise(data);

    public virtual void OnUpdate()
    {
        // Without a device no file would ever get the effect going, so the request is ended at
        // once through StopNow. Callers that wait for PlayEnded are thus released.
        if (MorxSystem.IsNullDevice && m_RequestStatus == eRequestStatus.Play)
        {
            StopNow();
            return;
        }
        // IsLoaded is more than a question: it also moves a finished load from Loading to Standby,
        // or to LoadErr, and raises LoadedEvent.
        if (!HasHandle || !IsLoaded()) return;
        if (m_RequestStatus == eRequestStatus.Stop) StopNow();
        else if (m_RequestStatus == eRequestStatus.Play) PlayNow();

        // Reached in the same update as a start or stop. After StopNow the status is Standby, so a
        // stop that was asked for does not loop.
        if (m_PlayingStatus != ePlayingStatus.Playing || RuntimePlays) return;
        if (IsLoop) Repeat();
        else StopNow();
    }

    public void OnLateUpdate()
    {
        if (m_PlayingStatus != ePlayingStatus.Playing) return;
        SendTriggers();
        SendParameters(onlyChanged: true);
        if (m_FrameSkip > 0)
        {
            Plugin.FrameSkip(m_InstanceHandle, m_FrameSkip);
            m_FrameSkip = NoFrameSkip;
        }
        SendTransforms();
    }

    /// <summary>One frame outside the system's loops.</summary>
    public void EditorUpdate()
    {
        InitRef();
        OnUpdate();
        OnLateUpdate();
    }

    protected override void OnEnabled()
    {
        // Registered under the owner's id, which is also the id that Create hands to the runtime.
        MorxSystem.Register(Owner.Id, this);
        if (IsAutoRun) Play();
    }

    protected override void OnDisabled()
    {
        StopNow();
        MorxSystem.UnRegister(Owner.Id);
    }

    protected override void OnDestroyed()
    {
        // Creating an instance fetches the plugin, so without one there is no handle to release.
        if (m_RefPlugin is null) return;
        // Has to come before Unload, which sets the handle to zero that the runtime's stop needs.
        StopNow();
        Unload();
    }

    void PlayNow()
    {
        if (UpdateStopAtHideControlType == eUpdateStopAtHideControlType.ForceOn) Plugin.SetUpdateStopAtHide(m_InstanceHandle, true);
        Plugin.Play(m_InstanceHandle, StartFrame);
        m_PlayingStatus = ePlayingStatus.Playing;
        // Cleared before PlayedEvent, so that a Stop or Play called by a listener stays in place
        // for the next update.
        m_RequestStatus = eRequestStatus.None;
        PlayStarted = true;
        RequireForceTransformUpdate();
        PlayedEvent?.Invoke(Owner);
        // Comes after PlayedEvent, so settings changed by a listener are part of this full send.
        SendParameters(onlyChanged: false);
    }

    /// <summary>
    /// Restarts in the runtime only. The status stays Playing, and the parameters and the placement
    /// are not sent in full again.
    /// </summary>
    void Repeat()
    {
        StoppedEvent?.Invoke(Owner);
        Plugin.Play(m_InstanceHandle, StartFrame);
        PlayedEvent?.Invoke(Owner);
    }

    void StopNow()
    {
        // A request to play that was not yet carried out also counts, so its cancelling sets
        // PlayEnded too.
        var wasPlaying = m_RequestStatus == eRequestStatus.Play || m_PlayingStatus == ePlayingStatus.Playing || RuntimePlays;
        // PlayEnded lets an auto-released effect through here once. The first pass destroys the
        // owner and returns; when the destruction calls this again, the flag is set and the rest
        // of the stop runs.
        if (wasPlaying && !PlayEnded)
        {
            PlayEnded = true;
            if (IsAutoRelease)
            {
                // The rest of the stop comes with the destruction.
                Owner.Destroy();
                return;
            }
        }
        StoppedEvent?.Invoke(Owner);
        m_RefPlugin?.Stop(m_InstanceHandle);
        ForgetPlayback();
        m_PlayingStatus = ePlayingStatus.Standby;
        m_RequestStatus = eRequestStatus.None;
    }

    /// <summary>
    /// Shared by Stop, StopNow, Unload and EndLoad. The request, PlayEnded and the kicked flags are
    /// left to the callers.
    /// </summary>
    void ForgetPlayback()
    {
        PlayStarted = false;
        m_IsPause = false;
        m_KickRequestTriggers.Clear();
    }

    // After a refusal the whole queue is sent again in the next frame.
    void SendTriggers()
    {
        foreach (var trigger in m_KickRequestTriggers)
            if (!Plugin.KickTrigger(m_InstanceHandle, trigger)) return;
        m_KickRequestTriggers.Clear();
    }
}
