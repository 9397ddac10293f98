/*
 * Lets the player pick gender, tribe and look, held in three fields until Accept stores them in
 * the controller's data. ReadChoice, pad moves and clicks all end in UpdateView, which redraws the
 * marks and loads the matching model, so the preview can show a look that isn't stored yet. Tribe
 * and look are two rows of the cursor, while gender has no row and changes by trigger or click.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The page of tribe, gender and look. The member beside it follows every change.</summary>
public sealed class CharaMakeRaceState : CharaMakeChoicePage
{
    [Setting] Button[] genderButtons = [];
    [Setting] Button[] raceButtons = [];
    [Setting] CharaMakeHeadTypeController[] headTypeCtrs = [];
    [Setting] CanvasGroup charaRawCanvasGroup = null!;

    int gender;
    int raceNo;
    int featureNo;

    protected override PadHelpText Guide => PadHelpText.CreateChara_SelectApp;

    protected override Component Marked => step == Step.FEATURE ? headTypeCtrs[featureNo] : raceButtons[raceNo];

    protected override bool IsFree => ctr.IsRacePickCheck(raceNo, featureNo, gender);

    protected override Step LastRow => Step.FEATURE;

    protected override CharaMakeStateRunner.Step Following => CharaMakeStateRunner.Step.VOICE;

    protected override CharaMakeStateRunner.Step Preceding => CharaMakeStateRunner.Step.CLOSE;

    protected override void OnCreated()
    {
        foreach (var (index, button) in genderButtons.Index()) Listen(button, () => ChangeGender(index));
        foreach (var (index, button) in raceButtons.Index()) Listen(button, () => Choose(Step.SELECT, index, SE.DECISION));
        foreach (var (index, look) in headTypeCtrs.Index()) Listen(look.Get<Button>()!, () => Choose(Step.FEATURE, index, SE.DECISION));
    }

    protected override void ReadChoice()
    {
        gender = ctr.Data.Gender;
        raceNo = ctr.Data.RaceNo;
        featureNo = ctr.Data.FeatureNo;
        UpdateView();
        charaRawCanvasGroup.FadeTo(1, Duration);
    }

    protected override void Accept()
    {
        // Must run before the stored values are overwritten, because it compares them with the new
        // ones. A change of look alone doesn't raise the flag, which the voice page clears when it
        // accepts.
        if (ctr.IsConfirm && (raceNo != ctr.Data.RaceNo || gender != ctr.Data.Gender)) ctr.IsConfirmChangeRace = true;
        ctr.Data.Gender = gender;
        ctr.Data.RaceNo = raceNo;
        ctr.Data.FeatureNo = featureNo;
    }

    protected override void OnGoingBack()
    {
        ctr.NextBtnHide();
        // The preview may show a pick that wasn't accepted, so the stored look is loaded again.
        // HasLook guards this, since unset choices are -1 and ModelNo would index its table with
        // them.
        if (!ctr.IsConfirm) ctr.PrevBtnHide();
        else if (ctr.Data.HasLook) ShowMember(ctr.Data.RaceNo, ctr.Data.ModelNo);
    }

    protected override void Move(PadController pad)
    {
        // A trigger wins over a sideways press in the same call. Sideways moves wrap: with five
        // looks, right from 4 gives (4 + 1 + 5) % 5 = 0.
        if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) ChangeGender(MemberLooks.Male);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) ChangeGender(MemberLooks.Female);
        else if (pad.Horizontal == 0) return;
        else if (step == Step.SELECT) Choose(step, MemberPad.Around(raceNo, pad.Horizontal, raceButtons.Length), SE.CURSOR);
        else Choose(step, MemberPad.Around(featureNo, pad.Horizontal, headTypeCtrs.Length), SE.CURSOR);
    }

    void ChangeGender(int chosen)
    {
        Play(SE.DECISION);
        gender = chosen;
        UpdateView();
    }

    void Choose(Step row, int index, SE sound)
    {
        Play(sound);
        if (row == Step.SELECT) raceNo = index;
        else featureNo = index;
        PutCursor(row);
        UpdateView();
    }

    void UpdateView()
    {
        Mark(genderButtons, gender);
        Mark(raceButtons, raceNo);
        foreach (var (index, look) in headTypeCtrs.Index())
        {
            look.SetFeatName(raceNo, gender, index);
            // Each look is tested with the tribe and gender picked now, so changing either can
            // turn a free look into a taken one.
            look.UsedIconChange(!ctr.IsRacePickCheck(raceNo, index, gender));
            if (index == featureNo) look.Selected();
            else look.Unselected();
        }
        ShowMember(raceNo, CharaMakeController.GetModelNo(raceNo, featureNo, gender));
    }

    void ShowMember(int race, int model)
    {
        ctr.ChangeRaceIconBg(race);
        ctr.LoadModel(model);
    }
}
