/*
 * Checks a list that shows many entries with few row objects by moving rows that scroll out to the
 * other end. AddList builds the list with an Entries component, which hands a moved row its entry
 * number through UpdateItem; Row keeps the number and returns it from GetID. The tests scroll by
 * position, by entry or by page and compare numbers with places.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class InfiniteScrollTests : HandsRun
{
    const int RowSize = 100;

    [Fact]
    public void A_line_is_recycled_after_two_rows_and_comes_back_at_once()
    {
        var list = AddList(entries: 30, oneColumn: false);
        var moved = new List<(int, Vector2)>();
        list.onUpdateItem.Add((index, row) => moved.Add((index, row.Rect.AnchoredPosition)));

        list.SetPosition(new(0, 200));
        Assert.Empty(moved);
        // At 200, exactly two lines, nothing has moved yet; at 250 the first line is recycled, and
        // entries 0 to 2 become 9 to 11 on the line at -300.
        list.SetPosition(new(0, 250));
        list.SetPosition(Vector2.Zero);

        Assert.Equal(
            [(9, new(0, -300)), (10, new(100, -300)), (11, new(200, -300)), (2, new(200, 0)), (1, new(100, 0)), (0, Vector2.Zero)], moved);
    }

    [Fact]
    public void A_row_that_cannot_be_filled_leaves_all_in_their_places()
    {
        var list = AddList(entries: 30, oneColumn: false);
        list.onUpdateItem.Add((index, _) =>
        {
            if (index == 9) throw new InvalidOperationException("damaged entry");
        });
        list.SetPosition(new(0, 250));
        list.SetPosition(Vector2.Zero);

        Assert.Contains("damaged entry", Complaints[^1]);
        Assert.Equal(
            Enumerable.Range(0, 9).Select(entry => new Vector2(entry % 3, -(entry / 3)) * RowSize),
            list.itemList.Select(row => row.Rect.AnchoredPosition));
    }

    [Fact]
    public void Nine_rows_show_a_thousand_entries()
    {
        var list = AddList(entries: 1000);
        var rows = list.itemList.ToHashSet();

        foreach (var entry in Enumerable.Range(0, 1000).Concat([500, 0]))
        {
            list.SnapToSelection(entry);
            var row = list.GetScrollItem(entry)!;
            Assert.Equal((entry, -entry * RowSize), (row.GetID(), row.Rect.AnchoredPosition.Y));
            Assert.InRange(list.getDistanceFromScrollViewToItem(entry), 0, list.maxSnappingOffset - RowSize);
        }

        var all = new List<Row>();
        World.FindAll(all, includeInactive: true);
        Assert.Equal(9, all.Count);
        Assert.True(rows.SetEquals(list.itemList));
    }

    /// <summary>
    /// The selection keeps its distance from the top: with top 12 and selection 13, the new top 17
    /// is cut to 20 - 5 = 15 and the selection becomes 16. Without a selection (-1) the new top is
    /// selected. Forward from 15 leads to 0 and back from 0 to 15; a list of one page or none does
    /// not turn and gives -1.
    /// </summary>
    [Theory]
    [InlineData(20, 0, true, -1, 5, 5)]
    [InlineData(20, 12, true, 13, 15, 16)]
    [InlineData(20, 15, true, 17, 0, 2)]
    [InlineData(20, 0, false, 1, 15, 16)]
    [InlineData(20, 3, false, 4, 0, 1)]
    [InlineData(20, 18, false, -1, 15, 15)]
    [InlineData(5, 0, true, 2, 0, -1)]
    [InlineData(0, 0, true, -1, 0, -1)]
    public void Pages_of_five_turn_in_a_circle(int entries, int top, bool forward, int selection, int newTop, int newSelection)
    {
        var list = AddList(entries);
        list.SetTopIdxTo(top);

        Assert.Equal(newSelection, list.PageScroll(new int[entries], 5, forward, selection));
        Assert.Equal(newTop * RowSize, list.GetPosition().Y);
    }

    /// <summary>
    /// Halves go to the even row, so 2.5 gives 2 and 3.5 gives 4; a top of -1 wraps to the last of
    /// 20 entries.
    /// </summary>
    [Theory]
    [InlineData(250, 2)]
    [InlineData(350, 4)]
    [InlineData(-100, 19)]
    public void The_top_is_the_nearest_row(float scrolled, int top)
    {
        var list = AddList(entries: 20);
        list.SetPosition(new(0, scrolled));

        Assert.Equal(top, list.GetTopIdx(20));
    }

    [Fact]
    public void A_list_that_is_filled_anew_ends_with_its_last_entry()
    {
        var list = AddList(entries: 60, oneColumn: false);
        list.SetTopIdxTo(10);

        list.Get<Entries>()!.Max = 7;
        list.ResetView();
        list.Init();

        // Seven entries in three columns need three lines, and rows left over are switched off.
        Assert.Equal(3 * RowSize, list.Rect.Size.Y);
        Assert.Equal(Enumerable.Range(0, 7), list.itemList.Where(row => row.Owner.Active).Select(row => row.GetID()));
    }

    SnappingInfiniteScroll AddList(int entries, bool oneColumn = true)
    {
        var view = Canvas.AddChild("View");
        // The view stays inactive until the prototype, the columns and the number of entries are
        // set, and Init comes after all of them.
        view.Active = false;
        view.Add<ScrollView>();
        var list = view.AddChild("Rows").Add<SnappingInfiniteScroll>();
        list.itemPrototype = World.AddTemplate("Row").Add<Row>();
        list.forceOneColumns = oneColumn;
        list.Owner.Add<Entries>().Max = entries;
        view.Active = true;
        list.Init();
        return list;
    }

    sealed class Entries : InfiniteScrollLimited
    {
        public override void OnUpdateItem(int itemCount, ScrollItemBase obj)
        {
            base.OnUpdateItem(itemCount, obj);
            obj.UpdateItem(itemCount);
        }
    }

    sealed class Row : ScrollItemBase
    {
        int entry;

        public override void UpdateItem(params object?[] objects) => entry = (int)objects[0]!;

        public override int GetID() => entry;
    }
}
