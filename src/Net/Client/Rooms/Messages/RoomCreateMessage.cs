using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Asks for a new room, with the sender as its owner and first member.</summary>
[QuorlClass(Wire.Room + "RoomCreateMessage")]
public sealed class RoomCreateMessage<R> : CreateMessage<R>
{
    public bool joinImmediately = true;
    [NeverAbsent]
    public Dictionary<string, object?> roomMemberProperties = [];
}

/// <summary>Carries the room that was made, and its first member.</summary>
[QuorlClass(Wire.Room + "RoomCreateResponse")]
public sealed class RoomCreateResponse<R> : CreateResponse<R>
{
    public MatchRoomMember? roomMember;
}
