using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// Works through the requests, one at a time. What is in memory already takes no frame.
partial class CharacterFactory
{
    static readonly int[] ModelsWithoutReflection = [15, 64, 67];

    static IEnumerator Finish(params AssetBundleLoadAssetOperation?[] loads)
    {
        foreach (var load in loads)
            while (load is { IsDone: false }) yield return null;
    }

    /// <summary>Has a monster's effects made once, so that the fight needn't wait for them.</summary>
    static void PreloadEffects(string monster)
    {
        if (MorxSystem.PreloadMonEffectDataDictinary.GetValueOrDefault(monster) is not { isLoaded: false } effects) return;
        foreach (var effect in effects.effectNameList)
            MorxInstance.CreateEffectAsync(
                effect, Vector3.Zero, Vector3.Zero, ObjectHolder.Transform, MorxInstance.PutAside, preload: false);
        effects.isLoaded = true;
    }

    /// <summary>Where a clip may be, in the order of trying. A load begins only when its turn comes.</summary>
    static IEnumerable<AssetBundleLoadAssetOperation> ClipSources(CreateCharacterParam p, LoadAnimParam row)
    {
        var clip = FixedText.Read(row.name);
        var model = GetModelName(p.type, p.characterId, p.textureId);
        var namesModel = row.type != -1 && row.modelNumber != -1;
        var isMascot = GetAssetName(p.type, p.characterId) == MascotModel;
        if (namesModel && !isMascot) yield return LoadClipFromSelectedAssetBundleAsync(clip, (ModelType)row.type, row.modelNumber);
        yield return LoadClipFromDefaultAssetBundleAsync(model, clip, p.type);
        if (p.textureId != 0) yield return LoadClipFromBaseAssetBundleAsync(clip, GetAssetName(p.type, p.characterId), p.type);
        if (namesModel && isMascot) yield return LoadClipFromSelectedAssetBundleAsync(clip, (ModelType)row.type, row.modelNumber);
        if (LoadClipFromRaceAssetBundleAsync(clip, p.type, p.characterId, p.textureId) is { } race) yield return race;
    }

    IEnumerator CreateCharacterCo()
    {
        while (true)
        {
            while (requestQueue.TryDequeue(out currentQueue))
            {
                if (!TakeSpare(currentQueue)) yield return Build(currentQueue);
                HandOver(currentQueue);
            }
            yield return null;
        }
    }

    IEnumerator Build(CreateCharacterParam p)
    {
        if (p.type == ModelType.MODEL_MON && !p.isCanceled) PreloadEffects(GetModelName(p.type, p.characterId, p.textureId));
        // A change of scene can take the template away while the clips are still on their way.
        while (p.go is null && !p.isCanceled) yield return LoadModel(p);
        if (p.go?.Get<Actor>() is not { } actor) yield break;

        actor.LoadModelFlags = p.flags;
        actor.SetVoiceId(p.voiceId);
        if (p.flags != LoadModelFlags.OmoideNpc) AddReflection(p.go, p.characterId);
        if (p.loadAnimParams.Count > 0 && actor.Get<DynamicAnimationController>() is { } motions) yield return FillSlots(p, motions);
    }

    IEnumerator LoadModel(CreateCharacterParam p)
    {
        var (bundle, model) = (GetAssetName(p.type, p.characterId), GetModelName(p.type, p.characterId, p.textureId));
        var cached = ActorCacheManager.Instance?.Find(p.type, model);
        var load = cached is null ? AssetBundleManager.LoadAssetAsync(bundle, model, typeof(Template), KeyOf(p.type)) : null;
        var ownClips = LoadClipFromDefaultAssetBundleAsync(model, "", p.type);
        var baseClips = model == bundle ? null : LoadClipFromDefaultAssetBundleAsync(bundle, "", p.type);
        yield return Finish(load, ownClips, baseClips);
        if (p.isCanceled) yield break;
        yield return Finish(LoadSharedNpcClips(p.type, p.characterId));

        var loaded = load?.GetAsset<Template>();
        if (cached is { IsDestroyed: true } || loaded is { IsDestroyed: true }) yield break;
        var template = cached ?? loaded?.Root;
        if (template is null) World.Log.Warning($"GetObject: {model} is not found in {bundle} asset. DummyTempraを利用します");
        p.go = InstantiateAsleep(template ?? tempraDummy, p.type, p.characterId, p.textureId);
        if (cached is null) ActorCacheManager.Instance?.RegisterCache(p.type, p.go, model);
        Prepare(p.go);
    }

    SceneObject InstantiateAsleep(SceneObject template, ModelType type, int characterId, int textureId)
    {
        var wasActive = template.Active;
        template.Active = false;
        var model = InstantiateFromTempra(template, type, characterId, textureId);
        template.Active = wasActive;
        return model;
    }

    /// <summary>Creates the components of a model, which waits unseen until it is handed over.</summary>
    static void Prepare(SceneObject model)
    {
        model.Active = true;
        model.Active = false;
    }

    static void AddReflection(SceneObject model, int characterId)
    {
        if (!ModelsWithoutReflection.Contains(characterId)) model.Add<ActorMirror>().Enabled = false;
    }

    IEnumerator FillSlots(CreateCharacterParam p, DynamicAnimationController motions)
    {
        foreach (var row in p.loadAnimParams) motions.LoadAnimation(row);
        motions.BeginSetup(out var controller);
        foreach (var row in p.loadAnimParams.TakeWhile(_ => !p.isCanceled))
        {
            AnimationClip? clip = null;
            foreach (var source in ClipSources(p, row))
            {
                yield return Finish(source);
                clip = source.GetAsset<AnimationClip>();
                if (clip is not null || p.isCanceled) break;
            }
            if (clip is not null) motions.SetupAnimation(controller, row.index, clip);
            else if (!p.isCanceled) World.Log.Warning($"AnimationClip {FixedText.Read(row.name)} is not found for {motions.Owner.Name}");
        }
        motions.EndSetup(controller);
    }

    /// <summary>A model that nobody waits for stays below the holder, inactive.</summary>
    void HandOver(CreateCharacterParam p)
    {
        if (p.isCanceled) CancelProcess(p);
        else if (p.callback is null) ReleaseQueue(p);
        else callbackQueue.Enqueue(p);
    }
}
