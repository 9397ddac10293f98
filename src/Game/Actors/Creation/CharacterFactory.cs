using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Title;

namespace Velmor.Game.Actors;

/// <summary>Makes models by their type and number: over some frames for whoever can wait, and at once for the others.</summary>
public sealed partial class CharacterFactory : SingletonSkribFast<CharacterFactory>
{
    /// <summary>Ends the name of each model, so that no two are the same.</summary>
    int uniqueId;

    Routine? creation;
    Routine? preload;

    public enum NetworkType
    {
        Player,
        Enemy,
        Item,
    }

    /// <summary>What is shown in the place of a model that is missing.</summary>
    [Setting] public SceneObject tempraDummy { get; set; } = null!;

    /// <summary>The templates of an object's link to a room, by <see cref="NetworkType"/>.</summary>
    [Setting] public List<Template> quorlAdapter { get; private set; } = [];

    [Setting] public IgnoreModelList? ignoreListAsset { get; set; }

    [Setting] public bool useIgnoreList { get; set; }

    /// <summary>Makes a model inside this call.</summary>
    public SceneObject Create(ModelType type, int characterId, int textureId) =>
        InstantiateFromTempra(GetTempra(type, characterId, textureId), type, characterId, textureId);

    public SceneObject GetTempra(ModelType type, int characterId, int textureId) =>
        LoadTempraBlock(type, characterId, textureId) ?? tempraDummy;

    public SceneObject CreateFromTempra(SceneObject template, ModelType type, int characterId, int textureId) =>
        InstantiateFromTempra(template, type, characterId, textureId);

    /// <summary>The model is active if its template is.</summary>
    public SceneObject InstantiateFromTempra(SceneObject template, ModelType type, int characterId, int textureId)
    {
        var model = World.Copy(template, ObjectHolder.Transform?.Owner);
        model.Name = $"{model.Name}_{(int)type}_{characterId}_{textureId}_{uniqueId++}";
        if (model.Get<Actor>() is { } actor) actor.SetupModelInfomation(type, characterId, textureId);
        else World.Log.Warning($"Actorが設定されていない！: {model.Name}");
        return model;
    }

    public SceneObject? InstantiateNetworkAdapter(NetworkType type) =>
        quorlAdapter.ElementAtOrDefault((int)type) is { } template ? World.Copy(template.Root) : null;

    protected override void OnStarted()
    {
        KeepWorking();
        TitleController.onAwake += CancelAllProcess;
        OrvelEngine.onChangeScript += CancelAllProcess;
        OrvelEngine.onLoadWorldmap += CancelAllProcess;
    }

    protected override void OnFrame()
    {
        KeepWorking();
        while (callbackQueue.TryDequeue(out var request)) Deliver(request);
    }

    protected override void OnDestroyed()
    {
        TitleController.onAwake -= CancelAllProcess;
        OrvelEngine.onChangeScript -= CancelAllProcess;
        OrvelEngine.onLoadWorldmap -= CancelAllProcess;
        base.OnDestroyed();
    }

    /// <summary>One model that can't be made ends the routine. The core must not wait for it for ever, nor for those behind it.</summary>
    void KeepWorking()
    {
        if (creation is not { IsDone: false })
        {
            if (currentQueue is { } broken) CancelProcess(broken);
            currentQueue = null;
            creation = StartYieldo(CreateCharacterCo(), YieldoManager.DisposeMask.Infinity);
        }
        if (preload is not { IsDone: false }) preload = StartYieldo(LoadModelCo(), YieldoManager.DisposeMask.Infinity);
    }

    static SceneObject? LoadTemplate(string bundle, string model) =>
        (AssetBundleManager.LoadAssetBlock(bundle, model, typeof(Template)) as Template)?.Root;

    SceneObject? LoadTempraBlock(ModelType type, int characterId, int textureId)
    {
        var (bundle, model) = (GetAssetName(type, characterId), GetModelName(type, characterId, textureId));
        if (LoadTemplate(bundle, model) is { } template) return template;
        if (useIgnoreList && ignoreListAsset?.ignores.FirstOrDefault(entry => entry.replaceModel.Contains(model)) is { } substitute)
            return LoadTemplate(substitute.altModel, substitute.altModel);
        World.Log.Warning($"GetObject: {model} is not found in {bundle} asset");
        return null;
    }
}
