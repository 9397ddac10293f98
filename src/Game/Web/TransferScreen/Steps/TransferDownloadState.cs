/*
 * Edits two fields, either with the machine's keyboard through FormTyping or with the one on the
 * screen through ctr, and passes them on to the login step. While the form is open the labels hold
 * the texts; Data gets them when the download is confirmed. The password is full width in its
 * field and half width in Data, so it is converted on the way in and out. Each button's action
 * takes clickLock first, which keeps a second one from starting beside it.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>The form for transfer code and password. Only the service judges them.</summary>
public sealed class TransferDownloadState : TransferState
{
    [Setting] SceneObject downloadMenuObj = null!;
    [Setting] Label contentsCodeText = null!;
    [Setting] PasswordField passwordText = null!;
    [Setting] Label infoText = null!;
    [Setting] Label noteText = null!;

    /// <summary>In the order of <see cref="Select"/>.</summary>
    [Setting] Button[] buttons = [];
    [Setting] MovingCursor cursor = null!;

    Select selectNo;
    /// <summary>
    /// Taken by Begin. The keyboard's callback releases it, or the next entry of the step.
    /// </summary>
    bool clickLock;
    FormTyping typing = null!;

    public enum Select
    {
        CONTENTS_CODE = 0,
        PASSWORD = 1,
        BACK = 2,
        DOWNLOAD = 3,
    }

    public override Step Step => Step.DOWNLOAD;

    public override void OnStateEnter()
    {
        contentsCodeText.Text = Data.ContentCode;
        passwordText.Text = TransferController.ConvertToFullWidth(Data.Password);
        // TransferDownloadedState leaves this code when the service has refused the input. It is
        // reset at once, so the error text shows for one entry and the next shows the usual text.
        var wasWrong = ctr.LastErrorCode is VyxErrorCode.INVALID_PASSWORD or VyxErrorCode.FILE_NOT_EXIST;
        if (wasWrong) ctr.LastErrorCode = VyxErrorCode.OK;
        infoText.SetGameText(wasWrong ? TransferText.Download_CodeError : TransferText.Download_Text);
        noteText.SetGameText(wasWrong ? TransferText.Download_ErrorCode : TransferText.Caution_Statement);
        ShowDownloadMenu();
    }

    public override void OnStateExecute()
    {
        // This comes before the check of the lock, so that a locked form also gives up the keys.
        // It also comes before the wishes, so a confirmation in the same frame already knows of
        // the typing.
        ReadKeys();
        if (clickLock) return;
        switch (Asked)
        {
            // The two cases with HasTyped must stand before the plain Decide. After typing, a
            // confirmation goes from the code to the password, and from the password to the
            // download; without typing it presses the marked button, which opens the keyboard on
            // the screen.
            case Wish.Decide when typing.HasTyped && selectNo == Select.CONTENTS_CODE: MoveCursor(Select.PASSWORD); break;
            case Wish.Decide when typing.HasTyped:
                Choose(Select.DOWNLOAD);
                OnClickDownloadButton();
                break;
            case Wish.Up: MoveCursor(selectNo >= Select.BACK ? Select.PASSWORD : Select.CONTENTS_CODE); break;
            // Repeated presses go from 0 to 1 to 2 and stay there; DOWNLOAD, at 3, also stays.
            case Wish.Down: MoveCursor(selectNo >= Select.BACK ? selectNo : selectNo + 1); break;
            case Wish.Left: MoveCursor(selectNo == Select.DOWNLOAD ? Select.BACK : selectNo); break;
            case Wish.Right: MoveCursor(selectNo == Select.BACK ? Select.DOWNLOAD : selectNo); break;
            case Wish.Decide: buttons[(int)selectNo].Press(); break;
            case Wish.Back: OnClickBackButton(); break;
        }
    }

    public override void OnStateExit()
    {
        typing.Rest();
        downloadMenuObj.Active = false;
    }

    public void OnClickContentsCode()
    {
        if (Begin(SE.DECISION)) ctr.OpenNumKeyboard(contentsCodeText.Text, Unlocking(text =>
        {
            contentsCodeText.Text = text;
            // An empty text leaves the cursor where it is, so the field can be opened again.
            if (text.Length > 0) Choose(Select.PASSWORD);
        }));
    }

    public void OnClickPassword()
    {
        if (Begin(SE.DECISION)) ctr.OpenKeyboard(passwordText.Text, Unlocking(text =>
        {
            passwordText.Text = text;
            if (text.Length > 0) Choose(Select.DOWNLOAD);
        }));
    }

    public void OnClickDownloadButton()
    {
        // The lock is kept from here on, as the step is being left; ShowDownloadMenu releases it
        // on the next entry.
        if (Begin(SE.DECISION)) DownloadSaveData();
    }

    public void OnClickBackButton()
    {
        if (!Begin(SE.CANCEL)) return;
        downloadMenuObj.Active = false;
        ctr.CloseTransfer();
    }

    protected override void OnCreated()
    {
        typing = new FormTyping(World);
        Listen(buttons[(int)Select.CONTENTS_CODE], OnClickContentsCode);
        Listen(buttons[(int)Select.PASSWORD], OnClickPassword);
        Listen(buttons[(int)Select.BACK], OnClickBackButton);
        Listen(buttons[(int)Select.DOWNLOAD], OnClickDownloadButton);
    }

    protected override void OnDisabled() => typing.Rest();

    // Typing goes into the marked field; another field begins anew.
    void ReadKeys()
    {
        // The values from BACK upwards are buttons, not fields. The readers return null for a
        // frame without changes, and the label then keeps its text.
        if (clickLock || ctr.Pad is null || selectNo >= Select.BACK) typing.Rest();
        else if (selectNo == Select.CONTENTS_CODE)
            contentsCodeText.Text = typing.ReadCode(contentsCodeText.Text, TransferController.CodeDigits) ?? contentsCodeText.Text;
        else
            passwordText.Text = typing.ReadPassword(passwordText.Text, TransferUploadState.PASSWORD_MAX_LENGTH) ?? passwordText.Text;
    }

    void ShowDownloadMenu()
    {
        clickLock = false;
        Choose(Select.CONTENTS_CODE);
        downloadMenuObj.Active = true;
    }

    void DownloadSaveData()
    {
        Data.ContentCode = contentsCodeText.Text;
        Data.Password = TransferController.ConvertToHalfWidth(passwordText.Text);
        // The login step reads this to know where to go after signing in, and where to return to
        // when that fails.
        ctr.SetLoginFirstFlg(TransferController.LoginToStep.DOWNLOAD);
        GoTo(Step.LOGIN);
    }

    /// <summary>False while another action of the form runs.</summary>
    bool Begin(SE sound)
    {
        if (clickLock) return false;
        clickLock = true;
        Play(sound);
        return true;
    }

    /// <summary>
    /// The joined delegates run in order: the text is filled in and the cursor moved before the
    /// form accepts input again.
    /// </summary>
    Action<string> Unlocking(Action<string> fill) => fill + (_ => clickLock = false);

    void MoveCursor(Select to)
    {
        // Pressing against the edge keeps the typing going. A real change clears HasTyped, so the
        // first character typed into a full field replaces its text.
        if (to != selectNo) typing.Rest();
        Play(SE.CURSOR);
        Choose(to);
    }

    void Choose(Select item)
    {
        selectNo = item;
        cursor.MoveTo(buttons[(int)item]);
    }
}
