using System.Diagnostics;

namespace Velmor.Engine;

/// <summary>A request under way and its answer. The answer is there, whole, once <see cref="IsDone"/> is true.</summary>
public sealed class HttpCall : IWaitable
{
    /// <summary>In bytes a second; a slower line may not get a long body through in time.</summary>
    const int SlowestLine = 8 * 1024;

    readonly CancellationTokenSource abort = new();
    readonly CancellationTokenSource expiry = new();
    readonly long start = Stopwatch.GetTimestamp();
    readonly TimeSpan? timeout;
    readonly UploadContent? upload;
    int received;
    volatile bool done;

    internal HttpCall(HttpClient client, HttpRequestMessage message, UploadContent upload, TimeSpan? timeout, int longest)
    {
        this.upload = upload;
        this.timeout = timeout;
        upload.Advanced = Expect;
        _ = Task.Run(() => Run(client, message, longest));
    }

    HttpCall(string error) => (Error, done) = (error, true);

    public bool IsDone => done;

    /// <summary>The answer's status; 0 without an answer.</summary>
    public int Status { get; private set; }

    /// <summary>True when no answer came: no connection, a time-out, an abort.</summary>
    public bool IsNetworkError => done && Status == 0;

    /// <summary>True when the server answered that it didn't do what was asked.</summary>
    public bool IsHttpError => done && Status >= 400;

    /// <summary>What went wrong; empty after a success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The answer's body, also of one that reports an error.</summary>
    public byte[] Body { get; private set; } = [];

    /// <summary>The part of the body that has been sent, 0 to 1.</summary>
    public float UploadProgress => upload?.Progress ?? 0f;

    /// <summary>Bytes of the answer so far.</summary>
    public int ReceivedBytes => Volatile.Read(ref received);

    /// <summary>Gives up; the call then ends as a network error.</summary>
    public void Abort() => abort.Cancel();

    internal static HttpCall Refused(string reason) => new(reason);

    /// <summary>Sets the time to give up. What has passed so far earns more of it.</summary>
    void Expect()
    {
        if (timeout is not { } time) return;
        var end = time + TimeSpan.FromSeconds((double)(upload!.Sent + ReceivedBytes) / SlowestLine);
        var rest = end - Stopwatch.GetElapsedTime(start);
        expiry.CancelAfter(rest > TimeSpan.Zero ? rest : TimeSpan.Zero);
    }

    async Task Run(HttpClient client, HttpRequestMessage message, int longest)
    {
        Expect();
        using var either = CancellationTokenSource.CreateLinkedTokenSource(abort.Token, expiry.Token);
        try
        {
            using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, either.Token);
            Body = await Read(answer, longest, either.Token);
            Status = (int)answer.StatusCode;
            if (!answer.IsSuccessStatusCode) Error = $"HTTP/{answer.Version} {Status} {answer.ReasonPhrase}";
        }
        catch (OperationCanceledException)
        {
            Error = expiry.IsCancellationRequested ? "Request timeout" : "Request aborted";
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            Error = e.Message;
        }
        finally
        {
            message.Dispose();
            done = true;
        }
    }

    async Task<byte[]> Read(HttpResponseMessage answer, int longest, CancellationToken stop)
    {
        using var stream = await answer.Content.ReadAsStreamAsync(stop);
        using var body = new MemoryStream();
        var chunk = new byte[16 * 1024];
        int count;
        while ((count = await stream.ReadAsync(chunk, stop)) > 0)
        {
            if (body.Length + count > longest) throw new IOException($"The answer has more than {longest} bytes");
            body.Write(chunk, 0, count);
            Volatile.Write(ref received, (int)body.Length);
            Expect();
        }
        return body.ToArray();
    }
}
