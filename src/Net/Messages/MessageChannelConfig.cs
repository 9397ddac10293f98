using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Where a message channel connects to, and how it writes and reads its messages.</summary>
public sealed class MessageChannelConfig : SocketChannelConfig
{
    /// <summary>Turns messages into bytes and back.</summary>
    public DefaultSerializationManager SerializationManager { get; set; } = DefaultSerializationManager.DefaultInstance;
}
