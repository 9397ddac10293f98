using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.WorldMap.WorldMapDungeonStageIDGetter;

namespace Velmor.Game.MultiplayerUi;

// The stages to which the room can go on, and the owner's choice among them.
partial class MultiContinueDialog
{
    /// <summary>With so much mana the last stages are closed to a room.</summary>
    const int FullMana = 3;

    const string PictureBundle = "ui/multimatching_common_tex";

    /// <summary>In the order in which they became possible. None is taken out while the dialog is open.</summary>
    readonly List<StageParam> listStageParam = [];

    /// <summary>By stage: the stars that the room's owner sees. The stage will be as hard as he has it.</summary>
    readonly Dictionary<int, int> ownersRanks = [];

    /// <summary>The one in the middle shows the chosen stage.</summary>
    [Setting] MultiMatchingMakeRoomUI.StageUI[] stageUIs = [];

    [Setting] Label stageName = null!;
    [Setting] Button buttonL = null!;
    [Setting] Button buttonR = null!;
    [Setting] CrystalCageView cage = null!;

    /// <summary>Large pictures that nothing else in a stage shows, so they are there only while the dialog is.</summary>
    SpriteAtlas? stageSprites;

    int stageSelectIndex;
    int playedStageId;

    /// <summary>A bit for each seat that was taken when the list was made; null while the seats are not watched.</summary>
    int? _playerAliveChk;

    public int curStageId => SelectedStage.id;

    StageParam SelectedStage => listStageParam[stageSelectIndex];

    public static int GetDungeonRank(int stage) => MultiMatchingMakeRoomUI.GetStageRank(stage);

    public static unsafe int GetMana() => GameProxy.gameWork->m_mana;

    /// <summary>Shows the stage that the room's owner has chosen.</summary>
    /// <param name="rank">The stars that he sees; 0 when he has not told.</param>
    public void SetStage(int stageId, int rank = 0)
    {
        if (rank > 0) ownersRanks[stageId] = Math.Min(rank, RoomManager.TopLevel + 1);
        if (Owner.Active && listStageParam.FindIndex(stage => stage.id == stageId) is >= 0 and var index)
        {
            if (noticeTime > 0 && index != stageSelectIndex) noticeTime = NoticeSecondsAfterChange;
            listStageParam[index] = listStageParam[index] with { rank = RankOf(stageId) };
            SelectStage(index);
        }
        RoomManager.SetChangeStageID(stageId, isRoomOwner ? GetDungeonRank(stageId) : 1);
    }

    public void MoveStageIndex(bool isAdd) => TurnStages(isAdd ? 1 : -1);

    void TurnStages(int step)
    {
        if (!MayDecide || !isRoomOwner || IsDeaf) return;
        var index = Math.Clamp(stageSelectIndex + step, 0, listStageParam.Count - 1);
        if (index != stageSelectIndex) Play(SE.CURSOR);
        SelectStage(index);
        TellStage();
        if (SelectedStage.selectEnable) RoomManager.SetChangeStageID(curStageId, GetDungeonRank(curStageId));
    }

    static int TakenSeats()
    {
        var taken = 0;
        foreach (var seat in Seats.All)
            if (seat is not null) taken |= 1 << seat.partyId;
        return taken;
    }

    void ShowStages(int played)
    {
        listStageParam.Clear();
        stageSelectIndex = 0;
        playedStageId = played;
        _playerAliveChk = TakenSeats();
        RefreshStageParam();
        // The owner may have chosen before this member's dialog opened.
        SetStage(RoomManager.GetChangeStageID() is > 0 and var chosen ? chosen : played);
        if (isRoomOwner) TellStage();
    }

    void TellStage() => StageManager.SendOrvelSyncMessage(
        OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_CHANGE_STAGE, GetDungeonRank(curStageId), curStageId);

