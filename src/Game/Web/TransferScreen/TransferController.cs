using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Web;

/// <summary>The screen that moves the saved games to another device. What it does when stands in its steps.</summary>
public sealed partial class TransferController : FocusObject
{
    /// <summary>From a half-width character to its full-width form.</summary>
    const int convertionConstant = 0xFEE0;

    Action? closedCallback;
    LoginToStep loginNextStep = LoginToStep.MENU;
    long focusedInFrame;

    /// <summary>What a sign-in is for.</summary>
    public enum LoginToStep
    {
        NONE = 0,
        MENU = 1,
        UPLOAD = 2,
        DOWNLOAD = 3,
    }

    [Setting] public TransferStateRunner Fsm { get; private set; } = null!;

    /// <summary>Tells the download form of a wrong code or password.</summary>
    public VyxErrorCode LastErrorCode { get; set; }

    /// <summary>Null while dialog or keyboard have it. The press that closed them is not meant for the screen either.</summary>
    internal PadController? Pad => CanControl() && focusedInFrame != World.Clock.Frame ? PadController.Instance : null;

    /// <summary>Japanese passwords are typed in full-width forms, which the service doesn't take.</summary>
    public static string ConvertToHalfWidth(string text) => Shift(text, -convertionConstant);

    public static string ConvertToFullWidth(string text) => Shift(text, convertionConstant);

    public void Show(Action? closedCallback)
    {
        this.closedCallback = closedCallback;
        Owner.Active = true;
        GrabFocus();
        Fsm.InitStart();
        Fsm.ChangeState(TransferStateRunner.Step.CONNECT_NETWORK);
    }

    /// <summary>With a keyboard open, closes only that. The current step is left when the screen is shown again.</summary>
    public void CloseTransfer()
    {
        if (isKeyBoard) KeyboardBackClick();
        else Owner.Active = false;
    }

    public void SetLoginFirstFlg(LoginToStep step) => loginNextStep = step;

    public LoginToStep GetLoginFirstFlg() => loginNextStep;

    public override void OnGrabFocus(bool refocus) => focusedInFrame = World.Clock.Frame;

    protected override void OnCreated() => keyboardBackBtn.Clicked.Add(KeyboardBackClick);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        DropKeyboard();
        ConnectingDisplay.Hide();
        var callback = closedCallback;
        closedCallback = null;
        callback?.Invoke();
    }

    static string Shift(string text, int distance) =>
        LanguageManager.IsJapanese ? string.Concat(text.Select(unit => unchecked((char)(unit + distance)))) : text;
}
