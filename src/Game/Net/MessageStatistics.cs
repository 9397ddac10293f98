namespace Velmor.Game.Net;

/// <summary>How much of one kind of message has gone through a channel.</summary>
public sealed class MessageStatistics(string name)
{
    public readonly string name = name;
    public int sentCount;
    public int receivedCount;
    public long bytesSent;
    public long bytesReceived;
}
