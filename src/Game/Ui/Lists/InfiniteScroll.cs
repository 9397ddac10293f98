using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>
/// Shows a list of any length with a few rows: the row that leaves the view at one end comes back at the other. It stands on
/// the content of a <see cref="ScrollView"/>; content and rows hang by their upper left corners.
/// </summary>
public class InfiniteScroll : UiComponent
{
    const int GridColumns = 3;

    /// <summary>A row is taken away once the content has moved this many rows beyond it.</summary>
    const int RowsBehind = 2;

    [Setting] public ScrollItemBase itemPrototype = null!;
    [Setting] public int instantiateItemCount = 9;
    [Setting] public Direction direction;

    /// <summary>Where rows wait that aren't used; the list's own object unless set.</summary>
    [Setting] public Transform? poolParent;

    /// <summary>Lays its rows out by itself when it starts.</summary>
    [Setting] public bool isDebug;

    [Setting] public bool forceOneColumns;
    [Setting] bool interactive = true;

    SkribPooler<ScrollItemBase>? itemPooler;
    float? _itemScale;
    bool isActive;

    public enum Direction
    {
        Vertical,
        Horizontal,
    }

    /// <summary>Told each row that has moved, with the index of the entry that it is to show.</summary>
    public OnItemPositionChange onUpdateItem { get; } = new();

    /// <summary>The rows in their order; the first shows the entry <see cref="currentItemNo"/>.</summary>
    public LinkedList<ScrollItemBase> itemList { get; } = [];

    public int currentItemNo { get; private set; }

    public int numColumns { get; private set; } = 1;

    public UiRect rectTransform => Rect;

    public ScrollView? scrollRect => Owner.GetInParents<ScrollView>();

    /// <summary>The size of a row along the list; columns are as far apart.</summary>
    public float itemScale => _itemScale ??= IsVertical ? itemPrototype.Rect.Size.Y : itemPrototype.Rect.Size.X;

    /// <summary>Whether the player may drag the list.</summary>
    public bool Interactive
    {
        get => interactive;
        set
        {
            interactive = value;
            AllowDragging();
        }
    }

    /// <summary>Where the content was when rows were moved last.</summary>
    protected float diffPreFramePosition { get; private set; }

    protected bool IsVertical => direction == Direction.Vertical;

    /// <summary>Falls as the list goes forward.</summary>
    protected float anchoredPosition => IsVertical ? -Rect.AnchoredPosition.Y : Rect.AnchoredPosition.X;

    SkribPooler<ScrollItemBase> Pool =>
        itemPooler ??= new(itemPrototype, instantiateItemCount, instantiateItemCount, poolParent?.Owner ?? Owner);

    public void Init()
    {
        InitView();
        InitItems(Get<IInfiniteScrollSetup>());
    }

    public void InitView()
    {
        AllowDragging();
        scrollRect?.Content = Rect;
        TakeRowsBack();
    }

    public void InitItems(IInfiniteScrollSetup? controller)
    {
        for (var index = 0; index < instantiateItemCount && Pool.GetUnusedObject() is { } row; index++)
        {
            row.Owner.SetParent(Owner, keepWorldPlacement: false);
            row.Owner.Name = $"{index}";
            row.Rect.AnchoredPosition = IsVertical ? PlaceOf(index / numColumns, index % numColumns) : PlaceOf(index, 0);
            itemList.AddLast(row);
            Fill(controller is null ? null : controller.OnUpdateItem, index, row);
        }
        controller?.OnPostSetupItems();
        isActive = true;
    }

    /// <summary>Empties the list and goes back to its beginning; <see cref="Init"/> fills it again.</summary>
    public void ResetView()
    {
        TakeRowsBack();
        scrollRect?.StopMovement();
        Rect.AnchoredPosition = Vector2.Zero;
    }

    public void UpdateItemPositioning()
    {
        if (itemList.Count == 0 || !isActive || itemScale <= 0) return;
        while (anchoredPosition - diffPreFramePosition < -RowsBehind * itemScale) MoveFirstLineToEnd();
        while (anchoredPosition - diffPreFramePosition > 0) MoveLastLineToFront();
    }

    public Vector2 GetPosition() => Rect.AnchoredPosition;

    public void SetPosition(Vector2 pos)
    {
        Rect.AnchoredPosition = pos;
        UpdateItemPositioning();
    }

    /// <summary>The line at the top, in a circle of this many.</summary>
    public int GetTopIdx(int allCT) => Wrap((int)MathF.Round(-anchoredPosition / (IsVertical ? getItemHeight() : getItemWidth())), allCT);

