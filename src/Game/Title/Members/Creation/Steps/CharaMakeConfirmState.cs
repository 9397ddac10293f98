using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.CharaMakeStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>The last page: each of its rows leads to the page that changes it, and OK creates the member.</summary>
public sealed class CharaMakeConfirmState : CharaMakePage
{
    /// <summary>How long the new member stays in sight.</summary>
    const float FinishSeconds = 3;

    /// <summary>Where the rows lead; OK follows them.</summary>
    static readonly Step[] Pages = [Step.INPUT_NAME, Step.RACE, Step.VOICE, Step.JOB];

    [Setting] Button[] btns = [];
    [Setting] CharaMakeSummary summary = null!;

    /// <summary>Shows that the voice has to be chosen again.</summary>
    [Setting] SceneObject resettingIconObj = null!;

    int selectNo;
    bool isTelling;

    protected override PadHelpText Guide => PadHelpText.CreateChara_Confirm;

    bool IsChoosing => IsOpen && !isTelling;

    protected override void OnCreated()
    {
        foreach (var (index, button) in btns.Index()) Listen(button, () => Decide(index));
    }

    protected override void OnShowing()
    {
        if (!ctr.IsConfirm) selectNo = Pages.Length;
        isTelling = false;
        summary.Show(ctr.Data);
        resettingIconObj.Active = ctr.IsConfirmChangeRace;
        ctr.SetButtonCallback(() => Decide(selectNo), Back);
        ctr.NextBtnHide();
    }

    protected override void OnShown()
    {
        if (ctr.IsConfirmChangeRace) Remind(GoAdventureText.ChooseVoiceAgainOnChangeOther);
        else PutCursor(selectNo);
    }

    protected override void OnControl(PadController pad)
    {
        if (isTelling) return;
        var step = pad.Vertical != 0 ? pad.Vertical : pad.Horizontal;
        if (pad.Confirms) Decide(selectNo);
        else if (pad.Cancels) Back();
        else if (step != 0)
        {
            Play(SE.CURSOR);
            PutCursor(MemberPad.Around(selectNo, step, btns.Length));
        }
    }

    void PutCursor(int choice)
    {
        selectNo = choice;
        ctr.MoveCursor(btns[choice]);
    }

    void Decide(int choice)
    {
        if (!IsChoosing) return;
        selectNo = choice;
        if (choice < Pages.Length)
        {
            Play(SE.DECISION);
            ctr.IsConfirm = true;
            Leave(Pages[choice]);
        }
        else if (ctr.IsConfirmChangeRace) Remind(GoAdventureText.ChooseVoiceAgain);
        else StartRoutine(Finish());
    }

    void Remind(GoAdventureText message)
    {
        isTelling = true;
        ctr.HideCursor();
        Tell(message, () =>
        {
            isTelling = false;
            PutCursor(selectNo);
        });
    }

    IEnumerator Finish()
    {
        PlaySetOut();
        Shut();
        ctr.Data.SetPlayerInfo();
        if (CharaData.Chosen < 0)
        {
            // No caravan is saved without a leader, and a new one has no resume point that is saved again when the window closes.
            CharaData.Chosen = ctr.Data.SaveSlotNo;
            World.Routines.Start(ResumePoint.SaveDeparture());
        }
        ctr.IsCreate = true;
        ctr.NextBtnHide();
        ctr.PrevBtnHide();
        ctr.ModelAnime("glad");
        HideGuide();
        yield return Wait.Seconds(World.Clock, FinishSeconds);

        ctr.NextStep = Step.CLOSE;
        ctr.ChangeNextState();
        yield return FadeAway();
    }

    void Back()
    {
        if (!IsChoosing) return;
        Play(SE.CANCEL);
        ctr.IsConfirmChangeRace = false;
        ctr.IsConfirm = false;
        Leave(Step.INPUT_NAME);
    }
}
