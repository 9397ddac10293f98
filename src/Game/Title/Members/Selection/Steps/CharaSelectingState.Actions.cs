/*
 * Opens, closes and carries out the menu for the member under the cursor. The window is made once,
 * at first use, and moved from slot to slot. A click arrives at MenuClick, which sets the choice
 * and calls Execute.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Title.CharaSelectActionController;
using Step = Velmor.Game.Title.CharaSelectStateRunner.Step;

namespace Velmor.Game.Title;

// The window with what can be done with a member.
partial class CharaSelectingState
{
    [Setting] SceneObject charaSelectActPref = null!;

    CharaSelectActionController? charaSelectAcCtr;

    CharaSelectActionController Actions => charaSelectAcCtr ??= MakeActions();

    /// <summary>
    /// Asks the field and not Actions, so that the question alone doesn't make the window.
    /// </summary>
    bool IsActionOpen => charaSelectAcCtr is { Owner.Active: true };

    public void MenuClick(int selectNo)
    {
        Actions.NowType = (SelectType)selectNo;
        Execute();
    }

    CharaSelectActionController MakeActions()
    {
        var window = World.Copy(charaSelectActPref, Owner).Get<CharaSelectActionController>()!;
        window.Clicked.Add(MenuClick);
        return window;
    }

    void OpenActions()
    {
        ShowGuide(PadHelpText.GoAdventure_SelectCommand);
        Play(SE.CURSOR);
        // The parent is the slot's place, not the slot itself, so the window outlives the slots
        // that SwitchOff destroys.
        Actions.Owner.SetParent(ctr.SelectedSpace.Owner.Parent, keepWorldPlacement: false);
        Actions.Owner.SiblingIndex = int.MaxValue;
        Actions.Owner.Active = true;
        Actions.SetData(canMonomane, ctr.SelectedData.IsMonomane);
    }

    void CloseActions()
    {
        ShowGuide(PadHelpText.GoAdventure_SelectChara);
        charaSelectAcCtr.OrNull()?.Owner.Active = false;
    }

    void Execute()
    {
        if (!IsChoosing) return;
        switch (Actions.NowType)
        {
            case SelectType.SELECT: SetOut(); break;
            // The order of the cases counts: first the refusal, then ending a running imitation,
            // and only then the step to choose one.
            case SelectType.MONOMANE when !canMonomane: Play(SE.BEEP); break;
            case SelectType.MONOMANE when ctr.SelectedData.IsMonomane: StopMonomane(); break;
            case SelectType.MONOMANE: Decide(Step.MONOMANE); break;
            case SelectType.DELETE: Decide(Step.DELETE); break;
        }
    }

    void Decide(Step step)
    {
        Play(SE.DECISION);
        GoTo(step);
    }

    void SetOut()
    {
        var member = ctr.SelectedData;
        PlaySetOut();
        GoTo(Step.GO_ADVENTURE);
        MemberVoice.SetOut(member);
    }

    void StopMonomane()
    {
        CloseActions();
        Play(SE.DECISION);
        ctr.SelectedData.StopMonomane();
        // Only the chosen member's change is passed on here, with 0 for no imitation.
        if (ctr.SelectSlotIdx == CharaData.Chosen) NetworkManager.Sequencer?.UserUpdate.UpdateCaravanParam(ctr.SelectSlotIdx, 0);
        // Loads the member's figure anew and hides the badge, as the data has changed.
        ctr.SelectedSpace.UpdateSpace(selectFlag: true);
    }
}
