using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Tells the members how the room looks after a change.</summary>
[QuorlClass(Wire.Room + "RoomSetNotification")]
public sealed class RoomSetNotification<R>
{
    [NeverAbsent]
    public R room = default!;
}
