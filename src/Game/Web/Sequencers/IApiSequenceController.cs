using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Web;

/// <summary>Where the online flows of several steps are made and found. A new flow ends the former one of its kind.</summary>
public interface IApiSequenceController
{
    FriendLoadSequencer? FriendLoad { get; }

    IJoinRandomRoomSequencer? QuickMatching { get; }

    FriendCodeSequencer? FriendCode { get; }

    /// <summary>The list of rooms that was handed out last.</summary>
    IRoomListupSequencer? RoomListup { get; }

    FriendSearchSequencer? FriendSearch { get; }

    ApplicationLoginSequencer? ApplicationLogin { get; }

    RoomIdMatchingSequencer? RoomIdMatching { get; }

    /// <summary>Whether the save file holds the account already.</summary>
    bool AccountSaved { get; }

    IScriptTimerSequencer Timer { get; }

    IUserUpdateSequencer UserUpdate { get; }

    /// <param name="reload">Whether the profiles are fetched and the rows built, too.</param>
    void LoadFriendLists(bool reload);

    IJoinRandomRoomSequencer ExecuteQuickMatch(MatchingManager _matchingData);

    FriendCodeSequencer CreateFriendCode();

    IInvitedNotificationSequencer CheckInvitedMessage();

    /// <summary>Lists the rooms that the user is invited to; with the last poll for invitations, unless that has found none.</summary>
    IRoomListupSequencer ExecuteFriendMatch();

    IRoomListupSequencer ExecuteRoomMatch();

    /// <exception cref="FormatException">The code has neither 6 nor 12 characters.</exception>
    FriendSearchSequencer SearchFriendCode(string _friendCode);

    /// <summary>The sign-in that runs, as it is; or else a new one, with this token unless one is stored.</summary>
    ApplicationLoginSequencer Login(string? accountToken);

    /// <exception cref="FormatException">The text is no number of 6 characters.</exception>
    RoomIdMatchingSequencer SearchRoomId(string _roomId);

    RoomIdMatchingSequencer SearchRoomId(long _roomId);

    /// <summary>The login to the master server that runs, or else a new one.</summary>
    MasterConnectSequencer Connect();

    MatchingHistorySequencer UpdateMatchingHistory();

    /// <summary>The auto-save that is not finished yet, as it is; or else a new one.</summary>
    IAutoSaveSequenver CreateAutoSave(bool isNewStart);

    /// <summary>Has the account saved, unless the save file holds it.</summary>
    void SetAccountAutoSave();

    /// <summary>Whether the account is to be saved after the next sign-in.</summary>
    void SetAccountAutoSave(bool _enable);
}
