using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: ToggleHUD
/// <summary>Shows and hides the parts of the HUD of a stage.</summary>
public sealed class ToggleHUD : FocusObject
{
    // WAITS: ToggleHUD.displayed
    // WAITS: ToggleHUD.touchActionsController (its template also sets attackObj, weaponImg and iconImages of the area)
    public bool displayed => true;

    // WAITS: ToggleHUD.SetVisibilitySkipButton
    public static void SetVisibilitySkipButton(bool visible) { }

    // WAITS: ToggleHUD.SetVisibility
    public void SetVisibility(bool visibility, bool ring, bool minimap, bool bonus, bool isZibLetter) { }

    /// <summary>Where touches act; hidden while a name is entered.</summary>
    [Setting] public SceneObject? actionTouchArea { get; set; }

    // WAITS: ToggleHUD.DisplayMovieSkipButton
    public void DisplayMovieSkipButton(bool display) { }

    // WAITS: ToggleHUD.IsZibLetter
    public bool IsZibLetter => false;

    // WAITS: ToggleHUD.GetTouchActionsController
    public TouchActionsController? GetTouchActionsController() => null;

    // WAITS: ToggleHUD.HidePartsOfHUD
    public void HidePartsOfHUD() { }

    // WAITS: ToggleHUD.RedisplayPartsOfHUD
    public void RedisplayPartsOfHUD() { }

    // WAITS: ToggleHUD.IsHidePartsOfHUD
    public bool IsHidePartsOfHUD() => false;
}
