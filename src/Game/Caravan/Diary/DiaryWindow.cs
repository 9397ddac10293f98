/*
 * Shows one page of the diary and handles paging, closing and replaying its memory. The controller
 * hands over picture, page and entry, then calls OpenDiary to draw them; paging goes back to it
 * through callbacks, and it answers with the next page. The phase keeps actions apart: turning,
 * closing and replaying each leave Reading, the one state in which pad input is taken. OnEnabled
 * sets it back, so a window shown again accepts input whatever ended its last use.
 */
using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.Caravan;

/// <summary>An open page of the diary. Its words come from the core, in a message window; a bookmark plays its scene again.</summary>
public sealed class DiaryWindow : CaravanView
{
    const int MessageWindowNo = 4;
    const int MessageX = 80, MessageY = 60;

    /// <summary>Without a frame, and all at once.</summary>
    const int MessageAttributes = 49;

    const string BookmarkTrigger = "Play";

    static readonly int BookmarkExit = Animator.Hash("Exit");

    /// <summary>Shows the page's title.</summary>
    [Setting] Label year = null!;

    [Setting] Label dateText = null!;
    [Setting] Label pageText = null!;
    [Setting] Image picture = null!;
    [Setting] Button nextPage = null!;
    [Setting] Button prevPage = null!;
    [Setting] Button nextTen = null!;
    [Setting] Button prevTen = null!;
    [Setting] Button backButton = null!;
    [Setting] Button bookmarkButton = null!;
    [Setting] Animator bookmarkAnimator = null!;

    DiaryInfo currentDiary;
    int currentPage;
    int maxPage;
    Action<bool>? nextPageCallback;
    Action<bool>? previousPageCallback;
    Action? closeCallback;
    Action? cutsceneCallback;
    Action<int, Action?>? callDiaryAnimation;
    /// <summary>
    /// Guards against overlapping actions; buttons reach the methods without passing OnFrame, so
    /// the methods check it themselves.
    /// </summary>
    Phase phase;

    enum Phase
    {
        Reading,
        Turning,
        Closing,
        Replaying,
    }

    /// <summary>Raised before the scene is left for a memory.</summary>
    public Signal Replaying { get; } = new();

    /// <summary>
    /// currentPage counts from 0: with maxPage 5, index 4 is the last and 4 + 1 &lt; 5 fails.
    /// </summary>
    bool HasNext => currentPage + 1 < maxPage;

    bool HasPrevious => currentPage > 0;

    /// <summary>
    /// Static, so that the controller can clear the words without regard to which view is open.
    /// </summary>
    public static void CloseMessage() => MessageFactory.Instance?.CloseWindow(MessageWindowNo, restoreCamera: false);

    public void SetCloseCallback(Action? action) => closeCallback = action;

    public void SetCutsceneCallback(Action? action) => cutsceneCallback = action;

    /// <param name="action">Told whether ten pages are meant.</param>
    public void SetNextPageCallback(Action<bool>? action) => nextPageCallback = action;

    public void SetPreviousPageCallback(Action<bool>? action) => previousPageCallback = action;

    public void SetCallDiaryAnimationAction(Action<int, Action?>? action) => callDiaryAnimation = action;

    public void SetPicture(Sprite? sprite) => picture.Sprite = sprite;

    public void SetCurrentPage(int page, int numPages, DiaryInfo info)
    {
        currentPage = page;
        maxPage = numPages;
        currentDiary = info;
    }

    public void OpenDiary()
    {
        // If the core has no text for the entry, no message is opened, but title, date, page
        // number and buttons are still brought up to date.
        ShowMessage();
        year.SetLiteralText(currentDiary.name);
        dateText.SetGameText(DiaryText.Diary_Years, currentDiary.year);
        pageText.SetGameText(DiaryText.Diary_Page, currentPage + 1, maxPage);
        UpdateButtons();
    }

    public void UpdateButtons()
    {
        nextPage.Owner.Active = nextTen.Owner.Active = HasNext;
        prevPage.Owner.Active = prevTen.Owner.Active = HasPrevious;
        bookmarkButton.Owner.Active = currentDiary.hasEvent;
        if (currentDiary.hasEvent) bookmarkAnimator.SetTrigger(BookmarkTrigger);
        // The tutorial's case comes first and so overrides the four that depend on paging and
        // memory.
        ShowGuide((HasNext || HasPrevious, currentDiary.hasEvent) switch
        {
            _ when ApplicationController.Instance?.GetTutorialFlag() == true => PadHelpText.Diary_ShowDiarNew,
            (true, true) => PadHelpText.Diary_ShowDiary,
            (true, false) => PadHelpText.Diary_ShowDiaryNoMemory,
            (false, true) => PadHelpText.Diary_ShowDiaryNoPaging,
            (false, false) => PadHelpText.Diary_ShowDiaryNoPagingNoMemory,
        });
    }

    public void NextPage(bool skip10)
    {
        // One further page is enough even for a leap of ten; the controller stops at the last.
        if (HasNext) Turn(skip10 ? DiaryAnimationState.DIARY_LAST_L : DiaryAnimationState.DIARY_TURN_L, nextPageCallback, skip10);
    }

