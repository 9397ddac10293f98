using System.Collections;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

// Others come and go.
partial class GameConnectionManager
{
    /// <summary>Newcomers to a room for friends who are none yet, as far as this client knows.</summary>
    readonly HashSet<UID> asking = [];

    void OnMemberJoined(CustomizableMatchRoomMember member)
    {
        if (!RoomManager.IsHost || member.uid is not { } uid) return;
        if (RoomManager.LacksFriendship(member.properties)) StartRoutine(AskForFriendship(member, uid));
        else Answer(member, uid);
    }

    /// <summary>They may have followed back since the lists were loaded.</summary>
    IEnumerator AskForFriendship(CustomizableMatchRoomMember member, UID uid)
    {
        asking.Add(uid);
        yield return WebQuestion.To(NetworkManager.WebApi!.Friend.Listup).Ask();
        if (asking.Remove(uid)) Answer(member, uid);
    }

    void Answer(CustomizableMatchRoomMember member, UID uid)
    {
        if (RoomManager.AddMember(member.properties) is not { } userId)
        {
            RoomManager.Kick(uid);
            return;
        }
        Network.SendRoomDirectRelay(
            uid, new MatchingApproved { user_id = userId }, static _ => { }, SessionErrors.Reporter(ErrorEventType.DirectMessage));
    }

    /// <summary>The same user is here by another connection, to which his seat belongs.</summary>
    static bool IsStillHere(CustomizableMatchRoomMember gone)
    {
        var user = UserProperty.OfMember(gone.properties)?.user_id;
        return Network.roomMembers.Values.Any(member => UserProperty.OfMember(member.properties)?.user_id == user);
    }

    void OnMemberLeft(CustomizableMatchRoomMember gone)
    {
        asking.Remove(gone.uid!);
        var isOwner = isLocalCache.isLocal = Network.isRoomOwner;
        if (RoomManager.MemberInfos is null)
        {
            // This client has not arrived in the stage yet, so it can't carry the room on.
            if (isOwner || RoomManager.GetParser().MemberCount == 1) this.GiveUpRoom();
            return;
        }
        if (isOwner && !IsStillHere(gone)) RoomManager.SubMember(gone.properties);
        if (RoomManager.LeaveMember(gone.uid) is >= 0 and var seat) StageManager.LeavePlayer(seat);
    }
}
