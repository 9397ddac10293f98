using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// What a beaten monster leaves appears in the middle of a fight, so some of these models are made while the stage loads:
// with their motion and all components, and started, so that nothing remains but to show them.
partial class CharacterFactory
{
    /// <summary>What monsters and chests often leave, and how many of each wait for a fight.</summary>
    static readonly (int Model, int Texture, int Count)[] Leavings =
    [
        (18, 1, 1), (18, 2, 1), (18, 3, 1), (18, 5, 1),
        (20, 0, 6), (21, 0, 6), (22, 0, 6), (23, 0, 20), (29, 0, 2), (30, 0, 2), (31, 0, 2), (32, 0, 4), (39, 0, 3), (77, 0, 1),
    ];

    readonly Dictionary<(int Model, int Texture), Stack<SceneObject>> spares = [];

    /// <summary>What the core asks of things that only lie there.</summary>
    static LoadAnimParam Standing
    {
        get
        {
            const int Blends = (int)DynamicAnimationController.LoadFlag.LOAD_ANIM_FLAG_INTERP;
            var row = new LoadAnimParam { flag = Blends, type = -1, modelNumber = -1 };
            FixedText.Write(row.name, "stand");
            return row;
        }
    }

    IEnumerator StockSpares()
    {
        foreach (var (model, texture, count) in Leavings)
        {
            if (!spares.TryGetValue((model, texture), out var stock)) spares[(model, texture)] = stock = new(count);
            if (stock.Count == count) continue;
            var (bundle, name) = (GetAssetName(ModelType.MODEL_FA, model), GetModelName(ModelType.MODEL_FA, model, texture));
            var load = AssetBundleManager.LoadAssetAsync(bundle, name, typeof(Template), KeyOf(ModelType.MODEL_FA));
            yield return Finish(load, LoadClipFromDefaultAssetBundleAsync(bundle, "", ModelType.MODEL_FA));
            if (load.GetAsset<Template>() is not { IsDestroyed: false, Root: var template }) continue;
            while (stock.Count < count) stock.Push(MakeSpare(template, model, texture));
        }
    }

    SceneObject MakeSpare(SceneObject template, int model, int texture)
    {
        var spare = InstantiateAsleep(template, ModelType.MODEL_FA, model, texture);
        spare.Get<DynamicAnimationController>()?.LoadAnimation(Standing);
        AddReflection(spare, model);
        spare.Active = true;
        spare.GetOrAdd<NetworkActorAdapter>();
        spare.StartNow();
        spare.Active = false;
        spare.Get<Actor>()?.Simulator?.Owner.Active = false;
        // Where the core's objects are, all go with their zone.
        spare.SetParent(Owner, keepWorldPlacement: false);
        return spare;
    }

    /// <summary>Gives a request its finished model. False when it has to be made.</summary>
    bool TakeSpare(CreateCharacterParam p)
    {
        var isPlain = p is { type: ModelType.MODEL_FA, voiceId: -1, flags: LoadModelFlags.None, isCanceled: false };
        if (!isPlain || !spares.TryGetValue((p.characterId, p.textureId), out var stock) || !stock.TryPeek(out var spare)) return false;
        if (spare.Get<DynamicAnimationController>()?.Holds(p.loadAnimParams) != true) return false;
        stock.Pop();
        spare.SetParent(ObjectHolder.Transform?.Owner, keepWorldPlacement: false);
        spare.Get<Actor>()?.Simulator?.Owner.Active = true;
        p.go = spare;
        return true;
    }
}
