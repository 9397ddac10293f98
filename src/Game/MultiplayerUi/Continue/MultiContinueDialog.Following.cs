/*
 * Offers a follow button beside members who are not yet followed or friends, and sends the request
 * after a question. A press leads from OnClickFollow through the dialog box to Follow, and both
 * answers end in EndFollowing, which frees the input. The state in between keeps a second press
 * out and lets the closing of the dialog wait.
 */
using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Foundation.InitStatus;

namespace Velmor.Game.MultiplayerUi;

// A member may follow those with whom he has played.
partial class MultiContinueDialog
{
    /// <summary>
    /// Asking while the question is in the box, Sending while the request is out. A new message in
    /// the box turns Asking back into Nobody, but leaves Sending alone.
    /// </summary>
    Following following;

    enum Following
    {
        Nobody,
        Asking,
        Sending,
    }

    bool IsFollowing => following != Following.Nobody;

    IEnumerator ShowFollowButtons()
    {
        following = Following.Nobody;
        var hub = NetworkManager.Sequencer!;
        // Loaded anew, and waited for until it succeeds or fails, because the buttons depend on
        // who is in the lists.
        hub.LoadFriendLists(reload: true);
        while (hub.FriendLoad is not { Load: Progress.Success or Progress.Failed }) yield return null;
        var known = hub.FriendLoad.FollowList.Concat(hub.FriendLoad.FriendList).Select(user => user.UserId).ToHashSet();
        foreach (var row in players.Where(row => row.Owner.Active))
            row.SetFollowButtonActive(row.UserId != NetworkManager.UserId && !known.Contains(row.UserId));
    }

    void OnClickFollow(int row)
    {
        if (blockInput || IsFollowing || !players[row].IsFollowButton()) return;
        blockInput = true;
        Play(SE.DECISION);
        Ask(GameTextManager.GetText(FriendText.List_FollowDialog, players[row].GetName()), () => StartRoutine(Follow(row)), EndFollowing);
        // Set after Ask, which on its way through GoOnAfter turns Asking into Nobody; set earlier,
        // it would be lost.
        following = Following.Asking;
    }

    IEnumerator Follow(int row)
    {
        following = Following.Sending;
        var user = players[row].UserId;
        var request = WebQuestion.To(NetworkManager.WebApi!.Friend.Application, body => body.user = user, sent => sent.user == user);
        yield return request.Ask();
        // Already following counts as success, since the button has no more use. After any other
        // error it stays and can be pressed again.
        if (request.Code is ErrorCode.None or ErrorCode.WebFriendAlreadyFollow)
        {
            players[row].SetFollowButtonActive(false);
            // The cursor can't stay on a hidden button: it goes to the next row on the right that
            // has one, else on the left, else to the bottom buttons.
            if (selectPlayer == row) PlaceCursor(selectIndex, NextRow(1) ?? NextRow(-1) ?? OnButtons);
        }
        EndFollowing();
    }

    void EndFollowing()
    {
        following = Following.Nobody;
        Unblock();
    }

    void WithdrawFollowQuestion()
    {
        // A request already being sent is not withdrawn, and a box that is already hiding is left
        // to finish.
        if (following != Following.Asking || DialogBoxController.Instance is not { IsHiding: false } box) return;
        box.Hide(null);
        following = Following.Nobody;
    }
}
