using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The players met in rooms lately. The cursor moves between their rows, or between the buttons of one row.</summary>
public sealed partial class MultiMatchingHistoryUI : GrowingDialog
{
    public const int FOLLOW_MAX = 100;

    [Setting] PairedRows playerUIs = null!;
    [Setting] Label friendCount = null!;
    [Setting] Button backButton = null!;
    [Setting] MovingCursor cursor = null!;

    List<FriendUiData> playersList = [];
    Action<bool>? selecedAction;
    int selectIndex;
    Spot spot;

    enum Spot
    {
        Row,
        Block,
        Follow,
    }

    MultiMatchingHistoryItemUI Selected => playerUIs.Row<MultiMatchingHistoryItemUI>(selectIndex);

    /// <param name="selected">
    /// Hears once, when the screen has gone, that the history is to be saved. Loading it may have changed it.
    /// </param>
    public void Show(List<FriendUiData>? friendList, Action<bool> selected)
    {
        selecedAction = selected;
        playersList = friendList ?? [];
        selectIndex = 0;
        Open();
        ShowGuide();
        UpdateList();
        playerUIs.ScrollToTop();
        UpdateCursorPos(Spot.Row);
    }

    public void OnBack()
    {
        if (blockInput) return;
        Play(SE.CANCEL);
        Hide(() => Callback.Take(ref selecedAction)?.Invoke(true));
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(OnBack);
        playerUIs.RowAdded += (index, row) =>
        {
            var item = row.Get<MultiMatchingHistoryItemUI>()!;
            Listen(item.followButton, () => OnClick(index, Spot.Follow));
            Listen(item.blockButton, () => OnClick(index, Spot.Block));
        };
    }

    protected override void OnControl(PadController pad)
    {
        if (spot == Spot.Row) ControlRows(pad);
        else ControlButtons(pad);
    }

    static void ShowGuide() => PadHelpControllerFast.Instance?.SetText(PadHelpText.MultiMatchingHistory, isAnim: false, isMobile: true);

    void ControlRows(PadController pad)
    {
        if (PairedRows.Neighbour(selectIndex, pad.Direction, playersList.Count) is { } next)
        {
            selectIndex = next;
            playerUIs.ScrollIntoView(next);
            Move(Spot.Row, SE.CURSOR);
        }
        if (pad.WantsBack) OnBack();
        else if (pad.WantsToDecide && playersList.Count > 0) Move(Spot.Follow, SE.DECISION);
    }

    void ControlButtons(PadController pad)
    {
        if (pad.Direction == MoveDirection.Left && spot == Spot.Follow && Selected.IsBlockButtonEnable) Move(Spot.Block, SE.CURSOR);
        else if (pad.Direction == MoveDirection.Right && spot == Spot.Block) Move(Spot.Follow, SE.CURSOR);

        if (pad.WantsBack) Move(Spot.Row, SE.CANCEL);
        else if (pad.WantsToDecide) OnClick(selectIndex, spot);
    }

    void Move(Spot to, SE sound)
    {
        Play(sound);
        UpdateCursorPos(to);
    }

    void UpdateCursorPos(Spot to)
    {
        spot = to;
        if (playersList.Count == 0) cursor.Hide();
        else cursor.MoveTo(to == Spot.Row ? Selected : to == Spot.Follow ? Selected.followButton : Selected.blockButton);
    }

    void UpdateList()
    {
        playersList = playersList.FindAll(player => player.Status != FriendUiData.FriendStatus.Block);
        selectIndex = Math.Clamp(selectIndex, 0, Math.Max(playersList.Count - 1, 0));
        friendCount.Text = $"{playersList.Count}/{FOLLOW_MAX}";
        playerUIs.SetCount(playersList.Count);
        foreach (var (row, player) in playerUIs.Rows<MultiMatchingHistoryItemUI>().Zip(playersList)) row.Setup(player);
    }
}
