using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Title;

/// <summary>The title's prompt and the menu behind it. It reads the pad while no other screen has the focus.</summary>
public sealed class TitleUI : FocusObject
{
    const string SelectAnimName = "TitleButtonSelect";
    const string UnselectAnimName = "TitleButtonUnselect";
    const PadStatusFlag AnyButtonOnPrompt = (PadStatusFlag)0xFFFFFF;
    const PadStatusFlag AnyButtonInMenu = (PadStatusFlag)0xFFFF;
    const int CreditFadeFrames = 30;
    const float CreditFadeSeconds = 1;

    static readonly Color Greyed = new(0.5f, 0.5f, 0.5f);

    readonly Dictionary<SelectType, ClipPlayer> dicButtonAnimation = [];

    /// <summary>The parts of the menu.</summary>
    [Setting] List<SceneObject> mobileNodrel = [];

    [Setting] Button mobileContinueButton = null!;
    [Setting] Button pressAnyButton = null!;
    [Setting] CreditSelectDialog creditSelectDialog = null!;
    [Setting] Label? friendCode;

    Action<SelectType>? onClickCallback;
    Action? onAnyKeyCallback;
    ServerSelectUI? serverSelectUI;
    bool isContinueEnable = true;
    bool isMenuVisible;
    bool isSubMenuOpen;
    string? shownCode;

    /// <summary>The entries. The name of each one's button begins with the entry's.</summary>
    public enum SelectType
    {
        NONE = -1,
        NewGame = 0,
        Continue = 1,
        Credit = 2,
        Transfer = 3,
    }

    public SelectType selectIndex { get; private set; } = SelectType.NONE;

    public void SetOnClick(Action<SelectType>? callback) => onClickCallback = callback;

    public void SetAnyKeyCallback(Action? callback) => onAnyKeyCallback = callback;

    public void SetSubMenuOpenFlg(bool isOpen) => isSubMenuOpen = isOpen;

    public void SetContinueButtonEnable(bool enable)
    {
        isContinueEnable = enable;
        mobileContinueButton.Interactable = enable;
        mobileContinueButton.Target!.Color = enable ? Color.White : Greyed;
    }

    /// <summary>The selection never rests on Transfer, which has a button of the pad to itself.</summary>
    public void SetSelectType(SelectType type)
    {
        if (type >= SelectType.Transfer || !CanBeChosen(type)) return;
        dicButtonAnimation.GetValueOrDefault(selectIndex)?.Play(UnselectAnimName);
        selectIndex = type;
        dicButtonAnimation.GetValueOrDefault(type)?.Play(SelectAnimName);
    }

    public void ShowCreditSelectDialog(Action onClosed)
    {
        isSubMenuOpen = true;
        creditSelectDialog.Show(Closed, _ => StartRoutine(FadeToCredit()));

        void Closed()
        {
            isSubMenuOpen = false;
            onClosed();
        }
    }

    /// <summary>The movie's scene replaces the title, which begins anew afterwards.</summary>
    public void PlayCredit() => MovieSceneController.StartMovie($"Videos/{MovieConstValue.CreditMovieFileName_Int_Mid}",
        static _ => SceneLoader.RegisterChangeSceneAsync("Title", null, LoadSceneMode.Single));

    protected override void OnCreated()
    {
        TellHowToBegin();
        World.Get<InputState>().DeviceChanged += TellHowToBegin;
        pressAnyButton.Clicked.Add(OnClickPressAnyButton);
        var buttons = new List<Button>();
        foreach (var part in mobileNodrel) part.Collect(buttons, includeInactive: true);
        buttons.ForEach(Connect);
        SetMenuVisible(false);
        ShowFriendCode();
    }

    protected override void OnFrame()
    {
        // Another server than the last one gives another code, as soon as the game has signed in there.
        if (NetworkManager.UserId != shownCode) ShowFriendCode();
        if (!CanControl() || PadController.Instance is not { } pad) return;
        if (isMenuVisible) UpdateInput(pad);
        else if (!pressAnyButton.Owner.Active) return;
        else if (pad.IsButtonDown(PadStatusFlag.PAD_ANDROID_BACK)) AskToQuit();
        else if (pad.IsButtonDown(AnyButtonOnPrompt)) OnClickPressAnyButton();
    }

    protected override void OnDestroyed()
    {
        World.Get<InputState>().DeviceChanged -= TellHowToBegin;
        base.OnDestroyed();
    }

