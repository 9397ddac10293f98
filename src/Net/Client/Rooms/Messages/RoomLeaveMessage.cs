using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Leaves a room.</summary>
[QuorlClass(Wire.Room + "RoomLeaveMessage")]
public sealed class RoomLeaveMessage<R> : DefaultRequestMessage
{
    public long primaryKey;

    public override DefaultFailureMessage CreateFailure() => new RoomLeaveFailedResponse<R> { primaryKey = primaryKey };
}

/// <summary>The sender is no longer a member.</summary>
[QuorlClass(Wire.Room + "RoomLeaveResponse")]
public sealed class RoomLeaveResponse<R> : DefaultResponseMessage
{
    public long primaryKey;
}

/// <summary>The sender was no member.</summary>
[QuorlClass(Wire.Room + "RoomLeaveFailedResponse")]
public sealed class RoomLeaveFailedResponse<R> : DefaultFailureMessage
{
    public long primaryKey;
}

/// <summary>Tells the other members that one is gone.</summary>
[QuorlClass(Wire.Room + "RoomLeaveNotification")]
public sealed class RoomLeaveNotification<R>
{
    public MatchRoomMember? goneMember;
    public long primaryKey;
}
