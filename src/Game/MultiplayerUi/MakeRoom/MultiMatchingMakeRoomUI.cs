using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The host chooses what his room is to be: stage, comment, size, and who may come.</summary>
public sealed partial class MultiMatchingMakeRoomUI : LobbyScreen
{
    public const int PLAYERMAX_MIN = 2;
    public const int DEFAULT_RESERVE_TIME = 5;

    List<string> friendInvite = [];

    [Setting] MultiMatchingInviteFriendDialog inviteFriendDialog = null!;
    [Setting] MultiMatchingSelectCommonDialog roomCommentDialog = null!;

    /// <summary>By <see cref="SelectType"/>.</summary>
    [Setting] Button[] buttons = [];
    [Setting] ImageSpriteChanger[] maxPlayers = [];

    /// <summary>Anyone, and friends only.</summary>
    [Setting] ImageSpriteChanger[] enterTypes = [];
    [Setting] Label roomComment = null!;
    [Setting] MovingCursor cursol = null!;

    List<FriendUiData> friendList = [];
    Action<bool>? selecedAction;
    SelectType selectIndex;

    /// <summary>Where the cursor comes into the row of options: where it has left it.</summary>
    SelectType lastSelectIndex;
    int playerMaxIndex;
    int roomCommentIndex;

    /// <summary>A room for friends opens to all after the reserve time.</summary>
    bool releaseEnable;

    public enum SelectType
    {
        Cancel = -1,
        RoomComment = 0,
        MaxPlayers2 = 1,
        MaxPlayers3 = 2,
        MaxPlayers4 = 3,
        EnterTypeAll = 4,
        EnterTypeFriend = 5,
        Decide = 6,
    }

    public bool IsFriendOnly { get; private set; }

    protected override PadHelpText Guide => PadHelpText.Multi_RoomOption;

    /// <summary>Whether a stage is open on this game day.</summary>
    public static bool SpecialDungeonWeekdayCheck(int stageId)
    {
        if (SpecialDungeonFreeWeekDays.GetFreeWeekdaysAtStageId(stageId) is not { } weekdays) return true;
        var now = GameDay.Now;
        Current.Log.Info(GameDay.IsOfServer ? $"Online NowTime:{now}" : $"Offline NowTime:{now}");
        return weekdays.Contains(GameDay.Of(now));
    }

    /// <param name="selected">True asks for the room, whose settings the getters tell; false means back.</param>
    public void Show(IEnumerable<int> stageIds, FriendLoadSequencer? friend, Action<bool> selected)
    {
        selecedAction = selected;
        TakeFriends(friend?.FriendList ?? []);
        ShowStages(stageIds);
        SetComment(0);
        SetPlayerMax(SelectType.MaxPlayers4);
        SetEnterType(isFriendOnly: false);
        lastSelectIndex = SelectType.MaxPlayers4;
        MoveCursor(SelectType.RoomComment);
        Open();
    }

    public bool isFriendOnly() => IsFriendOnly;

    public int GetPlayerMax() => playerMaxIndex + PLAYERMAX_MIN;

    /// <summary>Minutes of play after which a room for friends opens to all; 0 for never.</summary>
    public int GetReserveTime() => releaseEnable ? DEFAULT_RESERVE_TIME : 0;

    public int GetCommentID() => roomCommentIndex;

    public List<string> GetReserveUsers() => friendInvite;

