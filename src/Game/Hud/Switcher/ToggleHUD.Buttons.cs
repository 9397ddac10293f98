using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// The buttons for mouse and finger.
partial class ToggleHUD
{
    const float StandByMenuButtonY = -250;

    static readonly int GrayscaleAmount = ShaderProperty.Id("_GrayscaleAmount");

    [Setting] SceneObject? zibButton;
    [Setting] SceneObject? chatButton;
    [Setting] SceneObject? inGameMenuButton;
    [Setting] SceneObject? movieSkipButton;
    [Setting] SceneObject? specialAttackButton;

    Material? chatButtonMaterial;
    Vector3 m_vMenuBtnPos;
    bool showMobileUI;

    static bool IsMenuOpen => UIController.inGameMenu?.IsMenuOpen() == true;

    public static void SetVisibilitySkipButton(bool visibility) => UIController.toggleHUD?.DisplayMovieSkipButton(visibility);

    /// <summary>Hides the menu button only where a talk can begin.</summary>
    public static void SetVisibilityOfMobileMenuButtonOnTalkAction(bool visibility)
    {
        if (UIController.toggleHUD is { } hud && (visibility || hud.IsTalkCommand()))
            hud.DisplayMobileMenuButton(visibility && hud.showMobileUI);
    }

    public void DisplayMovieSkipButton(bool display)
    {
        if (movieSkipButton is null || movieSkipButton.Active == display) return;
        World.Log.Info($"SKIP: DisplayMovieSkipButton {display}");
        movieSkipButton.Active = display;
    }

    public void DisplayMobileMenuButton(bool display) => inGameMenuButton?.Active = display;

    /// <summary>Takes the buttons of a fight away while a menu is open (false), and brings them back.</summary>
    public void HideDuringMenu(bool display)
    {
        var fights = display && isBattle;
        specialAttackButton?.Active = fights;
        if (RoomManager.IsSingleMode) zibButton?.Active = fights && HudScripts.HasWorkForZib;
        else DisplayChatButton(fights);
    }

    /// <summary>Shows the chat button in its colours, or grey.</summary>
    public void ChangeChatButton(bool isActive) => chatButtonMaterial?.SetFloat(GrayscaleAmount, isActive ? 0 : 1);

    /// <summary>While the party gets ready only the menu button stays, out of the panel's way.</summary>
    /// <param name="bSemiOFF">Only puts the menu button back.</param>
    public void SetStandByModeButtonPos(bool bON, bool bSemiOFF)
    {
        var standsBy = bON && !IsMenuOpen;
        inGameMenuButton?.Transform.LocalPosition = standsBy ? new Vector3(0, StandByMenuButtonY, m_vMenuBtnPos.Z) : m_vMenuBtnPos;
        if (!standsBy && bSemiOFF) return;

        DisplayRingMenu(!standsBy);
        specialAttackButton?.Active = !standsBy;
        if (RoomManager.IsSingleMode) zibButton?.Active = !standsBy && HudScripts.HasWorkForZib;
    }

    void PrepareButtons()
    {
        foreach (var button in (SceneObject?[])[zibButton, chatButton, inGameMenuButton, movieSkipButton, specialAttackButton])
            button?.Active = false;
        m_vMenuBtnPos = inGameMenuButton?.Transform.LocalPosition ?? default;
        chatButtonMaterial = chatButton?.Get<Image>()?.Material;
    }

    void DisplayMobileUI(bool display)
    {
        DisplayMobileMenuButton(display && !isTalk && (isZib || !IsZibLetter));
        HideDuringMenu(display);
    }

    void DisplayChatButton(bool display)
    {
        ChangeChatButton(true);
        chatButton?.Active = display;
    }
}
