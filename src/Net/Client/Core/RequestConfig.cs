namespace Velmor.Net.Client.Core;

/// <summary>How long a request waits for its answer.</summary>
public sealed class RequestConfig
{
    /// <summary>Milliseconds; zero or less waits for ever.</summary>
    public int Timeout { get; set; } = 30_000;
}
