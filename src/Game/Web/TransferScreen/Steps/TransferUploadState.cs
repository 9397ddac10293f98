/*
 * Lets the player choose the upload password by typed keys or the on-screen keyboard, and hands it
 * to the sign-in once its length fits. On entry a routine reads the save into Data.SaveDataByte;
 * only if there is one does it show the form and release clickLock. While clickLock is set, during
 * that reading, with a keyboard open or once a step is being left, pad and clicks have no effect.
 * New text goes through ChangePassword, which sets the upload button's state and look from
 * IsPasswordUsable.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>The form in which the password of an upload is chosen.</summary>
public sealed class TransferUploadState : TransferState
{
    public const int PASSWORD_MIN_LENGTH = 4;
    public const int PASSWORD_MAX_LENGTH = 12;

    static readonly int GrayscaleAmount = ShaderProperty.Id("_GrayscaleAmount");
    static readonly Color Greyed = new(0.5f, 0.5f, 0.5f);

    readonly SaveReading file = new();

    [Setting] SceneObject uploadMenuObj = null!;
    [Setting] PasswordField passwordText = null!;
    [Setting] Button passwordButton = null!;
    [Setting] Button backButton = null!;
    [Setting] Button uploadButton = null!;
    [Setting] Label uploadButtonText = null!;
    [Setting] Label uploadNoteText = null!;
    [Setting] MovingCursor cursor = null!;
    [Setting] Material uploadButtonTextOnMaterial = null!;
    [Setting] Material uploadButtonTextOffMaterial = null!;

    Select selectNo = Select.BACK;
    bool clickLock;
    FormTyping typing = null!;

    public enum Select
    {
        PASSWORD = 0,
        BACK = 1,
        UPLOAD = 2,
    }

    public override Step Step => Step.UPLOAD;

    /// <summary>
    /// Both ends count: 4 and 12 characters pass, 3 and 13 don't. The later narrowing works
    /// character by character, so it doesn't change the length.
    /// </summary>
    bool IsPasswordUsable => passwordText.Text.Length is >= PASSWORD_MIN_LENGTH and <= PASSWORD_MAX_LENGTH;

    Material ButtonLook => field ??= uploadButton.Target!.Material = new Material("UI/Default");

    public override void OnStateEnter()
    {
        Choose(Select.PASSWORD);
        // Locked before the routine starts, as the save isn't read yet. CheckSaveData lifts it;
        // without a save it stays set until the step is left.
        clickLock = true;
        uploadNoteText.SetGameText(TransferText.Caution_Statement);
        StartRoutine(CheckSaveData());
    }

    public override void OnStateExecute()
    {
        if (clickLock || ctr.Pad is null || selectNo != Select.PASSWORD) typing.Rest();
        else if (typing.ReadPassword(passwordText.Text, PASSWORD_MAX_LENGTH) is { } typed) TakePassword(typed);
        // Stands after the typing, so that typing.Rest() still runs in locked frames.
        if (clickLock) return;
        switch (Asked)
        {
            // Has to come before the other Decide cases: after typing a usable password, deciding
            // uploads at once instead of opening the keyboard.
            case Wish.Decide when typing.HasTyped && IsPasswordUsable:
                Choose(Select.UPLOAD);
                OnClickUploadButton();
                break;
            case Wish.Up: MoveCursor(Select.PASSWORD); break;
            case Wish.Down: MoveCursor(Select.BACK); break;
            // Left and right only swap BACK and UPLOAD. On PASSWORD the cursor goes to where it
            // already is, with the sound.
            case Wish.Left: MoveCursor(selectNo == Select.UPLOAD ? Select.BACK : selectNo); break;
            case Wish.Right: MoveCursor(selectNo == Select.BACK ? Select.UPLOAD : selectNo); break;
            case Wish.Decide when selectNo == Select.PASSWORD: OnClickPassword(); break;
            case Wish.Decide when selectNo == Select.UPLOAD: OnClickUploadButton(); break;
            // Decide gets here only on BACK, as the cases above take the other two items; the back
            // key gets here from each of them.
            case Wish.Decide or Wish.Back: OnClickBackButton(); break;
        }
    }

    public override void OnStateExit()
    {
        typing.Rest();
        uploadMenuObj.Active = false;
    }

    public void OnClickPassword()
    {
        if (clickLock) return;
        clickLock = true;
        Play(SE.DECISION);
        // The callback also comes, with the old text, after going back or when a keyboard can't be
        // loaded, so the lock is lifted then too.
        ctr.OpenKeyboard(passwordText.Text, text =>
        {
            TakePassword(text);
            if (IsPasswordUsable) Choose(Select.UPLOAD);
            clickLock = false;
        });
    }

    public void OnClickUploadButton()
    {
        if (clickLock) return;
        Play(IsPasswordUsable ? SE.DECISION : SE.BEEP);
        if (!IsPasswordUsable) return;
        clickLock = true;
        // The field keeps the full-width form and only the stored password is narrowed: in
        // Japanese, 0xFF21 less 0xFEE0 gives 0x41, a plain A.
        Data.Password = TransferController.ConvertToHalfWidth(passwordText.Text);
        ctr.SetLoginFirstFlg(TransferController.LoginToStep.UPLOAD);
        GoTo(Step.LOGIN);
    }

    public void OnClickBackButton()
    {
        if (clickLock) return;
        clickLock = true;
        Play(SE.CANCEL);
        ctr.CloseTransfer();
    }

    protected override void OnCreated()
    {
        typing = new FormTyping(World);
        Listen(passwordButton, OnClickPassword);
        Listen(backButton, OnClickBackButton);
        Listen(uploadButton, OnClickUploadButton);
    }

    /// <summary>
    /// Closing the screen only deactivates its object and doesn't leave the step, so the cleaning
    /// up can't be left to OnStateExit.
    /// </summary>
    protected override void OnDisabled()
    {
        typing.Rest();
        file.Finish();
    }

    IEnumerator CheckSaveData()
    {
        yield return file.Load();
        // Emptied first, so that null afterwards means no save was delivered, and bytes from an
        // earlier visit can't pass for one.
        Data.SaveDataByte = null;
        yield return file.Saves.GetSaveData(bytes => Data.SaveDataByte = bytes);
        if (Data.SaveDataByte is null)
        {
            Tell(TransferText.Upload_NoSaveData, MenuText.Back, () => GoTo(Step.MENU));
            yield break;
        }
        clickLock = false;
        uploadMenuObj.Active = true;
        passwordText.Text = "";
        // The empty password has length 0, so the button starts disabled. UpdateText isn't called,
        // so the note keeps the caution instead of showing an error before anything was typed.
        ChangePassword();
    }

    void TakePassword(string text)
    {
        passwordText.Text = text;
        ChangePassword();
        UpdateText();
    }

    void ChangePassword()
    {
        var isUsable = IsPasswordUsable;
        World.Log.Info(isUsable ? "ChangePassword Active" : "ChangePassword Disable");
        uploadButton.Interactable = isUsable;
        ButtonLook.SetFloat(GrayscaleAmount, isUsable ? 0 : 1);
        uploadButtonText.Material = isUsable ? uploadButtonTextOnMaterial : uploadButtonTextOffMaterial;
        uploadButtonText.Color = isUsable ? Color.White : Greyed;
    }

    void UpdateText() => uploadNoteText.SetGameText(IsPasswordUsable ? TransferText.Caution_Statement : TransferText.Upload_ErrorPassword);

    void MoveCursor(Select to)
    {
        Play(SE.CURSOR);
        Choose(to);
    }

    void Choose(Select item)
    {
        selectNo = item;
        cursor.MoveTo(item switch
        {
            Select.PASSWORD => passwordButton,
            Select.BACK => backButton,
            _ => uploadButton,
        });
    }
}
