using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingQuickMatchingUI
/// <summary>Joins the first room that fits.</summary>
public sealed class MultiMatchingQuickMatchingUI : FocusObject;
