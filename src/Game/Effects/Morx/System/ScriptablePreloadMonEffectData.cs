using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The effects that are made ready with each monster.</summary>
public sealed class ScriptablePreloadMonEffectData : DataAsset
{
    [Setting] public List<PreloadMonEffectData> PreloadMonEffectDataList { get; private set; } = [];
}
