namespace Velmor.Net.Transport;

/// <summary>How much memory the peer of a connection can make this end hold. Whoever goes beyond is dropped.</summary>
public sealed record ChannelLimits
{
    /// <summary>Bytes of the largest message, either way.</summary>
    public int MaxFrameSize { get; init; } = 1 << 20;

    /// <summary>Bytes that may wait: to be sent, to be acknowledged, behind a gap, or to be read.</summary>
    public int MaxBacklog { get; init; } = 4 << 20;

    /// <summary>A limit for the backlogs of many connections together, if there is one.</summary>
    public BacklogBudget? Budget { get; init; }
}
