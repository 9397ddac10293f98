using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

// Following and blocking. Each is one routine from the question to the service's answer, and blocks the screen meanwhile.
partial class MultiMatchingHistoryUI
{
    [Setting] FriendBlockDialog blockDialog = null!;

    static IEnumerator AwaitDialog()
    {
        while (DialogBoxController.Instance is { IsShown: true }) yield return null;
    }

    /// <param name="took">Gets the answer, unless the request fails; that is told to the player.</param>
    static IEnumerator Send<TRequest, TResponse>(WebQuestion<TRequest, TResponse> request, Action<TResponse> took) where TResponse : class
    {
        try
        {
            ConnectingDisplay.Display(isDialog: false);
            if (NetworkManager.Enable) yield return request.Ask();
        }
        finally
        {
            ConnectingDisplay.Hide();
        }
        if (request.Answer is { } answer)
        {
            took(answer);
            yield break;
        }
        TextId reason = request.Code == ErrorCode.WebFriendFollowLimit ? FriendText.MaxFriendInfo : NetworkManager.Unreachable;
        WorldMapDialogs.Tell(reason, FriendText.Close, then: null);
        yield return AwaitDialog();
    }

    void OnClick(int index, Spot button)
    {
        selectIndex = index;
        Move(button, SE.DECISION);
        blockInput = true;
        StartRoutine(Run());

        IEnumerator Run()
        {
            yield return button == Spot.Follow ? OnClickFollow(playersList[index]) : OnClickBlock(playersList[index]);
            ShowGuide();
            blockInput = false;
        }
    }

    IEnumerator OnClickFollow(FriendUiData player)
    {
        var isAgreed = false;
        DialogBoxController.EasyShow(
            GameTextManager.GetText(
                Selected.IsFollowed ? FriendText.List_UnFollowDialog : FriendText.List_FollowDialog, Selected.GetName()),
            GameTextManager.GetText(FriendText.Dialog_Yes), GameTextManager.GetText(FriendText.Dialog_No), () => isAgreed = true, null,
            DialogBoxController.AndroidBackButtonAssign.Decline);
        yield return AwaitDialog();
        if (!isAgreed) yield break;

        var (api, id) = (NetworkManager.WebApi!.Friend, player.UserId);
        yield return Selected.IsFollowed
            ? Send(WebQuestion.To(api.Cancel, body => body.user = id, sent => sent.user == id), answer => player.Refresh(answer))
            : Send(WebQuestion.To(api.Application, body => body.user = id, sent => sent.user == id), answer => player.Refresh(answer));
        ReturnToRows();
    }

    IEnumerator OnClickBlock(FriendUiData player)
    {
        bool? isAgreed = null;
        blockDialog.Show(Selected.GetFaceSprite(), Selected.GetName(), Selected.GetId(), Selected.GetPlatform(), isYes => isAgreed = isYes);
        while (isAgreed is null) yield return null;
        if (isAgreed == false) yield break;

        var id = player.UserId;
        yield return Send(WebQuestion.To(NetworkManager.WebApi!.Block.Add, body => body.user = id, sent => sent.user == id), answer =>
        {
            player.Refresh(answer);
            NetworkManager.Database!.User.MatchingHistory.Client.Remove(id);
        });
        ReturnToRows();
    }

    void ReturnToRows()
    {
        UpdateList();
        UpdateCursorPos(Spot.Row);
    }
}
