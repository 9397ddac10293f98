using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.CharaMakeStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>The page of the name. The keyboard reads the pad, and refuses what can't be a name.</summary>
public sealed class CharaMakeInputNameState : CharaMakePage
{
    const int NameLength = 7;

    [Setting] KeyboardController mbKeyboardCtr = null!;

    /// <summary>The screen's title, which makes room for that of the keyboard.</summary>
    [Setting] CanvasGroup labelCanvasGroup = null!;

    protected override PadHelpText Guide => PadHelpText.CreateChara_InputName;

    public override void OnStateExit()
    {
        mbKeyboardCtr.Owner.Active = false;
        base.OnStateExit();
    }

    protected override void OnShowing()
    {
        ctr.SetButtonCallback(null, PrevBtn);
        ctr.NextBtnHide();
        labelCanvasGroup.FadeTo(0, Duration);

        mbKeyboardCtr.SetTitle(GameTextManager.GetText(GoAdventureText.InputName));
        mbKeyboardCtr.Owner.Active = true;
        mbKeyboardCtr.SetNameNgWordFlg(true);
        mbKeyboardCtr.SetCheckIncludedFlg(false);
        mbKeyboardCtr.MaxNum = NameLength;
        mbKeyboardCtr.SetDefaultText(ctr.Fsm.GetPreviousState() == Step.JOB ? "" : ctr.Data.CharaName);
        mbKeyboardCtr.Init(Back, OnNameEntered, Back, ApplicationController.Instance!.GetTextLanguage());
    }

    void OnNameEntered(string name)
    {
        // The word filter may answer after the player has gone back.
        if (!IsOpen) return;
        ctr.Data.CharaName = name;
        labelCanvasGroup.FadeTo(1, Duration);
        Leave(Step.CONFIRM);
    }

    void PrevBtn()
    {
        if (IsOpen) Play(SE.CANCEL);
        Back();
    }

    void Back()
    {
        if (!IsOpen) return;
        if (ctr.IsConfirm) mbKeyboardCtr.SetDefaultText(ctr.Data.CharaName);
        labelCanvasGroup.FadeTo(1, Duration);
        TurnTo(Step.JOB);
    }
}
