using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Map;

namespace Velmor.Game.CoreBridge;

// The maps and their effects, as the core asks for them. What takes time answers with a task.
partial class OrvelEngine
{
    public const string WorldmapScene = "stg033map000";

    /// <summary>How many frames the effects of the former map get to go, before the new ones are made.</summary>
    [Setting] int unloadEffectWaitFrame = 60;

    /// <summary>Maps that gave way to one loaded ahead. The core may show them again, until it changes the map altogether.</summary>
    readonly List<Scene> hiddenMaps = [];

    int stageNo = -1;
    int zoneNo;

    /// <summary>Music that is to start with the next map change.</summary>
    public Action? pendingBgmPlay { get; set; }

    internal WorldmapTouchObjectManager worldmapTouchObjectManager { get; } = new();

    internal MapEffects MapEffects => new(unloadEffectWaitFrame);

    /// <summary>Lets the player touch a collider on the world map. The number that ends its name tells the core what it is.</summary>
    public static void AddTouchCollider(Collider collider) => Instance?.worldmapTouchObjectManager.AddTouchObject(collider);

    /// <summary>-1 for what can't be touched.</summary>
    public int GetTouchObjectId(Collider collider) => worldmapTouchObjectManager.GetTouchObjectId(collider);

    public long ChangeMap(int stage, int zone, bool shouldLoadEffect)
    {
        var task = OrvelAsyncTaskController.RegisterOperation(new MapChange(this, stage, zone, shouldLoadEffect).LoadMap());
        World.Log.Info($"ChangeMap Queue: {task}, stage {stage}, zone {zone}");
        return task;
    }

    /// <summary>Loads a map hidden beside the current one, for <see cref="SetActiveScene"/>.</summary>
    public long LoadMapAsync(int stage, int zone)
    {
        var task = OrvelAsyncTaskController.RegisterOperation(LoadMapAsyncYieldo(MapNames.Of(stage, zone)));
        World.Log.Info($"LoadMapAsync Queue: {task}, stage {stage}, zone {zone}");
        return task;
    }

    /// <summary>Shows a map that was loaded ahead in place of the current one. For any other map nothing changes.</summary>
    public void SetActiveScene(int stage, int zone)
    {
        var name = MapNames.Of(stage, zone);
        if (World.Scenes.LastOrDefault(scene => scene.Name == name) is not { } next) return;
        var (former, hasWaited) = (World.ActiveScene, IsWaiting(next));
        Show(former, false);
        World.ActiveScene = next;
        Show(next, true);
        hiddenMaps.Remove(next);
        if (former != next && MapNames.IsMap(former)) Rest(former);
        if (hasWaited) Current.MainCamera?.Get<CameraEffectController>()?.ApplyScene(next);
        // Within this call, because the core sends the new map's markers next.
        if (AssetBundleManager.LoadAssetBlock($"ui/minimap_{name}", $"minimap_{name}", typeof(MinimapAsset)) is MinimapAsset minimap)
            MiniMapFactory.Instance?.InitializeMiniMap(stage, zone, name, minimap);
    }

    public long LoadEffect(int stage, int zone)
    {
        var map = MapNames.IsStageMap(stage) ? MapNames.Of(stage, zone) : null;
        return OrvelAsyncTaskController.RegisterOperation(MapEffects.LoadEffectYieldo(map));
    }

    public long WaitForEffectLoaded() => OrvelAsyncTaskController.RegisterOperation(MapEffects.WaitForEffectLoadedYieldo());

    /// <summary>A map that was loaded ahead and isn't shown yet.</summary>
    internal static bool IsWaiting(Scene scene) => scene.Roots.Count > 0 && scene.Roots.All(static root => !root.Active);

    /// <summary>The maps that a change of map leaves behind, beside the one that is shown.</summary>
    internal IReadOnlyList<Scene> TakeHiddenMaps()
    {
        var maps = hiddenMaps.Where(static map => map.IsLoaded).ToList();
        hiddenMaps.Clear();
        return maps;
    }

    internal void OnMapChanged(int stage, int zone) => (stageNo, zoneNo) = stage == MapNames.EmptyStage ? (-1, -1) : (stage, zone);

    IEnumerator LoadMapAsyncYieldo(string name)
    {
        while (SceneLoader.Instance.IsInnerLoading) yield return null;
        yield return AssetBundleManager.LoadLevelAsync(name, name, cancellable: false, isAdditive: true,
            willActiveScene: false, OnLoadedAhead);
    }

    void OnLoadedAhead(Scene scene, LoadSceneMode mode, bool willActiveScene, bool isCancelled)
    {
        if (isCancelled)
        {
            World.Log.Error($"{scene.Name} のロードが不当にキャンセルされました");
            return;
        }
        Show(scene, false);
        StartYieldo(MapEffects.LoadAdditionalEffectAssets(scene.Name, scene),
            YieldoManager.DisposeMask.OnLoadScript | YieldoManager.DisposeMask.OnResetGame);
    }

    /// <summary>A hidden map stays as it is, but the drawing device keeps none of its large pictures meanwhile.</summary>
    void Rest(Scene map)
    {
        hiddenMaps.Add(map);
        AssetBundleManager.GetLoadedAssetBundle(map.Name, out _)?.LetDevicesForget();
        World.GetOrNull<Bundles>()?.SweepThoroughly();
    }

    static void Show(Scene scene, bool isShown)
    {
        // An object that wakes may add others.
        foreach (var root in scene.Roots.ToArray()) root.Active = isShown;
    }
}
