using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Velmor.Engine.Tests;

public sealed class HttpTests : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly HttpService http = new();

    public HttpTests()
    {
        server.Start();
        HttpClient.DefaultProxy = new WebProxy(Address);
    }

    string Address => $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/";

    [Fact]
    public async Task An_answer_that_refuses_still_brings_its_body()
    {
        var call = http.Send(Address, "{}"u8.ToArray(), [new("Content-Type", "application/json")]);
        using var connection = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        var request = await ReadRequest(connection.GetStream());
        await connection.GetStream()
            .WriteAsync("HTTP/1.1 400 Bad Request\r\nContent-Length: 5\r\n\r\nwrong"u8.ToArray(), TestContext.Current.CancellationToken);
        await Done(call);
        // The machine's proxy would be asked for the whole address.
        Assert.StartsWith("POST / ", request);
        Assert.Contains("\r\nContent-Type: application/json\r\n", request);
        Assert.EndsWith("\r\n\r\n{}", request);
        Assert.Equal((400, "wrong", true, false), (call.Status, Encoding.UTF8.GetString(call.Body), call.IsHttpError, call.IsNetworkError));
        Assert.Equal(1f, call.UploadProgress);
    }

    [Fact]
    public async Task Without_an_answer_the_status_is_0_and_the_error_tells_why()
    {
        var late = http.Send(Address, timeout: TimeSpan.FromMilliseconds(50));
        await Done(late);
        Assert.Equal((0, true, "Request timeout"), (late.Status, late.IsNetworkError, late.Error));

        var abandoned = http.Send(Address);
        abandoned.Abort();
        await Done(abandoned);
        Assert.True(abandoned.IsNetworkError);
    }

    [Fact]
    public async Task A_long_body_gets_through_a_slow_line()
    {
        var call = http.Send(Address, new byte[64 << 10], timeout: TimeSpan.FromSeconds(2));
        using var connection = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        await Task.Delay(3000, TestContext.Current.CancellationToken);
        await connection.GetStream()
            .WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8.ToArray(), TestContext.Current.CancellationToken);
        await Done(call);
        Assert.Equal("", call.Error);
    }

    [Theory]
    [InlineData("", 5000, false)]
    [InlineData("Content-Encoding: gzip\r\n", 50, true)]
    public async Task A_server_cannot_fill_the_memory(string header, int size, bool isTaken)
    {
        using var packed = new MemoryStream();
        using (var packing = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) packing.Write(new byte[10_000]);
        byte[] answer = [.. packed.ToArray(), .. new byte[size]];
        var call = http.Send(Address, longest: 1000);
        using var connection = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        var head = Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\n{header}Content-Length: {answer.Length}\r\n\r\n");
        await connection.GetStream().WriteAsync((byte[])[.. head, .. answer], TestContext.Current.CancellationToken);
        await Done(call);
        Assert.Equal(!isTaken, call.IsNetworkError);
        Assert.Equal(isTaken ? answer : [], call.Body);
    }

    [Theory]
    [InlineData("http://192.0.2.1/")]
    [InlineData("file:///etc/hostname")]
    [InlineData("nowhere")]
    public void Only_this_machine_is_asked_without_TLS(string address)
    {
        var call = http.Send(address);
        Assert.True(call is { IsDone: true, IsNetworkError: true });
        Assert.Contains(address, call.Error);
    }

    public void Dispose()
    {
        http.Dispose();
        server.Dispose();
    }

    static async Task Done(HttpCall call)
    {
        while (!call.IsDone) await Task.Delay(5, TestContext.Current.CancellationToken);
    }

    static async Task<string> ReadRequest(NetworkStream stream)
    {
        var text = "";
        var chunk = new byte[1024];
        while (!text.EndsWith("{}"))
            text += Encoding.UTF8.GetString(chunk, 0, await stream.ReadAsync(chunk, TestContext.Current.CancellationToken));
        return text;
    }
}
