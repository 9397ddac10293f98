using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Turns a member out of the room.</summary>
[QuorlClass(Wire.MatchRoom + "message.MatchRoomKickMessage")]
public sealed class MatchRoomKickMessage<R> : DefaultRequestMessage
{
    public UID? kickedPlayerUid;
    public long roomId;

    public override DefaultFailureMessage CreateFailure() =>
        new MatchRoomKickFailedResponse<R> { kickedPlayerUid = kickedPlayerUid, roomId = roomId };
}

/// <summary>The member is out.</summary>
[QuorlClass(Wire.MatchRoom + "message.MatchRoomKickResponse")]
public sealed class MatchRoomKickResponse<R> : DefaultResponseMessage
{
    public UID? kickedPlayerUid;
    public long roomId;
}

/// <summary>The member stays.</summary>
[QuorlClass(Wire.MatchRoom + "message.MatchRoomKickFailedResponse")]
public sealed class MatchRoomKickFailedResponse<R> : DefaultFailureMessage
{
    public UID? kickedPlayerUid;
    public long roomId;
}

/// <summary>Tells the member who was turned out.</summary>
[QuorlClass(Wire.MatchRoom + "message.MatchRoomKickNotification")]
public sealed class MatchRoomKickNotification<R>
{
    public long roomId;
}
