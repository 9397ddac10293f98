using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

// The keypad for the transfer code and the keyboard for the password. Both are made when one is first needed.
partial class TransferController
{
    internal const int CodeDigits = 9;
    const float KeypadShift = 246;
    const float KeyboardFadeSeconds = 0.5f;

    [Setting] CanvasGroup keyboardCanvasGroup = null!;
    [Setting] Button keyboardBackBtn = null!;

    /// <summary>Stands beside the keypad and tells where the code comes from.</summary>
    [Setting] SceneObject keypadNote = null!;

    /// <summary>Moves the keyboard's field.</summary>
    [Setting] Vector3 mpos = new(-100, 0, 0);

    KeyboardController? keyboard;
    NumKeyboardController? numKeyboard;
    Action? keyboardBackCallback;
    Tween? keyboardFade;

    /// <summary>A keyboard is fully shown; while it fades it does nothing.</summary>
    bool isKeyBoard;

    public void KeyboardBackClick()
    {
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        keyboardBackCallback?.Invoke();
    }

    /// <param name="endcallback">Gets the digits; after going back, <paramref name="defText"/>.</param>
    public void OpenNumKeyboard(string defText, Action<string> endcallback) => StartRoutine(LoadKeyboardCo(() =>
    {
        var end = ShowKeyboard(numKeyboard!, defText, endcallback);
        numKeyboard!.SetTitle(GameTextManager.GetText(TransferText.Download_TransferCodeText));
        numKeyboard.Init(CodeDigits, keyboardBackCallback, end, keyboardBackCallback, isNumInput: false);
        numKeyboard.SetDefultText(defText);
    }, () => endcallback(defText)));

    /// <param name="endcallback">Gets the password; after going back, <paramref name="defText"/>.</param>
    public void OpenKeyboard(string defText, Action<string> endcallback) => StartRoutine(LoadKeyboardCo(() =>
    {
        keyboard!.MaxNum = TransferUploadState.PASSWORD_MAX_LENGTH;
        var end = ShowKeyboard(keyboard, defText, text => endcallback(Widen(text)));
        keyboard.ResetInputMode();
        keyboard.AddInputMode(KeyboardController.InputMode.PASS_EN);
        keyboard.AddInputMode(KeyboardController.InputMode.PASS_NUM);
        keyboard.SetTitle(GameTextManager.GetText(TransferText.Download_PasswordText));
        keyboard.SetDefaultText(defText);
        keyboard.SetInputTextLocalPos(mpos.X, mpos.Y, mpos.Z);
        keyboard.SetNGWordFlg(false);
        keyboard.SetNameNgWordFlg(false);
        keyboard.SetCheckIncludedFlg(false);
        keyboard.Init(keyboardBackCallback, end, keyboardBackCallback, LanguageType.NONE);
        PadHelpControllerFast.Instance?.SetText(PadHelpText.CreateChara_InputName, isAnim: false, isMobile: false);
    }, () => endcallback(defText)));

    /// <summary>In Japanese every character is narrowed for the service, so one that is narrow already would be spoiled.</summary>
    static string Widen(string text) => string.Concat(text.Select(unit => char.IsAscii(unit) ? ConvertToFullWidth($"{unit}") : $"{unit}"));

    IEnumerator LoadKeyboardCo(Action loaded, Action missing)
    {
        if (keyboard is null) yield return LoadPanel<KeyboardController>("ui/keyboard:InputPanelMB", 0, panel => keyboard = panel);
        if (numKeyboard is null)
            yield return LoadPanel<NumKeyboardController>("ui/keyboard:InputPanelNum", KeypadShift, panel => numKeyboard = panel);
        if (keyboard is null || numKeyboard is null) missing();
        else loaded();
    }

    IEnumerator LoadPanel<T>(string address, float shift, Action<T?> made) where T : EntryPanel =>
        Screens.Load(address, keyboardCanvasGroup.Owner, copy =>
        {
            if (copy is null) return;
            copy.Active = false;
            copy.SiblingIndex = 0;
            copy.Get<UiRect>()!.AnchoredPosition += new Vector2(shift, 0);
            made(copy.Get<T>());
        });

    /// <summary>Fades a panel in, and answers what it is to call with its text.</summary>
    Action<string> ShowKeyboard(EntryPanel panel, string defText, Action<string> endcallback)
    {
        keyboardBackCallback = () => HideKeyboard(panel, () => endcallback(defText));
        keyboardBackBtn.Owner.Active = true;
        keypadNote.Active = panel == numKeyboard;
        keyboardCanvasGroup.Owner.Active = true;
        panel.Enabled = false;
        panel.Owner.Active = true;
        keyboardFade = keyboardCanvasGroup.FadeTo(1, KeyboardFadeSeconds).Then(() => panel.Enabled = isKeyBoard = true);
        return text => HideKeyboard(panel, () => endcallback(text));
    }

    void HideKeyboard(EntryPanel panel, Action hidden)
    {
        if (!isKeyBoard) return;
        isKeyBoard = panel.Enabled = false;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        keyboardFade = keyboardCanvasGroup.FadeTo(0, KeyboardFadeSeconds).Then(() =>
        {
            DropKeyboard();
            hidden();
        });
    }

    /// <summary>Takes any keyboard away at once.</summary>
    void DropKeyboard()
    {
        if (keyboardFade is null) return;
        keyboardFade.Kill();
        keyboardFade = null;
        isKeyBoard = false;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        keyboard.OrNull()?.Owner.Active = false;
        numKeyboard.OrNull()?.Owner.Active = false;
        keyboardCanvasGroup.Alpha = 0;
        keyboardCanvasGroup.Owner.Active = false;
    }
}
