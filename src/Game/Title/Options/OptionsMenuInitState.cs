/*
 * Starts each opening of the options on the page last shown, then moves between pages. Tab clicks
 * and the L and R triggers go through the controller's Leave, which may ask about edits first, and
 * then to ChangePage, which shows the page and enters its step. Tabs, pages and steps share one
 * index.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.OptionsMenuStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>Begins each opening with a fresh copy of the options, and works the tabs from then on.</summary>
public sealed class OptionsMenuInitState : UIState
{
    static readonly Step[] pageStep = [Step.PAGE01, Step.PAGE02, Step.PAGE03, Step.PAGE04];

    [Setting] Button[] tabList = [];
    [Setting] SceneObject[] pageList = [];
    [Setting] Sprite activeTab = null!;
    [Setting] Sprite inactiveTab = null!;
    [Setting] Image buttonLImg = null!;
    [Setting] Image buttonRImg = null!;

    OptionsMenuController ctr => field ??= Get<OptionsMenuController>()!;

    public override void OnStateEnter()
    {
        ctr.Data = new OptionMenuData();
        ChangePage(ctr.CurrentPageNo);
    }

    public void ChangePage(bool isLeft)
    {
        // Left on page 0 is clamped back to 0, equals the current page and does nothing; so does
        // right on page 3.
        var page = Math.Clamp(ctr.CurrentPageNo + (isLeft ? -1 : 1), 0, pageStep.Length - 1);
        if (ctr.TakesInput && page != ctr.CurrentPageNo) ctr.Leave(() => ChangePage(page));
    }

    public void ChangePage(int pageNo)
    {
        ctr.CurrentPageNo = pageNo;
        ctr.ShowOptionHelp();
        foreach (var (index, tab) in tabList.Index())
        {
            pageList[index].Active = index == pageNo;
            tab.Interactable = index != pageNo;
            tab.Get<Image>()!.Sprite = index == pageNo ? activeTab : inactiveTab;
        }
        // Entering the same step again would read the options over the player's edits.
        if (ctr.Fsm.IsCurrentState(pageStep[pageNo])) return;
        // The first page of an opening comes from INIT and makes no sound.
        if (!ctr.Fsm.IsCurrentState(Step.INIT)) AudioManager.Instance?.PlaySE(SE.CURSOR);
        ctr.Fsm.ChangeState(pageStep[pageNo]);
    }

    protected override void OnCreated()
    {
        // Each pass has its own index, so each handler keeps its own page.
        foreach (var (index, tab) in tabList.Index()) tab.Clicked.Add(() => ctr.Leave(() => ChangePage(index)));
    }

    protected override void OnFrame()
    {
        buttonLImg.Enabled = buttonRImg.Enabled = ctr.IsActive && World.Get<InputState>().LastDevice != InputDevice.Pointer;
        if (PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) ChangePage(isLeft: true);
        if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) ChangePage(isLeft: false);
    }
}
