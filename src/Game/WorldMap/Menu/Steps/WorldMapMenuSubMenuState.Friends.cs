using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// The friends screen opens only with fresh lists, and for a player whose account is saved.
partial class WorldMapMenuSubMenuState
{
    void OpenFriendMenu()
    {
        ConnectingDisplay.Display(isDialog: true);
        // A save of the account that has failed is tried again while the lists load.
        if (NetworkManager.WebApi is { IsLogined: true }) NetworkManager.Sequencer?.SetAccountAutoSave();
        Loader.InitFriend(Parent, () => StartRoutine(LoadFriendCo(ShowFriends)));
    }

    /// <param name="callback">Gets null when the lists can't be had.</param>
    static IEnumerator LoadFriendCo(Action<FriendLoadSequencer?> callback)
    {
        var checkingClosed = NetworkManager.IsClosed;
        if (checkingClosed) NetworkManager.ServiceCheck(_ => checkingClosed = false);
        while (checkingClosed) yield return null;
        if (NetworkManager.IsClosed || NetworkManager.Sequencer is not { } hub)
        {
            callback(null);
            yield break;
        }

        hub.LoadFriendLists(true);
        while (hub.FriendLoad?.Load is not (InitStatus.Progress.Success or InitStatus.Progress.Failed)) yield return null;
        var lists = hub.FriendLoad;
        yield return null;
        callback(lists.Load == InitStatus.Progress.Success ? lists : null);
    }

    void ShowFriends(FriendLoadSequencer? lists)
    {
        ConnectingDisplay.Hide();
        var isSaved = NetworkManager.Sequencer?.AccountSaved == true;
        if (lists is not null && isSaved && UIController.friendUI is { } friends)
            friends.Show(NetworkManager.Database?.User.MyData, lists, ShowAnimeEndCloseState);
        else if (!NetworkManager.IsClosed && isSaved)
            WorldMapDialogs.Tell(this, NetworkManager.Unreachable, FriendText.Close, ShowAnimeEndCloseState);
        else
            WorldMapDialogs.Tell(
                this, NetworkManager.IsClosed ? NetworkManager.Unreachable : SystemText.AutoSaving_ACCOUNT, ShowAnimeEndCloseState);
    }
}
