using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Opens and closes the list of phrases. The pause menu looks for it among its parents.</summary>
public sealed class ChatMenuOpener : Component
{
    [Setting] UIChatController uiChatController = null!;
    [Setting] SceneObject inGameMenuObject = null!;
    [Setting] Button chatButton = null!;

    /// <summary>The mascot's letters are the room owner's, who can't talk while he reads.</summary>
    static bool IsReadingLetters =>
        UIController.toggleHUD is { IsZibLetter: true }
        && RoomManager.GetParser().Owner is { } owner && UserManager.IdFormat(owner.user_id) == NetworkManager.UserId;

    /// <summary>Other menus have their own use for the key.</summary>
    bool IsMenuOpen => inGameMenuObject.Active || (PadController.Instance!.GetControlMode() & PadController.Mode.Menu) != 0;

    public void ChatButtonClick()
    {
        if (!RoomManager.IsSingleMode && !PlayersUI.IsStandByOk()) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_X);
    }

    /// <summary>Closes the list without a sound.</summary>
    public void CloseChat()
    {
        if (uiChatController.isEnabled) uiChatController.CloseChatList(isOpenMenu: true);
    }

    protected override void OnCreated() => chatButton.Clicked.Add(ChatButtonClick);

    protected override void OnFrame()
    {
        if (PadController.Instance is not { } pad) return;
        // An open list keeps the pad from the core, so it must not outlast the room or the HUD.
        var isOver = RoomManager.IsSingleMode || UIController.toggleHUD?.IsHUDOn() != true;
        if (isOver || pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) CloseChat();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) Toggle();
    }

    void Toggle()
    {
        if (uiChatController.isEnabled) uiChatController.CloseChatList(isOpenMenu: false);
        else if (!IsMenuOpen && !PlayersUI.IsStandByOk() && !IsReadingLetters) uiChatController.OpenChatList();
    }
}