    static SelectType TypeOf(Button button) => Enum.GetValues<SelectType>()
        .FirstOrDefault(type => button.Owner.Name.StartsWith(type.ToString(), StringComparison.Ordinal), SelectType.NONE);

    void TellHowToBegin()
    {
        var text = World.Get<InputState>().LastDevice == InputDevice.Pointer ? TitleText.ClickToBegin : TitleText.TouchScreen;
        pressAnyButton.Owner.GetInChildren<Label>(includeInactive: true)?.SetGameText(text);
    }

    bool CanBeChosen(SelectType type) => type != SelectType.Continue || isContinueEnable;

    void Connect(Button button)
    {
        var type = TypeOf(button);
        if (type == SelectType.NONE)
        {
            button.Interactable = false;
            button.Owner.Active = false;
            return;
        }
        button.Clicked.Add(() => OnClick(type));
        button.Owner.Add<ControlEvents>().Pressed.Add(() => OnPointedAt(type));
        if (button.Get<ClipPlayer>() is { } animation) dicButtonAnimation[type] = animation;
    }

    void ShowFriendCode()
    {
        shownCode = NetworkManager.UserId;
        if (friendCode is null) return;
        friendCode.Owner.Active = !string.IsNullOrEmpty(shownCode) && shownCode != UserManager.IdFormat(0);
        friendCode.SetLiteralText($"{GameTextManager.GetText(FriendText.Profeel_FriendCode)}  {shownCode}");
    }

    void SetMenuVisible(bool visible)
    {
        isMenuVisible = visible;
        foreach (var part in mobileNodrel) part.Active = visible;
        pressAnyButton.Owner.Active = !visible;
        if (visible) SetSelectType(selectIndex);
    }

    void OnClickPressAnyButton()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        if (ApplicationController.Instance!.GetSelectServer() != RegionType.Dummy)
        {
            ShowMenu();
            return;
        }
        pressAnyButton.Owner.Active = false;
        onAnyKeyCallback?.Invoke();
        StartRoutine(AskForRegion());
    }

    void ShowMenu()
    {
        onAnyKeyCallback?.Invoke();
        SetMenuVisible(true);
    }

    IEnumerator AskForRegion()
    {
        if (serverSelectUI is null)
            yield return TitleScreens.Make<ServerSelectUI>(TitleScreens.ServerSelect, made => serverSelectUI = made);
        if (serverSelectUI is null)
        {
            SetMenuVisible(false);
            yield break;
        }
        serverSelectUI.Init(ShowMenu);
        serverSelectUI.Owner.Active = true;
    }

    void UpdateInput(PadController pad)
    {
        if (isSubMenuOpen) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) OnClick(selectIndex);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_UP)) Move(-1);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_DOWN)) Move(1);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) OnClick(SelectType.Transfer);
        else if (pad.WantsBack) AskToQuit();
        else if (pad.IsButtonDown(AnyButtonInMenu)) onAnyKeyCallback?.Invoke();
    }

    // Who fills the screen with the game has no window to close.
    void AskToQuit()
    {
        onAnyKeyCallback?.Invoke();
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        DialogBoxController.EasyShow(
            GameTextManager.GetText(TitleText.Quit_Confirm), GameTextManager.GetText(MenuText.Yes), GameTextManager.GetText(MenuText.No),
            () => World.Get<InputState>().Post(new(WindowEventKind.Quit)), null, DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void Move(int step)
    {
        onAnyKeyCallback?.Invoke();
        var next = selectIndex + step;
        if (!CanBeChosen(next)) next += step;
        if (next < SelectType.NewGame) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        SetSelectType(next);
    }

    void OnPointedAt(SelectType type)
    {
        if (!isMenuVisible || isSubMenuOpen || selectIndex == type) return;
        onAnyKeyCallback?.Invoke();
        SetSelectType(type);
    }

    void OnClick(SelectType type)
    {
        onAnyKeyCallback?.Invoke();
        if (CanBeChosen(type)) onClickCallback?.Invoke(type);
    }

    IEnumerator FadeToCredit()
    {
        TitleController.Instance?.EndMusic(CreditFadeFrames);
        FadeManager.BlackOutScreen(CreditFadeFrames);
        yield return Wait.Seconds(World.Clock, CreditFadeSeconds);
        AudioManager.Instance?.StopAndFreeAllSe(freeBgm: true);
        PlayCredit();
    }
}
