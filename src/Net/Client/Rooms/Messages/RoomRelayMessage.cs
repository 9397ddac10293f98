using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Sends an object of any registered class to all other members.</summary>
[QuorlClass(Wire.Room + "RoomRelayMessage")]
[FieldOrder(nameof(roomId), nameof(messageToRelay))]
public sealed class RoomRelayMessage : DefaultRequestMessage
{
    public long roomId;
    public object? messageToRelay;

    public override DefaultFailureMessage CreateFailure() => new RoomRelayFailedResponse();
}

/// <summary>The object is on its way.</summary>
[QuorlClass(Wire.Room + "RoomRelayResponse")]
public sealed class RoomRelayResponse : DefaultResponseMessage;

/// <summary>The object was not passed on.</summary>
[QuorlClass(Wire.Room + "RoomRelayFailedResponse")]
public sealed class RoomRelayFailedResponse : DefaultFailureMessage;

/// <summary>Brings an object from another member.</summary>
[QuorlClass(Wire.Room + "RoomRelayNotification")]
public sealed class RoomRelayNotification
{
    public UID? fromUid;
    public object? messageToRelay;
    public long roomId;
}
