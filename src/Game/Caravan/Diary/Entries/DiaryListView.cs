/*
 * Shows an episode's list of pages and leads from it to a page or back to the selection. The
 * setters just store their values; Init then builds the rows and tabs from them and starts the
 * cycle of pictures, so it must come last. OnFrame offers the pad to the scroll view first and
 * handles moves between titles and tabs itself. Confirm and Cancel both hide the view before they
 * call the controller.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.Caravan;

/// <summary>An episode: the titles of its pages on the right, and on the left a picture or one of its people.</summary>
public sealed partial class DiaryListView : CaravanView
{
    const float PictureSeconds = 60;

    [Setting] DiaryScrollView scrollView = null!;
    [Setting] Image episodeImage = null!;
    [Setting] Label episodeNameText = null!;
    [Setting] DiaryPictures pictures = null!;
    [Setting] Button backButton = null!;

    List<DiaryInfo> diaryEntries = [];
    Dictionary<int, DiaryEntryMasterData> diaryEntryMasterData = [];
    Action<int>? confirmCallback;
    Action? cancelCallback;
    string episodeName = "";
    int eventID;
    int currentEntryImage;
    bool listSelected = true;

    /// <summary>The row of each listed page, where it has one.</summary>
    IEnumerable<DiaryEntryMasterData?> Rows => diaryEntries.Select(entry => diaryEntryMasterData.GetValueOrDefault(entry.msg - KeyOffset));

    public void SetDiaryList(List<DiaryInfo> entries) => diaryEntries = entries;

    public void SetEventID(int id) => eventID = id;

    public void SetEpisodeName(string name) => episodeName = name;

    public void SetDiaryEntryMasterData(Dictionary<int, DiaryEntryMasterData> rows) => diaryEntryMasterData = rows;

    public void SetConfirmCallback(Action<int>? action) => confirmCallback = action;

    public void SetCancelCallback(Action? action) => cancelCallback = action;

    public void Init()
    {
        scrollView.SetItemAction(Confirm);
        scrollView.SetCancelAction(Cancel);
        scrollView.InitDiaryList(diaryEntries);
        episodeNameText.SetLiteralText(episodeName);
        SetUpCharacterInfo();
        ReturnToList();
        // The cycle never ends by itself; without this a second Init would add another one
        // changing the same picture.
        StopRoutines();
        StartRoutine(CycleEntryImages());
    }

    /// <summary>
    /// Takes a place in the list, not an entry's key. Besides the scroll view, the controller calls
    /// it to return to a remembered page.
    /// </summary>
    public void Confirm(int diaryID)
    {
        Owner.Active = false;
        confirmCallback?.Invoke(diaryID);
    }

    /// <param name="playEvent">Keeps the row under the cursor for the next opening.</param>
    public void Cancel(bool playEvent)
    {
        Play(SE.CANCEL);
        HideGuide();
        if (!playEvent) scrollView.ResetSelectedGlobalIndex();
        Owner.Active = false;
        cancelCallback?.Invoke();
    }

    /// <summary>Whether the titles have the cursor, or the people's tabs.</summary>
    public void SetListSelected(bool isSelected)
    {
        listSelected = isSelected;
        scrollView.SetListSelected(isSelected);
        ShowGuide(isSelected ? PadHelpText.Diary_DiaryList : PadHelpText.Diary_DiaryListChara);
    }

    public void SetEpisodeSprite(int index)
    {
        episodeImage.Sprite = pictures.Of(index, eventID);
        // Without a sprite the image is switched off, so no empty frame is drawn.
        episodeImage.Enabled = episodeImage.Sprite is not null;
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(() => Cancel(playEvent: false));
        foreach (var (slot, tab) in characterTabs.Index()) tab.Clicked.Add(() => ChangeCharacterInformation(slot));
    }

    protected override void OnEnabled()
    {
        GrabFocus();
        // This setting belongs to the whole world, not to the view, so OnDisabled has to put it
        // back.
        World.Get<InputState>().TracksManyTouches = false;
    }

    protected override void OnDisabled()
    {
        World.Get<InputState>().TracksManyTouches = true;
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        // When the scroll view has used the input, nothing else acts on it in this frame.
        if (Pad is not { } pad || scrollView.Navigate(pad)) return;
        if (!listSelected) KeepSelection();
        if (pad.IsButtonDown(PAD_BUTTON_LEFT) && listSelected)
        {
            GoToTabs();
        }
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT))
        {
            // Right on the titles changes nothing visible and so stays silent.
            if (!listSelected) Play(SE.CURSOR);
            ReturnToList();
        }
        else if (pad.IsButtonDown(BackButtons))
        {
            Cancel(playEvent: false);
        }
    }

    void ReturnToList()
    {
        // Also clears oldSelectTab through the toggle below, so the next visit to the tabs opens a
        // profile and doesn't count as choosing it again.
        SetListSelected(true);
        Select(null);
        ToggleCharacterInformationView(isEpisode: true);
    }

    IEnumerator CycleEntryImages()
    {
        // Pages without a row count as picture 0 and negative ids are left out. If none remain, a
        // single -1 keeps the list from being empty, which the indexing below relies on.
        List<int> ids = [.. Rows.Select(row => row?.entryImageID ?? 0).Where(id => id >= 0).DefaultIfEmpty(-1)];
        while (true)
        {
            // The field outlives the routine, so each opening moves on a picture. With three ids
            // it goes 0, 1, 2, 0; a place left over from a longer list falls back to 0.
            currentEntryImage = currentEntryImage + 1 < ids.Count ? currentEntryImage + 1 : 0;
            SetEpisodeSprite(ids[currentEntryImage]);
            yield return Wait.Seconds(World.Clock, PictureSeconds);
        }
    }
}
