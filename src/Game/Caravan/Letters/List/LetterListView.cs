/*
 * Shows the filtered letters on a sheet that rolls open and shut, and reports which one was chosen
 * or that the list was left. The caller sets the letters and callbacks and filters once, then
 * ShowAnim fills the rows and opens the sheet. Confirm passes on a letter's id at once, while
 * Cancel calls back only after the sheet has rolled up. Both movements share one tween, so
 * starting either stops the other.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

/// <summary>The member's letters on a sheet that unrolls, with filters beside them.</summary>
public sealed partial class LetterListView : CaravanView
{
    const float RollSeconds = 0.5f;

    static readonly Vector2 DEFAULT_LETTER_BG_SIZE = new(1550, 810);
    static readonly Vector2 RolledUp = DEFAULT_LETTER_BG_SIZE with { X = 0 };

    [Setting] LetterScrollView scrollView = null!;
    [Setting] SceneObject emptyNote = null!;
    [Setting] CanvasGroup uiTitle = null!;
    [Setting] UiRect letterBgRect = null!;
    [Setting] SceneObject[] animationHideObjectList = [];
    [Setting] Button backButton = null!;

    List<Letter> letterList = [];
    Action<int>? confirmCallback;
    Action? cancelCallback;
    Tween? seq;
    /// <summary>
    /// Set from the start of Cancel until its roll ends, so repeated presses give one callback.
    /// </summary>
    bool isClosing;

    bool IsRolling => seq is { IsDone: false };

    public void SetConfirmCallback(Action<int>? action) => confirmCallback = action;

    public void SetCancelCallback(Action? action) => cancelCallback = action;

    public void SetList(List<Letter> letters) => letterList = letters;

    /// <summary>Fills the rows anew and goes to the first.</summary>
    public void Init()
    {
        // Takes the list as FilterThenSort left it; without that call first, the rows would show
        // the former selection.
        FillRows();
        scrollView.ResetScrollView();
    }

    /// <param name="isReset">False goes back to the row of the letter that was read.</param>
    public void ShowAnim(bool isReset)
    {
        if (IsRolling) return;
        ShowBody(true);
        FillRows();
        if (isReset) scrollView.ResetScrollView();
        else scrollView.SelectSelectedItem();
        Roll(isOpening: true).Then(() =>
        {
            ShowBody(true);
            // Without rows the list's control is disabled, so the selection goes to a filter that
            // can still be reached.
            Select(scrollView.Control.Enabled ? scrollView.Control : allToggle);
        });
    }

    /// <summary>Rolls the sheet up and then calls back, also while the list is hidden.</summary>
    public void Cancel()
    {
        if (isClosing) return;
        Play(SE.CANCEL);
        isClosing = true;
        // This may cut short an opening roll: the sheet then jumps to full size before it rolls
        // up.
        Roll(isOpening: false).Then(() =>
        {
            isClosing = false;
            cancelCallback?.Invoke();
        });
    }

    /// <summary>Nobody is called back.</summary>
    public void StopAnimation()
    {
        seq?.Kill();
        // The killed roll no longer reaches the step that clears this, and Cancel would stay
        // blocked without it.
        isClosing = false;
    }

    public void Confirm(int letter)
    {
        // Remembered before the callback, so that a later ShowAnim(false) finds the row of this
        // letter.
        scrollView.SetSelectLetter(letter);
        confirmCallback?.Invoke(letter);
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(Cancel);
        scrollView.SetItemAction(Confirm);
        ListenToFilters();
    }

    protected override void OnEnabled()
    {
        GrabFocus();
        familyIDs = GetFamilyIdList();
    }

    protected override void OnFrame()
    {
        if (Pad is not { } pad) return;
        // The parts of the sheet are hidden during a roll, so the selection is left alone until
        // ShowAnim sets it at the end. Going back works even then.
        if (!IsRolling) KeepSelection();
        if (pad.IsButtonDown(BackButtons)) Cancel();
    }

    void FillRows()
    {
        scrollView.InitLetterList(filteredAndSortedList);
        emptyNote.Active = filteredAndSortedList.Count == 0;
    }

    void ShowBody(bool isShown)
    {
        foreach (var part in animationHideObjectList) part.Active = isShown;
    }

    Tween Roll(bool isOpening)
    {
        seq?.Kill();
        // Hides the contents for the whole movement; the opening roll shows them again when it is
        // done, the closing one leaves them hidden.
        ShowBody(false);
        uiTitle.Alpha = isOpening ? 0 : 1;
        letterBgRect.SizeDelta = isOpening ? RolledUp : DEFAULT_LETTER_BG_SIZE;
        return seq = Owner.Sequence()
            .Append(uiTitle.FadeTo(isOpening ? 1 : 0, RollSeconds))
            .Join(letterBgRect.ResizeTo(isOpening ? DEFAULT_LETTER_BG_SIZE : RolledUp, RollSeconds));
    }
}
