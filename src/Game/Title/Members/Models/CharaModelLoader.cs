using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Title;

/// <summary>Shows one member's model in a menu. The latest request wins; the model before stays until the next one can be seen.</summary>
public sealed class CharaModelLoader : Component
{
    const string FurShaderUIName = "qarn/Character/AlphaFurShaderUI";
    const int NoModel = -1;

    static readonly Quaternion FacingCamera = Rotations.FromEuler(new Vector3(0, 180, 0));

    string[] animeList = MenuFigure.Clips;
    int lastModelNo = NoModel;
    bool isLoading;
    Routine? load;
    Tween? placement;

    /// <summary>Stands in its place, but hasn't started yet.</summary>
    SceneObject? placed;

    SceneObject? modelObject;

    public ObjectAdapter? adapter { get => field.OrNull(); private set; }

    /// <summary>The model whose clip of this name a model plays.</summary>
    public static int ClipOwner(int model, string clip) => model switch
    {
        850 or 860 when clip is "stand" or "glad" or "sleep" => model,
        120 or 121 => 120,
        130 or 830 or 850 => 200,
        720 or 820 => model,
        _ => model / MemberLooks.RowSize * MemberLooks.RowSize,
    };

    /// <summary>The clips for the next model, for its buffers from 1 on. The first is started.</summary>
    public void SetAnimeList(string[] list) => animeList = list;

    /// <param name="callback">Gets null when there is no such model. It doesn't run for the model that is shown already.</param>
    public void Load(int no, Transform parent, Vector3 pos, Vector3 scal, Action<ObjectAdapter?>? callback)
    {
        if (no == lastModelNo && !isLoading && adapter is not null) return;
        isLoading = true;
        LoadAsync($"c{no}", $"c{no}", template =>
        {
            if (template is null) callback?.Invoke(null);
            else Place(template, no, parent, pos, () => Show(no, scal, callback));
        });
    }

    public void LoadAsync(string assetBundleName, string assetName, Action<SceneObject?> callback)
    {
        Abandon();
        load = StartRoutine(LoadTemplate(assetBundleName, assetName, callback));
    }

    public void ReplaceFurShader(ObjectAdapter objAdapter)
    {
        foreach (var group in objAdapter.rendererGroups)
            foreach (var fur in group.furMaterials) fur.Shader = FurShaderUIName;
    }

    /// <summary>Takes the model away, and the one that is on its way.</summary>
    public void Unload()
    {
        Forget();
        modelObject.OrNull()?.Destroy();
    }

    protected override void OnDisabled() => Forget();

    static IEnumerator LoadTemplate(string bundle, string name, Action<SceneObject?> loaded)
    {
        var request = AssetBundleManager.LoadAssetAsync(bundle, name, typeof(Template), CharacterFactory.kPlayerRegistryKey);
        yield return request;
        loaded(request.GetAsset<Template>()?.Root);
    }

    void Place(SceneObject template, int no, Transform parent, Vector3 position, Action started)
    {
        placed = World.Copy(template, parent.Owner);
        placed.Active = true;
        placed.SetLayer(parent.Owner.Layer, needSetChildrens: true);
        placed.Transform.SetLocal(position, FacingCamera);
        placed.Get<Actor>()!.SetupModelInfomation(CharacterFactory.ModelType.MODEL_PC, no, textureId: 0);
        placed.Get<ObjectAdapter>()!.SetRendererState(false);
        // A model takes clips only once it has started, in the next frame.
        placement = placed.CallLater(Clock.Step, started, TimeKind.Unscaled);
    }

    void Show(int no, Vector3 scale, Action<ObjectAdapter?>? callback)
    {
        modelObject.OrNull()?.Destroy();
        modelObject = placed!;
        placed = null;
        lastModelNo = no;
        isLoading = false;
        modelObject.Transform.LocalScale = scale;
        modelObject.Get<DynamicsController>()?.Enabled = false;
        var shown = adapter = modelObject.Get<ObjectAdapter>()!;
        ReplaceFurShader(shown);
        shown.SetRendererState(true);
        LoadClips(shown, no);
        callback?.Invoke(shown);
    }

    void LoadClips(ObjectAdapter model, int no)
    {
        foreach (var (index, clip) in animeList.Take(DynamicAnimationController.ANIMATION_COUNT_MAX - 1).Index())
            MenuFigure.LoadClip(model, index + 1, clip, ClipOwner(no, clip));
        if (animeList.Length > 0) MenuFigure.Start(model, MenuFigure.Motion.Stand);
    }

    void Abandon()
    {
        World.Routines.Stop(load);
        placement?.Kill();
        placed.OrNull()?.Destroy();
        placed = null;
    }

    void Forget()
    {
        Abandon();
        isLoading = false;
        lastModelNo = NoModel;
        adapter = null;
    }
}
