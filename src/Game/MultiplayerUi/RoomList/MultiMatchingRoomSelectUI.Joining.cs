using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

// From the choice of a room to handing it to the opener.
partial class MultiMatchingRoomSelectUI
{
    /// <summary>The list has changed under the player's hands: a second press must not pick whatever stands there now.</summary>
    const float RestSeconds = 0.5f;

    [Setting] MultiMatchingRoomSelectDialog SelectRoomDialog = null!;
    [Setting] MultiMatchingRoomSelectSearchIDDialog searchDialog = null!;

    /// <summary>The room that was confirmed, while the search runs that has to find it again.</summary>
    RoomInfoAdapter? m_SelectRoomInfo;

    /// <summary>A room was looked up by its number; a search for the list might not find it.</summary>
    bool isSearched;

    void Tell(TextId message, Action then) => WorldMapDialogs.Tell(this, message, FriendText.Close, then);

    bool IsNotGo(RoomInfoAdapter room)
    {
        UpdateStageIds();
        return !stageIds.Contains(room.StageId) && !WorldMapMenuSubMenuState.IsOpenInvitation(room);
    }

    void OnSelect(RoomInfoAdapter room)
    {
        bBlockInput = true;
        if (IsNotGo(room))
            Tell(stageBaseIds.Contains(room.StageId) ? LevelEntryDialogText.WeekdayErrorDialog : MultiMatchingText.SelRoom_DontGoDialog,
                Unblock);
        else if (room.MemberCount >= room.MaxMember)
            Tell(room.HasThisPlayer ? MultiMatchingText.SelRoom_AlreadyIn : MultiMatchingText.MatchingError2, Unblock);
        else SelectRoomDialog.Show(room, joins => OnAnswered(room, joins));
    }

    void OnAnswered(RoomInfoAdapter room, bool joins)
    {
        m_SelectRoomInfo = joins && !isSearched ? room : null;
        if (!joins) Unblock();
        else if (isSearched) selectedAction?.Invoke(room);
        else updateAction?.Invoke();
    }

    void UpdateRoomInfo_CheckJoin(RoomInfoAdapter confirmed)
    {
        bBlockInput = true;
        if (curViewRoomInfos.Find(room => IsSame(room, confirmed) && !IsNotGo(room)) is { } fresh) selectedAction?.Invoke(fresh);
        else Tell(MultiMatchingText.SelectRoom_UpdatedRoomInfo, () => Owner.CallLater(RestSeconds, EnableInput));
    }

    // A room that was just being made had no number yet. Its owner has no other.
    static bool IsSame(RoomInfoAdapter fresh, RoomInfoAdapter confirmed) =>
        confirmed.RoomId == 0 ? fresh.UserId == confirmed.UserId : fresh.RoomId == confirmed.RoomId;

    void OnSearchID()
    {
        bBlockInput = true;
        searchDialog.Show(OnNumberSearched, () => Tell(SystemText.A12, () =>
        {
            searchDialog.Hide(null);
            searchError?.Invoke();
        }));
    }

    void OnNumberSearched(RoomInfoAdapter? room)
    {
        if (room is not null && IsNotGo(room))
        {
            Tell(MultiMatchingText.SelRoom_DontGoDialog, Unblock);
            return;
        }
        if (room is not null)
        {
            isSearched = true;
            UpdateRoomView([room]);
            MoveCursor(0);
            roomUIs.ScrollToTop();
        }
        Unblock();
    }
}
