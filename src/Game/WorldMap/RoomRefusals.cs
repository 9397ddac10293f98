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

    /// <summary>Why the player was not let into this room, as far as he may know.</summary>
    public static MultiMatchingText TextOf(RoomInfoAdapter room)
    {
        if (room.HasThisPlayer) return MultiMatchingText.SelRoom_AlreadyIn;
        var own = GameEdition.Own;
        if (room.Edition != own) return room.Edition.Version.CompareTo(own.Version) switch
        {
            > 0 => MultiMatchingText.SelRoom_NewerGame,
            < 0 => MultiMatchingText.SelRoom_OlderGame,
            _ => MultiMatchingText.SelRoom_OtherGame,
        };
        return room.IsForFriends && NetworkManager.Database?.Friend.FindFriend(room.UserId) is null
            ? MultiMatchingText.SelRoom_ForFriends
            : MultiMatchingText.MatchingError2;
    }
}
