using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A list with two rows to a line, in reading order. It scrolls, and arrows tell of the lines out of view.</summary>
public sealed class PairedRows : Component
{
    public const int ViewCol = 2;

    readonly List<SceneObject> rows = [];

    [Setting] ScrollView scrollRect = null!;
    [Setting] GridLayout layoutGroup = null!;
    [Setting] SceneObject listBase = null!;
    [Setting] SceneObject spriteUp = null!;
    [Setting] SceneObject spriteDown = null!;
    [Setting] SceneObject emptyText = null!;

    /// <summary>Lines in view.</summary>
    [Setting] int ViewRow = 3;

    /// <summary>A row was made: its index, and the row.</summary>
    public event Action<int, SceneObject>? RowAdded;

    public int Count { get; private set; }

    /// <summary>Lines beyond those in view.</summary>
    public int scrollMax => Scroll.LinesBeyondView(Count);

    GridScroll Scroll => new(scrollRect, layoutGroup, ViewCol, ViewRow);

    /// <summary>Where a direction leads among so many rows; null at the edges. Down reaches a last line that is half empty.</summary>
    public static int? Neighbour(int from, MoveDirection? direction, int count) => direction switch
    {
        MoveDirection.Left when from % ViewCol > 0 => from - 1,
        MoveDirection.Right when from % ViewCol == 0 && from < count - 1 => from + 1,
        MoveDirection.Up when from >= ViewCol => from - ViewCol,
        MoveDirection.Down when from / ViewCol < (count - 1) / ViewCol => Math.Min(from + ViewCol, count - 1),
        _ => null,
    };

    public T Row<T>(int index) where T : Component => rows[index].Get<T>()!;

    /// <summary>Those that show.</summary>
    public IEnumerable<T> Rows<T>() where T : Component => Enumerable.Range(0, Count).Select(Row<T>);

    /// <summary>Shows so many rows. Rows are made when they are first needed, and kept.</summary>
    public void SetCount(int count)
    {
        Count = count;
        while (rows.Count < count)
        {
            var row = World.Copy(listBase, listBase.Parent);
            row.Name = $"Row{rows.Count}";
            rows.Add(row);
            RowAdded?.Invoke(rows.Count - 1, row);
        }
        foreach (var (index, row) in rows.Index()) row.Active = index < count;
        emptyText.Active = count == 0;
    }

    public void ScrollToTop() => Scroll.ToTop();

    public void ScrollIntoView(int row) => Scroll.Show(row);

    protected override void OnLateFrame()
    {
        spriteUp.Active = Scroll.HasLinesAbove;
        spriteDown.Active = Scroll.HasLinesBelow(Count);
    }
}
