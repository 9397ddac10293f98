using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// What a beaten monster leaves appears in the middle of a fight, so some of these models are made while the stage loads.
partial class CharacterFactory
{
    /// <summary>The things that monsters leave, and how many of each wait for a fight.</summary>
    static readonly (int Model, int Count)[] Leavings = [(21, 6), (22, 6), (23, 12)];

    readonly Dictionary<string, Stack<SceneObject>> spares = [];

    IEnumerator StockSpares()
    {
        foreach (var (model, count) in Leavings)
        {
            var name = GetModelName(ModelType.MODEL_FA, model, 0);
            if (!spares.TryGetValue(name, out var stock)) spares[name] = stock = new(count);
            if (stock.Count == count) continue;
            var bundle = GetAssetName(ModelType.MODEL_FA, model);
            var load = AssetBundleManager.LoadAssetAsync(bundle, name, typeof(Template), KeyOf(ModelType.MODEL_FA));
            yield return Finish(load);
            if (load.GetAsset<Template>() is not { IsDestroyed: false, Root: var template }) continue;
            while (stock.Count < count) stock.Push(MakeSpare(template, model));
        }
    }

    SceneObject MakeSpare(SceneObject template, int model)
    {
        var spare = InstantiateAsleep(template, ModelType.MODEL_FA, model, 0);
        Prepare(spare);
        if (spare.Get<DynamicAnimationController>() is { } motions)
        {
            motions.BeginSetup(out var controller);
            motions.EndSetup(controller);
        }
        // Where the core's objects are, all go with their zone.
        spare.SetParent(Owner, keepWorldPlacement: false);
        return spare;
    }

    SceneObject? TakeSpare(string model)
    {
        if (!spares.TryGetValue(model, out var stock) || !stock.TryPop(out var spare)) return null;
        spare.SetParent(ObjectHolder.Transform?.Owner, keepWorldPlacement: false);
        return spare;
    }
}
