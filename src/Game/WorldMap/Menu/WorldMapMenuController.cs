using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.OrvelFunctionCode;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The menu of the world map: its parts, and what its steps share.</summary>
public sealed partial class WorldMapMenuController : Component
{
    const float ButtonRestSeconds = 1;
    const float ToggleSeconds = 1;
    const int MoveHelpWindow = 5;

    /// <summary>The layers 14, 16 and 20.</summary>
    const int WorldMapCulling = 0x114000;

    [Setting] WorldMapUIController worldMapUIController = null!;
    [Setting] SceneObject WorldMapMenuObject = null!;
    [Setting] CanvasGroup menuGroup = null!;

    MenuBtnState mbBtnState;
    bool autoClose;

    /// <summary>Also the index of an entry's slot in the ring, and of its title.</summary>
    public enum MenuKind
    {
        NONE = -1,
        ADVENTURE,
        FRIENDS,
        DIARY,
        LETTER,
        OPTIONS,
        SAVE_LOAD,
        MULTIPLAYER,
        MAX,
    }

    /// <summary>The on-screen button that was pressed within the last second.</summary>
    public enum MenuBtnState
    {
        NONE,
        MENU,
        MAP,
    }

    [Setting] public WorldMapMenuStateRunner Fsm { get; set; } = null!;

    [Setting] public CarouselController CarouselCtr { get; set; } = null!;

    [Setting] public WorldMapMenuAnimeController WorldMapMenuAnimeCtr { get; set; } = null!;

    /// <summary>The parent of the screens that open from the menu. Each brings its own canvas.</summary>
    [Setting] public SceneObject WorldMapSubMenuCanvas { get; set; } = null!;

    public MenuKind SelectMenuKind { get; set; }

    public bool SaveLoadAutoOpen { get; set; }

    public bool DiaryAutoOpen { get; set; }

    public bool MatchingSelectRoomAutoOpen { get; set; }

    /// <summary>Set by the save and load windows when the game returns to the title.</summary>
    public bool GoToTitle { get; set; }

    /// <summary>A tutorial of the menu is loading or shown.</summary>
    public bool IsTutorial { get; set; }

    /// <summary>The next closing has no animation.</summary>
    public bool AutoClose
    {
        get => autoClose;
        set => autoClose = worldMapUIController.MenuAutoClose = value;
    }

    internal WorldMapUIController Hud => worldMapUIController;

    /// <summary>The diary opens by itself at this arrival, and the pad is off until it stands.</summary>
    internal bool HoldsHandsForDiary { get; set; }

    /// <summary>The first game is still being guided.</summary>
    internal static bool IsFirstPlay => ApplicationController.Instance?.GetTutorialFlag() == true;

    /// <summary>Whether a member has been chosen to lead.</summary>
    public static unsafe bool CheckCaravan() => GameProxy.gameWork->m_player_top[0] >= 0;

    /// <summary>With 1 the core is asked to open the menu.</summary>
    public static void SetWorldParam_WM_MENU_STATE(int iState) =>
        QuendPluginIF.Orvel_CallWorldParam((int)OnWorldParam.ON_WMFUNC_WM_MENU_STATE, iState, 0);

    public bool CheckDiarySubmenuState() => Fsm.IsCurrentState(Step.SUBMENU) && SelectMenuKind == MenuKind.DIARY;

    /// <summary>Chooses the entry in front, as a click does.</summary>
    public void SelectSubMenu()
    {
        if (Fsm.IsCurrentState(Step.SELECT)) (Fsm.GetUIState(Step.SELECT) as WorldMapMenuSelectState)?.SelectMenu();
    }

    /// <summary>Opens the entry in front at once and unchecked.</summary>
    public void OpenSubMenu()
    {
        if (!Fsm.IsCurrentState(Step.SELECT)) return;
        SelectMenuKind = (MenuKind)CarouselCtr.GetSelectedObject();
        Fsm.ChangeState(Step.SUBMENU);
    }

    public void OpenMenuFromButton() => PressForPlayer(MenuBtnState.MENU, PadStatusFlag.PAD_BUTTON_B);

