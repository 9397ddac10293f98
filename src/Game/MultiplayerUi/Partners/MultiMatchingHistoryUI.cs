using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingHistoryUI
/// <summary>Lists recent partners.</summary>
public sealed class MultiMatchingHistoryUI : FocusObject;
