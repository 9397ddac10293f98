/*
 * Brings the effects runtime up and down and prepares the effects that are wanted early.
 * Initialize makes sure of a MorxSystem in the world and then of a plugin; Launch starts the
 * plugin and hands it the settings, and UseNullDevice steps in if there is none or it refuses.
 * Once the component starts, the monster effects are put into a dictionary, and a routine creates
 * the preloaded effects when the asset manifest is there. The plugin, the system and the
 * dictionary are shared through State.
 */
using System.Collections;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

// Starting and ending the runtime, and what is loaded ahead.
partial class MorxSystem
{
    const string ShaderBinaryPath = MorxConfig.ShaderBinaryFilePath + "/shader.glcore.vfxsb";
    const int LargeLetters = 15, SmallLetters = 12;

    /// <summary>By the monster's model.</summary>
    public static IReadOnlyDictionary<string, PreloadMonEffectData> PreloadMonEffectDataDictinary => State.MonsterEffects;

    /// <summary>
    /// The data belongs to the MasterDataManager: without one, reading gives null and writing does
    /// nothing.
    /// </summary>
    public ScriptablePreloadMonEffectData? scriptablePreloadMonEffectData
    {
        get => MasterDataManager.Instance?.scriptablePreloadMonEffectData;
        set => MasterDataManager.Instance?.scriptablePreloadMonEffectData = value;
    }

    /// <summary>Starts what has not been started yet.</summary>
    public static void Initialize()
    {
        // Both parts are checked separately, so repeated calls do no harm, and a plugin cleared by
        // OnDestroyed is launched again.
        if (State.System is null) CreateThis();
        if (State.Plugin is null) LoadPlugin();
    }

    /// <summary>
    /// Only the flags are cleared; the entries stay, and no effect is released.
    /// </summary>
    public static void PreloadMonEffectLoadedReset()
    {
        foreach (var effects in State.MonsterEffects.Values) effects.isLoaded = false;
    }

    /// <summary>Lets the system work with another runtime than the program's. Before the first use only.</summary>
    internal static void Use(MorxPluginInterface plugin) => Launch(plugin);

    protected override void OnCreated()
    {
        // This covers a system that was placed in a scene, for which Initialize may not have been
        // called yet.
        Initialize();
        World.Join(FramePhase.Routines, ContinueStarts);
    }

    protected override void OnStarted()
    {
        // The list is read at once, whereas the routine may have to wait for many frames.
        LoadPreloadMonEffectList();
        StartRoutine(CreatePreLoadEffectAllYieldo());
    }

    protected override void OnDestroyed()
    {
        State.Plugin?.Uninitialize();
        // Cleared so that Initialize sees that a runtime has to be launched again.
        State.Plugin = null;
    }

    static void CreateThis()
    {
        // A system already in the world is preferred, so a second one is made only if none is
        // found. The one made here outlives scene changes.
        State.System = Current.World.FindFirst<MorxSystem>();
        if (State.System is not null) return;
        var owner = Current.World.AddObject(nameof(MorxSystem));
        owner.KeepAcrossScenes();
        State.System = owner.Add<MorxSystem>();
    }

    static void LoadPlugin()
    {
        if (MorxPlugin.IsPresent) Launch(new MorxPlugin());
        else UseNullDevice();
        // The two False values are fixed text, not queried; the last agrees with
        // isReversedZBuffer: false in Launch.
        Log(SmallLetters, $"{DrawingSystem.Of(Current.World).Device.Kind} / GraphicsMultiThreaded : False / ReversedZBuffer : False");
    }

    /// <summary>
    /// Takes the plugin over only after it has started. On any other result than None it is dropped
    /// for the null device, and the settings below are skipped.
    /// </summary>
    static void Launch(MorxPluginInterface plugin)
    {
        // Without bundles or without the file this is null, and the plugin is started with null
        // shader bytes.
        var shaders = Current.World.GetOrNull<Bundles>()?.Resource<DataFile>(ShaderBinaryPath);
        var result = plugin.Initialize(
            MorxConfig.FileLoadMilliSecondPerOneFrame, MorxConfig.MaxFileCount, MorxConfig.MaxInstanceCount, MorxConfig.UnitMemorySize,
            MorxConfig.TemporaryMemorySize, MorxConfig.DrawCommandMemorySize, MorxConfig.VertexBufferSize, shaders?.Bytes,
            MorxConfig.IsTextureSharing, MorxConfig.IsMultithreadingUpdate, isReversedZBuffer: false, MorxConfig.IsAutoViewCullingEnable,
            MorxConfig.AutoViewCullingRadius, MorxConfig.IsAutoDistanceClipEnable, MorxConfig.AutoViewDistanceClipDistance,
            isEnableCommunicator: false);
        if (result != InitializeErrorCode.None)
        {
            UseNullDevice();
            if (result == InitializeErrorCode.DeviceIsNull) Log(LargeLetters, "Nullデバイスです");
            return;
        }
        State.Plugin = plugin;
        State.IsNullDevice = false;
        // Fetched once and kept, since RenderingAll passes it on with every draw.
        State.RenderingCallbackPtr = plugin.GetRenderingCallback();
        plugin.SetGroundHeight(MorxConfig.FakeCollisionGroundY);
        // The four switches that ExecuteCallbackEvent reads are also told to the runtime here. By
        // default collisions are on and the other three are off.
        plugin.EnableQuendCollision(MorxConfig.IsEnableQuendCollision);
        plugin.EnableSoundCallback(MorxConfig.IsEnableSoundCallback);
        plugin.EnableClipEventCallback(MorxConfig.IsEnableClipEventCallback);
        plugin.EnablePositionNotificationCallback(MorxConfig.IsEnablePositionNotificationCallback);
        plugin.SetDistanceFadeEnable(true);
        Log(LargeLetters, $"バージョン情報 => {plugin.GetVersionString()}");
    }

    static void UseNullDevice()
    {
        State.Plugin = new MorxPluginNull();
        State.IsNullDevice = true;
        // Replaces any pointer left from an earlier runtime.
        State.RenderingCallbackPtr = 0;
    }

    static IEnumerator CreatePreLoadEffectAllYieldo()
    {
        while (AssetBundleManager.AssetBundleManifestObject is null) yield return null;
        // Reached only once the manifest is there; until then the routine looks again frame by
        // frame, without a limit.
        MorxInstance.CreatePreLoadEffectAll();
    }

    void LoadPreloadMonEffectList()
    {
        // Null comes from a missing manager as well as from missing data; the dictionary then
        // stays as it was.
        if (scriptablePreloadMonEffectData is not { } monsters)
        {
            World.Log.Error("ScriptablePreloadMonEffectData.assetを読み込めませんでした。");
            return;
        }
        // Assigning by key lets a later entry replace an earlier one with the same key, where Add
        // would throw.
        foreach (var effects in monsters.PreloadMonEffectDataList) State.MonsterEffects[effects.key] = effects;
        World.Log.Info("モンスターエフェクトの事前読み込み完了しました。");
        // The entries are now held by the dictionary, so the manager's reference is let go.
        // Reading again before it is set anew ends in the error above.
        scriptablePreloadMonEffectData = null;
    }
}
