namespace Velmor.Net.Transport;

/// <summary>Where a channel connects to and how its events are delivered.</summary>
public class SocketChannelConfig
{
    /// <summary>Host name or address of the peer.</summary>
    public string Host { get; set; } = "127.0.0.1";

    /// <summary>Port of the peer.</summary>
    public int Port { get; set; } = 9123;

    /// <summary>Milliseconds after which a connect that nobody answers fails; zero or less waits as long as the system does.</summary>
    public int Timeout { get; set; } = 5000;

    /// <summary>Whether events wait for the processor's Process, or are delivered at once on the thread where they arise.</summary>
    public bool EventQueue { get; set; }

    /// <summary>What the peer can make this end hold.</summary>
    public ChannelLimits Limits { get; set; } = new();
}
