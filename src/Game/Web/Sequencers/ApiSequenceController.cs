using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Web;

/// <summary>The hub of the online flows. Each is a component on the hub's own object.</summary>
public sealed class ApiSequenceController : SingletonSkrib<ApiSequenceController>, IApiSequenceController
{
    const int ScriptTimerCount = 4;

    QuickMatchingSequencer? quickMatchingSequencer;
    FriendMatchingSequencer? friendMatchingSequencer;
    InvitedNotificationSequencer? invitedNotificationSequencer;
    ScriptTimerSequencer? scriptTimerSequencer;
    UserUpdateSequencer? userUpdateSequencer;
    AutoSaveSequencer? autoSaveSequencer;
    bool accountAutoSave = true;

    public FriendLoadSequencer? FriendLoad { get; private set; }

    public IJoinRandomRoomSequencer? QuickMatching => quickMatchingSequencer;

    public FriendCodeSequencer? FriendCode { get; private set; }

    public IRoomListupSequencer? RoomListup { get; private set; }

    public FriendSearchSequencer? FriendSearch { get; private set; }

    public ApplicationLoginSequencer? ApplicationLogin { get; private set; }

    public RoomIdMatchingSequencer? RoomIdMatching { get; private set; }

    public bool AccountSaved => !accountAutoSave;

    public IScriptTimerSequencer Timer
    {
        get
        {
            if (scriptTimerSequencer.Exists()) return scriptTimerSequencer;
            scriptTimerSequencer = Owner.Add<ScriptTimerSequencer>();
            scriptTimerSequencer.Register(ScriptTimerCount);
            return scriptTimerSequencer;
        }
    }

    public IUserUpdateSequencer UserUpdate => userUpdateSequencer = userUpdateSequencer.OrNull() ?? Owner.GetOrAdd<UserUpdateSequencer>();

    public void LoadFriendLists(bool reload)
    {
        FriendLoad = Replace(FriendLoad);
        FriendLoad.LoadUserData = reload;
    }

    public IJoinRandomRoomSequencer ExecuteQuickMatch(MatchingManager _matchingData)
    {
        quickMatchingSequencer = Replace(quickMatchingSequencer);
        quickMatchingSequencer.MatchingData = _matchingData;
        return quickMatchingSequencer;
    }

    public FriendCodeSequencer CreateFriendCode() => FriendCode = Replace(FriendCode);

    public IInvitedNotificationSequencer CheckInvitedMessage()
    {
        if (invitedNotificationSequencer.Exists()) RoomListup = null;
        return invitedNotificationSequencer = Replace(invitedNotificationSequencer);
    }

    public IRoomListupSequencer ExecuteFriendMatch()
    {
        if (!invitedNotificationSequencer.Exists() || invitedNotificationSequencer is { IsReceived: true, IsInvited: false })
            invitedNotificationSequencer = Replace(invitedNotificationSequencer);
        invitedNotificationSequencer.RoomSearch();
        return RoomListup = invitedNotificationSequencer;
    }

    public IRoomListupSequencer ExecuteRoomMatch()
    {
        friendMatchingSequencer = Replace(friendMatchingSequencer);
        friendMatchingSequencer.SetMatchingMode(MatchingManager.MatchMode.ListupMatch);
        friendMatchingSequencer.ReloadFriendData = true;
        return RoomListup = friendMatchingSequencer;
    }

    public FriendSearchSequencer SearchFriendCode(string _friendCode)
    {
        FriendSearch = Replace(FriendSearch);
        FriendSearch.RegisterCode(_friendCode);
        return FriendSearch;
    }

    public ApplicationLoginSequencer Login(string? accountToken)
    {
        if (!ApplicationLogin.Exists()) ApplicationLogin = Owner.Add<ApplicationLoginSequencer>();
        else if (!ApplicationLogin.Restart()) return ApplicationLogin;
        ApplicationLogin.SetAccountToken(accountToken);
        return ApplicationLogin;
    }

    public RoomIdMatchingSequencer SearchRoomId(string _roomId)
    {
        var search = NewRoomIdSearch();
        return search.SearchRoomId(_roomId) ? search : throw new FormatException("'_roomId' is string length 6 only");
    }

    public RoomIdMatchingSequencer SearchRoomId(long _roomId)
    {
        var search = NewRoomIdSearch();
        search.SearchRoomId(_roomId);
        return search;
    }

    public MasterConnectSequencer Connect() => Owner.GetOrAdd<MasterConnectSequencer>();

    public MatchingHistorySequencer UpdateMatchingHistory() => Replace<MatchingHistorySequencer>();

    public IAutoSaveSequenver CreateAutoSave(bool isNewStart)
    {
        if (autoSaveSequencer.Exists() && !autoSaveSequencer.IsFinished) return autoSaveSequencer;
        autoSaveSequencer = Replace(autoSaveSequencer);
        autoSaveSequencer.SetSaveMode(isNewStart);
        return autoSaveSequencer;
    }

    public void SetAccountAutoSave()
    {
        if (accountAutoSave) Owner.GetOrAdd<AccountSaveSequencer>();
    }

    public void SetAccountAutoSave(bool _enable) => accountAutoSave = _enable;

    public void ServiceCheckStart(string? accountToken, Action<ErrorCode> onFinish)
    {
        var check = Owner.GetOrAdd<ServiceCheckSequencer>();
        ServiceSearch.Of(World).Repeat();
        ApiController.Instance?.NetworkService = true;
        check.AddEvent(onFinish);
        check.SetLoginSequence(Login(accountToken));
    }

    internal T Replace<T>() where T : Component, new() => Replace(Get<T>());

    /// <summary>The former one ends at once: what it cancels on its way must not be the new one's requests.</summary>
    T Replace<T>(T? former) where T : Component, new()
    {
        former.OrNull()?.DestroyNow();
        return Owner.Add<T>();
    }

    RoomIdMatchingSequencer NewRoomIdSearch()
    {
        RoomIdMatching.OrNull()?.Cancel();
        return RoomIdMatching = Replace(RoomIdMatching);
    }
}
