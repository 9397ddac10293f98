using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using static Velmor.Game.WorldMap.WorldMapDungeonStageIDGetter;

namespace Velmor.Game.WorldMap;

// Which stages and rooms a player is offered, and in which order.
partial class WorldMapMenuSubMenuState
{
    const int SkyStage = (int)ORVELCORE_STAGEID.skyvo;
    const int FirstSpecialStage = (int)ORVELCORE_STAGEID.swamp_m;
    const int SpecialSkyStage = (int)ORVELCORE_STAGEID.skyvo_m;
    const int StageAfterTheEnd = 50;

    // What brings a room forward in the list.
    const int OwnRoomKey = -2000;
    const int InvitationKey = -1000;
    const int FriendKey = -500;
    const int FollowKey = -100;
    const int StartedKey = -10;

    public static bool IsCleared() => StageManager.ReachableStage.IsGameClear();

    public static bool IsGaugeSpFlag()
    {
        // Making the list brings the room manager's flags up to date.
        _ = new StageManager.ReachableStage(bMulti: true);
        return StageManager.ReachableStage.HasXtalSPChanged();
    }

    /// <summary>The stages that a room can be made for or looked for by. Those that are closed today are only in the base list.</summary>
    public static StageManager.ReachableStage GetStageIds()
    {
        var stages = new StageManager.ReachableStage(bMulti: true);
        var (isCleared, hasGaugeFlag) = (IsCleared(), StageManager.ReachableStage.HasXtalSPChanged());
        stages.ListupBase.RemoveAll(IsWithheld);
        stages.Listup.RemoveAll(IsWithheld);
        return stages;

        bool IsWithheld(int stage) => stage switch
        {
            < 1 or SpecialSkyStage or StageAfterTheEnd => true,
            SkyStage => !hasGaugeFlag,
            >= FirstSpecialStage and < SpecialSkyStage => !isCleared,
            _ => false,
        };
    }

    /// <summary>An invitation leads also to where the caravan has not been, unless that would give the story away.</summary>
    public static bool IsOpenInvitation(RoomInfoAdapter room) => room.RoomType == RoomInfoAdapter.Atribute.Invite && room.StageId switch
    {
        >= FirstSpecialStage and <= SpecialSkyStage => IsCleared(),
        SkyStage => IsGaugeSpFlag(),
        _ => true,
    };

    /// <summary>The rooms that the list shows. Equal ones keep the order of the search.</summary>
    public static List<RoomInfoAdapter> FilterAndSortRooms(List<RoomInfoAdapter> roomList)
    {
        var stageIds = GetStageIds().Listup;
        Current.Log.Info($"FilterAndSortRooms() candidate count {roomList.Count}, {stageIds.Count}");
        return [.. roomList.Where(room => IsListed(room, stageIds)).OrderBy(SortKey)];
    }

    static bool IsListed(RoomInfoAdapter room, List<int> stageIds)
    {
        Current.Log.Info($"Filter: {room.PlayerName}, {room.CharacterName}, {room.RoomType}, {room.StageId}, {room.StageName}");
        if (IsOpenInvitation(room))
        {
            Current.Log.Info("Filter: Invited true");
            return true;
        }
        if (!stageIds.Contains(room.StageId))
        {
            Current.Log.Info($"Filter: You cannnot play {room.StageName}({room.StageId}).");
            return false;
        }
        var isJoinable = room.IsJoinablePlatform(room.PlatformType as PlatformManager.PlatformType, closedFlag: false);
        Current.Log.Info($"Filter Result (IsJoinnable): {isJoinable}");
        return isJoinable;
    }

    static int SortKey(RoomInfoAdapter room) =>
        (room.UserId == NetworkManager.UserId ? OwnRoomKey : 0)
        + (room.RoomType == RoomInfoAdapter.Atribute.Invite ? InvitationKey : 0)
        + (room.IsStarted ? StartedKey : 0)
        + room.OwnerStatus switch
        {
            FriendUiData.FriendStatus.Friend => FriendKey,
            FriendUiData.FriendStatus.Follow => FollowKey,
            _ => 0,
        };
}
