using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A long list whose cursor goes round from the last row to the first, with arrows that tell of rows out of sight.</summary>
public abstract class CursorList : InfiniteScrollLimited
{
    protected const int NoRow = -1;

    [Setting] ScrollView scrollRect = null!;
    [Setting] SceneObject arrowUpImage = null!;
    [Setting] SceneObject arrowDownImage = null!;

    /// <summary>The row under the cursor.</summary>
    public abstract int selectedGlobalIndex { get; protected set; }

    protected abstract bool HasCursor { get; }

    protected SnappingInfiniteScroll Rows => (SnappingInfiniteScroll)infiniteScroll;

    public override void OnUpdateItem(int itemCount, ScrollItemBase obj)
    {
        base.OnUpdateItem(itemCount, obj);
        obj.UpdateItem(isVisibleItem(itemCount) ? DataAt(itemCount) : null);
    }

    public void UpdateArrow()
    {
        const float Slack = 0.001f;
        var canScroll = Max > VisibleItemCount;
        arrowUpImage.Active = canScroll && scrollRect.VerticalPosition < 1 - Slack;
        arrowDownImage.Active = canScroll && scrollRect.VerticalPosition > Slack;
    }

    protected abstract object DataAt(int index);

    /// <summary>Fills the rows anew, from the top.</summary>
    protected void LayOut(int count)
    {
        Max = count;
        ResetItems();
        Rows.Interactive = count > VisibleItemCount;
        Rows.Init();
    }

    /// <summary>Puts the cursor on a row, or on the nearest that there is, and scrolls it into sight.</summary>
    protected void MoveCursorTo(int index)
    {
        selectedGlobalIndex = Max == 0 ? NoRow : Math.Clamp(index, 0, Max - 1);
        if (selectedGlobalIndex != NoRow) Rows.SnapToSelection(selectedGlobalIndex);
    }

    protected void Step(int way)
    {
        if (Max < 2) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        MoveCursorTo((selectedGlobalIndex + way + Max) % Max);
    }

    /// <summary>The row may have been dragged out of sight meanwhile.</summary>
    protected void ClickSelected()
    {
        MoveCursorTo(selectedGlobalIndex);
        if (selectedGlobalIndex != NoRow) Rows.GetScrollItem(selectedGlobalIndex)?.OnClick();
    }

    protected override void OnLateFrame()
    {
        UpdateArrow();
        var showsCursor = HasCursor && World.Get<InputState>().LastDevice != InputDevice.Pointer;
        var index = Rows.currentItemNo;
        foreach (var row in Rows.itemList)
        {
            if (index++ == selectedGlobalIndex && showsCursor) row.SetSelected();
            else row.SetUnselected();
        }
    }
}
