/*
 * Pages through the diary's sixteen episodes with a set of buttons and reports the chosen episode.
 * Init must come first, as it builds the list that UpdateVisibleEvents spreads over the buttons.
 * The episode behind a button is the page's first episode plus the button's number; both parts
 * live in the shared DiaryPlace, so the next Init can keep them. A turn hides the leaves until the
 * animation calls back, and that hidden state is what blocks input in the meantime.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.Caravan;

/// <summary>The diary's first pages: a button for the whole of it, and one for each episode of which it tells.</summary>
public sealed class DiaryEventSelection : CaravanView
{
    const int EpisodeCount = 16;
    const int MostMemories = 999;
    const string UnknownName = "????????";

    [Setting] DiaryWindowEpisodeItem[] episodeItems = [];
    [Setting] DiaryPictures pictures = null!;
    [Setting] Button prevButton = null!;
    [Setting] Button nextButton = null!;
    [Setting] Button backButton = null!;
    [Setting] Label memoryCount = null!;

    /// <summary>What is written on the leaves; it goes while they turn.</summary>
    [Setting] SceneObject leaves = null!;

    List<EpisodeInfo> episodeInfoList = [];
    Action<int>? selectedEventCallback;
    Action? cancelCallback;
    Action<int, Action?>? callDiaryAnimation;
    bool hasEntries;

    static DiaryPlace Place => DiaryPlace.Current;

    bool blockInput => !leaves.Active;

    public static unsafe int GetCaravanNumber() => GameProxy.gameWork->m_player_top[0];

    public static unsafe int GetNumMemory()
    {
        var member = (CaravanWork*)QuendPluginIF.Orvel_GetCaravanWorkPtr(GetCaravanNumber());
        // Without a record from the core the count is 1, not 0.
        return member is null ? 1 : member->m_numMemory;
    }

    public void SetCallbackAction(Action<int>? action) => selectedEventCallback = action;

    public void SetCancelCallback(Action? action) => cancelCallback = action;

    public void SetCallDiaryAnimationAction(Action<int, Action?>? action) => callDiaryAnimation = action;

    /// <param name="autoOpen">Keeps the page and the button that the reader has left.</param>
    public void Init(List<DiaryInfo> diaryEntries, bool autoOpen)
    {
        // Several pages of one episode fall together in the set. WholeDiary is always in it, so
        // its button counts as open even in an empty diary, and SelectEvent has to ask hasEntries
        // as well.
        HashSet<int> told = [WholeDiary, .. diaryEntries.Select(entry => GetEventIDFromMessageNumber(entry.msg))];
        episodeInfoList = [.. Enumerable.Range(0, EpisodeCount)
            .Select(id => new EpisodeInfo(id, GetEventNameFromID(id), told.Contains(id)))];
        hasEntries = diaryEntries.Count > 0;
        Reset(autoOpen);
        SetMemoryCount();
    }

    public void Reset(bool autoOpen)
    {
        if (!autoOpen)
        {
            Place.eventBundleIndex = 0;
            ResetCursorePos();
        }
        UpdateVisibleEvents();
    }

    public void SetMemoryCount() => memoryCount.SetGameText(DiaryText.Diary_Count, GetNumMemory(), MostMemories);

    /// <summary>Puts the cursor on the first button, or on the one that was chosen last.</summary>
    public void ResetEventButtons(bool resetSelection)
    {
        if (resetSelection) ResetCursorePos();
        // The stored choice is a button's number on the shown page, not an episode's id.
        Select(episodeItems[Place.currentChoice]);
    }

    public void ResetCursorePos() => Place.currentChoice = 0;

    public void SelectEvent(int buttonID)
    {
        // An empty diary has no page to open.
        if (!episodeItems[buttonID].Active || !hasEntries)
        {
            Play(SE.BEEP);
            return;
        }
        Play(SE.DECISION);
        Place.currentChoice = buttonID;
        Hide();
        // With 8 as the page's first episode, button 3 reports episode 11.
        selectedEventCallback?.Invoke(Place.eventBundleIndex + buttonID);
    }

    public void NextPage() => TurnTo(Place.eventBundleIndex + episodeItems.Length, DiaryAnimationState.DIARY_TURN_L);

    public void PreviousPage() => TurnTo(Place.eventBundleIndex - episodeItems.Length, DiaryAnimationState.DIARY_TURN_R);

    protected override void OnCreated()
    {
        foreach (var (index, item) in episodeItems.Index()) item.Clicked.Add(() => SelectEvent(index));
        prevButton.Clicked.Add(PreviousPage);
        nextButton.Clicked.Add(NextPage);
        backButton.Clicked.Add(Cancel);
    }

    protected override void OnEnabled()
    {
        GrabFocus();
        ShowGuide(PadHelpText.Diary_SelectDiary);
    }

    protected override void OnFrame()
    {
        if (blockInput || Pad is not { } pad) return;
        KeepSelection();
        if (pad.IsButtonDown(BackButtons)) Cancel();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) PreviousPage();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) NextPage();
    }

    void Cancel()
    {
        // The back button comes here directly, without the check in OnFrame.
        if (blockInput) return;
        Hide();
        cancelCallback?.Invoke();
    }

    void Hide()
    {
        HideGuide();
        Owner.Active = false;
    }

    void TurnTo(int firstEpisode, DiaryAnimationState motion)
    {
        // A page that would start outside 0 to 15 is refused without a sound. With eight buttons,
        // going back from 0 gives -8 and going on from 8 gives 16, so both stop here.
        if (blockInput || firstEpisode is < 0 or >= EpisodeCount) return;
        Play(SE.DECISION);
        // Hidden before the call, since an animation that called back at once would otherwise
        // leave the leaves hidden and input blocked. The receiver must run its callback: nothing
        // else here shows them again.
        leaves.Active = false;
        callDiaryAnimation?.Invoke((int)motion, () =>
        {
            Place.eventBundleIndex = firstEpisode;
            UpdateVisibleEvents();
            leaves.Active = true;
            Select(episodeItems[0]);
        });
    }

    void UpdateVisibleEvents()
    {
        foreach (var (index, item) in episodeItems.Index())
        {
            var id = Place.eventBundleIndex + index;
            var episode = episodeInfoList.ElementAtOrDefault(id);
            // The last page may have more buttons than episodes: with six buttons and 12 first,
            // ids 16 and 17 are hidden. An episode that is not yet told keeps its button, but
            // under the unknown name and without a picture.
            item.Owner.Active = id < EpisodeCount;
            item.Active = episode.active;
            item.SetName(episode.active ? episode.name : UnknownName);
            item.SetImage(episode.active ? pictures.episodeImages.ElementAtOrDefault(id) : null);
        }
        prevButton.Owner.Active = Place.eventBundleIndex > 0;
        nextButton.Owner.Active = Place.eventBundleIndex + episodeItems.Length < EpisodeCount;
    }
}
