/*
 * Moves the selection through a page's six cells, through pages and through the two orders. Cell
 * moves go by Select, page and order changes by TurnTo; both end in OnChangedIndex, which plays
 * the sound and refreshes what is shown. Requests are dropped while IsBrowsing is false, though
 * ChangeSort itself does not ask.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// The way through cells, pages and orders.
partial class MonomaneUIController
{
    internal const int numOfPage = MonomaneCharaData.CharaNumOfPage;
    internal const int hurfNumOfPage = numOfPage / 2;

    SortOrder sortOrder;
    int maxPage;

    public int nowPage { get; private set; }

    /// <summary>The selected cell, counted row by row.</summary>
    public int selectCharaIdx { get; private set; }

    public MonomaneCharaData.IconData SelectedLook => iconSpace[selectCharaIdx].IconData;

    /// <summary>To the next cell of the row, or the one before, and around at its ends.</summary>
    public void IncCharaIndex(bool isPlus) =>
        MoveOn(cell => cell - cell % hurfNumOfPage + Wrap(cell + (isPlus ? 1 : -1), hurfNumOfPage));

    public void AddCharaIndex(int addIdx)
    {
        if (addIdx != 0) MoveOn(cell => Wrap(cell + addIdx, numOfPage));
    }

    public void ChangeIndexTap(int toIdx)
    {
        if (IsBrowsing) Select(toIdx);
    }

    public void ChangePage(bool isRight)
    {
        // At either end the clamp gives back the present page, so nothing turns or sounds.
        var page = PageIndexCorrection(nowPage + (isRight ? 1 : -1));
        if (IsBrowsing && page != nowPage) TurnTo(page);
    }

    public int PageIndexCorrection(int toPage) => Math.Clamp(toPage, 0, maxPage);

    public void ChangeSortSwapOrder() => ChangeSortOnClick(sortOrder == SortOrder.NAME ? SortOrder.RACE : SortOrder.NAME);

    public void ChangeSortOnClick(SortOrder sortOrder)
    {
        if (!IsBrowsing) return;
        this.sortOrder = sortOrder;
        ChangeSort();
    }

    public void ChangeSort()
    {
        ChangeSortImage();
        monomaneCharaData.SortIconData(sortOrder);
        TurnTo(0);
    }

    /// <summary>
    /// The count is added because C# keeps a negative remainder: -1 of 6 becomes 5. In
    /// IncCharaIndex a step back from cell 3 gives 3 + 2, the end of the same row.
    /// </summary>
    static int Wrap(int value, int count) => (value % count + count) % count;

    // The selected cell is never empty, so this ends there at the latest.
    void MoveOn(Func<int, int> next)
    {
        if (!IsBrowsing) return;
        var cell = next(selectCharaIdx);
        while (iconSpace[cell].IsEmpty && cell != selectCharaIdx) cell = next(cell);
        Select(cell);
    }

    void Select(int cell)
    {
        if (cell == selectCharaIdx) return;
        selectCharaIdx = cell;
        OnChangedIndex(loadIcon: false);
    }

    void TurnTo(int page)
    {
        nowPage = page;
        OnChangedIndex(loadIcon: true);
    }

    void OnChangedIndex(bool loadIcon)
    {
        if (!isInited) return;
        Play(SE.CURSOR);
        if (loadIcon) LoadIcons();
        // A new page may have no look in the selected cell. The last of 35 looks would stand in
        // cell 4 of its page, so cell 5 falls back to 0 there, which keeps the rule that MoveOn
        // relies on.
        if (iconSpace[selectCharaIdx].IsEmpty) selectCharaIdx = 0;
        ShowSelection();
        LoadModel(callback: null);
    }
}
