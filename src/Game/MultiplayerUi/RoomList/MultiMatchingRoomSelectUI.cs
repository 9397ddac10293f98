using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The rooms that a search has found, and the filters that narrow them. Its opener searches and joins.</summary>
public sealed partial class MultiMatchingRoomSelectUI : LobbyScreen
{
    [Setting] PairedRows roomUIs = null!;
    [Setting] MultiMatchingRoomSelectFilterDialog filterDialog = null!;
    [Setting] Label StageFilterName = null!;
    [Setting] ImageSpriteChanger standbyMark = null!;
    [Setting] ImageSpriteChanger startedMark = null!;
    [Setting] ImageSpriteChanger viewSign = null!;

    List<RoomInfoAdapter> roomInfos = [];

    /// <summary>The stages that can be entered now.</summary>
    List<int> stageIds = [];
    List<int> stageBaseIds = [];
    List<int> filterEnableStageIds = [];
    Action<RoomInfoAdapter?>? selectedAction;
    Action? updateAction;
    Action? searchError;
    bool filterStandby;
    bool filterStarted;
    bool isViewStatus;

    public List<RoomInfoAdapter> curViewRoomInfos { get; private set; } = [];

    protected override PadHelpText Guide => PadHelpText.Multi_RoomList;

    /// <param name="selected">Gets the room to join, or null for back.</param>
    /// <param name="updateCallback">Asks for a new search, which is answered by <see cref="UpdateRoomInfo"/>.</param>
    /// <param name="searchError">The search for a number has failed on the network.</param>
    public void Show(
        List<RoomInfoAdapter> roomInfos, StageManager.ReachableStage reachableStage, Action<RoomInfoAdapter?> selected,
        Action updateCallback, Action searchError)
    {
        this.roomInfos = roomInfos;
        selectedAction = selected;
        updateAction = updateCallback;
        this.searchError = searchError;
        (stageIds, stageBaseIds) = (reachableStage.Listup, reachableStage.ListupBase);
        filterEnableStageIds = [.. stageIds];
        filterStandby = filterStarted = true;
        isSearched = isViewStatus = false;
        m_SelectRoomInfo = null;
        selectIndex = 0;
        Open();
        UpdateFilter();
        roomUIs.ScrollToTop();
    }

    public void UpdateRoomInfo(List<RoomInfoAdapter> rooms)
    {
        roomInfos = rooms;
        UpdateFilter();
        if (m_SelectRoomInfo is not { } confirmed) return;
        m_SelectRoomInfo = null;
        UpdateRoomInfo_CheckJoin(confirmed);
    }

    public void EnableInput() => Unblock();

    protected override void OnBack()
    {
        Play(SE.CANCEL);
        bBlockInput = true;
        m_SelectRoomInfo = null;
        selectedAction?.Invoke(null);
    }

    void OnUpdateButton()
    {
        bBlockInput = true;
        isSearched = false;
        m_SelectRoomInfo = null;
        updateAction?.Invoke();
    }

    void OnFilterStandby()
    {
        filterStandby = !filterStandby;
        UpdateFilter();
    }

    void OnFilterStarted()
    {
        filterStarted = !filterStarted;
        UpdateFilter();
    }

    void OnFilter()
    {
        bBlockInput = true;
        UpdateStageIds();
        filterDialog.Show(stageIds, stageBaseIds, filterEnableStageIds, (isDecided, ids) =>
        {
            if (isDecided)
            {
                filterEnableStageIds = ids;
                UpdateFilter();
            }
            Unblock();
        });
    }

    void OnStatusView()
    {
        Play(SE.DECISION);
        isViewStatus = !isViewStatus;
        UpdateStatusView();
    }

    /// <summary>The game day may have turned while the list was open.</summary>
    void UpdateStageIds()
    {
        var stages = WorldMapMenuSubMenuState.GetStageIds();
        (stageIds, stageBaseIds) = (stages.Listup, stages.ListupBase);
    }

    bool IsInView(RoomInfoAdapter room) => room.RoomType == RoomInfoAdapter.Atribute.Invite
        || filterEnableStageIds.Contains(room.StageId) && (room.IsStarted ? filterStarted : filterStandby);

    void UpdateFilter()
    {
        var count = filterEnableStageIds.Count;
        if (count == stageIds.Count || count == 0) StageFilterName.SetGameText(MultiMatchingText.SelRoom_AllStage);
        else if (count > 1) StageFilterName.SetGameText(MultiMatchingText.SelRoom_MultiStage, count);
        else StageFilterName.SetLiteralText(OrvelEngine.Instance!.GetStageNameFromMapId(filterEnableStageIds[0]));
        standbyMark.SetSprite(filterStandby);
        startedMark.SetSprite(filterStarted);
        UpdateRoomView(roomInfos.FindAll(IsInView));
    }

    void UpdateRoomView(List<RoomInfoAdapter> rooms)
    {
        curViewRoomInfos = rooms;
        roomUIs.SetCount(rooms.Count);
        foreach (var (row, room) in roomUIs.Rows<MultiMatchingRoomSelectItemUI>().Zip(rooms)) row.Setup(room);
        UpdateStatusView();
        MoveCursor(selectIndex < rooms.Count ? selectIndex : rooms.Count > 0 ? rooms.Count - 1 : (int)SelectType.Stage);
    }

    void UpdateStatusView()
    {
        viewSign.SetSprite(isViewStatus);
        foreach (var row in roomUIs.Rows<MultiMatchingRoomSelectItemUI>()) row.SetStateView(isViewStatus);
    }
}
