using Velmor.Net.Client.Rooms;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>A client's place in a room. The invented owners of sample rooms have no client.</summary>
sealed record Member(ClientConnection? Client, Room Room, CustomizableMatchRoomMember Record)
{
    public bool IsOwner => Record.uid!.Equals(Room.Model.ownerUid);
}
