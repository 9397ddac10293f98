using System.Text;
using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>Carries envelopes to the service. A world that has none of its own uses its HTTP.</summary>
public interface IWebTransport
{
    IWebTransfer Post(string address, WebEnvelope envelope);
}

/// <summary>One request on its way.</summary>
public interface IWebTransfer
{
    /// <summary>Null until the transfer has ended.</summary>
    WebReply? Reply { get; }

    void Abort();
}

/// <param name="Status">That of HTTP; 0 when no answer came.</param>
public sealed record WebReply(int Status, string Text, string Error = "");

sealed class HttpTransport(HttpService http) : IWebTransport
{
    public IWebTransfer Post(string address, WebEnvelope envelope) => new Transfer(http.Send(address, envelope.Bytes, envelope.Headers));

    sealed class Transfer(HttpCall call) : IWebTransfer
    {
        public WebReply? Reply => call.IsDone ? new(call.Status, Encoding.UTF8.GetString(call.Body), call.Error) : null;

        public void Abort() => call.Abort();
    }
}
