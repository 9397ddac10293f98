/*
 * Reads the save file in a routine when the step is entered, and then either opens the warning or
 * passes straight on to the download form. The marked item also tells whether the warning has been
 * opened: it is NONE during the reading, so a confirmation does nothing until the check has
 * decided. Back works throughout and closes the transfer screen.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Warns before a download that would replace saved games.</summary>
public sealed class TransferDownloadDataCheckState : TransferState
{
    /// <summary>
    /// Kept for as long as the component, so entering the step again doesn't load the file a second
    /// time.
    /// </summary>
    readonly SaveReading file = new();

    [Setting] SceneObject downloadOverwriteObj = null!;
    [Setting] Button backButton = null!;
    [Setting] Button downloadButton = null!;
    [Setting] MovingCursor cursor = null!;

    Select selectNo = Select.NONE;

    public enum Select
    {
        NONE = -1,
        BACK = 0,
        DOWNLOAD = 1,
    }

    public override Step Step => Step.DOWNLOAD_DATA_CHECK;

    public override void OnStateEnter()
    {
        Report(nameof(OnStateEnter));
        StartRoutine(CheckSaveData());
    }

    public override void OnStateExecute()
    {
        switch (Asked)
        {
            case Wish.Left: MoveCursor(Select.BACK); break;
            case Wish.Right: MoveCursor(Select.DOWNLOAD); break;
            case Wish.Decide when selectNo == Select.DOWNLOAD: OnClickDownloadButton(); break;
            case Wish.Decide when selectNo == Select.BACK: OnClickBackButton(); break;
            case Wish.Back: OnClickBackButton(); break;
        }
    }

    public override void OnStateExit()
    {
        selectNo = Select.NONE;
        downloadOverwriteObj.Active = false;
    }

    public void OnClickDownloadButton()
    {
        Report(nameof(OnClickDownloadButton));
        Play(SE.DECISION);
        ShowDownloadMenu();
    }

    public void OnClickBackButton()
    {
        Report(nameof(OnClickBackButton));
        Play(SE.CANCEL);
        downloadOverwriteObj.Active = false;
        ctr.CloseTransfer();
    }

    protected override void OnCreated()
    {
        Listen(backButton, OnClickBackButton);
        Listen(downloadButton, OnClickDownloadButton);
    }

    // The back key also works while the file is being read.
    protected override void OnDisabled() => file.Finish();

    IEnumerator CheckSaveData()
    {
        yield return file.Load();
        // A code or password that is still held skips the warning, whatever the file contains. The
        // saves may be asked only after Load has run to its end, as they are null before.
        if (Data is { ContentCode: "", Password: "" } && file.Saves.CheckSaveDataEnable(false)) ShowConfirmMenu();
        else ShowDownloadMenu();
    }

    void ShowConfirmMenu()
    {
        Report(nameof(ShowConfirmMenu));
        // Back is marked first, so a hasty confirmation doesn't start replacing saved games.
        Choose(Select.BACK);
        downloadOverwriteObj.Active = true;
    }

    void ShowDownloadMenu()
    {
        Report(nameof(ShowDownloadMenu));
        GoTo(Step.DOWNLOAD);
    }

    void MoveCursor(Select to)
    {
        Play(SE.CURSOR);
        // Before the warning opens, a direction key must not mark anything: a marked DOWNLOAD
        // could be confirmed before the check is through.
        if (selectNo != Select.NONE) Choose(to);
    }

    void Choose(Select item)
    {
        selectNo = item;
        cursor.MoveTo(item == Select.BACK ? backButton : downloadButton);
    }

    void Report(string what) => World.Log.Info($"{nameof(TransferDownloadDataCheckState)} {what}");
}
