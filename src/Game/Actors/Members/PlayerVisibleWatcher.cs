using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Tells whether the main camera still draws the local member.</summary>
// WAITS: PlayerVisibleWatcher.IsVisible
public sealed class PlayerVisibleWatcher : Component;
