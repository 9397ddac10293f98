using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// Guests first read that the owner is choosing. The dialog box counts its openings, by which the notice knows whether it still has it.
partial class MultiContinueDialog
{
    const float NoticeSeconds = 5;
    const float NoticeSecondsAfterChange = 1;
    const float NoticeHeight = 230;

    /// <summary>0 while there is no notice.</summary>
    float noticeTime;

    int noticeCount;
    int _StartDlg_CNT;

    void ResetNotice()
    {
        noticeTime = 0;
        _StartDlg_CNT = DialogBoxController.Instance?.OpenDlgCount ?? 0;
    }

    void ShowNotice()
    {
        if (DialogBoxController.Instance is not { } box || box.OpenDlgCount != _StartDlg_CNT) return;
        DialogBoxController.CloseForce();
        box.SetMessage(GameTextManager.GetText(ResultText.MultiContinue_SelStg));
        box.Show(DialogBoxController.AndroidBackButtonAssign.None, 0, NoticeHeight);
        noticeCount = box.OpenDlgCount;
        noticeTime = NoticeSeconds;
        blockInput = true;
    }

    void UpdateNotice()
    {
        if (noticeTime <= 0) return;
        var hasOwnerDecided = Seats.At(RoomManager.GetRoomOwnerID()) is { status: RoomManager.RoomStatus.Restart };
        if (hasOwnerDecided || noticeTime <= World.Clock.Delta) EndNotice();
        else noticeTime -= World.Clock.Delta;
    }

    void EndNotice()
    {
        if (noticeTime <= 0) return;
        noticeTime = 0;
        if (DialogBoxController.Instance?.OpenDlgCount == noticeCount) DialogBoxController.CloseForce();
        Unblock();
    }
}
