/*
 * Lets the player pick a trade for the new member. The pick lives in jobNo: ReadChoice copies it
 * from the controller's data and only Accept writes it back, so moving about changes nothing
 * stored. Pad moves and clicks both end in Choose, but only a click tests first whether the trade
 * is free.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The page of the family's trade. The cursor passes over those that are taken, but they can't be chosen.</summary>
public sealed class CharaMakeJobState : CharaMakeChoicePage
{
    [Setting] Button[] jobButtons = [];
    [Setting] SceneObject[] jobUsedObjs = [];

    int jobNo;

    protected override PadHelpText Guide => PadHelpText.CreateChara_SelectJob;

    protected override Component Marked => jobButtons[jobNo];

    protected override bool IsFree => ctr.IsJobPickCheck(jobNo);

    protected override CharaMakeStateRunner.Step Following => CharaMakeStateRunner.Step.INPUT_NAME;

    protected override CharaMakeStateRunner.Step Preceding => CharaMakeStateRunner.Step.VOICE;

    protected override void OnCreated()
    {
        foreach (var (index, button) in jobButtons.Index()) Listen(button, () => OnClicked(index));
    }

    protected override void ReadChoice()
    {
        jobNo = ctr.Data.JobNo;
        Mark(jobButtons, jobNo);
        foreach (var (job, mark) in jobUsedObjs.Index()) mark.Active = !ctr.IsJobPickCheck(job);
    }

    protected override void Accept() => ctr.Data.JobNo = jobNo;

    protected override void Move(PadController pad)
    {
        if (pad.Vertical != 0) Choose(MemberPad.OtherRow(jobNo), SE.CURSOR);
        // Starts from the cell that the line above may just have set, so a diagonal press moves
        // twice. Both steps wrap: from 3, down gives 7, then right gives 4.
        if (pad.Horizontal != 0) Choose(MemberPad.AlongRow(jobNo, pad.Horizontal), SE.CURSOR);
    }

    void OnClicked(int job)
    {
        if (ctr.IsJobPickCheck(job)) Choose(job, SE.DECISION);
        else Play(SE.BEEP);
    }

    void Choose(int job, SE sound)
    {
        Play(sound);
        jobNo = job;
        Mark(jobButtons, job);
        PutCursor(Step.SELECT);
    }
}
