/*
 * Lets the player pick a runner or back out. Enabling it fills in the title and numbers, takes the
 * focus and hides the touch area for actions; disabling it brings that area back. Every answer
 * goes through OnClick, which stores the choice and turns the screen off. MiniGameLoader takes the
 * inactive screen as the sign that GetChoice can be read.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The bet before a race: eight runners with their odds. The answer counts them from 0.</summary>
public sealed class CowRace : FocusObject
{
    /// <summary>
    /// Backing out; differs from MiniGameLoader.NoAnswerYet, which is -2.
    /// </summary>
    public const int NoChoice = -1;

    [Setting] Label cowTitle = null!;
    [Setting] Button[] cowButtons = [];
    [Setting] Label[] cowNumber = [];
    [Setting] Label[] oddsText = [];
    [Setting] Button backButton = null!;

    /// <summary>
    /// Keeps its value after the screen closes, since that is when it is read.
    /// </summary>
    int selection = NoChoice;

    public int GetChoice() => selection;

    public void SetOdds(ReadOnlySpan<int> odds)
    {
        // odds needs an entry for each label; a shorter span throws. Odds of 4 read "1 : 4".
        for (var runner = 0; runner < oddsText.Length; runner++) oddsText[runner].Text = $"1 : {odds[runner]}";
    }

    public void OnClick(int cowChoice)
    {
        AudioManager.Instance?.PlaySE(cowChoice == NoChoice ? SE.CANCEL : SE.DECISION);
        // Set before the screen turns off, because an inactive screen counts as answered.
        selection = cowChoice;
        Owner.Active = false;
    }

    public void OnSelectionChange() => AudioManager.Instance?.PlaySE(SE.CURSOR);

    public void ActiveActionTouchArea(bool isActive) => UIController.toggleHUD?.actionTouchArea?.Active = isActive;

    public void Navigate()
    {
        if (!CanControl()) return;
        if (PadController.Instance is { WantsBack: true }) OnClick(NoChoice);
        // A click beside the buttons takes the selection away, and keys would have nothing to move.
        else if (World.Get<UserInterface>().Events.Selected is null) SelectFirst();
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(() => OnClick(NoChoice));
        foreach (var (runner, button) in cowButtons.Index())
        {
            button.Clicked.Add(() => OnClick(runner));
            button.Get<ControlEvents>()!.Selected.Add(OnSelectionChange);
        }
    }

    protected override void OnEnabled()
    {
        // Drops what was selected before, so Navigate picks the first runner once control is
        // given.
        World.Get<UserInterface>().Events.Select(null);
        ActiveActionTouchArea(false);
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        if (Player.GetMyPlayer() is { } player)
        {
            player.GetCharacterName(out var name);
            cowTitle.SetGameText(MenuText.CowRace_Title, name);
        }
        // Shown from 1, answered from 0: the runner labelled 3 gives 2.
        foreach (var (runner, label) in cowNumber.Index()) label.SetGameText(MenuText.CowRace_CowNO, runner + 1);
        GrabFocus();
    }

    protected override void OnFrame() => Navigate();

    protected override void OnDisabled()
    {
        ActiveActionTouchArea(true);
        base.OnDisabled();
    }

    void SelectFirst() => World.Get<UserInterface>().Events.Select(cowButtons[0].Owner);
}
