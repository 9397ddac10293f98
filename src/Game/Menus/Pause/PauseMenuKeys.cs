using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>
/// What keys and pad do with the pause menu as a whole: L and R turn the tabs, and the back key closes it. A tab with pages of
/// its own is entered with the confirm button and left with the back key. There L and R turn the pages first, then the tabs.
/// </summary>
public sealed class PauseMenuKeys : Component
{
    [Setting] InGameMenuController menu = null!;
    [Setting] InGameMenuHeader header = null!;

    /// <summary>As of the last frame's end, so that the press which opens the menu doesn't close it.</summary>
    bool isOpen;

    /// <summary>Likewise, so that the press which closes a tab's window does nothing here.</summary>
    bool isFree;

    /// <summary>The tab itself answers L and R, also as of the last frame's end.</summary>
    (bool ToL, bool ToR) turnsPages;

    bool IsInPages => menu.IsMenuSelected && menu.HasPages(menu.MenuType);

    bool CanEnter => !menu.IsMenuSelected && menu.TakesInput(menu.MenuType);

    protected override void OnEnabled() => isOpen = isFree = false;

    protected override void OnFrame()
    {
        if (PadController.Instance is not { } pad) return;
        // In a room the core hears the menu button beneath the menu, but not Start.
        if (isOpen && pad.IsButtonDown(PAD_BUTTON_START) && pad.GetControlMode().HasFlag(PadController.Mode.MultiplayMenu))
            pad.ForceButtonPress(PAD_BUTTON_Y);
        if (!isFree || !menu.IsMenuCloseOk()) return;
        if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) GoBack(pad);
        else if (CanEnter && pad.IsButtonDown(PAD_BUTTON_A | PAD_BUTTON_DIGIT_DOWN)) Enter();
        else if (CanEnter && World.Get<InputState>().LastDevice == InputDevice.Pointer) menu.SelectTab(giveInput: true);
        else Turn(pad);
    }

    protected override void OnLateFrame()
    {
        isOpen = true;
        isFree = menu.IsMenuCloseOk() && !IsDialogInFront();
        turnsPages = (IsInPages && menu.HasPageBeside(-1), IsInPages && menu.HasPageBeside(1));
        header.SetGuidance(isFree && !IsInPages);
    }

    static bool IsDialogInFront() => DialogBoxController.Instance is { } dialog && FocusStacker.Instance?.IsFocused(dialog) == true;

    void GoBack(PadController pad)
    {
        if (IsInPages)
        {
            AudioManager.Instance?.PlaySE(SE.CANCEL);
            menu.SelectTab(giveInput: false);
        }
        else
        {
            pad.ForceButtonPress(PAD_BUTTON_Y);
        }
    }

    void Enter()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        menu.SelectTab(giveInput: true);
    }

    // While the header has the input, left and right turn the tabs too, and leave it there.
    void Turn(PadController pad)
    {
        var byShoulder = (pad.IsButtonDown(PAD_TRIGGER_R) ? 1 : 0) - (pad.IsButtonDown(PAD_TRIGGER_L) ? 1 : 0);
        var byDirection = (pad.IsButtonDown(PAD_BUTTON_RIGHT) ? 1 : 0) - (pad.IsButtonDown(PAD_BUTTON_LEFT) ? 1 : 0);
        var way = byShoulder != 0 || menu.IsMenuSelected ? byShoulder : byDirection;
        if (way == 0 || (way > 0 ? turnsPages.ToR : turnsPages.ToL)) return;
        var tab = (InGameMenu)(((int)menu.MenuType + way + menu.TabCount) % menu.TabCount);
        menu.TurnTo(tab, giveInput: byShoulder != 0 && menu.TakesInput(tab) && !menu.HasPages(tab));
    }
}
