using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>One change to another map.</summary>
sealed class MapChange(OrvelEngine engine, int stage, int zone, bool shouldLoadEffect)
{
    const string MinimapPictures = "ui/minimap_common_tex";

    readonly string name = MapNames.Of(stage, zone);
    readonly World world = engine.World;
    AssetBundleLoadLevelOperation? map;
    bool isOvertaken;

    public IEnumerator LoadMap()
    {
        StartPendingMusic();
        while (SceneLoader.Instance.IsLoading) yield return null;
        engine.WarmUpShaderVariantCollection();
        AudioManager.Instance?.EndFootStepSeFade();
        QuendPluginIF.Orvel_MapChanging(stage, zone);
        ClearFormerMap();

        // The change to the world map ends its own job and goes on, so the routine table can't stop it for another script.
        OrvelEngine.onChangeScript += Overtake;
        try
        {
            yield return MapNames.IsStageMap(stage) ? LoadStage() : ReplaceAllScenes();
            if (shouldLoadEffect) yield return MapEffects.WaitForEffectLoadedYieldo();
        }
        finally
        {
            OrvelEngine.onChangeScript -= Overtake;
        }
        if (isOvertaken) yield break;
        // Without its map the party would fall for ever.
        if (map?.Error is not null)
        {
            OrvelEngine.TellOfDamage();
            engine.RequestGoToTitle();
            yield break;
        }

        // The first map of a script is followed by more to load, and swept with that.
        if (engine.IsScriptLoadComplete.CurrentValue) world.GetOrNull<Bundles>()?.SweepThoroughly();
        QuendPluginIF.Orvel_MapChanged(stage, zone, 1);
        engine.OnMapChanged(stage, zone);
    }

    void Overtake() => isOvertaken = true;

    void StartPendingMusic()
    {
        engine.pendingBgmPlay?.Invoke();
        engine.pendingBgmPlay = null;
    }

    void ClearFormerMap()
    {
        MessageFactory.Instance?.DestroyAllWindows();
        LayerFactory.Instance?.DestroyAllLayers();
        AnimPointThunk.ClearCachedVoiceParameter();
        engine.worldmapTouchObjectManager.Clear();
    }

    IEnumerator ReplaceAllScenes()
    {
        QuendPluginIF.Orvel_SetRandSeed(Run.Current.Get<Random>().Next(int.MinValue, int.MaxValue));
        // What the player touches on the world map moves about.
        CollisionSpace.Of(world).AutoSyncTransforms = true;
        MyTouchPad.Instance?.Owner.Active = false;
        ActorCacheManager.Instance?.ClearPlayer();
        yield return stage == MapNames.WorldMapStage ? LoadWorldMap() : LoadEmptyScene();
        yield return AssetBundleManager.WaitUnload();
        yield return null;
    }

    IEnumerator LoadWorldMap()
    {
        const string Map = OrvelEngine.WorldmapScene;
        OrvelEngine.AnnounceLoadWorldmap();
        // The bundles of a scene go only when one of another name takes its place.
        if (world.ActiveScene.Name == Map) yield return LoadEmptyScene();
        if (isOvertaken) yield break;
        yield return map = AssetBundleManager.LoadLevelAsync(Map, Map, cancellable: true, isAdditive: false, willActiveScene: true,
            OnLoadedWorldmapScene);
    }

    // The ending's maps lie over an empty scene that is there already, and go only with a new one.
    IEnumerator LoadEmptyScene() =>
        SceneLoader.LoadSceneCo(MapNames.EmptyScene, null, LoadSceneMode.Single, force: world.ActiveScene.Name != MapNames.EmptyScene);

    void OnLoadedWorldmapScene(Scene scene, LoadSceneMode mode, bool willActiveScene, bool isCancelled)
    {
        if (isCancelled) return;
        var colliders = new List<Collider>();
        foreach (var root in scene.Roots) root.Collect(colliders, includeInactive: true);
        foreach (var collider in colliders)
            if (collider.Owner.Layer == WorldmapTouchObjectManager.Layer) engine.worldmapTouchObjectManager.AddTouchObject(collider);
    }

    IEnumerator LoadStage()
    {
        CollisionSpace.Of(world).AutoSyncTransforms = false;
        MyTouchPad.Instance?.Owner.Active = true;
        if (!engine.IsOpeningEndingScene()) yield return MakeRoom();
        QuendPluginIF.Orvel_RequestPreload();
        while (CharacterFactory.Instance is { IsLoading: true }) yield return null;
        yield return map = AssetBundleManager.LoadLevelAsync(name, name, cancellable: true, isAdditive: true, willActiveScene: true);

        yield return LoadMinimap();
        MorxSystem.PreloadMonEffectLoadedReset();
        if (shouldLoadEffect) yield return engine.MapEffects.LoadEffectYieldo(name);
        if (BonusMissionImageLoader.Instance is { } missions) yield return missions.LoadAssetBundle();
        yield return null;
    }

    IEnumerator MakeRoom()
    {
        ActorCacheManager.Instance?.ClearPlayer();
        if (!GameScene.IsLoaded) yield return GameScene.Load();
        foreach (var hidden in engine.TakeHiddenMaps()) yield return world.Get<SceneLoads>().Unload(hidden);
        if (MapNames.IsMap(world.ActiveScene)) yield return world.Get<SceneLoads>().Unload(world.ActiveScene);
    }

    IEnumerator LoadMinimap()
    {
        var load = AssetBundleManager.LoadAssetAsync($"ui/minimap_{name}", $"minimap_{name}", typeof(MinimapAsset));
        yield return load;
        if (load.GetAsset<MinimapAsset>() is not { } minimap) yield break;
        yield return AssetBundleManager.LoadAssetAsync(MinimapPictures, null, null);
        MiniMapFactory.Instance?.InitializeMiniMap(stage, zone, name, minimap);
    }
}
