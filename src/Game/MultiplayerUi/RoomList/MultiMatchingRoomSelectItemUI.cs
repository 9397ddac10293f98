using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A room in the list, with its stage and comment or with the values of its host's member.</summary>
public sealed class MultiMatchingRoomSelectItemUI : PlayerCard
{
    /// <summary>The marks that a row has room for. Other players write a room's level, so it may be anything.</summary>
    const int MostLevelMarks = 7;

    [Setting] Label dungeon = null!;
    [Setting] List<Image> dungeonLevel = [];
    [Setting] Label party = null!;
    [Setting] Color freeColor;
    [Setting] Color fullColor;
    [Setting] Image status = null!;
    [Setting] Sprite statusStandby = null!;
    [Setting] Sprite statusStarted = null!;
    [Setting] Label roomComment = null!;
    [Setting] SceneObject friend = null!;
    [Setting] SceneObject Invited = null!;
    [Setting] SceneObject mainViewRoot = null!;
    [Setting] MemberValues stateRoot = null!;

    public void Setup(RoomInfoAdapter room)
    {
        ShowHost(room);
        var host = room.MemberInfos.FirstOrDefault();
        if (host is null) stateRoot.Show(room.Year, room.Attack, room.Defense, room.Magic, room.MultiCount);
        else stateRoot.Show(host.Year, host.Attack, host.Defense, host.Magic, host.MultiCount);
        roomComment.Text = UtilGameText.GetRoomComment(room.CommentId);
        var place = RoomManager.StageFileNo_2_DungionID(room.StageId);
        dungeon.SetLiteralText(OrvelEngine.Instance!.GetName(OrvelEngine.NameType.PlaceName, place));
        var level = MultiMatchingMakeRoomUI.GetModStageRank(room.StageId) is > 0 and var rank ? rank : room.StageLevel + 1;
        Marks.Show(dungeonLevel, Math.Min(level, MostLevelMarks));
        party.Text = $"{room.MemberCount}/{room.MaxMember}";
        party.Color = room.MemberCount < room.MaxMember ? freeColor : fullColor;
        status.Sprite = room.IsStarted ? statusStarted : statusStandby;
        Invited.Active = room.RoomType == RoomInfoAdapter.Atribute.Invite;
        friend.Active = (host?.Status ?? room.OwnerStatus) == FriendUiData.FriendStatus.Friend;
    }

    public void SetStateView(bool visible)
    {
        stateRoot.Owner.Active = visible;
        mainViewRoot.Active = !visible;
    }
}
