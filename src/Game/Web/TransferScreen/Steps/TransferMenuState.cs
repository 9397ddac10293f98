/*
 * Marks one of three buttons and leads to the step behind it. A confirmation presses the marked
 * button, so keys and clicks run through the same handlers. Upload and download go through Move,
 * which first shows a notice with the save path when the services belong to this machine alone,
 * and otherwise goes on at once.
 */
using System.Text;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>The choice between the notice, an upload and a download.</summary>
public sealed class TransferMenuState : TransferState
{
    const int LongestPathLine = 44;

    [Setting] SceneObject transferMenuObj = null!;
    [Setting] Label detailText = null!;

    /// <summary>In the order of <see cref="Select"/>.</summary>
    [Setting] Button[] buttons = [];
    [Setting] Button backButton = null!;
    [Setting] MovingCursor cursorTran = null!;

    Select selectBtnNo;

    public enum Select
    {
        NOTICE = 0,
        UPLOAD = 1,
        DOWNLOAD = 2,
    }

    public override Step Step => Step.MENU;

    public override void OnStateEnter()
    {
        transferMenuObj.Active = true;
        UpdateCursorPos(Select.UPLOAD);
        // Each visit starts without a code and password, which is also what lets the download
        // check give its warning.
        Data.ForgetCodeAndPassword();
        detailText.SetGameText(TransferText.Menu_Text);
    }

    public override void OnStateExecute()
    {
        switch (Asked)
        {
            // The notice lies above, with upload to the left of download below it. Down therefore
            // goes from NOTICE to UPLOAD and from there to DOWNLOAD, while left and right move
            // between the lower two and leave NOTICE where it is.
            case Wish.Up: MoveCursor(Select.NOTICE); break;
            case Wish.Down: MoveCursor(selectBtnNo == Select.NOTICE ? Select.UPLOAD : Select.DOWNLOAD); break;
            case Wish.Left: MoveCursor(selectBtnNo == Select.DOWNLOAD ? Select.UPLOAD : selectBtnNo); break;
            case Wish.Right: MoveCursor(selectBtnNo == Select.UPLOAD ? Select.DOWNLOAD : selectBtnNo); break;
            case Wish.Decide: buttons[(int)selectBtnNo].Press(); break;
            case Wish.Back: OnClickCancelButton(); break;
        }
    }

    public override void OnStateExit() => transferMenuObj.Active = false;

    public void OnClickCaution() => Choose(Step.CAUTION);

    public void OnClickUpload() => Move(Step.UPLOAD, TransferText.Menu_OnlyHere);

    public void OnClickDownload() => Move(Step.DOWNLOAD_DATA_CHECK, TransferText.Download_OnlyHere);

    public void OnClickCancelButton()
    {
        Play(SE.CANCEL);
        transferMenuObj.Active = false;
        ctr.CloseTransfer();
    }

    protected override void OnCreated()
    {
        Listen(buttons[(int)Select.NOTICE], OnClickCaution);
        Listen(buttons[(int)Select.UPLOAD], OnClickUpload);
        Listen(buttons[(int)Select.DOWNLOAD], OnClickDownload);
        Listen(backButton, OnClickCancelButton);
    }

    /// <summary>
    /// The dialog is as wide as its longest line. Those of the path end behind a folder, or behind a word of a name that is too long.
    /// </summary>
    static string InLines(string path)
    {
        var lines = new StringBuilder();
        while (path.Length > LongestPathLine)
        {
            // Searches backwards from index 43, and the added 1 keeps the separator on its line.
            // In a path of 60 characters with its last such separator at index 30, the first line
            // gets 31 characters and 29 remain. Finding none gives -1, and so 0.
            var end = path.LastIndexOfAny(['/', '\\'], LongestPathLine - 1) + 1;
            if (end == 0) end = path.LastIndexOf(' ', LongestPathLine - 1) + 1;
            // With no place to break, the line is cut at 44 characters, or at 43 if the last would
            // be the first half of a surrogate pair. The end is thus always above 0, and the loop
            // comes to its end.
            if (end == 0) end = LongestPathLine - (char.IsHighSurrogate(path[LongestPathLine - 1]) ? 1 : 0);
            lines.Append(path, 0, end).Append('\n');
            path = path[end..];
        }
        return lines.Append(path).ToString();
    }

    // Between two games on this machine a transfer works all the same.
    void Move(Step step, TransferText onlyHere)
    {
        // A world without a search gets an empty one from Of, whose flag is false, so it takes the
        // direct way.
        if (!ServiceSearch.Of(World).IsForThisMachine)
        {
            Choose(step);
            return;
        }
        Play(SE.DECISION);
        var notice = GameTextManager.GetText(onlyHere, InLines(World.Get<SaveFolder>().m_SavePATH));
        // The step changes in the callback for going on; declining has none, so the menu simply
        // stays.
        DialogBoxController.EasyShow(notice, TextOf(TransferText.Download_Continue), GameTextManager.GetText(MenuText.Back),
            () => WhileShown(() => GoTo(step)), null, DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void Choose(Step step)
    {
        Play(SE.DECISION);
        GoTo(step);
    }

    void MoveCursor(Select to)
    {
        // The sound also plays when the cursor stays in place. Entering the step calls
        // UpdateCursorPos directly and so marks its button silently.
        Play(SE.CURSOR);
        UpdateCursorPos(to);
    }

    void UpdateCursorPos(Select to)
    {
        selectBtnNo = to;
        cursorTran.MoveTo(buttons[(int)to]);
    }
}
