namespace Velmor.Net.Messages;

/// <summary>Opens message channels and delivers their queued events.</summary>
public interface IMessageChannelProcessor
{
    /// <summary>Starts to connect. Null when the host is not found; every other outcome is an event of the channel.</summary>
    IMessageChannel? Connect(MessageChannelConfig config, IMessageChannelListener listener);

    /// <summary>Delivers the queued events, oldest first, on the calling thread.</summary>
    void Process();

    /// <summary>Lets nothing more be heard of channels whose events are queued. They stay open.</summary>
    void Stop();
}
