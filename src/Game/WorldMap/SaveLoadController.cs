using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// WAITS: SaveLoadController
/// <summary>The save and load windows.</summary>
public sealed class SaveLoadController : FocusObject;
