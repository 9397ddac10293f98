using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: ToggleHUD
/// <summary>Shows and hides the parts of the HUD of a stage.</summary>
public sealed class ToggleHUD : FocusObject;
