/*
 * Asks the web service for the friend list, looks up the rooms of the invitations in it and tells
 * OnResponse whether one can be joined. Poll does this by itself from creation on; RoomSearch adds
 * ListRooms, which waits for Poll, searches again and passes the rooms to ReportList. Both send
 * requests through Ask and share RoomList and the retry count. GiveUp ends either one, on lost
 * network services or after too many retries.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Looks once for invitations. On request it lists their rooms too.</summary>
public sealed class InvitedNotificationSequencer : RoomListupSequencer, IInvitedNotificationSequencer
{
    const int RETRY_LIMIT = 10;
    const float RETRY_INTERVAL = 2;

    Action<bool>? onResponse;
    Routine? poll;
    bool isAnswered;
    bool isListAsked;
    int retryCount;

    public bool IsReceived { get; private set; }

    public bool IsInvited => RoomList is [_, ..];

    public Action<bool>? OnResponse
    {
        get => onResponse;
        set => onResponse = value;
    }

    public void RoomSearch()
    {
        if (isListAsked) return;
        isListAsked = true;
        Enabled = true;
        StartRoutine(ListRooms());
    }

    public void Cancel()
    {
        StopRoutines();
        Enabled = false;
    }

    protected override void OnCreated() => poll = StartRoutine(Poll());

    protected override void OnFrame()
    {
        if (!NetworkManager.Enable) GiveUp(ErrorCode.InvitedNotificationNetworkError);
    }

    private protected override bool MayFollowInto(int stage, StageManager.ReachableStage reachable) =>
        reachable.EnabledStage(stage, isInvited: false);

    static bool IsWorthRetrying(ErrorCode code) => code is ErrorCode.HttpBadGateway or ErrorCode.HttpGatewayTimeout
        or ErrorCode.WebSystemDatabaseError or ErrorCode.WebModelDataNotFound or ErrorCode.WebApiTimeout;

    IEnumerator Poll()
    {
        yield return null;
        yield return Ask(NetworkManager.WebApi!.Friend.Listup);
        IsReceived = true;
        yield return FindRooms();
        // Without invitations the frame checks can end here; if a list was asked for, ListRooms
        // still needs them and ends them itself.
        if (!IsInvited && !isListAsked) Enabled = false;
        Answer();
    }

    IEnumerator ListRooms()
    {
        yield return null;
        // Poll writes RoomList and retryCount too, so it has to finish first.
        yield return Wait.Until(() => poll!.IsDone);
        // An empty cache may mean nobody blocked or nothing loaded, so the list is requested in
        // either case.
        if (NetworkManager.Database!.Block.GetBlockUsers().Count == 0) yield return Ask(NetworkManager.WebApi!.Block.Listup);
        yield return FindRooms();
        Enabled = false;
        ReportList(RoomList);
    }

    /// <summary>Sends a request until it is answered for good. After a refusal the cache serves as it is.</summary>
    IEnumerator Ask(IWebApiRequestManager request)
    {
        ErrorCode? answer = null;
        request.OnResponse += OnAnswer;
        try
        {
            while (true)
            {
                request.Send();
                yield return Wait.Until(() => answer is not null);
                if (!IsWorthRetrying(answer!.Value)) yield break;
                // The count runs on across the friend and block requests. Ten failures are each
                // followed by a pause and a new try, the eleventh gives up; GiveUp stops the
                // routines, so the loop gets no further than the next yield.
                if (++retryCount > RETRY_LIMIT)
                {
                    request.CancelAll(false);
                    GiveUp(ErrorCode.InvitedNotificationAnyError);
                }
                yield return Wait.RealSeconds(World.Clock, RETRY_INTERVAL);
                answer = null;
            }
        }
        finally
        {
            request.OnResponse -= OnAnswer;
        }

        void OnAnswer(IWebApiResult result) => answer = result.Code;
    }

    IEnumerator FindRooms()
    {
        var invitations = new Invitations();
        if (!MasterConnectSequencer.IsConnected) yield return MasterConnectSequencer.Await();
        if (!MasterConnectSequencer.IsConnected)
        {
            LastErrorCode = ErrorCode.MatchingNetworkError;
            RoomList = null;
            yield break;
        }
        var search = invitations.Search(this);
        yield return search;
        // Null marks a failed search, an empty list one that found nothing to join.
        RoomList = search.HasFailed ? null : invitations.Joinable(search);
    }

    void GiveUp(ErrorCode error)
    {
        // The error is stored before the callbacks run, so that they can read it.
        LastErrorCode = error;
        Cancel();
        Answer();
        if (isListAsked) ReportList(null);
    }

    void Answer()
    {
        if (isAnswered) return;
        isAnswered = true;
        OneShot.Take(ref onResponse)?.Invoke(IsInvited);
    }
}