    public void OpenWorldMapFromButton() => PressForPlayer(MenuBtnState.MAP, PadStatusFlag.PAD_BUTTON_X);

    public void CloseMenuFromButton()
    {
        if (Fsm.IsCurrentState(Step.SELECT)) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    public void ToggleMenu(bool enableMenu)
    {
        if (WorldMapMenuObject.Active == enableMenu) return;
        var fade = menuGroup.FadeTo(enableMenu ? 1 : 0, ToggleSeconds);
        if (enableMenu) Switch();
        else fade.Then(Switch);

        void Switch() => WorldMapMenuObject.Active = MapRawImage.Enabled = enableMenu;
    }

    public void ToggleWorldMapMoveUI(bool showMoveUI)
    {
        if (autoClose) return;
        worldMapUIController.ToggleMoveUI(showMoveUI);
        if (!showMoveUI) MessageFactory.Instance?.CloseWindow(MoveHelpWindow, false);
    }

    /// <summary>The guide to the buttons of travelling. It shows only while the border is in and nothing else takes its place.</summary>
    public void ShowPadHelp(bool display)
    {
        if (!display) PadHelpControllerFast.Instance?.Hide(isAnim: false);
        else if (Fsm.IsCurrentState(Step.WAIT) && Hud.WorldMapUIAnimEnd && !Hud.IsWorldMapDialogInUse() && !IsFirstPlay)
            PadHelpControllerFast.Instance?.SetText(PadHelpText.WorldMap_AreaMapInviteMulti, isAnim: false, isMobile: true);
    }

    /// <summary>Calls something once the tutorial windows are loaded; it gets null when the content has none.</summary>
    internal void WithTutorials(Action<TutorialController?> action)
    {
        if (UIController.TutorialUI is { } tutorials) action(tutorials);
        else WorldMapAssetLoader.Instance!.InitTutorial(Owner.Parent, () => action(UIController.TutorialUI));
    }

    internal void AfterFrames(int frames, Action action)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (var frame = 0; frame < frames; frame++) yield return null;
            action();
        }
    }

    protected override void OnCreated()
    {
        UIController.worldMapMenuController = this;
        backButton.Clicked.Add(CloseMenuFromButton);
        MakeSaveSlotCameras();
        WarmUpSaveSlotEffects();
    }

    protected override void OnStarted()
    {
        HoldsHandsForDiary = ApplicationController.Instance?.GetDiaryAutoOpenFlg() == true;
        if (HoldsHandsForDiary) PadController.Instance?.DeactivateInput();
        Current.MainCamera?.CullingMask |= WorldMapCulling;
        Fsm.StartInit();
        Fsm.ChangeState(Step.INIT);
        waitCheckNoticeInvite = SaveLoadAutoOpen;
        StartRoutine(CheckNoticeInvite());
        worldMapUIController.SetWorldMapMenuCtr(this);
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        WorldMapAssetLoader.Instance?.ResetDiaryEntries();
        ShowPadHelp(false);
        DestroyPictures();
        // These steps hold the player's hands until they are left, which now never happens.
        if (Fsm.GetUIState(Fsm.GetCurrentState()) is not null && Fsm.GetCurrentState() is Step.INIT or Step.CLOSE or Step.INFORMATION)
            UIController.SetInMenu(false);
        if (HoldsHandsForDiary) PutOffDiary();
    }

    // A script has led away before the diary was read. The hands are free there, and the next arrival opens it.
    static void PutOffDiary()
    {
        ApplicationController.Instance?.SetDiaryAutoOpenFlg(true);
        PadController.Instance?.ActivateInput();
    }

    // The core opens menu and map; it hears only of the pad.
    void PressForPlayer(MenuBtnState button, PadStatusFlag key)
    {
        if (!Fsm.IsCurrentState(Step.WAIT) || mbBtnState != MenuBtnState.NONE) return;
        mbBtnState = button;
        Owner.CallLater(ButtonRestSeconds, () => mbBtnState = MenuBtnState.NONE);
        PadController.Instance?.ForceButtonPress(key);
    }
}
