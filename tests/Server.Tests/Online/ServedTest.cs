using System.Security.Cryptography;
using System.Text;

namespace Velmor.Server.Tests.Online;

/// <summary>Fresh services with a clock that the test moves, and a plain HTTP client.</summary>
public abstract class ServedTest : IDisposable
{
    readonly TestClock clock = new();

    protected ServedTest()
    {
        Options = new ServerOptions { Data = Directory.CreateTempSubdirectory("velmor").FullName, Time = clock };
        Services = new Services(Options);
    }

    internal ServerOptions Options { get; }

    internal Services Services { get; private set; }

    internal HttpClient Http { get; } = new();

    public void Dispose()
    {
        Http.Dispose();
        Services.Dispose();
        Directory.Delete(Options.Data, recursive: true);
        GC.SuppressFinalize(this);
    }

    internal static string Md5(byte[] bytes, string text) =>
        Convert.ToHexStringLower(MD5.HashData([.. bytes, .. Encoding.UTF8.GetBytes(text)]));

    internal Task<WebUser> SignUp() => WebUser.SignUp(Http, Services.Endpoints.WebUrl);

    protected void Pass(TimeSpan time)
    {
        clock.Now += time;
        clock.Passed += time;
    }

    /// <summary>Somebody sets the clock, in no time.</summary>
    protected void SetClockAhead(TimeSpan time) => clock.Now += time;

    protected void Restart()
    {
        Services.Dispose();
        Services = new Services(Options);
    }

    /// <summary>All bytes that the services have written to their folder.</summary>
    protected string Stored() => string.Concat(Directory.GetFiles(Options.Data).Select(file =>
    {
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), Encoding.Latin1);
        return reader.ReadToEnd();
    }));

    sealed class TestClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2027, 1, 2, 3, 4, 5, TimeSpan.Zero);

        public TimeSpan Passed { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => Now;

        public override long GetTimestamp() => Passed.Ticks;
    }
}
