using System.Collections;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Loads the models and screens of the world map.</summary>
public sealed partial class WorldMapAssetLoader : SingletonSkribFast<WorldMapAssetLoader>
{
    const int ObjectCount = 34;
    const int LongestAnimationFrames = 78;

    SceneObject? worldmapUICanvasObject;

    /// <summary>From the core's report that the world map is ready until the next change of the script.</summary>
    public bool IsWorldmapInitialized { get; private set; }

    public static void Initalize() => OrvelEngine.onChangeScript += OnChangeScript;

    public static void OnChangeScript()
    {
        if (Current.World.FindFirst<WorldMapAssetLoader>() is not { } loader) return;
        loader.IsWorldmapInitialized = false;
        // The change has ended that load, which had taken the pad from the core.
        if (loader.WorldMap2DLoading) UIController.SetInMenu(false);
        loader.WorldMap2DLoading = false;
    }

    public static void OnWorldmapInitialized()
    {
        if (Instance is not { } loader) return;
        loader.IsWorldmapInitialized = true;
        loader.InitDiaryResetFetch();
        loader.worldmapUICanvasObject.OrNull()?.Active = true;
    }

    /// <summary>Answers the id of a task that is complete when all models and the canvas stand.</summary>
    public long LoadWorldMapData(nint ptr) =>
        OrvelAsyncTaskController.RegisterOperation(LoadWorldMapDataCo(Marshal.PtrToStructure<LoadWorldMapDataParam>(ptr)));

    static unsafe void Write(nint address, float value) => *(float*)address = value;

    IEnumerator LoadWorldMapDataCo(LoadWorldMapDataParam param)
    {
        // The save and load window lets the sounds in again when it shows.
        if (ApplicationController.Instance is { } app && (app.GetSaveLoadAutoOpenFlg() || app.GetClearSaveAutoOpenFlg()))
            AudioManager.Instance?.SetMute(AudioManager.SoundVolumeType.SE, true);

        yield return ScreenSource.Hud.LoadTextures();
        var canvas = ScreenSource.Hud.LoadTemplate();
        yield return ScreenSource.Diary.LoadTextures();
        yield return ScreenSource.Diary.LoadTemplate();
        yield return LoadObjects(param);
        yield return canvas;

        worldmapUICanvasObject.OrNull()?.DestroyNow();
        worldmapUICanvasObject = ScreenSource.Hud.Copy(canvas, parent: null);
        worldmapUICanvasObject?.Active = false;
        Write(param.maxAnimWaitPtr, LongestAnimationFrames);
    }

    IEnumerator LoadObjects(LoadWorldMapDataParam param)
    {
        var factory = CharacterFactory.Instance!;
        var requests = new List<long>();
        for (var i = 0; i < ObjectCount; i++)
        {
            int id = Marshal.ReadInt16(param.dataTablePtr, i * sizeof(short));
            if (id == 0) continue;
            var handle = param.handleTop + i;
            requests.Add(factory.RegistCreateCharacter(CharacterFactory.ModelType.MODEL_FA, id, 0, handle, 0, (model, _) =>
            {
                World.Log.Info($"Worldmap Obj Loaded. {handle}, FA:{id}");
                Adopt(model, handle);
            }));
        }
        // A model that can't be made never arrives; the map does without it.
        while (!requests.TrueForAll(factory.IsCreateCharacterCompleted)) yield return null;
    }

    static void Adopt(SceneObject model, int handle)
    {
        QuendPluginIF.Orvel_NotifyWorldmapInstance(handle, (ulong)ObjectProxy.MakeInstanceID(model));
        var adapter = model.AddComponentIfNecessary<ObjectAdapter>();
        NativeObjDatabase.Instance.Add(handle, adapter);

        // The core never draws these: they wait where no camera looks, until the ring or the balloon takes them.
        model.SetLayer(WorldMapLayers.Pictures, true);
    }
}
