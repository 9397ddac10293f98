/*
 * Steers the diary between the episode selection, an episode's list and a page.
 * ActivateDiaryController starts IEInit, which reads the entries and then opens the selection or
 * goes straight to a page; after a replayed memory it skips this and shows the kept page again.
 * The views report back through callbacks set in OnCreated, and most changes of view wait for a
 * movement of the book. The list being leafed through is in pages, and currentPage is an index
 * into it. DiaryPlace remembers the reader's place beyond this component, so its flag has to be
 * set and cleared along with the views.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Caravan;

/// <summary>
/// The diary. It lies on the open book of the world map's menu, and shows in turn the episodes, the list of one, and a page.
/// </summary>
public sealed partial class DiaryController : Component
{
    const int PagesInALeap = 10;

    [Setting] DiaryWindow diaryWindow = null!;
    [Setting] DiaryEventSelection diaryEventSelection = null!;
    [Setting] DiaryListView diaryListView = null!;
    [Setting] DiaryPictures pictures = null!;

    List<DiaryInfo> diaryEntries = [];
    Dictionary<int, DiaryEntryMasterData> entryData = [];

    /// <summary>The entries that can be leafed through: those of an episode, or all.</summary>
    List<DiaryInfo> pages = [];

    Action? onDiaryClose;
    int currentPage;
    /// <summary>
    /// Decides where a closed page leads: to this episode's list, or for WholeDiary to the
    /// selection.
    /// </summary>
    int currentEventID;
    bool openDiaryWait;
    bool initialised;

    /// <summary>From where the page was opened to which the diary returns.</summary>
    public enum ReturnDiaryType
    {
        None,
        DiaryEntry,
        Diary,
    }

    public enum DiaryWindowType
    {
        CONTENT,
        EVENT,
        LIST,
        NONE,
    }

    public DiaryListView GetDiaryListView => diaryListView;

    static DiaryPlace Place => DiaryPlace.Current;

    public int GetDiaryCount() => diaryEntries.Count;

    public bool IsInited() => initialised;

    /// <summary>The diary is on its way straight to a page.</summary>
    public bool GetOpenDiaryWait() => openDiaryWait;

    /// <param name="callback">Runs when the player has closed the diary.</param>
    /// <param name="openToLatest">Begins with the newest page in place of the episodes.</param>
    public void ActivateDiaryController(Action? callback, bool openToLatest)
    {
        onDiaryClose = callback;
        Owner.Active = true;
        // After a replay the entries, pages and currentPage are still those from before it, so
        // nothing is read again.
        if (exitedToCutScene) ReturnFromCutScene();
        else StartRoutine(IEInit(openToLatest));
    }

    public void OpenDiaryEpisode(int id, bool fromEventView)
    {
        // Stored before the book moves, since IEInit checks the remembered page against this
        // episode's entries at the next opening.
        Place.returnEpisodeId = id;
        Turn(fromEventView ? DiaryAnimationState.DIARY_LAST_L : DiaryAnimationState.DIARY_TURN_R, () =>
        {
            currentEventID = id;
            DiaryWindow.CloseMessage();
            if (id == WholeDiary) OpenDiary();
            else OpenList();
            EndAutoOpen();
        });
    }

    public void OpenDiaryMenu(bool firstTime)
    {
        DiaryWindow.CloseMessage();
        if (firstTime) Show();
        else Turn(DiaryAnimationState.DIARY_LAST_R, Show);

        void Show()
        {
            OpenEventSelection();
            diaryEventSelection.ResetEventButtons(resetSelection: firstTime);
        }
    }

    public void OpenEventSelection()
    {
        DiaryWindow.CloseMessage();
        OpenWindow(DiaryWindowType.EVENT);
    }

    public void OpenWindow(DiaryWindowType type)
    {
        // NONE leaves the views as they are; it doesn't hide them.
        if (type == DiaryWindowType.NONE) return;
        // Hiding all first also switches an already open view off and on, which lets DiaryWindow
        // start again in its Reading phase.
        HideViews();
        diaryWindow.Owner.Active = type == DiaryWindowType.CONTENT;
        diaryEventSelection.Owner.Active = type == DiaryWindowType.EVENT;
        diaryListView.Owner.Active = type == DiaryWindowType.LIST;
    }

    /// <summary>Opens a page of the episode's list.</summary>
    public void OpenDiaryEntry(int entry) => Turn(DiaryAnimationState.DIARY_TURN_L, () =>
    {
        Place.returnFlg = ReturnDiaryType.DiaryEntry;
        OpenWindow(DiaryWindowType.CONTENT);
        ShowPage(entry);
    });

    /// <summary>Opens the whole diary: where the reader was, or else at its newest page.</summary>
    public void OpenDiary()
    {
        pages = diaryEntries;
        // ShowPage can't work on an empty list, as Math.Clamp throws when its upper bound is -1.
        // An empty diary therefore shows the selection.
        if (pages.Count == 0)
        {
            OpenDiaryMenu(firstTime: true);
            return;
        }
        // The flag must be read before the next line sets it. With 12 entries and no remembered
        // place, the page is index 11.
        var page = Place.returnFlg == ReturnDiaryType.Diary ? Place.returnPage : pages.Count - 1;
        Place.returnFlg = ReturnDiaryType.Diary;
        OpenWindow(DiaryWindowType.CONTENT);
        ShowPage(page);
    }

    /// <summary>
    /// May ask for a page out of range, as ShowPage clamps it: of 12 pages, ten on from index 8
    /// gives 18 and ends at 11.
    /// </summary>
    public void NextPage(bool skip10) => ShowPage(currentPage + (skip10 ? PagesInALeap : 1));

    public void PreviousPage(bool skip10) => ShowPage(currentPage - (skip10 ? PagesInALeap : 1));

    public void DiaryWindowClose()
    {
        // Must come before the list is opened again: OpenList would see the flag and jump straight
        // back to the page just closed.
        Place.returnFlg = ReturnDiaryType.None;
        if (ApplicationController.Instance?.GetTutorialFlag() == true) CloseDiaryMenu();
        else if (currentEventID == WholeDiary) OpenDiaryMenu(firstTime: false);
        else OpenDiaryEpisode(currentEventID, fromEventView: false);
    }

    public void CloseDiaryMenu()
    {
        DiaryWindow.CloseMessage();
        HideViews();
        diaryEventSelection.ResetCursorePos();
        Owner.Active = false;
        AudioManager.Instance?.PlaySE(SE.DIARY_CLOSE);
        onDiaryClose?.Invoke();
    }

    protected override void OnCreated()
    {
        diaryWindow.SetCloseCallback(DiaryWindowClose);
        diaryWindow.SetCutsceneCallback(OnExitToCutSceneCallback);
        diaryWindow.SetNextPageCallback(NextPage);
        diaryWindow.SetPreviousPageCallback(PreviousPage);
        diaryWindow.SetCallDiaryAnimationAction(CallDiaryAnimation);
        // Raised before the replay starts, so this component has left the scene by the time the
        // scene is given up.
        diaryWindow.Replaying.Add(OutlastScene);
        diaryListView.SetConfirmCallback(OpenDiaryEntry);
        diaryListView.SetCancelCallback(() => OpenDiaryMenu(firstTime: false));
        diaryEventSelection.SetCallbackAction(id => OpenDiaryEpisode(id, fromEventView: true));
        diaryEventSelection.SetCancelCallback(CloseDiaryMenu);
        diaryEventSelection.SetCallDiaryAnimationAction(CallDiaryAnimation);
    }

    // The entries are read at every opening: another game may have been loaded since the last.
    IEnumerator IEInit(bool openToLatest)
    {
        yield return null;
        var store = WorldMapAssetLoader.Instance!;
        // Takes the number of entries already held, and runs before the list is taken from the
        // store.
        OrvelEngine.Instance?.FetchDiaryData(store.GetDiaryEntries().Count);
        diaryEntries = store.GetDiaryEntries();
        currentPage = 0;
        currentEventID = WholeDiary;
        // A remembered page that the present entries don't reach is dropped. This needs the new
        // diaryEntries, and must precede the uses of IsOnPage below.
        if (Place.returnPage >= EntriesOf(Place.returnEpisodeId).Count) Place.returnFlg = ReturnDiaryType.None;
        diaryEventSelection.Init(diaryEntries, autoOpen: Place.IsOnPage);
        initialised = true;
        ActiveDiaryNext(openToLatest);
    }

    void ActiveDiaryNext(bool openToLatest)
    {
        // A remembered page wins over openToLatest. With none, WholeDiary leads to OpenDiary,
        // which picks the newest page.
        openDiaryWait = Place.IsOnPage || openToLatest;
        if (openDiaryWait) OpenDiaryEpisode(Place.IsOnPage ? Place.returnEpisodeId : WholeDiary, fromEventView: true);
        else OpenDiaryMenu(firstTime: true);
    }

    // An arrival that opens the diary by itself has switched the pad off.
    void EndAutoOpen()
    {
        // The flag makes repeated calls harmless: the pad is switched on once for each automatic
        // opening, whether that ends with a page or with the component being disabled.
        if (openDiaryWait) PadController.Instance?.ActivateInput();
        openDiaryWait = false;
    }

    List<DiaryInfo> EntriesOf(int episode) =>
        episode == WholeDiary ? diaryEntries : diaryEntries.FindAll(entry => GetEventIDFromMessageNumber(entry.msg) == episode);

    void OpenList()
    {
        pages = EntriesOf(currentEventID);
        diaryListView.SetDiaryList(pages);
        diaryListView.SetEventID(currentEventID);
        diaryListView.SetEpisodeName(GetEventNameFromID(currentEventID));
        diaryListView.SetDiaryEntryMasterData(entryData);
        OpenWindow(DiaryWindowType.LIST);
        // Init builds the rows, tabs and pictures from what was set above, so it has to follow the
        // setters.
        diaryListView.Init();
        // Returning to a page goes through the list as if the player had chosen the row, so
        // closing the page finds the list prepared.
        if (Place.IsOnPage) diaryListView.Confirm(Place.returnPage);
    }

    void ShowPage(int page)
    {
        currentPage = Math.Clamp(page, 0, pages.Count - 1);
        Place.returnPage = currentPage;
        var entry = pages[currentPage];
        // -1 stands for an entry without a row in the table.
        var picture = GetDiaryEntryMasterDataFromDiaryItemID(currentPage)?.entryImageID ?? -1;
        diaryWindow.SetPicture(pictures.Of(picture, Math.Max(GetEventIDFromMessageNumber(entry.msg), WholeDiary)));
        // Page and entry must be set before OpenDiary, which draws from them.
        diaryWindow.SetCurrentPage(currentPage, pages.Count, entry);
        diaryWindow.OpenDiary();
    }

    void HideViews()
    {
        diaryWindow.Owner.Active = false;
        diaryEventSelection.Owner.Active = false;
        diaryListView.Owner.Active = false;
    }
}
