using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: BonusMissionHUD
/// <summary>The line of the HUD that tells the bonus condition.</summary>
public sealed class BonusMissionHUD : FocusObject;
