/*
 * Turns the loaded lists into the rows on screen. Tab, order and view are kept as fields, and each
 * change of them ends in UpdateFriendUI, which sorts the current tab into shown, corrects the
 * selection, and refills the rows and the heads. ShowLists starts a visit with the loader's lists,
 * and RefreshLists replaces them later without losing the marked player. Row i always stands for
 * shown[i], so both have to change together, and the cursor is placed only after that.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

// The tabs, their rows, and the order and view of these.
partial class FriendUI
{
    const int ViewCol = 2;
    const int ViewRow = 3;

    /// <summary>
    /// Only grows: rows beyond the current list are hidden and used again later.
    /// </summary>
    readonly List<FriendFollowUI> friendUIs = [];

    [Setting] SceneObject friendUIBase = null!;
    [Setting] Button[] tabRoots = [];
    [Setting] Color tabInactiveColor;
    [Setting] Label friendCount = null!;

    /// <summary>Its parent is the badge.</summary>
    [Setting] Label followerCount = null!;
    [Setting] Button sortButton = null!;
    [Setting] Label sortText = null!;
    [Setting] Button viewButton = null!;
    [Setting] ImageSpriteChanger reserveImage = null!;
    [Setting] ScrollView scrollRect = null!;
    [Setting] GridLayout layoutGroup = null!;
    [Setting] SceneObject spriteUp = null!;
    [Setting] SceneObject spriteDown = null!;

    /// <summary>Tells on the tab of the followers how they become friends.</summary>
    [Setting] Label arertText = null!;
    [Setting] Label emptyText = null!;

    FriendLists lists = new();

    /// <summary>The current tab in the current order: what a row's index means.</summary>
    List<FriendUiData> shown = [];
    TabType selectTab;
    SortType sortIndex;
    bool viewDetail;

    public enum TabType
    {
        Friend = 0,
        Follow = 1,
        Follower = 2,
        Max = 3,
    }

    public enum SortType
    {
        Newer = 0,
        Spell = 1,
        Login = 2,
        Max = 3,
    }

    GridScroll Scroll => new(scrollRect, layoutGroup, ViewCol, ViewRow);

    public void OnTabSelect(TabType tab)
    {
        if (blockInput || tab == selectTab || tab is < 0 or >= TabType.Max) return;
        Play(SE.CURSOR);
        selectTab = tab;
        // A marked row becomes the first row, and a button of the card stays marked: 5 gives 0, -7
        // gives -7.
        selectIndex = Math.Min(selectIndex, 0);
        Scroll.ToTop();
        UpdateFriendUI();
        // After the update, which builds the rows and moves the selection to SearchID if the tab
        // is empty.
        MoveCursor(selectIndex);
    }

    /// <summary>
    /// The selection keeps its number, so another player may stand under the cursor afterwards.
    /// </summary>
    public void OnSortChange(SortType sort)
    {
        if (blockInput || sort == sortIndex) return;
        Play(SE.DECISION);
        sortIndex = sort;
        UpdateFriendUI();
    }

    public void OnViewChange(bool isDetail)
    {
        if (blockInput) return;
        Play(SE.DECISION);
        viewDetail = isDetail;
        UpdateFriendUI();
    }

    /// <summary>
    /// Goes round: from Login (2) the next is 3 % 3 = 0, Newer.
    /// </summary>
    void SortOn() => OnSortChange((SortType)(((int)sortIndex + 1) % (int)SortType.Max));

    void ListenToLists()
    {
        foreach (var (tab, head) in tabRoots.Index()) head.Clicked.Add(() => OnTabSelect((TabType)tab));
        sortButton.Clicked.Add(SortOn);
        viewButton.Clicked.Add(() => OnViewChange(!viewDetail));
    }

    void ShowLists(FriendLoadSequencer? loader)
    {
        // Without a loader the lists are empty, so the screen can still be drawn while Open tells
        // what is in the way. The order isn't reset here and lasts from one visit to the next.
        lists = loader is null ? new() : FriendLists.Of(loader);
        selectTab = TabType.Friend;
        selectIndex = (int)SelectType.ChangeName;
        viewDetail = false;
        Scroll.ToTop();
        UpdateFriendUI();
    }

    /// <summary>The cursor stays with its player.</summary>
    void RefreshLists(FriendLoadSequencer loader)
    {
        // Has to be read before the lists change. On a button of the card the index is negative
        // and gives null, so no player is looked for by his id.
        var selected = shown.ElementAtOrDefault(selectIndex)?.UserId;
        lists = FriendLists.Of(loader);
        var place = lists.Sorted(selectTab, sortIndex).FindIndex(row => row.UserId == selected);
        // If the player has left the tab, the index stays, and UpdateFriendUI limits it to the
        // rows there are.
        if (place >= 0) selectIndex = place;
        UpdateFriendUI();
        MoveCursor(selectIndex);
    }

    void UpdateFriendUI()
    {
        shown = lists.Sorted(selectTab, sortIndex);
        // When the last of five rows goes, index 4 becomes 3; when no row is left, SearchID is
        // marked. Buttons of the card are negative and never reach this.
        if (selectIndex >= shown.Count) selectIndex = shown.Count > 0 ? shown.Count - 1 : (int)SelectType.SearchID;
        while (friendUIs.Count < shown.Count) AddRow(friendUIs.Count);
        foreach (var (index, row) in friendUIs.Index())
        {
            row.Owner.Active = index < shown.Count;
            row.SetViewDetail(viewDetail);
            if (index < shown.Count) row.Setup(shown[index]);
        }
        UpdateHeads();
    }

    void UpdateHeads()
    {
        foreach (var (tab, head) in tabRoots.Index()) head.Target!.Color = tab == (int)selectTab ? Color.White : tabInactiveColor;
        sortText.SetGameText(sortIndex switch
        {
            SortType.Newer => FriendText.List_SortNewOrder,
            SortType.Spell => FriendText.List_SortSyllabary,
            _ => FriendText.List_SortLogin,
        });
        reserveImage.SetSprite(!viewDetail);
        friendCount.Text = selectTab == TabType.Follow ? "" : $"{shown.Count}/{FOLLOW_MAX}";
        // Counted in the list of followers itself, not in shown, so the badge is right on each
        // tab.
        var newFollowers = lists.followerList.Count(row => row.IsNew);
        followerCount.Text = $"{newFollowers}";
        followerCount.Owner.Parent!.Active = newFollowers > 0;
        arertText.Owner.Active = selectTab == TabType.Follower;
        emptyText.Owner.Active = shown.Count == 0;
    }

    void AddRow(int index)
    {
        var row = World.Copy(friendUIBase, friendUIBase.Parent).Get<FriendFollowUI>()!;
        row.Owner.Name = $"Row{index}";
        // The action holds the row's place, not its player; OnSelect looks him up in shown when
        // the row is pressed.
        row.SetOnClick(() => OnSelect(index));
        friendUIs.Add(row);
    }

    void UpdateScrollArrows()
    {
        spriteUp.Active = Scroll.HasLinesAbove;
        spriteDown.Active = Scroll.HasLinesBelow(shown.Count);
    }

    void ScrollIntoView(int row) => Scroll.Show(row);
}
