using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: BonusMenu
/// <summary>The result screen of a stage.</summary>
public sealed partial class BonusMenu : FocusObject;
