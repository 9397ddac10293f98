using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using SnapScrollRect = Velmor.Game.Ui.ObjectUI.SnapScrollRect;

namespace Velmor.Game.Title;

/// <summary>The phrases of the chat, six to a page in two columns. The rows 0 to 5 are those of the page that shows.</summary>
public sealed class OptionsMenuPage03State : OptionsMenuPage
{
    const int PAGE_CHAT_COUNT = 6;
    const int CHAT_LIST_COL = 2;
    const int LastPage = OptionMenuData.ChatCount / PAGE_CHAT_COUNT - 1;
    const int RESET = 6;
    const int DECISION = 7;

    static readonly int[] RowAbove = [DECISION, DECISION, 0, 1, 2, 3, 4, 4];
    static readonly int[] RowBelow = [2, 3, 4, 5, DECISION, DECISION, DECISION, 0];

    [Setting] SnapScrollRect snapScrollRect = null!;
    [Setting] SceneObject chatPageParent = null!;
    [Setting] Button pageLeftBtn = null!;
    [Setting] Button pageRightBtn = null!;
    [Setting] Button resetBtnMB = null!;
    [Setting] SceneObject desitionBtnTran = null!;
    [Setting] OptionChatSelectDialog chatSelectDialog = null!;

    public int currentPage { get; private set; }

    protected override int pageNo => OptionMenuData.ChatPage;

    /// <summary>By their places in the chat.</summary>
    OptionChatItemController[] Items => field ??=
        [.. chatPageParent.Children.SelectMany(page => page.Children).Select(row => row.Get<OptionChatItemController>()!)];

    public override void OnStateExecute()
    {
        if (!chatSelectDialog.Owner.Active) base.OnStateExecute();
        else if (PadController.Instance is { } pad) SteerSelector(pad);
    }

    public override void Decision()
    {
        if (selectIndex == DECISION) ctr.Apply();
        else if (selectIndex == RESET) ctr.ResetChat();
        else Items[currentPage * PAGE_CHAT_COUNT + selectIndex].Decision();
    }

    public override void Cancel()
    {
        if (ctr.IsOutGameMenu) Play(SE.CANCEL);
        base.Cancel();
    }

    public void MoveLeft() => TurnByArrow(-1);

    public void MoveRight() => TurnByArrow(1);

    protected override void OnCreated()
    {
        base.OnCreated();
        pageLeftBtn.Clicked.Add(MoveLeft);
        pageRightBtn.Clicked.Add(MoveRight);
        resetBtnMB.Clicked.Add(ctr.ResetChat);
        chatSelectDialog.Cancelled.Add(() => ctr.IsDialog = false);
        snapScrollRect.ActionLerpToPage = page =>
        {
            currentPage = page;
            SelectRow(selectIndex);
        };
    }

    protected override void Init()
    {
        chatSelectDialog.Owner.Active = false;
        snapScrollRect.SetPage(currentPage);
        UpdateChatList();
        SelectRow(selectIndex);
    }

    protected override SceneObject RowAt(int index) => index switch
    {
        RESET => resetBtnMB.Owner,
        DECISION => desitionBtnTran,
        _ => Items[currentPage * PAGE_CHAT_COUNT + index].Owner,
    };

    protected override int RowAfter(bool isUp) => (isUp ? RowAbove : RowBelow)[selectIndex];

    protected override void StepRow(bool isLeft)
    {
        if (selectIndex is RESET or DECISION)
        {
            var button = isLeft ? RESET : DECISION;
            if (button != selectIndex) MoveTo(button);
            return;
        }
        var step = isLeft ? -1 : 1;
        var isInLeftColumn = selectIndex % CHAT_LIST_COL == 0;
        if (isInLeftColumn != isLeft) MoveTo(selectIndex + step);
        else MoveTo(TryTurn(step) ? selectIndex - step : selectIndex);
    }

    bool TryTurn(int step)
    {
        if (currentPage + step is < 0 or > LastPage) return false;
        snapScrollRect.LerpToPage(currentPage + step);
        return true;
    }

    void TurnByArrow(int step)
    {
        if (chatSelectDialog.Owner.Active) return;
        TryTurn(step);
        Play(SE.CURSOR);
    }

    void SteerSelector(PadController pad)
    {
        if (pad.IsButtonDown(PAD_BUTTON_A)) chatSelectDialog.Decision();
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) chatSelectDialog.Cancel();
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP)) chatSelectDialog.MoveUpSelect();
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN)) chatSelectDialog.MoveDownSelect();
    }

    void UpdateChatList()
    {
        foreach (var (slot, item) in Items.Index()) item.SetText(slot, Data.ChatList[slot], SelectChatItem, isDialog: false);
    }

    void SelectChatItem(int slotNo, int chatmasterId)
    {
        currentPage = slotNo / PAGE_CHAT_COUNT;
        SelectRow(slotNo % PAGE_CHAT_COUNT);
        Play(SE.DECISION);
        ctr.IsDialog = true;
        chatSelectDialog.Show(slotNo, chatmasterId, ChangeChatItem);
    }

    void ChangeChatItem(int slotNo, int chatmasterId)
    {
        ctr.IsDialog = false;
        Play(SE.DECISION);
        Data.ChatList[slotNo] = (byte)chatmasterId;
        UpdateChatList();
    }
}
