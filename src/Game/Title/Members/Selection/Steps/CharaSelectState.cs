/*
 * Gives the steps short ways to move the state runner on.
 */
namespace Velmor.Game.Title;

/// <summary>A step of the choice of a member.</summary>
public abstract class CharaSelectState : MemberScreenState<CharaSelectController>
{
    protected void GoTo(CharaSelectStateRunner.Step step) => ctr.Fsm.ChangeState(step);

    protected void ChooseAgain() => GoTo(CharaSelectStateRunner.Step.SELECT);

    protected void Close(CharaSelectController.CloseType where)
    {
        // Set before the change of step, because the CLOSE state reads it on entry.
        ctr.NowCloseType = where;
        GoTo(CharaSelectStateRunner.Step.CLOSE);
    }
}
