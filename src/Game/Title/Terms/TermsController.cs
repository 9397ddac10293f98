using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Title.TermsDialog;

namespace Velmor.Game.Title;

/// <summary>Opens the legal texts and reads the pad for them. Nothing of a consent is stored: it only runs the caller's action.</summary>
public sealed class TermsController : FocusObject
{
    [Setting] TermsDialog termsDialog = null!;
    [Setting] TermsSelectDialog termsSelectDialog = null!;

    OpenScene openScene;
    bool isDialog;
    bool isInit;

    public void InitView()
    {
        Owner.Active = true;
        HideText();
        termsSelectDialog.Owner.Active = false;
    }

    public void DisplayDialog(OpenScene scene, Action? callback) => Display("Terms", ContentKind.TERMS, scene, callback);

    public void DisplayGDPR(OpenScene scene, Action? callback) => Display("GDPR", ContentKind.GDPR, scene, callback);

    public void DisplayOSS(OpenScene scene, Action? callback) => Display("OSS", ContentKind.OSS, scene, callback);

    /// <summary>Opens the chooser, in which the player can confirm once he has read the terms.</summary>
    public void DisplaySelectDialog(OpenScene scene, Action? callback)
    {
        InitDialog();
        openScene = scene;
        HideText();
        termsSelectDialog.Show(
            termsDialog.GetLanguageSetting(), SelectDialogToTerms, () => termsDialog.JumpPolicyURL(notLock: true), callback);
    }

    protected override void OnStarted() => InitDialog();

    protected override void OnFrame()
    {
        if (!isDialog || !CanControl() || PadController.Instance is not { } pad) return;
        var closing = openScene == OpenScene.OPTION ? PAD_BUTTON_A | PAD_BUTTON_B | PAD_ANDROID_BACK : PAD_BUTTON_A;
        if (pad.IsButtonDown(closing)) termsDialog.ConsentButtonEnter();
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP)) termsDialog.ScrollUp();
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN)) termsDialog.ScrollDown();
        else if (pad.IsButtonRepeat(PAD_BUTTON_LEFT | PAD_BUTTON_RIGHT)) return;
        else if (pad.IsButtonRepeat(PAD_TRIGGER_R)) termsDialog.ChangeLanguage(dir: true);
        else if (pad.IsButtonRepeat(PAD_TRIGGER_L)) termsDialog.ChangeLanguage(dir: false);
    }

    void InitDialog()
    {
        if (!isInit) termsDialog.InitStatus();
        isInit = true;
    }

    void Display(string name, ContentKind kind, OpenScene scene, Action? callback)
    {
        World.Log.Info($"Display {name}");
        InitDialog();
        openScene = scene;
        termsSelectDialog.Owner.Active = false;
        ShowText(kind, callback);
    }

    void SelectDialogToTerms() => ShowText(ContentKind.TERMS, termsSelectDialog.EnableConfirm);

    void ShowText(ContentKind kind, Action? closeCallback)
    {
        isDialog = true;
        GrabFocus();
        // The press that opened the text must not close it.
        LockUntilEndOfFrame();
        termsDialog.Show(openScene, kind, () =>
        {
            HideText();
            closeCallback?.Invoke();
        });
    }

    void HideText()
    {
        termsDialog.Owner.Active = false;
        isDialog = false;
        ReleaseFocus();
    }
}
