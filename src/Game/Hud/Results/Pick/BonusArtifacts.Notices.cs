using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// The dialog without buttons that tells who is picking, or that the own time has run out.
partial class BonusArtifacts
{
    const float TimeOutNoticeSeconds = 5;
    const int NoTurn = -1;

    /// <summary>Below the table, which stays in sight.</summary>
    static readonly Vector2 NoticePlace = new(0, -450);

    [Setting] BonusMenuPlayerFrame[] playerFrames = [];

    /// <summary>The turn whose player the dialog names.</summary>
    int dialogOrderId = NoTurn;

    /// <summary>Seconds that the message of a time-out still stands.</summary>
    float dialogWaitTimer;

    static void ShowNotice(string message)
    {
        if (DialogBoxController.Instance is not { } dialog) return;
        DialogBoxController.CloseForce();
        dialog.SetMessage(message).Show(DialogBoxController.AndroidBackButtonAssign.None, NoticePlace.X, NoticePlace.Y);
    }

    void ResetNotices()
    {
        dialogOrderId = NoTurn;
        dialogWaitTimer = 0;
    }

    // It takes the place of a question that is still open.
    void ShowTimeOutNotice(ResultText message)
    {
        showSkipDialog = false;
        dialogWaitTimer = TimeOutNoticeSeconds;
        ShowNotice(GameTextManager.GetText(message));
    }

    void DropWaitingNotice()
    {
        if (dialogOrderId == NoTurn) return;
        dialogOrderId = NoTurn;
        DialogBoxController.Instance?.Hide(null);
    }

    void DialogUpdate(int orderId)
    {
        if (mode == Mode.CLOSE || DialogBoxController.Instance is not { } dialog) return;
        if (dialogWaitTimer > 0)
        {
            dialogWaitTimer -= World.Clock.Delta;
            if (dialogWaitTimer <= 0) dialog.Hide(null);
            return;
        }
        if (orderId == dialogOrderId) return;
        DropWaitingNotice();
        if (!isOpen || orderId < 0 || orderId == ownOrderId || dialog.IsShown) return;
        dialogOrderId = orderId;
        ShowNotice(GameTextManager.GetText(ResultText.SelectingItem, NameOfRank(orderId)));
    }

    string NameOfRank(int rank) => Array.Find(playerFrames, frame => frame.Owner.Active && frame.GetRank() == rank)?.GetName() ?? "None";
}