    public unsafe int GetYear() => GameProxy.gameWork->m_year;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in buttons.Index()) Listen(button, () => OnSelect((SelectType)index));
        Listen(buttonL, () => TurnCarousel(-1));
        Listen(buttonR, () => TurnCarousel(1));
        foreach (var (slot, card) in stageUIs.Index()) Listen(card.Button, () => TurnCarousel(slot - MiddleSlot));
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_L)) TurnCarousel(-1);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_R)) TurnCarousel(1);
        else if (pad.Direction is { } direction) Move(direction);
        else if (pad.WantsBack) OnBack();
        else if (pad.WantsToDecide) OnSelect(selectIndex);
    }

    protected override void OnBack()
    {
        Play(SE.CANCEL);
        Answer(false);
    }

    void Move(MoveDirection direction)
    {
        var next = (selectIndex, direction) switch
        {
            (SelectType.RoomComment, MoveDirection.Down) or (SelectType.Decide, MoveDirection.Up) => lastSelectIndex,
            (SelectType.RoomComment or SelectType.Decide, _) => selectIndex,
            (_, MoveDirection.Up) => SelectType.RoomComment,
            (_, MoveDirection.Down) => SelectType.Decide,
            (> SelectType.MaxPlayers2, MoveDirection.Left) => selectIndex - 1,
            (< SelectType.EnterTypeFriend, MoveDirection.Right) => selectIndex + 1,
            _ => selectIndex,
        };
        if (next == selectIndex) return;
        Play(SE.CURSOR);
        MoveCursor(next);
    }

    void MoveCursor(SelectType item)
    {
        selectIndex = item;
        if (item is not (SelectType.RoomComment or SelectType.Decide)) lastSelectIndex = item;
        cursol.MoveTo(buttons[(int)item]);
    }

    void OnSelect(SelectType item)
    {
        MoveCursor(item);
        if (item == SelectType.MaxPlayers2 + playerMaxIndex) return;
        Play(SE.DECISION);
        switch (item)
        {
            case SelectType.RoomComment: AskForComment(); break;
            case SelectType.EnterTypeAll: SetEnterType(isFriendOnly: false); break;
            case SelectType.EnterTypeFriend: AskForFriends(); break;
            case SelectType.Decide: Decide(); break;
            default: SetPlayerMax(item); break;
        }
    }

    void SetPlayerMax(SelectType item)
    {
        playerMaxIndex = item - SelectType.MaxPlayers2;
        foreach (var (index, mark) in maxPlayers.Index()) mark.SetSprite(index == playerMaxIndex);
    }

    void SetEnterType(bool isFriendOnly)
    {
        IsFriendOnly = isFriendOnly;
        enterTypes[0].SetSprite(!isFriendOnly);
        enterTypes[1].SetSprite(isFriendOnly);
        if (isFriendOnly) return;
        releaseEnable = true;
        friendInvite.Clear();
    }

    void SetComment(int index)
    {
        roomCommentIndex = index;
        roomComment.Text = UtilGameText.GetRoomComment(index);
    }

    void AskForComment()
    {
        bBlockInput = true;
        roomCommentDialog.Show(roomCommentIndex, UtilGameText.GetRoomCommentList(), index =>
        {
            if (index >= 0) SetComment(index);
            Unblock();
        });
    }

    void AskForFriends()
    {
        List<string>? invited = IsFriendOnly ? [.. friendInvite] : null;
        SetEnterType(isFriendOnly: true);
        bBlockInput = true;
        StartRoutine(InviteFriends(invited));
    }

    /// <param name="invited">Of a room that is for friends already. Going back keeps it so: strangers weren't meant to see it.</param>
    IEnumerator InviteFriends(List<string>? invited)
    {
        yield return ReloadFriends();
        inviteFriendDialog.Show(friendList, friendInvite, releaseEnable, isDecided =>
        {
            if (isDecided) releaseEnable = inviteFriendDialog.OpenRoom;
            else if (invited is not null) friendInvite = invited;
            else
            {
                MoveCursor(SelectType.EnterTypeAll);
                SetEnterType(isFriendOnly: false);
            }
            Unblock();
        });
    }

    /// <summary>Somebody may have followed back since the lists were loaded. If they can't be had, the former ones serve.</summary>
    IEnumerator ReloadFriends()
    {
        if (NetworkManager.Sequencer is not { } hub) yield break;
        hub.LoadFriendLists(reload: true);
        var lists = hub.FriendLoad!;
        try
        {
            ConnectingDisplay.Display(isDialog: false);
            yield return lists.Await();
        }
        finally
        {
            ConnectingDisplay.Hide();
        }
        if (lists.Load == InitStatus.Progress.Success) TakeFriends(lists.FriendList);
    }

    void TakeFriends(List<FriendUiData> friends) =>
        friendList = [.. friends.OrderByDescending(row => row.LoginedAt, StringComparer.Ordinal)];

    void Decide()
    {
        bBlockInput = true;
        if (stageIds.Count == 0)
        {
            WorldMapDialogs.Tell(this, MultiMatchingText.SelRoom_DontGoDialog, Unblock);
            return;
        }
        World.Log.Info($"Select StageId:{GetStageId()}");
        if (!SpecialDungeonWeekdayCheck(GetStageId())) WorldMapDialogs.Tell(this, LevelEntryDialogText.WeekdayErrorDialog, Unblock);
        else if (IsFriendOnly && friendInvite.Count == 0)
            WorldMapDialogs.Ask(this, MultiMatchingText.MakeRoom_NoFriends, yes: () => Answer(true), no: Unblock);
        else Answer(true);
    }

    void Answer(bool isMakeRoom)
    {
        bBlockInput = true;
        Callback.Take(ref selecedAction)?.Invoke(isMakeRoom);
    }
}
