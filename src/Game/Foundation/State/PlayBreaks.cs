namespace Velmor.Game.Foundation;

/// <summary>The moments that end what belongs to the play so far. Whoever brings one about announces it here.</summary>
sealed class PlayBreaks
{
    /// <summary>Another script takes over.</summary>
    internal Action? ScriptChanges;

    /// <summary>The world map is about to be loaded.</summary>
    internal Action? WorldMapLoads;

    /// <summary>A title has been created.</summary>
    internal Action? TitleCreated;
}
