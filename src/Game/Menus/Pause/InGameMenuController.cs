using System.Collections;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Shop;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>
/// The pause menu of a stage. The core decides when the game pauses; the menu follows it. Its own object is switched off once
/// it has started: what is seen lies beside it, under <see cref="menuRoot"/>.
/// </summary>
public sealed partial class InGameMenuController : Component
{
    [Setting] SceneObject menuRoot = null!;

    /// <summary>Keeps touches from what lies below the menu.</summary>
    [Setting] SceneObject? touchGuard;

    CoveredHud covered = null!;
    ChatMenuOpener? chatOpener;
    bool visibility;
    bool isMenuOpen;

    /// <summary>Stays true to the closing, also when the room is gone by then.</summary>
    bool wasOpenedInRoom;

    /// <summary>The panel stands on which the members of a room get ready.</summary>
    public static bool isStandBy
    {
        get => Run.Current.Get<StandBy>().IsOpen;
        set => Run.Current.Get<StandBy>().IsOpen = value;
    }

    bool CanAccessMenus => visibility && UIController.toggleHUD?.IsHUDOn() == true && !IsShopOpen;

    // Not by its Instance, which warns when there is none.
    bool IsShopOpen => World.FindFirst<ShopController>() is { IsShopOpen: true };

    public bool IsMenuOpen() => isMenuOpen;

    public void OnPauseCallback(bool isPause, bool singlePlay)
    {
        if (!CanAccessMenus) return;
        if (isPause) OnOpenMenu();
        else if (isMenuOpen) OnCloseMenu();
    }

    /// <summary>The core allows or forbids the menu.</summary>
    public void SetVisibility(bool visibility)
    {
        this.visibility = visibility;
        if (visibility) return;
        if (!RoomManager.IsSingleMode && chatOpener.Exists())
        {
            chatOpener.CloseChat();
            PadController.Instance?.SetInChat(false);
        }
        if (isMenuOpen) CloseMenuForce();
    }

    public void OnClickOpenButton() => World.Get<VirtualControls>().Tap(InputAlias.Button.StartButton);

    public void OnClickCloseButton()
    {
        HideGuide();
        OnClickOpenButton();
    }

    protected override void OnCreated()
    {
        isStandBy = false;
        UIController.inGameMenu = this;
        // The core tells only changes, and may have told this one before the scene was there.
        visibility = GameProxy.dispMesP;
        InstantiateMenus();
        covered = new CoveredHud(Owner);
        touchGuard?.Active = true;
    }

    protected override void OnStarted()
    {
        OrvelEngine.Instance?.RegisterOnPauseCallback(OnPauseCallback);
        chatOpener = Owner.GetInParents<ChatMenuOpener>();
        Owner.Active = false;
    }

    protected override void OnDestroyed()
    {
        covered.Uncover(withTouchArea: true);
        LetMemberStop();
        OrvelEngine.Instance?.UnregisterOnPauseCallback(OnPauseCallback);
        UIController.Leave(this);
    }

    static void HideGuide() => PadHelpControllerFast.Instance?.Hide(isAnim: false);

    void OnOpenMenu()
    {
        chatOpener.OrNull()?.CloseChat();
        ApplicationController.Instance?.UpdateImitationOpenFlg();
        isMenuOpen = true;
        IsMenuSelected = TakesInput(MenuType);
        UpdateHUD();
        AudioManager.Instance?.PlaySE(SE.MENU_OPEN);
        InitalizeRoomId();
        ShowSubMenu(LastMenu);
        menuRoot.Active = true;
        GetPlayerInfo(statusOnly: false);
        covered.Cover();
        ToggleHUD.SetVisibilityOfMobileMenuButtonOnTalkAction(true);
        if (!RoomManager.IsSingleMode) LetMemberRunOn();
    }

    void OnCloseMenu()
    {
        isMenuOpen = false;
        UpdateHUD();
        AudioManager.Instance?.PlaySE(SE.MENU_CLOSE);
        LastMenu = MenuType;
        menuList[(int)MenuType].Active = false;
        menuRoot.Active = false;
        LetMemberStop();
        covered.Uncover(withTouchArea: !isStandBy);
        HideGuide();
    }

    // The core is still in its pause, which only the menu button ends.
    void CloseMenuForce()
    {
        OnCloseMenu();
        Owner.Active = false;
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
    }

    void UpdateHUD()
    {
        if (isMenuOpen) UIController.bonusMissionHUD?.Hide();
        else UIController.bonusMissionHUD?.Show();
        UIController.toggleHUD?.HideDuringMenu(!isMenuOpen);
        if (!RoomManager.IsSingleMode)
            CharacterMessages.NotificationInGameMenuStateChangeMessage(Player.GetMyPlayer()?.ObjAdapter, isMenuOpen);
        PlayersUI.Instance?.ChangeMenuState(isMenuOpen);
    }

    // In a room the world goes on beneath the menu, and with it the member's values.
    void LetMemberRunOn()
    {
        wasOpenedInRoom = true;
        PadController.Instance?.SetMultyPlayMode(true);
        Player.GetMyPlayer()?.AutoRunMode = true;
        getPlayerInfoYieldo = menuHeader.StartRoutine(RefreshEverySecond());
    }

    void LetMemberStop()
    {
        if (!wasOpenedInRoom) return;
        wasOpenedInRoom = false;
        PadController.Instance?.SetMultyPlayMode(false);
        Player.GetMyPlayer()?.AutoRunMode = false;
        World.Routines.Stop(getPlayerInfoYieldo);
        getPlayerInfoYieldo = null;
    }

    sealed class StandBy
    {
        internal bool IsOpen;
    }
}
