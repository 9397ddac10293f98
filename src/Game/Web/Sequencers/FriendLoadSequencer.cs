/*
 * Requests the friend relations and the blocks side by side, and if asked builds rows from the
 * cache and fetches their profiles. OnFrame starts LoadAll once and then supervises it, ending the
 * load when the network goes or the shared retry count is exceeded. Each request runs through Ask,
 * which keeps the question for a later withdrawal and the first error in LastError. End derives
 * the final state from that error.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Brings the lists of friends, follows, followers and blocks up to date, and makes rows of the first three.</summary>
public sealed class FriendLoadSequencer : Component
{
    /// <summary>For all its requests together.</summary>
    public const int RETRY_LIMIT = 3;

    public const float RETRY_INTERVAL = 1f;

    readonly List<WebQuestion> questions = [];
    int retryCount;
    Action? onResponse;

    /// <summary>Whether the profiles are fetched and the rows built.</summary>
    public bool LoadUserData { get; set; }

    /// <summary>A success turns into a failure when the network goes away later.</summary>
    public InitStatus.Progress Load { get; private set; } = InitStatus.Progress.None;

    public List<FriendUiData> FriendList { get; } = [];

    public List<FriendUiData> FollowList { get; } = [];

    public List<FriendUiData> FollowerList { get; } = [];

    public ErrorCode LastError { get; private set; } = ErrorCode.None;

    /// <summary>Called once when the load ends; never when another load replaces it.</summary>
    public Action? OnResponse
    {
        get => onResponse;
        set => onResponse = value;
    }

    /// <summary>Ends with the load, or when another one takes its place.</summary>
    public IEnumerator Await()
    {
        while (this.Exists() && Load is InitStatus.Progress.None or InitStatus.Progress.Request) yield return null;
    }

    protected override void OnCreated() => NetworkManager.CheckNetwork();

    protected override void OnFrame()
    {
        if (!NetworkManager.Enable)
        {
            GiveUp(ErrorCode.FriendNetworkError);
        }
        else if (retryCount > RETRY_LIMIT)
        {
            // Ask repeats without a limit of its own, so this check is what stops it. If both
            // lists fail twice, retryCount is 4 and the load ends, normally while Ask still waits
            // to repeat.
            GiveUp(ErrorCode.FriendAnyError);
        }
        else if (Load == InitStatus.Progress.None)
        {
            Load = InitStatus.Progress.Request;
            StartRoutine(LoadAll(NetworkManager.WebApi!, NetworkManager.Database!));
        }
    }

    protected override void OnDestroyed() => RequestCancelAll();

    static bool IsTransient(ErrorCode code) => code is ErrorCode.HttpBadGateway or ErrorCode.HttpGatewayTimeout or ErrorCode.WebApiTimeout
        or ErrorCode.WebSystemDatabaseError or ErrorCode.WebModelDataNotFound;

    // Any answer to a list serves, also that to somebody else's request which was waiting already.
    IEnumerator LoadAll(IApiController client, IWebDataController caches)
    {
        var relations = WebQuestion.To(client.Friend.Listup);
        var askingForRelations = StartRoutine(Ask(relations));
        var askingForBlocks = StartRoutine(Ask(WebQuestion.To(client.Block.Listup)));
        // Rows depend on the relations alone and needn't wait for the blocks. The load still ends
        // only after both, because an error of either one makes it fail.
        yield return askingForRelations;
        if (relations.Code == ErrorCode.None && LoadUserData) yield return LoadRows(caches);
        yield return askingForBlocks;
        End();
    }

    IEnumerator LoadRows(IWebDataController caches)
    {
        FriendList.AddRange(caches.Friend.GetFriendList().Select(user => new FriendUiData(user, FriendUiData.FriendStatus.Friend)));
        FollowList.AddRange(caches.Friend.GetFollowList().Select(user => new FriendUiData(user, FriendUiData.FriendStatus.Follow)));
        FollowerList.AddRange(caches.Friend.GetFollowerList().Select(user => new FriendUiData(user, FriendUiData.FriendStatus.Follower)));
        FriendUiData[] rows = [.. FriendList, .. FollowList, .. FollowerList];
        // With three empty lists there is nobody to ask about, and the load can still succeed.
        if (rows.Length == 0) yield break;

        // A user can stand in more than one list: two rows with the same id put that id into the
        // request once.
        var profiles = WebQuestion.ForProfiles([.. rows.Select(row => row.UserId).Distinct()]);
        yield return Ask(profiles);
        // The rows stay in their lists without the profile update, while the error that Ask has
        // recorded makes the load fail.
        if (profiles.Code != ErrorCode.None) yield break;
        foreach (var row in rows) row.UpdateUserData(caches.User.Find(row.UserId));
    }

    IEnumerator Ask(WebQuestion question)
    {
        questions.Add(question);
        yield return question.Ask();
        while (IsTransient(question.Code))
        {
            retryCount++;
            yield return Wait.Seconds(World.Clock, RETRY_INTERVAL);
            yield return question.Ask();
        }
        // Two of these routines can run at once. The first error is kept, and a later success or
        // another error doesn't replace it.
        if (LastError == ErrorCode.None) LastError = question.Code;
    }

    void GiveUp(ErrorCode code)
    {
        RequestCancelAll();
        // Must be set before End, which reads it to choose between Success and Failed. It replaces
        // whatever Ask has recorded.
        LastError = code;
        End();
    }

    void End()
    {
        Load = LastError == ErrorCode.None ? InitStatus.Progress.Success : InitStatus.Progress.Failed;
        // After a success the component stays enabled, so that OnFrame goes on watching the
        // network; after a failure it rests.
        Enabled = Load == InitStatus.Progress.Success;
        Callback.Take(ref onResponse)?.Invoke();
    }

    void RequestCancelAll()
    {
        StopRoutines();
        foreach (var question in questions) question.Withdraw();
    }
}
