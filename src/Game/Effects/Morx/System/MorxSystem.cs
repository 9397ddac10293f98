/*
 * Steps the effects runtime once per frame and keeps the register of its instances. Register and
 * UnRegister change a dictionary and refill from it the list that the frame loops walk. OnFrame
 * picks the time mode and updates the instances; OnLateFrame then steps the runtime with that
 * mode, the camera's view and the fog. The static members share one state object from the current
 * run, reached through Started, which initializes first, or through State, which does not.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Drives the effects runtime and all instances that are switched on. The first use makes it; it outlives the scenes.</summary>
public sealed partial class MorxSystem : Component
{
    public const eDrawLayer DrawLayerSnapshot = eDrawLayer._01;
    public const eDrawLayer DrawLayerAfterOpaque = eDrawLayer._02;
    public const eDrawLayer DrawLayerBefore = eDrawLayer._03;
    public const eDrawLayer DrawLayerStandard = eDrawLayer._04;
    public const eDrawLayer DrawLayerAfter = eDrawLayer._04;
    public const eDrawLayer DrawLayerHintMeter = eDrawLayer._08;
    public const eDrawLayer DrawLayerWorldMapUI = eDrawLayer._09;
    public const eDrawLayer DrawLayerSaveLoadUI1 = eDrawLayer._11;

    /// <summary>
    /// Sent to the runtime in place of a fog mode when the surroundings have no fog.
    /// </summary>
    const int NoFog = -1;

    /// <summary>
    /// Seconds per step while the clock's delta is 0, so that effects still move.
    /// </summary>
    [Setting] public float TimeUpdateFixedStep = Clock.Step;

    MorxCameraDebugInfo? m_DebugInfoCamera;
    /// <summary>
    /// Keeps the last view found, so a frame without a camera steps with the former one.
    /// </summary>
    Matrix4x4 MainMatrix;

    public static MorxSystem Instance => Started.System!;

    public static MorxPluginInterface Plugin => Started.Plugin!;

    /// <summary>The program has no runtime, or it failed to start.</summary>
    public static bool IsNullDevice => State.IsNullDevice;

    /// <summary>The registered instances that were enabled when the last one came or went.</summary>
    public static IReadOnlyList<MorxInstanceBase> InstanceArray => Started.Instances;

    /// <summary>The runtime's step is counted in frames of this rate.</summary>
    public static int UpdateFrameRate
    {
        get => State.UpdateFrameRate;
        // Held within 5 to 240: 300 is stored as 240, and 0 as 5.
        set => State.UpdateFrameRate = Math.Clamp(value, 5, 240);
    }

    /// <summary>
    /// Reads State, so asking does not start the runtime; without a plugin the count is 0.
    /// </summary>
    public static uint ResourceLoadingCount => State.Plugin?.GetResourceLoadingCount() ?? 0;

    /// <summary>Where the main camera stood at the runtime's last step.</summary>
    public static Vector3 DistanceClipCameraPosition => State.CameraPosition;

    public eTimeUpdateMode TimeUpdateMode { get; private set; }

    public MorxCameraDebugInfo DebugInfoCamera => m_DebugInfoCamera.OrNull() ?? (m_DebugInfoCamera = MorxCameraDebugInfo.AddTo(Owner));

    public eDebugInfoType DebugInfoType
    {
        get => DebugInfoCamera.DebugInfoType;
        set => DebugInfoCamera.DebugInfoType = value;
    }

    static Shared State => Run.Current.Get<Shared>();

    static Shared Started
    {
        // Initialize runs before each read. Members that must not start the runtime, such as
        // UnRegister, use State instead.
        get
        {
            Initialize();
            return State;
        }
    }

    public static void Register(int id, MorxInstanceBase instance)
    {
        // Add throws if the id is already registered, so an id must be unregistered before it is
        // used again.
        Started.InstanceDict.Add(id, instance);
        UpdateInstanceArray();
    }

    public static void UnRegister(int id)
    {
        State.InstanceDict.Remove(id);
        UpdateInstanceArray();
    }

    public static MorxInstanceBase? GetInstanceFromID(int id) => Started.InstanceDict.GetValueOrDefault(id);

    public static void PushBillboardCamera(Camera camera) => Started.CameraStack.Add(camera);

    /// <summary>
    /// Cameras may be taken out in any order; one that was pushed twice loses its earlier entry
    /// first.
    /// </summary>
    public static void PopBillboardCamera(Camera camera) => State.CameraStack.Remove(camera);

    public static void Log(int size, string text) => Current.Log.Info($"<size={size}>[FLURRIN] {text} </size>");

    protected override void OnFrame()
    {
        // Chosen here and read again in OnLateFrame, so both halves of a frame follow the same
        // mode.
        TimeUpdateMode = World.Clock.Delta == 0 ? eTimeUpdateMode.FixedTime : eTimeUpdateMode.DeltaTime;
        // Instances come and go during the loop.
        var instances = State.Instances;
        // A foreach would throw once the list is refilled, so this goes by index and reads Count
        // anew each round.
        for (var i = 0; i < instances.Count; i++) instances[i].OnUpdate();
    }

    protected override void OnLateFrame() =>
        UpdateAll(TimeUpdateMode == eTimeUpdateMode.FixedTime ? TimeUpdateFixedStep : World.Clock.Delta);

    // From the back, since an effect may end in its start.
    static void ContinueStarts()
    {
        var instances = State.Instances;
        // One end may shorten the list by several. With 5 entries, if the start at index 4 leaves
        // 2, indexes 3 and 2 are skipped and the loop goes on at 1.
        for (var i = instances.Count - 1; i >= 0; i--)
            if (i < instances.Count) (instances[i] as MorxInstance)?.ContinueStart();
    }

    static void UpdateInstanceArray()
    {
        var state = State;
        // Refilled in place, so whoever holds InstanceArray sees the change as well.
        state.Instances.Clear();
        foreach (var instance in state.InstanceDict.Values)
            if (instance.Enabled) state.Instances.Add(instance);
    }

    void UpdateAll(float seconds)
    {
        var state = State;
        // Without a plugin or a render callback, the late updates of the instances are skipped
        // too.
        if (state.Usable is not { } plugin) return;
        ExecuteCallbackEvent(plugin);
        for (var i = 0; i < state.Instances.Count; i++) state.Instances[i].OnLateUpdate();
        if (GetMainCamera() is { } camera)
        {
            state.CameraPosition = camera.Transform.Position;
            MainMatrix = camera.View;
        }
        // The step is given in frames, not seconds: 0.05 seconds at a rate of 60 makes 3 frames.
        plugin.Update(seconds * state.UpdateFrameRate, MainMatrix);

        var drawing = DrawingSystem.Of(World);
        drawing.Device.RaisePluginEvent(state.RenderingCallbackPtr, MorxEntries.UpdateEvent);
        var air = drawing.Surroundings;
        var (red, green, blue, _) = air.FogColor;
        plugin.SetFogParameters(air.HasFog ? (int)air.FogMode : NoFog, air.FogDensity, air.FogStart, air.FogEnd, red, green, blue);
    }

    Camera? GetMainCamera()
    {
        // The camera pushed last wins, but destroyed or disabled ones are passed over without
        // being removed. Then comes the main camera, then the first one found in the world.
        var stack = State.CameraStack;
        for (var i = stack.Count - 1; i >= 0; i--)
            if (stack[i] is { IsDestroyed: false, Enabled: true } camera) return camera;
        return Current.MainCamera ?? World.FindFirst<Camera>();
    }

    sealed class Shared
    {
        internal readonly Dictionary<int, MorxInstanceBase> InstanceDict = [];
        internal readonly List<MorxInstanceBase> Instances = [];
        internal readonly List<Camera> CameraStack = [];
        internal readonly Dictionary<string, PreloadMonEffectData> MonsterEffects = [];
        internal MorxSystem? System;
        internal MorxPluginInterface? Plugin;
        internal nint RenderingCallbackPtr;
        internal bool IsNullDevice;
        internal int UpdateFrameRate = 60;
        internal Vector3 CameraPosition;

        /// <summary>The runtime, if it can be stepped and draws.</summary>
        internal MorxPluginInterface? Usable => RenderingCallbackPtr == 0 ? null : Plugin;
    }
}
