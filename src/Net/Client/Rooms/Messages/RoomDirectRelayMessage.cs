using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Sends an object of any registered class to one member.</summary>
[QuorlClass(Wire.Room + "RoomDirectRelayMessage")]
[FieldOrder(nameof(roomId), nameof(to), nameof(messageToRelay))]
public sealed class RoomDirectRelayMessage : DefaultRequestMessage
{
    public long roomId;
    public UID? to;
    public object? messageToRelay;

    public override DefaultFailureMessage CreateFailure() => new RoomDirectRelayFailedResponse();
}

/// <summary>The object is on its way.</summary>
[QuorlClass(Wire.Room + "RoomDirectRelayResponse")]
public sealed class RoomDirectRelayResponse : DefaultResponseMessage;

/// <summary>The object was not passed on.</summary>
[QuorlClass(Wire.Room + "RoomDirectRelayFailedResponse")]
public sealed class RoomDirectRelayFailedResponse : DefaultFailureMessage;

/// <summary>Brings an object that another member sent to this one alone.</summary>
[QuorlClass(Wire.Room + "RoomDirectRelayNotification")]
public sealed class RoomDirectRelayNotification
{
    public UID? fromUid;
    public object? messageToRelay;
    public long roomId;
}
