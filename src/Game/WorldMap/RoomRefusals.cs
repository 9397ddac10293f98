using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>Why the services keep a player from a room, in the same words on every way into one.</summary>
static class RoomRefusals
{
    /// <summary>Null for a failure that is no refusal.</summary>
    public static MultiMatchingText? TextOf(ErrorCode code) => code switch
    {
        ErrorCode.WebRoomUnderPenalty or ErrorCode.MatchingPenaltyError => MultiMatchingText.NetworkErrorPenalty,
        ErrorCode.WebRoomUnderPenaltyForCreate or ErrorCode.MatchingPenaltyForCreateError => MultiMatchingText.RoomErrorPenalty,
        ErrorCode.GameCreateMaxRoomCountReached => MultiMatchingText.ServerBusy,
        _ => null,
    };

    /// <summary>Why this room's host has not let the player in, as far as the player may know.</summary>
    public static MultiMatchingText TextOf(RoomInfoAdapter room) =>
        room.IsForFriends && NetworkManager.Database?.Friend.FindFriend(room.UserId) is null
            ? MultiMatchingText.SelRoom_ForFriends
            : MultiMatchingText.MatchingError2;
}
