using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Web;

namespace Velmor.Game.Debug;

/// <summary>Short ways to an account and to friends for runs and tests, past the screens. A failure is logged as an error.</summary>
public static class QuickOnline
{
    /// <summary>Ends when the user is signed in and the service knows him by this name.</summary>
    public static IEnumerator SignIn(string name)
    {
        yield return QuickStart.Boot();
        var hub = NetworkManager.Sequencer!;
        if (!NetworkManager.WebApi!.IsLogined) hub.Login(NetworkManager.AccountToken);
        while (hub.ApplicationLogin is { IsDown: false }) yield return null;
        if (!NetworkManager.WebApi.IsLogined)
        {
            Current.Log.Error($"The sign-in has failed with {hub.ApplicationLogin!.ErrorCode}; a run has services only with --online");
            yield break;
        }

        ApplicationController.Instance!.Set_LocalPlayerName(name);
        hub.UserUpdate.ChangeUserName(name);
        hub.UserUpdate.UpdateCaravanParam(-1, 0);
        hub.UserUpdate.ChangeGameStatus(UserManager.GameStatus.OutGame);
        while (NetworkManager.UserName != name) yield return null;
    }

    /// <summary>Ends when the user follows this one, and the lists are fresh.</summary>
    public static IEnumerator Follow(string userId)
    {
        var follow = WebQuestion.To(NetworkManager.WebApi!.Friend.Application, body => body.user = userId);
        yield return follow.Ask();
        if (follow.Code != ErrorCode.None) Current.Log.Error($"Following {userId} has failed with {follow.Code}");
        var hub = NetworkManager.Sequencer!;
        hub.LoadFriendLists(reload: true);
        while (hub.FriendLoad!.Load is InitStatus.Progress.None or InitStatus.Progress.Request) yield return null;
    }
}
