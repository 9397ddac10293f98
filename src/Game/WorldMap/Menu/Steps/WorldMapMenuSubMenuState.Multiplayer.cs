/*
 * Runs the top menu of playing together. OpenMultiMatchingSelectMenu checks the connection and the
 * service, makes an auto-save sequence and shows the menu, or goes straight on to the room list.
 * Choosing a way into a room passes through SaveAndOpen, which connects, saves and loads before it
 * opens the screen, while the history opens without a save. Callbacks carry these steps, and
 * EndWaiting tells a late answer to stop. Connect, Fail and LeaveMultiplayer serve the room
 * screens as well.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.MultiplayerUi.MultiMatchingSelectMenuUI;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

// The top menu of playing together, and what all its choices share: the network check, the auto-save and the errors.
partial class WorldMapMenuSubMenuState
{
    /// <summary>
    /// Made when the top menu opens and after a changed history, null once cancelled. AutoSave
    /// needs one to be there.
    /// </summary>
    IAutoSaveSequenver? autoSaveSeq;

    static IApiSequenceController Hub => NetworkManager.Sequencer!;

    static MultiMatchingSelectMenuUI? TopMenu => UIController.multiMatchingSelectMenu;

    /// <param name="callback">Hears true when merely no room was found, so that the screen can be used again.</param>
    /// <param name="notFound">Says that more exactly.</param>
    public static void ShowNetworkErrorDialog(
        Component? reader, ErrorCode code, Action<bool> callback, MultiMatchingText notFound = MultiMatchingText.MatchingError)
    {
        // A closed or different server outranks the code; the callback then hears false, so Fail
        // runs its over action rather than usable.
        if (NetworkManager.IsClosed || NetworkManager.IsOtherServer)
        {
            Current.Log.Info($"IsClosed code:{code}");
            WorldMapDialogs.Tell(reader, NetworkManager.Unreachable, () => callback(false));
            return;
        }
        // True for MatchingNetworkError too, not just for a room not found. NetworkError gives
        // false, and its text is the refusal's own or, failing that, the network message.
        var isMatchingError = code is ErrorCode.MatchingNetworkError or ErrorCode.MatchingNotFoundError;
        var message =
            code == ErrorCode.MatchingNotFoundError ? notFound : RoomRefusals.TextOf(code) ?? MultiMatchingText.NetworkError;
        WorldMapDialogs.Tell(reader, message, FriendText.Close, () => callback(isMatchingError));
    }

    public void OpenMultiMatchingSelectMenu()
    {
        // Were the wish to outlive a failure, the ring would lead here again by itself.
        var opensRoomList = ctr.MatchingSelectRoomAutoOpen;
        ctr.MatchingSelectRoomAutoOpen = false;
        ConnectingDisplay.Display(isDialog: true);
        // A refusal is passed on as Unknown, so it ends in the same dialog and exit as a failed
        // service check.
        Connect(RequestNetworkMode.StartSession, refused: () => OnChecked(ErrorCode.Unknown), granted: () =>
        {
            if (NetworkManager.IsClosed) NetworkManager.ServiceCheck(OnChecked);
            else OnChecked(ErrorCode.None);
        });

        void OnChecked(ErrorCode code)
        {
            if (!EndWaiting()) return;
            if (code == ErrorCode.None) OpenMultiMatchingSelectMenuImpl(opensRoomList);
            else ShowNetworkErrorDialog(this, code, _ => LeaveMultiplayer());
        }
    }

    static void UnblockTop() => TopMenu?.SetBlockInput(false);

    void OpenMultiMatchingSelectMenuImpl(bool opensRoomList)
    {
        autoSaveSeq = Hub.CreateAutoSave(isNewStart: true);
        Loader.InitMultiMatchingSelect(Parent, () =>
        {
            if (opensRoomList) GoStraightToRoomList();
            else ShowMultiMatchingSelect(null);
        });
    }

    void GoStraightToRoomList()
    {
        // Loading and saving run side by side, and whichever ends second shows the menu. If
        // loading ends first, the flags are true and false and nothing happens; the save then
        // makes both true. After a failed save isSaved stays false, so the plain menu is all that
        // comes.
        var (isSelectRoomLoaded, isSaved) = (false, false);
        Loader.InitMultiMatchingSelectRoom(Parent, () => Arrive(ref isSelectRoomLoaded));
        AutoSave(saved: () => Arrive(ref isSaved), failed: () => ShowMultiMatchingSelect(null));

        void Arrive(ref bool flag)
        {
            flag = true;
            if (!isSelectRoomLoaded || !isSaved) return;
            ShowMultiMatchingSelect(() =>
            {
                // Keeps the menu beneath from taking presses while the list is open; UnblockTop
                // ends that.
                TopMenu!.SetBlockInput(true);
                OpenMultiMatchingSelectRoomUI();
            });
        }
    }

    void ShowMultiMatchingSelect(Action? callback)
    {
        ConnectingDisplay.Display(isDialog: true);
        Hub.LoadFriendLists(reload: true);
        Hub.FriendLoad!.OnResponse = () =>
        {
            if (EndWaiting()) TopMenu!.Show(OnClickMultiMatchingSelectMenu, ctr.NoticeInviteFlag, callback);
        };
    }

    void OnClickMultiMatchingSelectMenu(SelectType select)
    {
        switch (select)
        {
            case SelectType.MakeRoom:
                SaveAndOpen(Loader.InitMultiMatchingMakeRoom, OpenMultiMatchingMakeRoomUI, connectionDialog: false);
                break;
            case SelectType.EnterRoom:
                SaveAndOpen(Loader.InitMultiMatchingSelectRoom, OpenMultiMatchingSelectRoomUI, connectionDialog: true);
                break;
            case SelectType.QuickMatching:
                SaveAndOpen(Loader.InitMultiMatchingQuickMatching, OpenQuickMatchingUI, connectionDialog: false);
                break;
            case SelectType.History:
                CheckNetworkStatusOnMultiMatchingSelected(RequestNetworkMode.NormalRequest,
                    () => Loader.InitMultiMatchingHistory(Parent, OpenMultiMatchingHistory), LeaveMultiplayer, connectionDialog: false);
                break;
            case SelectType.Cancel:
                // The save is cancelled first, so it can't open or unblock anything once the menu
                // is hidden.
                CancelAutoSave();
                TopMenu?.Hide(null);
                ShowAnimeEndCloseState();
                break;
        }
    }

    /// <summary>
    /// Each step starts the next: connect, save, load, open. A refused connection leaves the menu,
    /// while a failed save gives the top menu back its input.
    /// </summary>
    void SaveAndOpen(Action<SceneObject, Action> load, Action open, bool connectionDialog) => CheckNetworkStatusOnMultiMatchingSelected(
        RequestNetworkMode.StartSession, () => AutoSave(saved: () => load(Parent, open), failed: UnblockTop), LeaveMultiplayer,
        connectionDialog);

    void CheckNetworkStatusOnMultiMatchingSelected(
        RequestNetworkMode requestMode, Action onSuccess, Action onFailure, bool connectionDialog)
    {
        ConnectingDisplay.Display(connectionDialog);
        // onFailure stands for both outcomes, so it runs after the dialog whether or not the error
        // counts as a matching error.
        Connect(requestMode, refused: () => Fail(ErrorCode.NetworkError, usable: onFailure, over: onFailure), granted: () =>
        {
            ConnectingDisplay.Hide();
            if (!NetworkManager.CheckNetwork()) WorldMapDialogs.Tell(this, SystemText.A12, onFailure);
            else if (NetworkManager.IsClosed) WorldMapDialogs.Tell(this, NetworkManager.Unreachable, onFailure);
            else onSuccess();
        });
    }

    void OpenMultiMatchingHistory()
    {
        ConnectingDisplay.Display(isDialog: false);
        var history = Hub.UpdateMatchingHistory();
        history.OnResponse = partners =>
        {
            if (!EndWaiting()) return;
            // An empty list would say that nobody has been met.
            var isUnknown = partners is { Count: 0 } && history.LastError != ErrorCode.None;
            if (isUnknown) WorldMapDialogs.Tell(this, NetworkManager.Unreachable, UnblockTop);
            else UIController.multiMatchingHistory!.Show(partners, OnClosed);
        };

        void OnClosed(bool isChanged)
        {
            // An unchanged history needs no save, so the top menu gets its input back at once.
            if (!isChanged)
            {
                UnblockTop();
                return;
            }
            // One that has succeeded before would only be reported again.
            autoSaveSeq = Hub.CreateAutoSave(isNewStart: true);
            AutoSave(saved: UnblockTop, failed: UnblockTop);
        }
    }

    void Connect(RequestNetworkMode mode, Action refused, Action granted) =>
        ServiceManager.RequestNetworkConnectionAsync(mode, Owner, _ => granted(), _ => refused());

    /// <summary>Takes the connecting sign away. False for an answer that comes after the world map has gone.</summary>
    bool EndWaiting()
    {
        if (IsDestroyed) return false;
        ConnectingDisplay.Hide();
        return true;
    }

    /// <summary>Tells of a failure, after which the screen can be used again or all is over.</summary>
    void Fail(ErrorCode code, Action usable, Action over, MultiMatchingText notFound = MultiMatchingText.MatchingError)
    {
        // Once the world map has gone, no dialog appears and neither usable nor over runs.
        if (EndWaiting()) ShowNetworkErrorDialog(this, code, isMatchingError => (isMatchingError ? usable : over)(), notFound);
    }

    void AutoSave(Action saved, Action failed)
    {
        // The sequence can serve several saves, so listeners of an earlier one are dropped; else a
        // choice already given up could open its screen too.
        autoSaveSeq!.ClearAllActions();
        autoSaveSeq.OnSaved += (code, api) =>
        {
            api.ClearAllActions();
            if (code == SaveLoadErrCode.OK) saved();
            else failed();
        };
        autoSaveSeq.Save();
    }

    void CancelAutoSave()
    {
        // Listeners go before Cancel, so that nothing it may report reaches the menu.
        autoSaveSeq?.ClearAllActions();
        autoSaveSeq?.Cancel();
        autoSaveSeq = null;
    }

    /// <summary>Closes the screens, and the world map's menu with them.</summary>
    void LeaveMultiplayer()
    {
        // Can be reached before the room screens have been loaded, hence the null checks on them.
        CancelAutoSave();
        UIController.multiMatchingMakeRoomUI?.Hide(null);
        UIController.multiMatchingSelectRoomUI?.Hide(null);
        TopMenu?.Hide(null);
        GoTo(Step.CLOSE);
    }
}
