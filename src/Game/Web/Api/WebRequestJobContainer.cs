using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>One attempt at one action.</summary>
public sealed class WebRequestJobContainer : IWebApiResult
{
    public const int NoId = -1;

    internal WebRequestJobContainer(WebApiRequest api, IApiRequestData? message, bool isNotNeedSession)
    {
        Api = api;
        Message = message;
        IsNotNeedSession = isNotNeedSession;
        Timeout = api.Timeout;
    }

    internal enum Phase
    {
        Waiting,

        /// <summary>It repeats a job that has failed, and waits.</summary>
        Requeued,
        Running,
        Ended,
    }

    public int Id { get; internal set; } = NoId;

    public WebApiRequest Api { get; }

    public IApiRequestData? Message { get; private set; }

    public ErrorCode Code { get; set; }

    public bool Retried { get; set; }

    public float Timeout { get; set; }

    public bool IsNotNeedSession { get; private set; }

    public bool IsRetry => State == Phase.Requeued;

    public bool IsRuning => State == Phase.Running;

    public bool IsDown => State == Phase.Ended;

    internal Phase State { get; set; }

    /// <summary>The real time at which it began to wait, and later at which it went out.</summary>
    internal double Since { get; set; }

    /// <summary>How often the client has sent this request again by itself, after a lost session or a redirect.</summary>
    internal int Repeats { get; set; }

    /// <summary>The session token that it went out with.</summary>
    internal string SentToken { get; set; } = "";

    public bool CheckTimeout() => Timeout > 0 && Current.Clock.RealTime - Since >= Timeout;

    internal WebRequestJobContainer Again() =>
        new(Api, Message, IsNotNeedSession) { Timeout = Timeout, Repeats = Repeats, State = Phase.Requeued };

    /// <summary>Keeps its own id and place in the queue.</summary>
    internal void TakeOver(WebRequestJobContainer newer)
    {
        Message = newer.Message;
        IsNotNeedSession = newer.IsNotNeedSession;
        Timeout = newer.Timeout;
    }
}
