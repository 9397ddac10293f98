using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Changes fields of the sender's own member record.</summary>
[QuorlClass(Wire.Room + "RoomSetMemberMessage")]
public sealed class RoomSetMemberMessage<M> : DefaultRequestMessage
{
    public long primaryKey;
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];

    public override DefaultFailureMessage CreateFailure() => new RoomSetMemberFailedResponse<M> { primaryKey = primaryKey };
}

/// <summary>The fields were changed.</summary>
[QuorlClass(Wire.Room + "RoomSetMemberResponse")]
public sealed class RoomSetMemberResponse<M> : DefaultResponseMessage
{
    public long primaryKey;
}

/// <summary>The fields were not changed.</summary>
[QuorlClass(Wire.Room + "RoomSetMemberFailedResponse")]
public sealed class RoomSetMemberFailedResponse<M> : DefaultFailureMessage
{
    public long primaryKey;
}

/// <summary>Tells the other members how one looks after a change.</summary>
[QuorlClass(Wire.Room + "RoomSetMemberNotification")]
public sealed class RoomSetMemberNotification<M>
{
    [NeverAbsent]
    public M member = default!;
}
