using System.Collections;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>A request whose result a routine waits for. It listens only while that routine waits, however the routine ends.</summary>
/// <param name="fill">Writes the body before each send.</param>
/// <param name="isOwn">Tells by the body that was sent whether a result is to this question. Without it, the first result counts.</param>
sealed class WebQuestion<TRequest, TResponse>(
    IWebApiRequestManager<TRequest, TResponse> action, Action<TRequest>? fill, Predicate<TRequest>? isOwn) : WebQuestion
    where TResponse : class
{
    bool isWaiting;

    /// <summary>Null unless the question was answered with a success.</summary>
    public TResponse? Answer { get; private set; }

    public override IEnumerator Ask()
    {
        isWaiting = true;
        action.OnResponse += Hear;
        try
        {
            fill?.Invoke(action.Message);
            action.Send();
            while (isWaiting) yield return null;
        }
        finally
        {
            action.OnResponse -= Hear;
        }
    }

    public override void Withdraw()
    {
        if (!isWaiting) return;
        isWaiting = false;
        action.CancelAll(force: false);
    }

    void Hear(IWebApiResult result)
    {
        if (!isWaiting || isOwn?.Invoke(action.LastMessage!) == false) return;
        isWaiting = false;
        Code = result.Code;
        Answer = Code == ErrorCode.None ? action.Response : null;
    }
}

abstract class WebQuestion
{
    public ErrorCode Code { get; private protected set; } = ErrorCode.Unknown;

    public static WebQuestion<TRequest, TResponse> To<TRequest, TResponse>(
        IWebApiRequestManager<TRequest, TResponse> action, Action<TRequest>? fill = null, Predicate<TRequest>? isOwn = null)
        where TResponse : class => new(action, fill, isOwn);

    /// <summary>Several flows ask for profiles; each knows its answer by the very array that it has sent.</summary>
    public static WebQuestion<UserProfileRequest, UserProfileResponse> ForProfiles(string[] ids) =>
        To(NetworkManager.WebApi!.User.Profile, body => body.ids = ids, sent => sent.ids == ids);

    /// <summary>Sends, and ends with the result. It may be asked again.</summary>
    public abstract IEnumerator Ask();

    /// <summary>Unless it has its result, cancels all requests of its action that still wait in the queue.</summary>
    public abstract void Withdraw();
}
