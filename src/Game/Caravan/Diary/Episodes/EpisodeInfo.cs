namespace Velmor.Game.Caravan;

/// <summary>An episode of the diary.</summary>
/// <param name="active">It can be opened.</param>
public readonly record struct EpisodeInfo(int id, string name, bool active);
