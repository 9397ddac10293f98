/*
 * Narrows the member's letters by sender group and reading state, and orders them by age or sender
 * name. A toggle or the sort button changes the state, then ListAnew runs FilterThenSort to build
 * the new list and Init to put it into the rows. The sender group is read from the two check boxes
 * each time, while the reading state and sort mode are kept in fields. Letters and sender names
 * have to be handed in before filtering, as both are only read from here.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

// Which letters are listed, and in which order.
partial class LetterListView
{
    const string SortingCulture = "ja-JP";

    [Setting] Toggle checkFamily = null!;
    [Setting] Toggle checkOther = null!;
    [Setting] Toggle allToggle = null!;
    [Setting] Toggle unreadToggle = null!;
    [Setting] Toggle unrepliedToggle = null!;
    [Setting] Button sortButton = null!;
    [Setting] Label sortModeText = null!;

    List<Letter> filteredAndSortedList = [];
    /// <summary>
    /// The alphabetical order walks through these names, so a letter whose sender isn't among them
    /// would drop out of it, and a name held twice would list its letters twice.
    /// </summary>
    List<string> senders = [];
    /// <summary>
    /// Sender ids of the family, read again whenever the view is enabled. Before that it is empty
    /// and everyone counts as OTHER, which makes no difference while both boxes are on.
    /// </summary>
    List<int> familyIDs = [];
    SortMode currentSortMode = SortMode.NEWEST;
    ReadStateFilterMode currentReadStateFilterMode;

    public enum SortMode
    {
        ALPHABETICAL,
        OLDEST,
        NEWEST,
    }

    public enum FilterMode
    {
        FAMILY,
        OTHER,
        BOTH,
        NONE,
    }

    public enum ReadStateFilterMode
    {
        ALL,
        UNREAD,
        UNREPLIED,
    }

    /// <summary>What the rows show, from the top.</summary>
    public IReadOnlyList<Letter> Listed => filteredAndSortedList;

    FilterMode currentFilterMode => (checkFamily.IsOn, checkOther.IsOn) switch
    {
        (true, true) => FilterMode.BOTH,
        (true, false) => FilterMode.FAMILY,
        (false, true) => FilterMode.OTHER,
        (false, false) => FilterMode.NONE,
    };

    /// <param name="names">Sorted in place.</param>
    public void SetSenders(List<string> names) => senders = names;

    public void InitGameText() => SetStaticStrings();

    public void SetStaticStrings() => sortModeText.SetGameText(currentSortMode switch
    {
        SortMode.NEWEST => LetterText.List_SortNewOrder,
        SortMode.OLDEST => LetterText.List_SortOldOrder,
        _ => LetterText.List_SortSyllabary,
    });

    /// <summary>
    /// Sets the toggles silently so that their handlers don't each list anew and play the cursor
    /// sound. The rows stay as they are until FilterThenSort and then Init are called.
    /// </summary>
    public void ResetFilter()
    {
        currentSortMode = SortMode.NEWEST;
        currentReadStateFilterMode = ReadStateFilterMode.ALL;
        SetStaticStrings();
        checkFamily.SetSilently(true);
        checkOther.SetSilently(true);
        allToggle.SetSilently(true);
        unreadToggle.SetSilently(false);
        unrepliedToggle.SetSilently(false);
    }

    /// <summary>True when the list's length has changed.</summary>
    public bool FilterThenSort()
    {
        // Only the lengths are compared: a new order, or other letters in the same number, still
        // gives false.
        var before = filteredAndSortedList.Count;
        filteredAndSortedList = [.. Sorted(letterList.Where(letter => PassesSender(letter) && PassesReadState(letter)))];
        return filteredAndSortedList.Count != before;
    }

    public void ChangeSortMode()
    {
        currentSortMode = currentSortMode switch
        {
            SortMode.NEWEST => SortMode.OLDEST,
            SortMode.OLDEST => SortMode.ALPHABETICAL,
            _ => SortMode.NEWEST,
        };
        SetStaticStrings();
        ListAnew();
    }

    public void ChangeFamilyFilter(bool on) => ChangeSenders(on, other: checkOther);

    public void ChangeOtherFilter(bool on) => ChangeSenders(on, other: checkFamily);

    public void ReadStateAllToggle(bool on) => ChangeReadState(on, ReadStateFilterMode.ALL);

    public void ReadStateUnreadToggle(bool on) => ChangeReadState(on, ReadStateFilterMode.UNREAD);

    public void ReadStateUnrepliedToggle(bool on) => ChangeReadState(on, ReadStateFilterMode.UNREPLIED);

    void ListenToFilters()
    {
        checkFamily.Changed.Add(ChangeFamilyFilter);
        checkOther.Changed.Add(ChangeOtherFilter);
        allToggle.Changed.Add(ReadStateAllToggle);
        unreadToggle.Changed.Add(ReadStateUnreadToggle);
        unrepliedToggle.Changed.Add(ReadStateUnrepliedToggle);
        sortButton.Clicked.Add(ChangeSortMode);
    }

    // One group of senders always stays on.
    void ChangeSenders(bool on, Toggle other)
    {
        // With only the family box on, switching it off turns the other box on, so the filter goes
        // from FAMILY to OTHER and not to NONE.
        if (!on) other.SetSilently(true);
        ListAnew();
    }

    void ChangeReadState(bool on, ReadStateFilterMode mode)
    {
        // A toggle that goes off is ignored; the one that goes on sets the mode, so the list is
        // built once for a switch between two of them.
        if (!on) return;
        currentReadStateFilterMode = mode;
        ListAnew();
    }

    void ListAnew()
    {
        Play(SE.CURSOR);
        FilterThenSort();
        Init();
    }

    /// <summary>
    /// A sender in familyIDs passes under FAMILY or BOTH, anyone else under OTHER or BOTH. Under
    /// NONE nothing passes.
    /// </summary>
    bool PassesSender(Letter letter) =>
        currentFilterMode == FilterMode.BOTH
        || currentFilterMode == (familyIDs.Contains(letter.senderID) ? FilterMode.FAMILY : FilterMode.OTHER);

    bool PassesReadState(Letter letter) => currentReadStateFilterMode switch
    {
        ReadStateFilterMode.UNREAD => !letter.read,
        ReadStateFilterMode.UNREPLIED => letter.AwaitsReply,
        _ => true,
    };

    // The record holds the newest letter first.
    IEnumerable<Letter> Sorted(IEnumerable<Letter> letters)
    {
        if (currentSortMode == SortMode.NEWEST) return letters;
        // No date is compared; the order rests on the place in the record, so ids 0, 1, 2 become
        // 2, 1, 0.
        if (currentSortMode == SortMode.OLDEST) return letters.Reverse();
        senders.Sort(StringComparer.Create(CultureInfo.GetCultureInfo(SortingCulture), ignoreCase: true));
        // The lookup keeps the incoming order within a sender, so each sender's letters stay
        // newest first. A name whose letters were all filtered out yields an empty group and adds
        // no row.
        var bySender = letters.ToLookup(letter => letter.sender);
        return senders.SelectMany(sender => bySender[sender]);
    }
}
