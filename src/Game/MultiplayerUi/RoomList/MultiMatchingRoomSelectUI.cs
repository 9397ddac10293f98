using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingRoomSelectUI
/// <summary>The list of rooms.</summary>
public sealed class MultiMatchingRoomSelectUI : FocusObject;
