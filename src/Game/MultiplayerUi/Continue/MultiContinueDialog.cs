using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.MultiplayerUi;

/// <summary>
/// Asks after a stage whether the room goes on together. Its owner, who has made it, chooses the next stage; he need not be its
/// host any more.
/// </summary>
public sealed partial class MultiContinueDialog : GrowingDialog
{
    const float WAIT_TIME = 60;

    [Setting] Label roomId = null!;
    [Setting] Label cancelButtonText = null!;
    [Setting] Image limitTimeGaugeImage = null!;

    /// <summary>By seat.</summary>
    [Setting] MultiContinueCharaItem[] players = [];

    IAutoSaveSequenver? autoSaveSeq;
    bool isRoomOwner;
    bool existRoomCreator;
    bool isRoomDeleted;

    /// <summary>The member has yet to decide.</summary>
    bool countDownActive;

    float limitTime;

    /// <summary>The opening of the box that tells of a missing room, in the place of this dialog.</summary>
    int? quitRoomError;

    /// <summary>The core waits for as long as this holds.</summary>
    public bool IsOpen => IsRunning || IsStillShown(quitRoomError);

    protected override float ShadeSeconds => 0.2f;

    bool IsSaved => autoSaveSeq is { IsFinished: true, LastError: SaveLoadErrCode.OK };

    public void Show()
    {
        if (IsOpen) return;
        var room = RoomManager.GetParser();
        if (IsLastStage(room.StageId))
        {
            if (RoomManager.IsHost) Connection?.CloseRoom(null, null, config: null, shouldDisconnect: true);
            return;
        }
        if (RoomManager.LastRoom is null || RoomManager.MemberInfos is null || room.CurrentMember?.members is not { } profiles)
        {
            ShowQuitRoomError();
            return;
        }
        var ownerId = room.Owner is { } owner ? UserManager.IdFormat(owner.user_id) : null;
        isRoomOwner = ownerId is not null && ownerId == NetworkManager.UserId;
        isRoomDeleted = false;
        RoomManager.OnRoomDeleted += OnRoomDeleted;
        ResetNotice();
        StartAutoSave();

        cancelButtonText.SetGameText(isRoomOwner ? ResultText.MultiContinue_Disband : ResultText.MultiContinue_Exit);
        roomId.SetLiteralText(RoomNumberLabel.TextFor(room));
        ShowMembers(profiles);
        existRoomCreator = players.Any(row => row.Owner.Active && row.UserId == ownerId);
        countDownActive = true;
        SetButtonsInteractable(true);
        limitTime = WAIT_TIME;
        limitTimeGaugeImage.FillAmount = 1;

        Open();
        ResetCursor();
        StartRoutine(ShowFollowButtons());
        ShowStages(room.StageId);
        StartRoutine(LoadStagePictures());
        cage.Owner.Active = isRoomOwner;
    }

    protected override void OnShown()
    {
        // The room may have gone while the dialog opened.
        Unblock();
        if (!existRoomCreator) TellOwnerIsGone();
        else if (!isRoomOwner && countDownActive) ShowNotice();
    }

    // The dialog reads the pad only while it is not blocked, but its clocks run on.
    protected override void OnLateFrame()
    {
        foreach (var seat in Seats.All)
            if (seat is not null) players[seat.partyId].SetOkBalloon(seat.status == RoomManager.RoomStatus.Restart);
        CountDown();
        UpdateNotice();
        WatchSeats();
    }

    // Also when the scene takes it away.
    protected override void OnDisabled()
    {
        LetGo();
        LetGoOfStagePictures();
        base.OnDisabled();
    }

    static bool IsLastStage(int stageId) => stageId is 31 or 49;

    void ShowMembers(UserProperty?[] profiles)
    {
        foreach (var (seat, row) in players.Index())
        {
            row.Owner.Active = Seats.At(seat) is { userId: not 0 };
            if (row.Owner.Active)
                row.Setup(
                    UIController.players[seat].OrNull(), profiles.ElementAtOrDefault(seat), Seats.At(seat)!, () => OnClickFollow(seat));
        }
    }

    // The others shall not think that he goes on with them. They can still follow him.
    void EmptySeatsOfThoseWhoLeft()
    {
        foreach (var (seat, row) in players.Index())
            if (Seats.At(seat) is null) row.ShowAsGone();
    }

    void StartAutoSave()
    {
        autoSaveSeq = NetworkManager.Sequencer!.CreateAutoSave(false);
        autoSaveSeq.OnSaved += OnSaved;
        autoSaveSeq.Save();
    }

    // Without its save a member can't go on, only quit.
    void OnSaved(SaveLoadErrCode code, IAutoSaveSequenver save)
    {
        save.OnSaved -= OnSaved;
        if (code == SaveLoadErrCode.OK || !countDownActive) return;
        blockInput = false;
        OnCancel(SE.DECISION);
    }

    void CountDown()
    {
        if (limitTime <= 0) return;
        limitTime = MathF.Max(limitTime - World.Clock.Delta, 0);
        limitTimeGaugeImage.FillAmount = limitTime / WAIT_TIME;
        if (limitTime == 0) CloseRoom(skipDialog: false);
    }

    void Close()
    {
        if (!this.Exists() || !Owner.Active) return;
        LetGo();
        RoomManager.InitPlayerStageFLG(force: true);
        Hide(null);
    }

    void LetGo()
    {
        countDownActive = false;
        RoomManager.OnRoomDeleted -= OnRoomDeleted;
        autoSaveSeq?.ClearAllActions();
        autoSaveSeq?.Cancel();
        autoSaveSeq = null;
        _playerAliveChk = null;
        EndNotice();
    }
}
