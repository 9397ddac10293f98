/*
 * Turns a typed code into one player's profile, in one request or two. RegisterCode picks the way
 * by length and enables the component, and the next frame with a network starts the search. A
 * friend code goes through FindOwner to learn the user id and then on to FindProfile, where a user
 * id starts directly. Answers end in Finish and a lost network in Report, which disables the
 * component and calls back.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Finds a player by a typed code: his user id, or a one-time code of his. It doesn't retry.</summary>
public sealed class FriendSearchSequencer : Component
{
    public const int UserCodeLength = WebConstValue.UserIdLength;
    public const int FriendCodeLength = WebConstValue.FriendIdLength;

    /// <summary>
    /// Never cleared, so one component starts one search.
    /// </summary>
    bool hasBegun;
    Action<FriendUiData?>? onResponse;

    public string SearchCode { get; set; } = "";

    public FriendUiData? UserData { get; private set; }

    public ErrorCode LastError { get; set; } = ErrorCode.Unknown;

    /// <summary>Called once, with null after a failure.</summary>
    public Action<FriendUiData?>? OnResponse
    {
        get => onResponse;
        set => onResponse = value;
    }

    /// <summary>The service has answered. It stays false when the network was lost.</summary>
    public bool IsFinished { get; private set; }

    public bool IsFriendCode { get; private set; }

    /// <summary>
    /// Also true before a code is registered, since IsFriendCode starts as false.
    /// </summary>
    public bool IsUserCode => !IsFriendCode;

    /// <exception cref="FormatException">The code has neither length; nothing is sent then.</exception>
    public void RegisterCode(string code)
    {
        SearchCode = code;
        IsFriendCode = code.Length == FriendCodeLength;
        // Assigned before the throw, so that a rejected code leaves the component disabled.
        Enabled = code.Length is FriendCodeLength or UserCodeLength;
        if (!Enabled) throw new FormatException("'_code' string length is 6 or 12");
    }

    protected override void OnFrame()
    {
        if (!NetworkManager.Enable)
        {
            StopRoutines();
            Report(ErrorCode.FriendNetworkError);
        }
        else if (!hasBegun)
        {
            hasBegun = true;
            StartRoutine(IsFriendCode ? FindOwner(SearchCode) : FindProfile(SearchCode));
        }
    }

    IEnumerator FindOwner(string code)
    {
        var owner = WebQuestion.To(NetworkManager.WebApi!.Friend.Search, body => body.code = code, sent => sent.code == code);
        yield return owner.Ask();
        // Only an answer leads on to the profile, and FindProfile then calls Finish itself;
        // without one, the request's own code is the result.
        if (owner.Answer is { } answer) yield return FindProfile(answer.id);
        else Finish(owner.Code);
    }

    IEnumerator FindProfile(string userId)
    {
        var profiles = WebQuestion.ForProfiles([userId]);
        yield return profiles.Ask();
        if (profiles.Answer?.user_list is [var user, ..]) UserData = FriendUiData.Of(user);
        // An empty list is an answer too, so the request's code alone wouldn't show that nobody
        // was found.
        Finish(profiles.Answer is { user_list: [] } ? ErrorCode.WebUserNotFound : profiles.Code);
    }

    void Finish(ErrorCode code)
    {
        // Set before Report, so that the callback already sees it as true.
        IsFinished = true;
        Report(code);
    }

    void Report(ErrorCode code)
    {
        LastError = code;
        Enabled = false;
        Callback.Take(ref onResponse)?.Invoke(UserData);
    }
}
