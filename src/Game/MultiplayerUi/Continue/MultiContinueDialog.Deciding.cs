/*
 * Carries the dialog from the member's decision, or from the loss of the room, to its closing.
 * Going on asks for a restart and closes when that answers; quitting asks first, then closes or
 * leaves the room and tells the result. EndChoice is the common point of no return: it clears
 * countDownActive, after which Unblock no longer frees the input. Paths on which a save or a
 * follow request may still run close through WaitHide, which waits for them.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Text.GameTextManager;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.MultiplayerUi;

// Going on, quitting, and the ways in which the room ends without being asked.
partial class MultiContinueDialog
{
    static IGameConnectionManager? Connection => NetworkManager.GameConnection;

    /// <summary>
    /// blockInput is a passing lock, held while a question or message is open; countDownActive says
    /// whether the choice is still running at all.
    /// </summary>
    bool MayDecide => !blockInput && countDownActive;

    // The button lies where a finger or the mouse has just been striking.
    void OnDecide_ChkEnable()
    {
        if (!MayDecide || IsDeaf) return;
        // Only the owner's choice of stage matters, so a guest goes on without this test.
        if (!isRoomOwner || SelectedStage.selectEnable)
        {
            OnDecide();
            return;
        }
        blockInput = true;
        // The members' reason comes first: the stage is blamed only if selectPlayerEnable holds.
        var reason = SelectedStage.selectPlayerEnable
            ? ResultText.MultiContinue_NotSelStg_Stage
            : ResultText.MultiContinue_NotSelStg_Player;
        Tell(GetText(reason), Unblock);
    }

    void OnDecide()
    {
        if (!IsSaved) return;
        Play(SE.DECISION);
        // Ended before the request, so that a second press can't send another while the answer is
        // awaited.
        EndChoice();
        RoomManager.Restart(_ => Close());
    }

    void OnCancel(SE sound)
    {
        if (!MayDecide) return;
        Play(sound);
        // Locks the other buttons while the question is open; declining it unlocks them through
        // Unblock.
        blockInput = true;
        var question = isRoomOwner ? ResultText.MultiContinue_Disband_Host_Dialog_Check : ResultText.MultiContinue_Exit_Dialog_Check;
        Ask(GetText(question), () => CloseRoom(skipDialog: false), Unblock);
    }

    /// <summary>Once the choice has ended, the dialog stays blocked.</summary>
    void Unblock() => blockInput = !countDownActive;

    void EndChoice()
    {
        countDownActive = false;
        blockInput = true;
        cursor.Hide();
        SetButtonsInteractable(false);
    }

    /// <summary>Who has decided waits for the others, and sees that there is nothing left to press.</summary>
    void SetButtonsInteractable(bool value)
    {
        foreach (var button in (Button[])[cancelButton, decideButton, buttonL, buttonR]) button.Interactable = value;
        foreach (var row in players) row.SetFollowButtonInteractable(value);
    }

    /// <param name="skipDialog">The member has been told why already.</param>
    void CloseRoom(bool skipDialog)
    {
        WithdrawFollowQuestion();
        // A choice that has ended must not be answered twice. With skipDialog the caller has
        // already ended it, so that case has to pass.
        if (!skipDialog && !countDownActive) return;
        EndChoice();
        // Only someone who is both host and owner closes the room for all; anybody else just
        // leaves it.
        if (!RoomManager.IsHost || !isRoomOwner)
            Connection?.LeaveRoom(() => OnGone(AndroidBackButtonAssign.Decline), OnFailed, false, null);
        // A room that is gone already gives no answer at all.
        else if (Connection?.CloseRoom(() => OnGone(AndroidBackButtonAssign.Accept), OnFailed, null, shouldDisconnect: true) != true)
            WaitHide();

        void OnGone(AndroidBackButtonAssign back) =>
            End(GetText(isRoomOwner ? ResultText.MultiContinue_Disband_Host_Dialog : ResultText.MultiContinue_Exit_Dialog), back, null);

        // Of a deleted room the member hears by its own notice.
        void OnFailed(int code)
        {
            // Silent only when the room was deleted meanwhile and the member has not been told
            // why. With skipDialog it must go on, since End then leads to WaitHide and no message
            // is shown.
            if (skipDialog || !isRoomDeleted)
                End(GetText(NetworkManager.Unreachable), AndroidBackButtonAssign.Accept, GetText(FriendText.Close));
        }

        void End(string message, AndroidBackButtonAssign back, string? button)
        {
            // The answer may come when the dialog no longer runs, and is then dropped.
            if (!IsRunning) return;
            // Unsubscribed before the message, or the room's own deletion would bring a second
            // one.
            RoomManager.OnRoomDeleted -= OnRoomDeleted;
            if (skipDialog) WaitHide();
            else Tell(message, Close, back, button);
        }
    }

    void ShowQuitRoomError()
    {
        if (RoomManager.IsHost) Connection?.CloseRoom(null, null, config: null, shouldDisconnect: true);
        else Connection?.LeaveRoom(null, null, force: false, config: null);
        // Keeps the number of this opening of the box, null without a box; the calls above get no
        // callbacks, so nothing here waits for their answers.
        quitRoomError = ShowMessage(GetText(SystemText.A12));
    }

    void TellOwnerIsGone()
    {
        EndChoice();
        Tell(GetText(MultiMatchingText.ForceDissolution), () =>
        {
            // The room may have been deleted while the message was being read; then there is
            // nothing left to leave.
            if (isRoomDeleted) WaitHide();
            else CloseRoom(skipDialog: true);
        });
    }

    void OnRoomDeleted(int code)
    {
        // Cleared at once, although the message may come later: from here MayDecide is false and a
        // CloseRoom without skipDialog does nothing.
        countDownActive = false;
        isRoomDeleted = true;
        RoomManager.OnRoomDeleted -= OnRoomDeleted;
        if (existRoomCreator) StartRoutine(TellRoomIsGone(isLinkLost: code == (int)ErrorCode.GameRoomConnectionError));
    }

    /// <summary>
    /// Waits for an open follow question or request, so that its box is not taken away. A lost link
    /// is told first; otherwise an owner who is offline reads the host's text, and a guest who is
    /// offline the same text as for a lost link.
    /// </summary>
    IEnumerator TellRoomIsGone(bool isLinkLost)
    {
        while (IsFollowing) yield return null;
        EndChoice();
        var isOnline = NetworkManager.CheckNetwork() && !NetworkManager.IsClosed;
        var message = isLinkLost ? GetText(SystemText.A12)
            : isOnline ? GetText(ResultText.MultiContinue_Disband_Dialog)
            : isRoomOwner ? GetText(ResultText.MultiContinue_Disband_Host_Dialog)
            : GetText(SystemText.A12);
        Tell(message, WaitHide);
    }

    void WaitHide()
    {
        EndChoice();
        if (IsRunning) StartRoutine(CloseWhenIdle());

        // No save sequence counts as a finished one.
        IEnumerator CloseWhenIdle()
        {
            while (autoSaveSeq is { IsFinished: false } || IsFollowing) yield return null;
            Close();
        }
    }
}
