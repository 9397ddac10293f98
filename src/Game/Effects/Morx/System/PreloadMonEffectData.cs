using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The effects that are made ready when a monster is.</summary>
public sealed class PreloadMonEffectData
{
    /// <summary>The monster's model.</summary>
    [Setting] public string key { get; set; } = "";

    [Setting] public List<string> effectNameList { get; private set; } = [];

    public bool isLoaded { get; set; }
}
