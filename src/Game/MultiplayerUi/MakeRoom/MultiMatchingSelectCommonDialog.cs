using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The choice of a new room's comment.</summary>
public sealed class MultiMatchingSelectCommonDialog : WheelDialog;
