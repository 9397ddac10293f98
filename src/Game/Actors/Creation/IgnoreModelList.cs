using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Models that stand in for others that can't be loaded.</summary>
public sealed class IgnoreModelList : DataAsset
{
    [Setting] public IgnoreData[] ignores { get; set; } = [];

    public sealed class IgnoreData
    {
        [Setting] public string altModel { get; set; } = "";

        [Setting] public string[] replaceModel { get; set; } = [];
    }
}
