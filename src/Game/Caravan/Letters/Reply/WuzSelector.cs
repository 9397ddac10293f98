/*
 * Edits an amount of money on top of WuzDigits, which holds the digits, the cursor and the limit.
 * Being enabled resets it to zero with the current purse, so a starting number has to be set after
 * that. Each frame the pad first edits digits, then A moves on to the next button and a second A
 * confirms; back undoes these stages one at a time. Refresh copies the state to the labels, and
 * the callbacks hand the result to the reply.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Caravan;

/// <summary>Shows the money that goes with a reply, and lets keys and pad change it digit by digit.</summary>
public sealed class WuzSelector : CaravanView
{
    /// <summary>The units first.</summary>
    [Setting] Label[] digitsText = [];

    [Setting] Label currentAmountText = null!;

    /// <summary>Marks the digit that up and down change.</summary>
    [Setting] UiRect cryastalRect = null!;

    [Setting] Button nextButton = null!;
    [Setting] SceneObject nextCursor = null!;

    /// <summary>
    /// Replaced on every reset, because the money held is fixed when a WuzDigits is made.
    /// </summary>
    WuzDigits digits = new(0);
    Action<int>? confirmCallback;
    Action? cancelCallback;
    /// <summary>
    /// True in the second stage, where the digits are locked and A confirms.
    /// </summary>
    bool nextButtonSelected;

    /// <summary>The leading member's money where no player stands in a stage.</summary>
    public static int GetOutGameCaravanWorkWuz() => LetterUtils.GetCaravanNumber() < 0 ? 0 : LetterUtils.Record().m_wuz;

    /// <summary>The money that the member can give.</summary>
    public static int Purse => Player.GetReadyPlayer()?.GetWuz() ?? GetOutGameCaravanWorkWuz();

    public void SetConfirmCallback(Action<int>? action) => confirmCallback = action;

    public void SetCancelCallback(Action? action) => cancelCallback = action;

    public int GetNumber() => digits.Number;

    public int GetNumberOfDigits() => digits.Length;

    public void ResetSelector()
    {
        digits = new WuzDigits(Purse);
        nextButtonSelected = false;
        currentAmountText.SetGameText(LetterText.Reply_Wuz, digits.Held);
        Refresh();
    }

    /// <summary>
    /// The amount is held between 0 and the purse: 900 with 500 held becomes 500.
    /// </summary>
    public void SetNumber(int number)
    {
        digits.Number = number;
        Refresh();
    }

    /// <param name="places">The units first.</param>
    public void SetDigits(int[] places) => SetNumber(places.Reverse().Aggregate(0, (number, digit) => number * 10 + digit));

    /// <summary>
    /// Moves the marker sideways and keeps its height; digit must be an index of digitsText.
    /// </summary>
    public void SetCursorPosition(int digit) =>
        cryastalRect.Transform.Position = cryastalRect.Transform.Position with { X = digitsText[digit].Transform.Position.X };

    public void Confirm()
    {
        Play(SE.DECISION);
        // The next button is hidden at zero, but this method is public, so it checks again.
        if (!digits.IsValid) return;
        // Focus is given up before the callback, which may open the next step and select a button
        // there.
        ReleaseFocus();
        confirmCallback?.Invoke(digits.Number);
    }

    protected override void OnCreated() => nextButton.Clicked.Add(Confirm);

    protected override void OnEnabled()
    {
        ResetSelector();
        GrabFocus();
        // No button starts selected; the pad is read in OnFrame instead.
        Select(null);
    }

    protected override void OnFrame()
    {
        if (Pad is not { } pad) return;
        // An edit wins over A or back pressed in the same frame. A move that is refused at either
        // end returns false, so it makes no sound and the other keys are still tested.
        if (!nextButtonSelected && Edit(pad)) Play(SE.CURSOR);
        else if (pad.IsButtonDown(PAD_BUTTON_A)) GoOn();
        else if (pad.IsButtonDown(BackButtons)) GoBack();
        else return;
        Refresh();
    }

    protected override void OnLateFrame()
    {
        // Hidden while a pointer is in use, and while the next button has the cursor.
        cryastalRect.Owner.Active = !nextButtonSelected && World.Get<InputState>().LastDevice != InputDevice.Pointer;
        SetCursorPosition(digits.Cursor);
    }

    /// <summary>
    /// True when the cursor or a digit was worked on, which is what sounds the cursor. If up and
    /// down repeat together, up wins.
    /// </summary>
    bool Edit(PadController pad)
    {
        if (pad.IsButtonRepeat(PAD_BUTTON_LEFT)) return digits.MoveLeft();
        if (pad.IsButtonRepeat(PAD_BUTTON_RIGHT)) return digits.MoveRight();
        if (!pad.IsButtonRepeat(PAD_BUTTON_UP | PAD_BUTTON_DOWN)) return false;
        digits.Turn(pad.IsButtonRepeat(PAD_BUTTON_UP) ? 1 : -1);
        return true;
    }

    void GoOn()
    {
        if (nextButtonSelected)
        {
            Confirm();
            return;
        }
        // Zero can't pass to the next button; it beeps and stays on the digits.
        nextButtonSelected = digits.IsValid;
        Play(digits.IsValid ? SE.DECISION : SE.BEEP);
    }

    void GoBack()
    {
        Play(SE.CANCEL);
        if (nextButtonSelected)
        {
            nextButtonSelected = false;
            return;
        }
        ReleaseFocus();
        cancelCallback?.Invoke();
    }

    void Refresh()
    {
        // Leading zeros are blank: 250 puts 0, 5 and 2 in the first three labels and empties the
        // others. Zero still shows one 0.
        foreach (var (place, label) in digitsText.Index())
            label.Text = place < digits.Length ? digits[place].ToString(CultureInfo.InvariantCulture) : "";
        nextButton.Owner.Active = digits.IsValid;
        nextCursor.Active = nextButtonSelected;
    }
}
