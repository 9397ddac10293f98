namespace Velmor.Game.Foundation;

/// <summary>What happens to the scenes that are there when another one comes.</summary>
public enum LoadSceneMode
{
    /// <summary>The new one replaces them all.</summary>
    Single,
    /// <summary>It joins them.</summary>
    Additive,
}
