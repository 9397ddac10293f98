/*
 * Shows a sum of money that buttons or the pad raise and lower. Init builds a WuzAmount from the
 * player's money, the level and the mode, fills the labels and takes the focus; each step then
 * goes through that amount, and ShowAmount brings the display up to date. Deciding only
 * deactivates the owner, which is how MessageFactory sees that the selector is no longer in use.
 * The amount outlives the closing, so the chosen sum can be read afterwards.
 */
using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MenuText;

namespace Velmor.Game.Text;

/// <summary>Lets the player choose a sum of money. The core knows no refusal here, so only deciding closes it.</summary>
public sealed class EventWuzSelector : FocusObject
{
    const int TakingMode = 1;

    [Setting] Label descriptionText = null!;
    [Setting] Label wuzLevelText = null!;
    [Setting] Label wuzText = null!;
    [Setting] Label inputText = null!;
    [Setting] Label buttonText = null!;
    [Setting] Button decrease = null!;
    [Setting] Button increase = null!;
    [Setting] Button decide = null!;

    /// <summary>
    /// Lets GetPlayerPrice answer 0 before the first Init.
    /// </summary>
    WuzAmount amount = new(0, 0, receives: false);
    int openedInFrame;

    public void Init(int mode, int wuzLevel)
    {
        var playerWuz = Player.GetMyPlayer()?.GetPlayerWuz() ?? 0;
        // With 500 in the purse and level 1000, the step is 100. Paying starts at 500, all there
        // is; taking starts at 1000.
        amount = new WuzAmount(playerWuz, wuzLevel, receives: mode == TakingMode);
        World.Log.Info($"EventWuzSelector: mode {mode}, step {amount.Step}, money {playerWuz}, amount {amount.Value}");

        var (description, level, money, button) = TextsOf(mode);
        Write(descriptionText, description, PlayerName());
        Write(wuzLevelText, level, amount.Step);
        Write(wuzText, money, playerWuz);
        buttonText.SetGameText(button);
        ShowAmount();
        openedInFrame = World.Clock.Frame;
        GrabFocus();
    }

    public void DecreasePrice()
    {
        // The sound is chosen before the step, because the step changes the answer: going from 200
        // to 100 in steps of 100 is valid, yet CanDecrease is false afterwards.
        AudioManager.Instance?.PlaySE(amount.CanDecrease ? SE.CURSOR : SE.BEEP);
        // Level 10000 with 25000 in the purse goes down to 15000 and then 5000, the remainder,
        // where it stops.
        amount.Decrease();
        ShowAmount();
    }

    public void IncreasePrice()
    {
        AudioManager.Instance?.PlaySE(amount.CanIncrease ? SE.CURSOR : SE.BEEP);
        amount.Increase();
        ShowAmount();
    }

    public int GetPlayerPrice() => amount.Value;

    /// <summary>
    /// MessageFactory.DestroyAllWindows comes here too, without the sound of a decision.
    /// </summary>
    public void CloseEventWuzSelector() => Owner.Active = false;

    // A selector that was closed below a dialog could not let go then.
    public override void OnGrabFocus(bool refocus)
    {
        if (!IsRunning) ReleaseFocus();
    }

    protected override void OnCreated()
    {
        // Added once here and not in Init, which runs again for each question on the same instance
        // and would make one click count twice.
        decrease.Clicked.Add(DecreasePrice);
        increase.Clicked.Add(IncreasePrice);
        decide.Clicked.Add(Decide);
    }

    protected override void OnFrame()
    {
        // The press that has made the core ask is no answer yet.
        if (World.Clock.Frame == openedInFrame || !CanControl() || PadController.Instance is not { } pad) return;
        // One action a frame: A wins over a direction pressed with it, so the sum on display is
        // the one decided.
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) Decide();
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_LEFT | PadStatusFlag.PAD_BUTTON_DOWN)) DecreasePrice();
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_RIGHT | PadStatusFlag.PAD_BUTTON_UP)) IncreasePrice();
    }

    static (MenuText Description, MenuText Level, MenuText Money, MenuText Button) TextsOf(int mode) => mode switch
    {
        0 => (EventWuzSelector_BUY, EventWuzSelector_LVL, EventWuzSelector_Mode_01, EventWuzSelector_Btn_BUY),
        TakingMode => (EventWuzSelector_SEL, EventWuzSelector_LVL, EventWuzSelector_Mode_01, EventWuzSelector_Btn_SEL),
        2 => (EventWuzSelector_NUM, EventWuzSelector_LVL_G, EventWuzSelector_Mode_2, EventWuzSelector_Btn_OK),
        _ => (NONE, NONE, EventWuzSelector_Mode_2, EventWuzSelector_Btn_OK),
    };

    /// <summary>
    /// NONE empties the label, or the words of an earlier mode would remain in the reused selector.
    /// </summary>
    static void Write(Label label, MenuText id, object value)
    {
        if (id == NONE) label.Text = "";
        else label.SetGameText(id, value);
    }

    static Markup PlayerName()
    {
        var name = OrvelEngine.Instance?.GetName(OrvelEngine.NameType.PlayerName, OrvelEngine.GetTrgCaravanNo(), noCapitalize: true);
        var font = LanguageManager.Instance?.GetFontTag(QtxFontType.PLAYER_NAME, MessageColor.Person);
        return new Markup($"{font}{Label.Literal(name ?? "")}</font>");
    }

    void Decide()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        CloseEventWuzSelector();
    }

    /// <summary>
    /// Needed after each change, as the buttons follow the new limits. The pad does not ask them:
    /// at an end it still reaches the step methods and gets the beep.
    /// </summary>
    void ShowAmount()
    {
        inputText.Text = amount.Value.ToString(CultureInfo.InvariantCulture);
        decrease.Interactable = amount.CanDecrease;
        increase.Interactable = amount.CanIncrease;
    }
}
