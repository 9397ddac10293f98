using System.Collections.Concurrent;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;

namespace Velmor.Engine;

/// <summary>
/// Sends requests for the game. Plain HTTP reaches this machine only; everything else needs TLS with a valid certificate.
/// </summary>
public sealed class HttpService : IDisposable
{
    /// <summary>Bytes of the longest answer that is taken unless a request asks for more.</summary>
    public const int UsualAnswer = 1 << 20;

    /// <summary>In bytes. What the system holds back counts as sent, so with more a gauge would be full long before the end.</summary>
    const int SendBuffer = 16 * 1024;

    readonly HttpClient client;
    readonly List<HttpCall> calls = [];
    readonly Lock callsLock = new();
    volatile bool isOtherServer;

    /// <summary>With a thumbprint only pinned certificates are trusted, whoever has signed them.</summary>
    public HttpService(string? thumbprint = null) => client = new(new SocketsHttpHandler
    {
        // Nothing is unpacked either: a little could become any amount.
        AllowAutoRedirect = false,
        // The machine's proxy reaches neither this machine nor the house, and the connections of rooms don't pass it.
        UseProxy = false,
        ConnectCallback = Connect,
        SslOptions =
        {
            RemoteCertificateValidationCallback = (_, shown, _, errors) => Trusts(shown as X509Certificate2, thumbprint, errors),
        },
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Knows further certificates to trust, by their thumbprints. It is asked on other threads.</summary>
    public Func<string, bool>? IsPinned { get; set; }

    /// <summary>By address, the name of the server that is asked there: its certificate bears only the name.</summary>
    public ConcurrentDictionary<string, string> NamesByAddress { get; } = [];

    /// <summary>Knows whether the server that was found still has its port. It is asked on other threads, for each connection.</summary>
    public Func<int, bool>? IsServedAt { get; set; }

    /// <summary>The last server that was met had another certificate than the one with the thumbprint.</summary>
    public bool IsOtherServer => isOtherServer;

    /// <summary>Whether a request is under way.</summary>
    public bool IsBusy
    {
        get
        {
            lock (callsLock) return calls.Exists(call => !call.IsDone);
        }
    }

    /// <summary>Starts a request, from any thread; ask it once a frame, or let a routine wait for it.</summary>
    /// <param name="body">Bytes to post; null asks with GET.</param>
    /// <param name="headers">Sent exactly as given, the content type too.</param>
    /// <param name="timeout">For a short request. One with a long body or answer may take longer, as long as it gets on.</param>
    /// <param name="longest">Bytes of the longest answer; a longer one counts as none.</param>
    public HttpCall Send(
        string address, byte[]? body = null, IEnumerable<KeyValuePair<string, string>>? headers = null, TimeSpan? timeout = null,
        int longest = UsualAnswer)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !IsAllowed(uri))
            return HttpCall.Refused($"{address} is not an address with TLS or on this machine");
        var message = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, uri);
        message.Headers.Host = NamesByAddress.GetValueOrDefault(uri.Authority);
        var progress = new UploadContent(body ?? []);
        if (body is not null) message.Content = progress;
        foreach (var (name, value) in headers ?? [])
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        lock (callsLock)
        {
            calls.RemoveAll(call => call.IsDone);
            calls.Add(new HttpCall(client, message, progress, timeout, longest));
            return calls[^1];
        }
    }

    /// <summary>Lets all requests that are under way end as network errors.</summary>
    public void AbortAll() => client.CancelPendingRequests();

    public void Dispose() => client.Dispose();

    async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendBufferSize = SendBuffer };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, stop);
            // Asked only now, since from here on the port can't change hands unnoticed.
            if (IsServedAt?.Invoke(context.DnsEndPoint.Port) == false) throw new IOException("The server has ended");
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            // Nobody is there now who could show another certificate.
            isOtherServer = false;
            socket.Dispose();
            throw;
        }
    }

    bool Trusts(X509Certificate2? shown, string? thumbprint, SslPolicyErrors errors)
    {
        var isPinned = shown is not null
            && (shown.Thumbprint.Equals(thumbprint, StringComparison.OrdinalIgnoreCase) || IsPinned?.Invoke(shown.Thumbprint) == true);
        isOtherServer = thumbprint is not null && !isPinned;
        return (thumbprint is null && errors == SslPolicyErrors.None) || (isPinned && shown!.NotAfter > DateTime.Now);
    }

    static bool IsAllowed(Uri uri) => uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback;
}
