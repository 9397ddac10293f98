using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Messages;

namespace Velmor.Net.Client.Sessions;

/// <summary>The connection to the master server, which knows all room servers and all rooms.</summary>
public sealed class MasterSession : AbstractSession
{
    ReconnectableMessageChannel? channel;

    /// <summary>Makes a session that is not connected yet.</summary>
    public MasterSession(TimeProvider? time = null)
        : base(time ?? TimeProvider.System)
    {
        nodeClient = new CustomizableMatchNodeClient(requestDispatcher);
    }

    /// <summary>Searches room servers and rooms.</summary>
    public CustomizableMatchNodeClient nodeClient { get; }

    private protected override IMessageChannel Open(IMessageChannelProcessor processor, MessageChannelConfig config) =>
        channel = new ReconnectableMessageChannel(processor, config, this) { AnswersLost = requestDispatcher.Clear };

    private protected override void OnLoggedIn(UID? uid)
    {
        channel?.CompleteHandshake();
        base.OnLoggedIn(uid);
    }

    private protected override void OnLoginFailed(Exception exception)
    {
        channel?.AbandonHandshake();
        base.OnLoginFailed(exception);
    }
}
