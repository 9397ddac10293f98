using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Makes the rows of the players met, after fetching the profiles that are missing.</summary>
public sealed class MatchingHistorySequencer : Component
{
    /// <summary>After this many real seconds without a frame, the network is given time to come back.</summary>
    public const float TIMEOUT = 10f;

    /// <summary>The service answers for a few hundred at most.</summary>
    const int ProfilesAtOnce = 100;

    double lastUpdateTime;
    Routine? work;
    Action<List<FriendUiData>?>? onResponse;

    /// <summary>Newest first.</summary>
    public List<FriendUiData>? HistoryList { get; private set; }

    /// <summary>Called once; with null when the network is lost or another list is asked for.</summary>
    public Action<List<FriendUiData>?>? OnResponse
    {
        get => onResponse;
        set => onResponse = value;
    }

    public ErrorCode LastError { get; private set; } = ErrorCode.None;

    /// <summary>Stops listening for the profiles.</summary>
    public void Cancel() => StopRoutines();

    protected override void OnStarted() => lastUpdateTime = World.Clock.RealTime;

    protected override void OnFrame()
    {
        if (NetworkManager.Enable)
        {
            lastUpdateTime = World.Clock.RealTime;
            work ??= StartRoutine(Load(NetworkManager.Database!));
        }
        else if (World.Clock.RealTime - lastUpdateTime < TIMEOUT)
        {
            Cancel();
            Destroy();
            Fail();
        }
    }

    protected override void OnDestroyed()
    {
        if (onResponse is not null) Fail();
    }

    /// <summary>When the profiles can't be had, the list holds those that are known.</summary>
    IEnumerator Load(IWebDataController caches)
    {
        var history = caches.User.MatchingHistory;
        List<string> missing = [];
        history.Client.GetRequestUserProfile(missing);
        foreach (var portion in missing.Chunk(ProfilesAtOnce))
        {
            var profiles = WebQuestion.ForProfiles(portion);
            yield return profiles.Ask();
            if (profiles.Answer is not { } answer)
            {
                LastError = profiles.Code;
                break;
            }
            var fetched = answer.user_list.Select(user => caches.User.Find(user.user_id));
            history.Client.SetResponseUserProfile(fetched.OfType<UserProfileData>());
        }

        HistoryList = [];
        foreach (var user in history.GetHistory())
        {
            // A blocked player is shown this one last time.
            var isBlocked = caches.Block.IsBlocking(user.user_id);
            HistoryList.Add(FriendUiData.Of(user, isBlocked ? FriendUiData.FriendStatus.Block : null));
            if (isBlocked) history.Client.Remove(user.user_id);
        }
        Report();
    }

    void Fail()
    {
        LastError = ErrorCode.WebApiTimeout;
        HistoryList = null;
        Report();
    }

    void Report()
    {
        Enabled = false;
        Callback.Take(ref onResponse)?.Invoke(HistoryList);
    }
}