    public void PreviousPage(bool skip10)
    {
        if (HasPrevious) Turn(skip10 ? DiaryAnimationState.DIARY_LAST_R : DiaryAnimationState.DIARY_TURN_R, previousPageCallback, skip10);
    }

    public void CloseWindow()
    {
        // Turning isn't refused here, so the back button can close the window while a page is
        // still on its way.
        if (phase is Phase.Closing or Phase.Replaying) return;
        phase = Phase.Closing;
        HideGuide();
        Play(SE.CANCEL);
        // Drops a page change still waiting in WaitForAnimation; otherwise it could draw a new
        // page and message into the closing window.
        StopRoutines();
        if (currentDiary.hasEvent) StartRoutine(WaitForAnimation(CloseWindowCallback));
        else CloseWindowCallback();
    }

    public void PlayEvent()
    {
        if (!currentDiary.hasEvent || phase != Phase.Reading) return;
        // The phase is set before anyone is told, so a second press can't start the memory twice.
        phase = Phase.Replaying;
        // Listeners must act before the replay begins: the controller uses this to move itself out
        // of the scene.
        Replaying.Raise();
        MemoryReplay.Start(currentDiary.msg, cutsceneCallback);
    }

    protected override void OnCreated()
    {
        nextPage.Clicked.Add(() => NextPage(skip10: false));
        prevPage.Clicked.Add(() => PreviousPage(skip10: false));
        nextTen.Clicked.Add(() => NextPage(skip10: true));
        prevTen.Clicked.Add(() => PreviousPage(skip10: true));
        backButton.Clicked.Add(CloseWindow);
        bookmarkButton.Clicked.Add(PlayEvent);
    }

    protected override void OnEnabled()
    {
        phase = Phase.Reading;
        GrabFocus();
    }

    protected override void OnFrame()
    {
        // The else-if chain lets one action through per frame, with closing ahead of replaying and
        // paging.
        if (phase != Phase.Reading || Pad is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_A | BackButtons)) CloseWindow();
        else if (pad.IsButtonDown(PAD_BUTTON_X)) PlayEvent();
        else if (pad.IsButtonDown(PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT)) PreviousPage(skip10: false);
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT)) NextPage(skip10: false);
        else if (pad.IsButtonDown(PAD_TRIGGER_L)) PreviousPage(skip10: true);
        else if (pad.IsButtonDown(PAD_TRIGGER_R)) NextPage(skip10: true);
    }

    unsafe void ShowMessage()
    {
        if (MessageFactory.Instance is not { } messages || OrvelEngine.Instance is not { } core) return;
        var text = core.GetDiaryMessage(currentDiary.msg);
        if (text is null) return;
        // The values belong to the window's number and are set before it opens, for the text to
        // use.
        messages.SetMessageValue(MessageWindowNo, 0, currentDiary.year);
        messages.SetMessageValue(MessageWindowNo, 1, currentDiary.val1);
        messages.SetMessageValue(MessageWindowNo, 2, currentDiary.val2);
        var message = new MessageInfo
        {
            no = MessageWindowNo,
            x = MessageX,
            y = MessageY,
            attr = MessageAttributes,
            face = -1,
            name = -1,
            msg = (nint)text,
            tag = currentDiary.msg,
        };
        messages.OpenWindow(message, diary: true);
    }

    void Turn(DiaryAnimationState motion, Action<bool>? turn, bool skip10)
    {
        // A refused turn makes no sound and leaves the old message standing.
        if (!CanControl() || phase != Phase.Reading) return;
        Play(SE.DECISION);
        phase = Phase.Turning;
        CloseMessage();
        // Two waits run side by side: this one changes the page once the bookmark is gone, while
        // the book's callback below ends the Turning phase. Neither waits for the other.
        StartRoutine(WaitForAnimation(() => turn?.Invoke(skip10)));
        callDiaryAnimation?.Invoke((int)motion, () =>
        {
            // Closing may have begun during the movement; setting Reading regardless would take
            // input again in a window that is going away.
            if (phase == Phase.Turning) phase = Phase.Reading;
        });
    }

    /// <summary>Draws the bookmark out, if there is one, and calls back when it has gone.</summary>
    IEnumerator WaitForAnimation(Action callback)
    {
        // currentDiary is still the old page here, since the callback is what brings the new one.
        if (currentDiary.hasEvent) bookmarkAnimator.Play(BookmarkExit);
        // At least one frame passes before the state is read, so the animator has had time to
        // enter Exit. Without a bookmark that single frame is the whole wait.
        do yield return null;
        while (currentDiary.hasEvent && bookmarkAnimator.CurrentState().NameHash == BookmarkExit);
        callback();
    }

    void CloseWindowCallback()
    {
        // Hidden before the controller is told, because its callback opens another view or closes
        // the diary.
        Owner.Active = false;
        CloseMessage();
        closeCallback?.Invoke();
    }
}