    /// <summary>A stage by night is as hard for everybody.</summary>
    int RankOf(int stageId) => isRoomOwner || StageDat.Find(stageId) is { isKai: true }
        ? GetDungeonRank(stageId)
        : ownersRanks.GetValueOrDefault(stageId, GetDungeonRank(stageId));

    IEnumerator LoadStagePictures()
    {
        var load = AssetBundleManager.LoadAssetAsync(PictureBundle, "Stages", typeof(SpriteAtlas));
        yield return load;
        stageSprites = load.GetAsset<SpriteAtlas>();
        UpdateStageView();
    }

    void LetGoOfStagePictures()
    {
        stageSprites = null;
        foreach (var card in stageUIs) card.dungeonImage.Sprite = null;
        AssetBundleManager.GetLoadedAssetBundle(PictureBundle, out _)?.LetDevicesForget();
    }

    void WatchSeats()
    {
        if (_playerAliveChk is null || _playerAliveChk == TakenSeats()) return;
        _playerAliveChk = TakenSeats();
        EmptySeatsOfThoseWhoLeft();
        RefreshStageParam();
    }

    void RefreshStageParam()
    {
        if (isRoomDeleted || RoomManager.MemberInfos is null) return;
        // Who has come to the end may enter every stage by night, but this world doesn't have them all, and each has its days:
        // on others nobody could come, or come back, to the room.
        // Whether the comet is open depends on the members, not on this caravan.
        var offered = StageManager.ReachableStage.Offered().Where(MultiMatchingMakeRoomUI.SpecialDungeonWeekdayCheck)
            .Append((int)ORVELCORE_STAGEID.skyvo);
        foreach (var id in RoomManager.GetStageID_List().Intersect(offered).Append(playedStageId))
        {
            var entry = new StageParam(id, RankOf(id), selectPlayerEnable: true, !IsLastStage(id) || GetMana() < FullMana);
            if (listStageParam.FindIndex(stage => stage.id == id) is >= 0 and var index) listStageParam[index] = entry;
            else listStageParam.Add(entry);
        }
        UpdateStageView();
    }

    void SelectStage(int index)
    {
        stageSelectIndex = index;
        UpdateStageView();
    }

    void UpdateStageView()
    {
        foreach (var (place, card) in stageUIs.Index())
        {
            var stage = listStageParam.ElementAtOrDefault(stageSelectIndex + place - stageUIs.Length / 2);
            card.root.Active = stage is not null;
            if (stage is null) continue;
            card.SetStage(
                stageSprites is null ? null : StageDat.PictureOf(stage.id, stageSprites), stage.rank,
                MultiMatchingMakeRoomUI.GetSolvaneGrayScale(stage.id), MayEnter(RoomManager.MyPartyId, stage.id));
        }
        var dungeon = StageDat.Find(curStageId)?.stageindex;
        stageName.SetLiteralText(dungeon is { } index ? OrvelEngine.Instance?.GetName(OrvelEngine.NameType.PlaceName, index) ?? "" : "");
        buttonL.Owner.Active = isRoomOwner && stageSelectIndex > 0;
        buttonR.Owner.Active = isRoomOwner && stageSelectIndex < listStageParam.Count - 1;
        UpdateCharaFaceView();
    }

    void UpdateCharaFaceView()
    {
        foreach (var (seat, row) in players.Index())
            if (Seats.At(seat) is not null)
                row.GetCharIcon().Color = MayEnter(seat, curStageId) ? UIConstValues.ENABLED_COLOR : UIConstValues.DISABLED_COLOR;
    }

    static bool MayEnter(int seat, int stageId) => Seats.IsNumber(seat) && RoomManager.CheckPlayerDungion(seat, stageId);

    sealed record StageParam(int id, int rank, bool selectPlayerEnable, bool selectDungeonEnable)
    {
        /// <summary>The owner may decide on it.</summary>
        public bool selectEnable => selectPlayerEnable && selectDungeonEnable;
    }
}
