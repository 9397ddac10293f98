using System.Runtime.InteropServices;
using R3;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.CoreBridge;

/// <summary>Owns the core: creates it with the client's functions, steps it twice a frame, and releases it at the end.</summary>
public sealed unsafe partial class OrvelEngine : SingletonSkribFast<OrvelEngine>
{
    /// <summary>In a row. By then it is no passing fault.</summary>
    const int MostFailedSteps = 2 * Clock.FrameRate;

    readonly ReactiveProperty<ScriptLoadStatus> rxLoadStatus = new(ScriptLoadStatus.None);
    readonly RemoteMessageQueue remoteMessages = new();

    [Setting] Template? fadeManagerTempra;

    PadStatusParam* idlePad;
    int failedSteps;
    UpdateMode updateMode = UpdateMode.Update;

    /// <summary>What a step of the frame does.</summary>
    public enum UpdateMode
    {
        None,
        Update,
        Recovery,
    }

    /// <summary>How far the change to another script has come. The core rests until it is None again.</summary>
    public enum ScriptLoadStatus
    {
        None,
        Ready,
        Loading,
        Completed,
        Failed,
    }

    /// <summary>Whether the core wants to be stepped. It says so itself in every step.</summary>
    public bool IsExecOrvel { get; private set; }

    public ScriptLoadStatus loadStatus
    {
        get => rxLoadStatus.Value;
        set => rxLoadStatus.Value = value;
    }

    /// <summary>The camera that draws one object into a picture.</summary>
    [Setting] internal Template? cameraUI3dTempra { get; private set; }

    internal FadeManager? fadeManager { get; private set; }

    /// <summary>Fades stand still while a script loads, except for the one that hides the load.</summary>
    internal bool enableFadeManager { get; set; } = true;

    internal MemberWait Members => field ??= new(this);

    NetworkRecovery Recovery => field ??= new(this);

    bool IsStepping => loadStatus == ScriptLoadStatus.None && updateMode == UpdateMode.Update && IsExecOrvel;

    /// <summary>Brings a message of the room to the core. Alone, most have nothing to say and end at once.</summary>
    public static void RegisterMessage(MessageBase message)
    {
        if (Instance is not { } engine)
            return;
        if (message.NetworkOnly() && RoomManager.IsSingleMode)
            message.Push();
        else
            engine.remoteMessages.Add(message);
    }

    public void SetExecutable(bool executable) => IsExecOrvel = executable;

    public bool CheckFadeManagerEnable() => enableFadeManager;

    public void SetUpdateMode(UpdateMode mode) => updateMode = mode;

    /// <summary>Ends all messages that the core has not taken yet.</summary>
    public void ResetStatus() => remoteMessages.Clear();

    protected override void OnCreated()
    {
        if (!CheckInstance())
            return;
        idlePad = (PadStatusParam*)NativeMemory.AllocZeroed((nuint)sizeof(PadStatusParam));
        if (fadeManagerTempra.Exists()) fadeManager = World.Copy(fadeManagerTempra.Root, Owner).Get<FadeManager>();

        int seed = Run.Current.Get<Random>().Next(256, 0x7FFFBEEF);
        QuendPluginIF.Orvel_Create(seed);
        World.Log.Info($"The core's seed is {seed}.");
        InitMethods();
        QuendPluginIF.Orvel_Initialize();
        QuendPluginIF.EffectLODSetting(IsEffectLOD);
        WorldMapAssetLoader.Initalize();
    }

    protected override void OnFrame()
    {
        CallSingleMenuInBackground();
        var hands = PadController.Instance;
        hands?.UpdateState();
        CheckChangeScript();
        Recovery.BeginIfDue();
        if (IsStepping)
        {
            var pad = hands == null ? idlePad : hands.RawData;
            IsExecOrvel = QuendPluginIF.Orvel_Update(pad, PadController.RawDataSize, RoomManager.GetRoomFlag(), out var hasFailed);
            failedSteps = hasFailed ? failedSteps + 1 : 0;
            // Only once: if the way out fails too, there is no other.
            if (failedSteps == MostFailedSteps) LeaveFailingScript();
        }
        else if (loadStatus == ScriptLoadStatus.None && updateMode == UpdateMode.Recovery)
        {
            Recovery.RecoveryNetwork();
        }
        if (enableFadeManager) fadeManager?.UpdateTimer();
        SwitchDrawingQuality();
    }

    protected override void OnLateFrame()
    {
        if (IsStepping)
        {
            IsExecOrvel = QuendPluginIF.Orvel_LateUpdate();
            if (IsSinglePlayPause) ProcessSinglePausingLate();
            int count = remoteMessages.Pack(out byte* buffer);
            QuendPluginIF.Orvel_SynchronizeRemoteMessages(count, buffer);
        }
        if (enableFadeManager) fadeManager?.UpdateImage();
    }

    protected override void OnDestroyed()
    {
        if (idlePad != null)
        {
            World.Log.Info("Release ORVEL module");
            QuendPluginIF.Orvel_Release();
            DynamicAnimationController.ReleaseStatic();
            NativeMemory.Free(idlePad);
            idlePad = null;
            OnCloseRecoveryDialog();
        }
        remoteMessages.Dispose();
        Members.Dispose();
        base.OnDestroyed();
    }
}
