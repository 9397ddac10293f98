using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A vertical list that can scroll an entry into a band of its view.</summary>
public class SnappingInfiniteScroll : InfiniteScroll
{
    const float Tolerance = 0.5f;

    /// <summary>How far below the top of the view the band ends.</summary>
    [Setting] public float maxSnappingOffset = 576;

    /// <summary>How far above it the band begins.</summary>
    [Setting] public float minimumSnappingOffset;

    public void SnapToSelection(int i)
    {
        var distance = getDistanceFromScrollViewToItem(i);
        if (IsBelowBand(distance)) SetPosition(GetPosition() + new Vector2(0, distance + getItemHeight() - maxSnappingOffset));
        if (IsAboveBand(distance)) SetPosition(GetPosition() + new Vector2(0, distance));
        UpdateItemPositioning();
    }

    public bool IsOutsideView(int i)
    {
        var distance = getDistanceFromScrollViewToItem(i);
        return IsBelowBand(distance) || IsAboveBand(distance);
    }

    /// <summary>The row that shows an entry; null when none does.</summary>
    public ScrollItemBase? GetScrollItem(int globalIndex)
    {
        if (!IsInsideList(globalIndex)) return null;
        var row = itemList.First!;
        for (var i = GetLocalIndex(globalIndex); i > 0; i--) row = row.Next!;
        return row.Value;
    }

    public bool IsInsideList(int globalIndex) => GetLocalIndex(globalIndex) >= 0 && GetLocalIndex(globalIndex) < itemList.Count;

    public int GetLocalIndex(int globalIndex) => globalIndex - currentItemNo;

    public int GetItemInstanceCount() => instantiateItemCount;

    /// <summary>How far below the top of the view an entry begins.</summary>
    public float getDistanceFromScrollViewToItem(int i) => getItemOffset(i) - GetPosition().Y;

    public float getItemOffset(int i) => getItemHeight() * i;

    public float getScrolledLength() => IsVertical ? GetPosition().Y : GetPosition().X;

    public float getPreFramePosition() => diffPreFramePosition;

    /// <summary>Screens call it for rows that they only pretend to have; the list needs nothing for them.</summary>
    public void SetDummyProperties(int i) { }

    bool IsBelowBand(float distance) => distance >= maxSnappingOffset - itemScale - Tolerance;

    bool IsAboveBand(float distance) => -distance > minimumSnappingOffset;
}
