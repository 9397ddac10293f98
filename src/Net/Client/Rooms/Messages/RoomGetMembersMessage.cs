using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Asks who is in a room.</summary>
[QuorlClass(Wire.Room + "RoomGetMembersMessage")]
public sealed class RoomGetMembersMessage<R> : DefaultRequestMessage
{
    public long primaryKey;
}

/// <summary>Carries the members.</summary>
[QuorlClass(Wire.Room + "RoomGetMembersResponse")]
public sealed class RoomGetMembersResponse<M> : DefaultResponseMessage
{
    [NeverAbsent]
    public List<M> memberCollection = [];
}
