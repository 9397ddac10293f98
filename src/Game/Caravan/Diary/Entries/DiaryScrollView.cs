using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Caravan;

/// <summary>The titles of an episode's pages.</summary>
public sealed class DiaryScrollView : CursorList
{
    List<DiaryItemData> dataList = [];
    Action<int>? itemAction;
    Action<bool>? cancelAction;
    bool listSelected = true;

    public override int selectedGlobalIndex
    {
        get => DiaryPlace.Current.selectedGlobalIndex;
        protected set => DiaryPlace.Current.selectedGlobalIndex = value;
    }

    protected override bool HasCursor => listSelected;

    public void SetItemAction(Action<int>? action) => itemAction = action;

    /// <param name="action">Told whether the row under the cursor is to be remembered.</param>
    public void SetCancelAction(Action<bool>? action) => cancelAction = action;

    public void SetListSelected(bool isSelected) => listSelected = isSelected;

    public void ResetSelectedGlobalIndex() => selectedGlobalIndex = NoRow;

    /// <summary>Fills the rows. The cursor is where it was left, or on the first.</summary>
    public void InitDiaryList(List<DiaryController.DiaryInfo> entries)
    {
        dataList = [.. entries.Select((entry, id) => new DiaryItemData(id, entry.name, entry.hasEvent, Choose))];
        LayOut(dataList.Count);
        MoveCursorTo(selectedGlobalIndex);
    }

    /// <summary>The view lets the list read the pad before it does so itself. True when the list has been left.</summary>
    public bool Navigate(PadController pad)
    {
        if (!listSelected) return false;
        if (pad.IsButtonDown(PAD_BUTTON_A)) ClickSelected();
        else if (pad.IsButtonDown(PAD_BUTTON_B)) cancelAction?.Invoke(true);
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP)) Step(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN)) Step(1);
        return !IsRunning;
    }

    protected override object DataAt(int index) => dataList[index];

    void Choose(int id)
    {
        selectedGlobalIndex = id;
        itemAction?.Invoke(id);
    }
}