    public void SetTopIdxTo(int idx) =>
        SetPosition(IsVertical ? GetPosition() with { Y = getItemHeight() * idx } : GetPosition() with { X = -getItemWidth() * idx });

    /// <summary>Turns a page, from the last to the first too. Answers the new selection, or -1 when all entries fit on one page.</summary>
    /// <param name="add">Forward.</param>
    /// <param name="selectIdx">-1 selects the top of the new page.</param>
    public int PageScroll<T>(IReadOnlyCollection<T> dataList, int dispCount, bool add, int selectIdx)
    {
        var count = dataList.Count;
        if (dispCount >= count) return -1;
        var top = GetTopIdx(count);
        var next = add ? PageAfter(top, dispCount, count) : PageBefore(top, dispCount, count);
        SetTopIdxTo(next);
        return GetSelectIdx(top, next, count, add, selectIdx);
    }

    /// <summary>The selection that keeps its place on the page when the top goes from one entry to another.</summary>
    public int GetSelectIdx(int cur, int next, int allCount, bool add, int selectIdx) =>
        Wrap(selectIdx == -1 ? next : selectIdx + next - cur, allCount);

    /// <summary>Brings the rows' objects into the order in which they are seen.</summary>
    public void SortByTransform()
    {
        var seen = itemList.OrderBy(row => (int)(IsVertical ? -row.Transform.LocalPosition.Y : row.Transform.LocalPosition.X));
        foreach (var (rank, row) in seen.Index()) row.Owner.SiblingIndex = rank;
    }

    public void SetNumColumns() => numColumns = forceOneColumns ? 1 : GridColumns;

    public float getItemWidth() => itemList.First!.Value.Rect.Size.X;

    public float getItemHeight() => itemList.First!.Value.Rect.Size.Y;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetNumColumns();
        _ = Pool;
    }

    protected override void OnStarted()
    {
        if (isDebug) Init();
    }

    protected override void OnFrame() => UpdateItemPositioning();

    static int Wrap(int index, int count) => count > 0 ? (index % count + count) % count : 0;

    static int PageAfter(int top, int page, int count) => top + page >= count ? 0 : Math.Min(top + page, count - page);

    static int PageBefore(int top, int page, int count) => top == 0 || top > count - page ? count - page : Math.Max(top - page, 0);

    Vector2 PlaceOf(int line, int column) => IsVertical ? new(itemScale * column, -itemScale * line) : new(itemScale * line, 0);

    int LineOf(int index) => (int)MathF.Floor((float)index / numColumns);

    void AllowDragging()
    {
        if (scrollRect is not { } view) return;
        view.Horizontal = interactive && !IsVertical;
        view.Vertical = interactive && IsVertical;
    }

    void TakeRowsBack()
    {
        itemList.Clear();
        Pool.ResetAll();
        diffPreFramePosition = 0;
        currentItemNo = 0;
    }

    /// <summary>A row that can't be filled is logged, and the others still find their places.</summary>
    void Fill(Action<int, ScrollItemBase>? listeners, int entry, ScrollItemBase row)
    {
        try
        {
            listeners?.Invoke(entry, row);
        }
        catch (Exception e)
        {
            World.Log.Error($"Entry {entry} of {Owner.Name}: {e}");
        }
    }

    void MoveFirstLineToEnd()
    {
        diffPreFramePosition -= itemScale;
        for (var column = 0; column < numColumns; column++)
        {
            var row = itemList.First!;
            itemList.Remove(row);
            itemList.AddLast(row);
            row.Value.Rect.AnchoredPosition = PlaceOf(LineOf(currentItemNo) + LineOf(instantiateItemCount), column);
            Fill(onUpdateItem.Listeners, currentItemNo + instantiateItemCount, row.Value);
            currentItemNo++;
        }
    }

    void MoveLastLineToFront()
    {
        diffPreFramePosition += itemScale;
        for (var column = numColumns - 1; column >= 0; column--)
        {
            var row = itemList.Last!;
            itemList.Remove(row);
            itemList.AddFirst(row);
            currentItemNo--;
            row.Value.Rect.AnchoredPosition = PlaceOf(LineOf(currentItemNo), column);
            Fill(onUpdateItem.Listeners, currentItemNo, row.Value);
        }
    }

    /// <summary>Listeners that are told an entry's index and its row.</summary>
    public sealed class OnItemPositionChange
    {
        internal Action<int, ScrollItemBase>? Listeners { get; private set; }

        public void Add(Action<int, ScrollItemBase> listener) => Listeners += listener;

        public void Remove(Action<int, ScrollItemBase> listener) => Listeners -= listener;

        public void Clear() => Listeners = null;
    }
}
