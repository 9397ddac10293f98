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
    /// <summary>The things that monsters and chests leave, and how many of each wait for a fight.</summary>
    static readonly (int Model, int Count)[] Leavings = [(18, 1), (20, 2), (21, 8), (22, 8), (23, 20), (39, 3), (77, 1)];

    readonly Dictionary<int, Stack<SceneObject>> spares = [];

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
        foreach (var (model, count) in Leavings)
        {
            if (!spares.TryGetValue(model, out var stock)) spares[model] = stock = new(count);
            if (stock.Count == count) continue;
            var (bundle, name) = (GetAssetName(ModelType.MODEL_FA, model), GetModelName(ModelType.MODEL_FA, model, 0));
            var load = AssetBundleManager.LoadAssetAsync(bundle, name, typeof(Template), KeyOf(ModelType.MODEL_FA));
            yield return Finish(load, LoadClipFromDefaultAssetBundleAsync(bundle, "", ModelType.MODEL_FA));
            if (load.GetAsset<Template>() is not { IsDestroyed: false, Root: var template }) continue;
            while (stock.Count < count) stock.Push(MakeSpare(template, model));
        }
    }

    SceneObject MakeSpare(SceneObject template, int model)
    {
        var spare = InstantiateAsleep(template, ModelType.MODEL_FA, model, 0);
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
        var isPlain = p is { type: ModelType.MODEL_FA, textureId: 0, voiceId: -1, flags: LoadModelFlags.None, isCanceled: false };
        if (!isPlain || !spares.TryGetValue(p.characterId, out var stock) || !stock.TryPeek(out var spare)) return false;
        if (spare.Get<DynamicAnimationController>()?.Holds(p.loadAnimParams) != true) return false;
        stock.Pop();
        spare.SetParent(ObjectHolder.Transform?.Owner, keepWorldPlacement: false);
        spare.Get<Actor>()?.Simulator?.Owner.Active = true;
        p.go = spare;
        return true;
    }
}
