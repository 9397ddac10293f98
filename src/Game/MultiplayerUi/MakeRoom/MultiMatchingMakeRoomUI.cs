using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingMakeRoomUI
/// <summary>Makes a room.</summary>
public sealed partial class MultiMatchingMakeRoomUI : FocusObject;
