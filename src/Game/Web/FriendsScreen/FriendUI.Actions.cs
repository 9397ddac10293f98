/*
 * Runs the actions of the friends screen: changing the name or comment, getting a one-time code,
 * finding a player by code, and following or unfollowing. OnSelect passes a routine to Decide,
 * which plays the sound and has Act block the screen until the routine ends. A routine opens its
 * dialog, waits until that is gone, and then sends its request or changes the lists. Answers about
 * follows change the shared lists, and UpdateFriendUI then redraws them. Routines that can't go on
 * without the network end in CloseForNetworkError.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WordFilter;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.Web;

// What the player can do here. Each action is one routine that waits where he waits; a failure of the network closes the screen.
partial class FriendUI
{
    const int ONETIMECODE_MINUTES = 30;

    [Setting] FadingPanel keyboerdParent = null!;
    [Setting] KeyboardController keyboard = null!;
    [Setting] FriendSelectCommentDialog selectCommnetDialog = null!;
    [Setting] FriendInputCodeDialog friendInputCodeDialog = null!;

    /// <summary>Shows the code that was issued last.</summary>
    [Setting] Label oneTimeButtonText = null!;

    /// <summary>By the device clock: that of the run can sleep with the machine.</summary>
    DateTime onetimeCodeEnd;

    /// <summary>Empty while the player has no one-time code that works.</summary>
    public string OneTimeCode { get => IsOneTimeCodeLive ? field : ""; private set; } = "";

    /// <summary>
    /// False before the first code too, since the end is then the earliest date there is.
    /// </summary>
    bool IsOneTimeCodeLive => DateTime.UtcNow < onetimeCodeEnd;

    /// <summary>
    /// Not an iterator itself: the box opens at the call, and the routine it returns only waits for
    /// the box to go. Callers must therefore yield the result at once.
    /// </summary>
    static IEnumerator Tell(string message, TextId button)
    {
        EasyShow(message, GameTextManager.GetText(button), null, AndroidBackButtonAssign.Accept);
        return AwaitDialog();
    }

    static IEnumerator Tell(FriendText message, params ReadOnlySpan<object?> values) =>
        Tell(GameTextManager.GetText(message, values), FriendText.Close);

    /// <summary>Ends also when the dialog is closed by force, which runs none of its actions.</summary>
    static IEnumerator AwaitDialog()
    {
        while (DialogBoxController.Instance is { IsShown: true }) yield return null;
    }

    void Decide(IEnumerator action)
    {
        Play(SE.DECISION);
        Act(action);
    }

    IEnumerator CloseForNetworkError()
    {
        yield return Tell(GameTextManager.GetText(NetworkManager.Unreachable), FriendText.Close);
        // Hide sets the phase to Closing, so the end of the action that led here doesn't open the
        // screen to input again.
        Hide(null);
    }

    IEnumerator ShowChangeNameKeyboard()
    {
        yield return keyboerdParent.Ask((back, end) =>
        {
            keyboard.SetNameNgWordFlg(true);
            keyboard.OwnName = playerName.Text;
            keyboard.Init(back, end, back, ApplicationController.Instance!.GetTextLanguage());
            keyboard.SetDefaultText(playerName.Text);
            keyboard.SetTitle(GameTextManager.GetText(FriendText.ChangeName_Title));
        });
        NameChanged(keyboerdParent.Text);
    }

    void NameChanged(string name)
    {
        // An empty name means no change: nothing is sent and the card keeps the old one.
        if (name.Length == 0) return;
        NetworkManager.Sequencer?.UserUpdate.ChangeUserName(name);
        SendProfile();
        playerName.SetLiteralText(name);
    }

    // At once, since the player may close the window from here.
    static void SendProfile() => NetworkManager.Sequencer?.UserUpdate.UpdateCaravanParam(-1, 0);

    IEnumerator SelectComment()
    {
        // Index 0 is a comment like the others, so -1 stands for no choice and leaves the card as
        // it is.
        var chosen = -1;
        selectCommnetDialog.Show(commentId, UtilGameText.GetFriendCommentList(), index => chosen = index);
        while (selectCommnetDialog.IsRunning) yield return null;
        if (chosen < 0) yield break;
        commentId = chosen;
        comment.Text = UtilGameText.GetFriendComment(commentId);
        NetworkManager.Sequencer?.UserUpdate.ChangeComment(commentId);
        SendProfile();
    }

    IEnumerator SendOneTimePassword()
    {
        var request = WebQuestion.To(NetworkManager.WebApi!.Friend.Code);
        // Without a network the question is never asked, so Answer stays null and the check below
        // closes the screen in this case too.
        if (NetworkManager.Enable) yield return request.Ask();
        if (request.Answer?.code is not { } code)
        {
            yield return CloseForNetworkError();
            yield break;
        }
        // An empty code ends the action silently and leaves the end time alone.
        if (code.Length == 0) yield break;
        // Counted from the arrival of the answer: with one at 12:00, OneTimeCode reads as empty
        // from 12:30 on, and the button asks for a new code again.
        onetimeCodeEnd = DateTime.UtcNow.AddMinutes(ONETIMECODE_MINUTES);
        OneTimeCode = code;
        yield return Tell($"{GameTextManager.GetText(FriendText.Profeel_OneTimeFriendCode_Dialog)}\n\n{code}", FriendText.Close);
        oneTimeButtonText.SetLiteralText(code);
    }

    IEnumerator ShowFriendInputCodeDialog()
    {
        FriendUiData? found = null;
        // The search runs as a routine of this screen, beside this one, while the loop below waits
        // for the dialog. The dialog sets found only if it closes with a player; in all other
        // cases it stays null and nothing follows.
        friendInputCodeDialog.Show(
            userProfile, OneTimeCode, (code, reply) => StartRoutine(SearchProfile(code, reply)), row => found = row);
        while (friendInputCodeDialog.IsRunning) yield return null;
        if (found is null) yield break;
        yield return found.canFollow
            ? ShowFriendFollowDialog(follow: true, found)
            : Tell(FriendText.AlreadyFollowed, UtilNGWord.GetCheckedText(FriendLists.NameOf(found)));
    }

    IEnumerator SearchProfile(string code, Action<FriendUiData?, FriendText?> reply)
    {
        var hasEnded = false;
        var search = NetworkManager.Sequencer!.SearchFriendCode(code);
        search.OnResponse = _ => hasEnded = true;
        // Another search that takes the place of this one lets it end without an answer.
        while (!hasEnded && search.Exists()) yield return null;
        // Only these errors let the player try again. With null, an error other than None closes
        // the whole screen.
        FriendText? refusal = search.LastError switch
        {
            ErrorCode.WebUserNotFound or ErrorCode.WebFriendNotFound or ErrorCode.WebFriendCodeInvalid => FriendText.NotSearch,
            ErrorCode.HttpTooManyRequests => FriendText.TooManySearches,
            _ => null,
        };
        if (refusal is { } reason) yield return Tell(reason);
        else if (search.LastError != ErrorCode.None) yield return CloseForNetworkError();
        // Replies only after the message is closed, so the input dialog stays blocked behind it. A
        // refusal goes along, to be shown at the field as well.
        reply(search.UserData, refusal);
    }

    IEnumerator ShowFriendFollowDialog(bool follow, FriendUiData row)
    {
        string? name = null;
        // The filter answers through a callback, perhaps frames later, so the question waits for
        // the name it gives back.
        Owner.GetOrAdd<UtilNGWord>().CheckChangeNGWord(FriendLists.NameOf(row), filtered => name = filtered);
        while (name is null) yield return null;

        // Only the yes button sets this, so no, back and a forced close all leave the lists
        // untouched.
        var isAgreed = false;
        EasyShow(GameTextManager.GetText(follow ? FriendText.List_FollowDialog : FriendText.List_UnFollowDialog, name),
            GameTextManager.GetText(FriendText.Dialog_Yes), GameTextManager.GetText(FriendText.Dialog_No), () => isAgreed = true, null,
            AndroidBackButtonAssign.Decline);
        yield return AwaitDialog();
        if (!isAgreed) yield break;
        yield return !NetworkManager.Enable ? CloseForNetworkError() : follow ? SendFriendFollow(row) : SendFriendUnfollow(row);
        UpdateFriendUI();
    }

    IEnumerator SendFriendFollow(FriendUiData row)
    {
        // Friends and follows count together: 60 friends and 40 follows reach FOLLOW_MAX. It is
        // checked before the request, so nothing is sent when full.
        if (lists.IsFull)
        {
            yield return Tell(FriendText.MaxFriendInfo);
            yield break;
        }
        var request = WebQuestion.To(
            NetworkManager.WebApi!.Friend.Application, body => body.user = row.UserId, sent => sent.user == row.UserId);
        yield return request.Ask();
        // The two refusals about follows leave the lists and the screen as they are; other
        // failures close it.
        if (request.Answer is { } answer) lists.Follow(row, answer);
        else if (request.Code is not (ErrorCode.WebFriendAlreadyFollow or ErrorCode.WebFriendFollowLimit))
            yield return CloseForNetworkError();
    }

    IEnumerator SendFriendUnfollow(FriendUiData row)
    {
        var request = WebQuestion.To(NetworkManager.WebApi!.Friend.Cancel, body => body.user = row.UserId, sent => sent.user == row.UserId);
        yield return request.Ask();
        // Takes the player out of the friends and the follows only; the list of followers waits
        // for the next refresh.
        if (request.Answer is not null) lists.Unfollow(row);
        else yield return CloseForNetworkError();
    }
}
