/*
 * Leads a deletion through question, gauge and message, each going on by callback. Refusing or
 * cancelling leads back to SELECT, as does the message at the end.
 */
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>A member is deleted only after a question and a full gauge, and never the last one.</summary>
public sealed class CharaSelectDeleteState : CharaSelectState
{
    public override void OnStateEnter()
    {
        if (ctr.CharaData.Count(slot => slot.IsInUse) == 1)
        {
            Tell(GoAdventureText.CannotDelete, ChooseAgain);
            return;
        }
        DialogBoxController.EasyShow(
            GameTextManager.GetText(GoAdventureText.DeleteCharaWarning), GameTextManager.GetText(MenuText.Yes),
            GameTextManager.GetText(MenuText.No), WhileShown(ShowGauge), WhileShown(Decline),
            DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    public override void OnStateExit()
    {
        HideGuide();
        // Leaving the step by any path puts the gauge away.
        ctr.CharaDeleteController.Owner.Active = false;
    }

    void Decline()
    {
        Play(SE.CANCEL);
        ChooseAgain();
    }

    void ShowGauge()
    {
        ShowGuide(PadHelpText.GoAdventure_DeleteChara);
        ctr.CharaDeleteController.Owner.Active = true;
        ctr.CharaDeleteController.Init(Delete, ChooseAgain);
    }

    void Delete()
    {
        HideGuide();
        // Kept in a local for the callback below, which runs only once the message is done.
        var space = ctr.SelectedSpace;
        ctr.SelectedData.DeleteCaravan(ctr.SelectSlotIdx);
        space.StopWaitAnime();
        space.Figure.PlayOnce(MenuFigure.Motion.Angry);
        Tell(GoAdventureText.DoneDeleteChara, () =>
        {
            // The slot is redrawn only now, since showing it as empty unloads the figure that is
            // still playing its angry motion during the message.
            space.UpdateSpace(selectFlag: true);
            ChooseAgain();
        });
    }
}
