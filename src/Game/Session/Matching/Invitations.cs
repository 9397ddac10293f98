using Velmor.Engine;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>The rooms to which friends have invited the user, as the cached friend list tells now.</summary>
sealed class Invitations
{
    readonly Dictionary<long, string> inviterOfRoom = [];

    public Invitations()
    {
        foreach (var friend in NetworkManager.Database?.Friend.GetFriendList() ?? [])
            if (friend.room_id != 0) inviterOfRoom[friend.room_id] = friend.id;
    }

    public RoomSearch Search(Component asker) => RoomSearch.ByNumbers(asker, inviterOfRoom.Keys);

    /// <summary>Numbers are given out again: an invitation holds only while the room is still the inviter's.</summary>
    public List<RoomInfoAdapter> Joinable(RoomSearch search) =>
    [
        .. search.Views(RoomInfoAdapter.Atribute.Invite)
            .Where(room => inviterOfRoom.GetValueOrDefault(room.RoomId) == room.UserId && room.AdmitsDespiteBlocks()),
    ];
}
