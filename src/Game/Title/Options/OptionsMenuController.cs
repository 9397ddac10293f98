using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Text.PadHelpText;
using Step = Velmor.Game.Title.OptionsMenuStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>The options, as a tab of the pause menu and as a screen of the world map. Each page is a step of <see cref="Fsm"/>.</summary>
public sealed partial class OptionsMenuController : Component
{
    /// <summary>The button guide of each page.</summary>
    static readonly (PadHelpText OnMap, PadHelpText Alone, PadHelpText InRoom)[] Guides =
    [
        (Menu_WorldMapOptionSound, Menu_OptionSingleSound, Menu_OptionMultiSound),
        (Menu_WorldMapOptionBattle, Menu_OptionSingleBattle, Menu_OptionMultiBattle),
        (Menu_WorldMapOptionChat, Menu_OptionSingleChat, Menu_OptionMultiChat),
        (Menu_WorldMapOptionEtc, Menu_OptionSingleEtc, Menu_OptionMultiEtc),
    ];

    [Setting] Image tabLeftButton = null!;
    [Setting] Image tabRightButton = null!;
    [Setting] UiRect cursor = null!;
    [Setting] bool isOutGameMenu;

    readonly OwnDialog dialog = new();
    OptionMenuSelectableColorChanger? nowSelectColorchanger;
    SceneObject? cursorRow;
    Action? restoreConfigCallback;
    Action? closeCallback;

    /// <summary>As of the last frame's end, so that the press which opens the menu or closes a dialog does nothing here.</summary>
    bool wasFree;

    [Setting] public OptionsMenuStateRunner Fsm { get; set; } = null!;

    public OptionMenuData Data { get; set; } = null!;

    /// <summary>Outlasts the closing: the menu opens where it was left.</summary>
    public int CurrentPageNo { get; set; }

    public bool HasPageBeside(int way) => (uint)(CurrentPageNo + way) < Guides.Length;

    /// <summary>False while the pause menu keeps the input for its own header.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>A dialog, a legal text or the phrase selector of this menu is open.</summary>
    public bool IsDialog { get => field || dialog.IsUp; set; }

    public bool IsOutGameMenu => isOutGameMenu;

    public bool TakesInput => wasFree && IsFree;

    bool IsFree => IsActive && !IsDialog && !IsBlock && DialogBoxController.Instance is not { IsShown: true };

    public void StartInit() => Fsm.StartInit();

    public void InitMenu(bool isActive)
    {
        IsActive = isActive;
        var common = UICommonResourceLoader.Instance;
        tabLeftButton.Sprite = common.GetControllerSprite(UICommonResourceLoader.Controller.L) ?? tabLeftButton.Sprite;
        tabRightButton.Sprite = common.GetControllerSprite(UICommonResourceLoader.Controller.R) ?? tabRightButton.Sprite;
        ShowOptionHelp();
    }

    public void SetCloseCallBack(Action? callback)
    {
        closeCallback = callback;
        isOutGameMenu = true;
    }

    /// <summary>The current page's way to take back what it has let be heard.</summary>
    public void SetRestoreConfigCallBack(Action? callback) => restoreConfigCallback = callback;

    public void CloseState()
    {
        if (!IsBlock) Fsm.ChangeState(Step.CLOSE);
    }

    public void Finish()
    {
        var (restore, close) = (restoreConfigCallback, closeCallback);
        restoreConfigCallback = closeCallback = null;
        if (!isOutGameMenu) Owner.Active = false;
        restore?.Invoke();
        close?.Invoke();
    }

    public void MoveCursorSelect(SceneObject row)
    {
        if (IsBlock) return;
        HideCursor();
        cursorRow = row;
        nowSelectColorchanger = row.Get<OptionMenuSelectableColorChanger>();
        nowSelectColorchanger?.Selected();
    }

    public void HideCursor()
    {
        nowSelectColorchanger?.Unselected();
        nowSelectColorchanger = null;
        cursorRow = null;
    }

    public void ShowOptionHelp()
    {
        if (!Owner.IsActive || !IsActive) return;
        var (onMap, alone, inRoom) = Guides[CurrentPageNo];
        var guide = isOutGameMenu ? onMap : RoomManager.IsSingleMode ? alone : inRoom;
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: false);
    }

    /// <summary>Asks in the game's dialog, and keeps the pages from the pad meanwhile.</summary>
    public void Ask(TextId question, TextId accept, TextId decline, DialogBoxController.AndroidBackButtonAssign back, Action accepted)
    {
        if (IsDialog) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        dialog.Show(
            GameTextManager.GetText(question), GameTextManager.GetText(accept), GameTextManager.GetText(decline), accepted, null, back);
    }

    public void ResetChat() =>
        Ask(OptionText.ResetConfig, MenuText.Yes, MenuText.No, DialogBoxController.AndroidBackButtonAssign.Decline, () =>
    {
        Data.Reset(CurrentPageNo);
        World.Routines.Start(OptionsSave.Write());
        EnterPageAnew();
    });

    protected override void OnEnabled()
    {
        wasFree = false;
        if (!isOutGameMenu || Fsm.IsCurrentState(Step.CLOSE)) StartInit();
    }

    protected override void OnLateFrame()
    {
        WatchPause();
        wasFree = IsFree;
        PlaceCursor();
    }

    protected override void OnDisabled()
    {
        dialog.Withdraw();
        HoldPad(false);
        IsDialog = false;
        StopRoutines();
        Uncover();
        if (ApplicationController.Instance is not null && !Fsm.IsCurrentState(Step.CLOSE)) EnterPageAnew();
    }

    // Leaving takes the previews back, and entering reads the options again.
    void EnterPageAnew() => Fsm.ChangeState(Fsm.GetCurrentState());

    void PlaceCursor()
    {
        cursor.Owner.Active = cursorRow is not null && IsActive && !IsDialog && World.Get<InputState>().LastDevice != InputDevice.Pointer;
        if (cursorRow is null || cursor.Owner.Parent == cursorRow) return;
        cursor.Owner.SetParent(cursorRow, keepWorldPlacement: false);
        cursor.Owner.SiblingIndex = 0;
        cursor.Transform.LocalScale = Vector3.One;
        cursor.Fill();
    }
}
