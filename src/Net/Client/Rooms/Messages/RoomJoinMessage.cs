using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Asks to become a member of a room.</summary>
[QuorlClass(Wire.Room + "RoomJoinMessage")]
public class RoomJoinMessage<R> : DefaultRequestMessage
{
    public long primaryKey;
    [NeverAbsent]
    public Dictionary<string, object?> roomMemberProperties = [];

    public override DefaultFailureMessage CreateFailure() => new RoomJoinFailedResponse<R> { primaryKey = primaryKey };
}

/// <summary>The same, for a room that may have a password.</summary>
[QuorlClass(Wire.MatchRoom + "message.MatchRoomJoinMessage")]
public sealed class MatchRoomJoinMessage<R> : RoomJoinMessage<R>
{
    public string? password;
}

/// <summary>Carries the room, the new member and all others.</summary>
[QuorlClass(Wire.Room + "RoomJoinResponse")]
public sealed class RoomJoinResponse<R, M> : DefaultResponseMessage
{
    [NeverAbsent]
    public M joinedMember = default!;
    [NeverAbsent]
    public List<M> otherRoomMembers = [];
    [NeverAbsent]
    public R room = default!;
}

/// <summary>The sender is not let in.</summary>
[QuorlClass(Wire.Room + "RoomJoinFailedResponse")]
public sealed class RoomJoinFailedResponse<R> : DefaultFailureMessage
{
    public long primaryKey;
}

/// <summary>Tells the other members of a new one.</summary>
[QuorlClass(Wire.Room + "RoomJoinNotification")]
public sealed class RoomJoinNotification<R>
{
    public MatchRoomMember? newlyJoinedMember;
    public long primaryKey;
}
