using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// WAITS: WorldMap2D
/// <summary>The flat map of the world.</summary>
public sealed class WorldMap2D : FocusObject;
