using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>A table of <see cref="InteriorFactor"/>s as an asset.</summary>
public sealed class InteriorFactorDataAsset : DataAsset
{
    [Setting] public List<InteriorFactor> interiorList = [];
}
