using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>
/// A page on which the player marks one of several cards. A leads the cursor on to the screen's next button, and B leads it back.
/// </summary>
public abstract class CharaMakeChoicePage : CharaMakePage
{
    [Setting] Sprite onImage = null!;
    [Setting] Sprite offImage = null!;

    /// <summary>Where the cursor is.</summary>
    protected enum Step
    {
        SELECT,

        /// <summary>In the second row of a page that has one.</summary>
        FEATURE,

        NEXT,
    }

    protected Step step { get; private set; }

    /// <summary>The card that is marked in the row of the cursor.</summary>
    protected abstract Component Marked { get; }

    /// <summary>False when a member has what is marked.</summary>
    protected virtual bool IsFree => true;

    /// <summary>The row from which the cursor goes to the next button.</summary>
    protected virtual Step LastRow => Step.SELECT;

    protected abstract CharaMakeStateRunner.Step Following { get; }

    protected abstract CharaMakeStateRunner.Step Preceding { get; }

    /// <summary>Marks what the screen's data say.</summary>
    protected abstract void ReadChoice();

    /// <summary>Writes what is marked into the screen's data.</summary>
    protected abstract void Accept();

    protected abstract void Move(PadController pad);

    protected virtual void OnGoingBack() { }

    protected override void OnShowing()
    {
        ctr.SetButtonCallback(NextBtn, PrevBtn);
        ReadChoice();
    }

    protected override void OnShown()
    {
        ctr.NextBtnShow();
        PutCursor(Step.SELECT);
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.Confirms) Enter();
        else if (pad.Cancels) Cancel();
        else if (step != Step.NEXT) Move(pad);
    }

    protected void PutCursor(Step where)
    {
        step = where;
        if (where == Step.NEXT) ctr.MoveNextBtnCursor();
        else ctr.MoveCursor(Marked);
    }

    protected void Mark(Button[] cards, int marked)
    {
        foreach (var (index, card) in cards.Index()) card.Get<Image>()!.Sprite = index == marked ? onImage : offImage;
    }

    void Enter()
    {
        if (step == Step.NEXT) NextBtn();
        else if (step == LastRow && !IsFree) Play(SE.BEEP);
        else
        {
            Play(SE.DECISION);
            PutCursor(step == LastRow ? Step.NEXT : LastRow);
        }
    }

    void Cancel()
    {
        if (step == Step.SELECT)
        {
            PrevBtn();
            return;
        }
        Play(SE.CANCEL);
        PutCursor(step == Step.NEXT ? LastRow : Step.SELECT);
    }

    void NextBtn()
    {
        if (!IsOpen) return;
        Play(IsFree ? SE.DECISION : SE.BEEP);
        if (!IsFree) return;
        Accept();
        TurnTo(Following);
    }

    void PrevBtn()
    {
        if (!IsOpen) return;
        Play(SE.CANCEL);
        OnGoingBack();
        TurnTo(Preceding);
    }
}
