using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// The core names the models that it will soon need. Their bundles are loaded, but nothing is made.
partial class CharacterFactory
{
    readonly Queue<(ModelType Type, int Model)> loadModelAssetQueue = [];

    /// <summary>Some of the models that were named are still to be loaded.</summary>
    public bool IsLoading { get; private set; }

    public void RequestLoad(ModelType type, int model)
    {
        loadModelAssetQueue.Enqueue((type, model));
        IsLoading = true;
    }

    IEnumerator LoadModelCo()
    {
        while (true)
        {
            while (loadModelAssetQueue.TryDequeue(out var next))
            {
                var bundle = GetAssetName(next.Type, next.Model);
                yield return Finish(
                    AssetBundleManager.LoadAssetAsync(bundle, "", typeof(Template), KeyOf(next.Type)),
                    LoadClipFromDefaultAssetBundleAsync(bundle, "", next.Type),
                    LoadSharedNpcClips(next.Type, next.Model));
            }
            if (IsLoading) yield return StockSpares();
            IsLoading = false;
            yield return null;
        }
    }
}
