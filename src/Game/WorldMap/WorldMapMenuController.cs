using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// WAITS: WorldMapMenuController
/// <summary>The menu of the world map.</summary>
public sealed class WorldMapMenuController : FocusObject;
