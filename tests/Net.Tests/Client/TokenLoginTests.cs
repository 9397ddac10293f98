/*
 * Logs a room session in with an access token, using two local servers: a bare TCP listener that
 * plays the HTTP token service, and a room server that restores sessions. AnswerTokenRequest
 * serves a single HTTP request, while Connect drives the session until it succeeds or fails and
 * returns the failure, or null. A test that expects a token request starts the answer before it
 * connects.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Messages;

namespace Velmor.Net.Tests.Client;

public sealed class TokenLoginTests : IDisposable
{
    readonly TcpListener tokenServer = new(IPAddress.Loopback, 0);
    readonly RoomSession session = new() { authorizationAccessToken = "secret" };
    readonly RestoringServer roomServer = new();

    /// <summary>
    /// Port 0 asks the system for a free port, and LocalEndpoint shows the real one only after the
    /// start.
    /// </summary>
    public TokenLoginTests() => tokenServer.Start();

    [Fact]
    public async Task An_access_token_is_exchanged_for_a_session()
    {
        // Not awaited yet, because it waits for a client that the next statement brings.
        var asked = AnswerTokenRequest("200 OK", """{"session_id":"id","session_password":"word","nonce":"once"}""");
        Assert.Null(await Connect($"http://{tokenServer.LocalEndpoint}/"));

        // The JSON body comes last in the request, after the headers.
        Assert.EndsWith("""{"access_token":"secret"}""", await asked);
        Assert.Equal(new SharedUID { id = 5 }, session.uid);
        // The session token is made of four parts joined by '&': the id and the nonce as the token
        // service gave them, then two that are checked by length alone.
        var parts = roomServer.SessionToken!.Split('&');
        Assert.Equal(["id", "once"], parts[..2]);
        Assert.Equal([22, 43], parts[2..].Select(part => part.Length));
    }

    [Fact]
    public async Task A_refused_token_fails_the_connect()
    {
        _ = AnswerTokenRequest("403 Forbidden", "");
        Assert.IsType<HttpRequestException>(await Connect($"http://{tokenServer.LocalEndpoint}/"));
    }

    /// <summary>
    /// No answer is prepared here, since the failure must come from the session itself, as an error
    /// code and not as a failed HTTP request.
    /// </summary>
    [Fact]
    public async Task Without_an_address_to_exchange_it_the_token_is_useless() =>
        Assert.Equal(1016, Assert.IsType<ErrorCodeException>(await Connect("")).errorCode);

    public void Dispose()
    {
        session.Disconnect();
        roomServer.Dispose();
        tokenServer.Dispose();
    }

    async Task<Exception?> Connect(string authUrl)
    {
        var isOver = false;
        Exception? failure = null;
        session.Connect("127.0.0.1", roomServer.Port, "TCP", authUrl, () => isOver = true, cause =>
        {
            failure = cause;
            isOver = true;
        }, 5000);
        // Both callbacks set isOver, and the session needs Process to get that far, so the loop
        // calls it about every millisecond.
        while (!isOver)
        {
            await Task.Delay(1, TestContext.Current.CancellationToken);
            session.Process();
        }
        return failure;
    }

    /// <summary>Answers one request, and gives its text.</summary>
    async Task<string> AnswerTokenRequest(string status, string body)
    {
        using var client = await tokenServer.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var request = new byte[4096];
        var length = 0;
        // A request may arrive in pieces, such as headers first and body later. The closing brace
        // of the JSON marks its end.
        do
        {
            length += await stream.ReadAsync(request.AsMemory(length));
        }
        while (request[length - 1] != '}');

        // Content-Length is counted in characters, which equals the number of bytes as long as the
        // bodies are plain ASCII.
        await stream.WriteAsync(Encoding.UTF8.GetBytes(
            $"HTTP/1.1 {status}\r\nContent-Type: application/json\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
        return Encoding.UTF8.GetString(request, 0, length);
    }

    /// <summary>Takes every session up.</summary>
    sealed class RestoringServer : FakeServer
    {
        public string? SessionToken { get; private set; }

        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
            if (message is RestoreSessionMessage restore)
            {
                // Stored before the response goes out, so it is there once Connect has returned.
                SessionToken = restore.sessionToken;
                channel.Send(new RestoreSessionResponse { requestId = restore.requestId, uid = new SharedUID { id = 5 } });
            }
        }
    }
}
