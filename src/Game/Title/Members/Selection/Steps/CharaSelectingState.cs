using Velmor.Boundary.Core;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using Step = Velmor.Game.Title.CharaSelectStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>The player moves among the slots. A member's slot opens the window of actions; an empty one leads to creation.</summary>
public sealed partial class CharaSelectingState : CharaSelectState
{
    const int ImitationCount = 35;

    bool isTutorial;
    bool canMonomane;

    bool IsChoosing => ctr.Fsm.IsCurrentState(Step.SELECT) && !isTutorial;

    public override void OnStateEnter()
    {
        var application = ApplicationController.Instance!;
        isTutorial = false;
        canMonomane = Enumerable.Range(0, ImitationCount).Any(application.GetImitationOpenFlg);
        ctr.SetButtonsInteractable(true);
        CloseActions();
        foreach (var space in ctr.CharaSpaces) space.AddButtonEvent(CharaClick);
        PadController.Instance?.ActivateInput();
        if (application.GetTutorialFlag()) OpenTutorial(canClose: false);
    }

    public override void OnStateExecute()
    {
        if (isTutorial || Pad is not { } pad) return;
        if (pad.Vertical != 0) MoveVertically(pad.Vertical);
        else if (pad.Horizontal != 0) MoveHorizontally(pad.Horizontal);
        else if (pad.Confirms && IsActionOpen) Execute();
        else if (pad.Confirms) DecideSlot();
        else if (pad.Cancels && IsActionOpen) BgClick();
        else if (pad.Cancels) BackBtnClick();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_START)) OpenTutorial(canClose: true);
    }

    public override void OnStateExit()
    {
        CloseActions();
        HideGuide();
        foreach (var space in ctr.CharaSpaces) space.RemoveButtonEvent();
        ctr.SetButtonsInteractable(false);
    }

    public void CharaClick(int selectNo)
    {
        if (!IsChoosing) return;
        MoveTo(selectNo);
        DecideSlot();
    }

    public void BgClick()
    {
        if (!IsActionOpen) return;
        Play(SE.CANCEL);
        CloseActions();
    }

    public void BackBtnClick()
    {
        if (!IsChoosing) return;
        Play(SE.CANCEL);
        GoTo(Step.CLOSE);
    }

    /// <param name="canClose">The player has asked for it; otherwise it shows only if it has never been seen.</param>
    public void OpenTutorial(bool canClose)
    {
        if (isTutorial) return;
        isTutorial = true;
        TutorialOpener.Open(this, TutorialController.TutorialKind.CHARA_SELECT, canClose, () => isTutorial = false);
    }

    protected override void OnCreated()
    {
        ctr.BackBtn.Clicked.Add(BackBtnClick);
        ctr.Bg.Clicked.Add(BgClick);
        ctr.TutorialBtn.Clicked.Add(() => OpenTutorial(canClose: true));
    }

    void MoveVertically(int step)
    {
        Play(SE.CURSOR);
        if (!IsActionOpen) MoveTo(MemberPad.OtherRow(ctr.SelectSlotIdx));
        else if (step < 0) Actions.SelectUp();
        else Actions.SelectDown();
    }

    void MoveHorizontally(int step)
    {
        if (IsActionOpen) return;
        Play(SE.CURSOR);
        MoveTo(MemberPad.AlongRow(ctr.SelectSlotIdx, step));
    }

    void MoveTo(int slot)
    {
        ctr.SelectedSpace.Unselect();
        ctr.SelectSlotIdx = slot;
        ctr.SelectedSpace.Select(ctr.ringEffect);
    }

    void DecideSlot()
    {
        if (ctr.SelectedData.IsInUse)
        {
            OpenActions();
            return;
        }
        Play(SE.DECISION);
        GoTo(Step.MAKE);
    }
}
