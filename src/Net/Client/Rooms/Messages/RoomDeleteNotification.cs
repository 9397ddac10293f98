using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>Tells the members that their room is gone.</summary>
[QuorlClass(Wire.Room + "RoomDeleteNotification")]
public sealed class RoomDeleteNotification<R>
{
    public long primaryKey;
}
