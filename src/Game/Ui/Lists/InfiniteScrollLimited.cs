using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Gives the <see cref="InfiniteScroll"/> on its object an end. A list of a screen derives from it and fills the rows.</summary>
public class InfiniteScrollLimited : UiComponent, IInfiniteScrollSetup
{
    [Setting] int max = 30;
    [Setting] int visibleItemCount = 4;

    /// <summary>How many entries there are; it counts from the list's next <see cref="InfiniteScroll.Init"/>.</summary>
    public int Max { get => max; set => max = value; }

    public int VisibleItemCount => visibleItemCount;

    public InfiniteScroll infiniteScroll => field ??= Get<InfiniteScroll>()!;

    public void ResetItems() => infiniteScroll.ResetView();

    public void SortByTransform() => infiniteScroll.SortByTransform();

    public virtual void OnPostSetupItems(int initialItemIndex, ScrollItemBase obj) { }

    public virtual bool isVisibleItem(int count) => count >= 0 && count < max;

    public virtual void OnPostSetupItems()
    {
        infiniteScroll.onUpdateItem.Clear();
        infiniteScroll.onUpdateItem.Add(OnUpdateItem);
        infiniteScroll.scrollRect?.Movement = ScrollMovement.Elastic;
        var length = infiniteScroll.itemScale * MathF.Ceiling((float)max / infiniteScroll.numColumns);
        var isVertical = infiniteScroll.direction == InfiniteScroll.Direction.Vertical;
        Rect.Size = isVertical ? Rect.Size with { Y = length } : Rect.Size with { X = length };
    }

    public virtual void OnUpdateItem(int itemCount, ScrollItemBase obj) => obj.SetActive(isVisibleItem(itemCount));
}
