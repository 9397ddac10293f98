using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Debug;

/// <summary>Asks for the player's name, the village's, a password and an amount in turn, to try the keyboards by themselves.</summary>
public sealed class EntrySampler : Component
{
    const int PasswordLength = 12;
    const int AmountDigits = 4;
    const int MostAmount = 500;

    [Setting] UserNameInputController userName = null!;
    [Setting] VillageNameInputController villageName = null!;
    [Setting] KeyboardController keyboard = null!;
    [Setting] NumKeyboardController keypad = null!;

    protected override void OnStarted() => AskName(userName, () => AskName(villageName, AskPassword));

    void AskName(NameInputController entry, Action next)
    {
        entry.Owner.Active = true;
        entry.Init(() =>
        {
            if (!IsRunning) return;
            entry.Owner.Destroy();
            next();
        });
    }

    void AskPassword()
    {
        keyboard.Owner.Active = true;
        keyboard.MaxNum = PasswordLength;
        keyboard.AddInputMode(KeyboardController.InputMode.PASS_EN);
        keyboard.AddInputMode(KeyboardController.InputMode.PASS_NUM);
        keyboard.SetCheckIncludedFlg(false);
        keyboard.SetNGWordFlg(false);
        keyboard.Init(AskAmount, _ => AskAmount(), AskAmount, LanguageType.NONE);
    }

    void AskAmount()
    {
        keyboard.Owner.Active = false;
        keypad.Owner.Active = true;
        keypad.SetTitle(GameTextManager.GetText(MenuText.EventWuzSelector_NUM, ApplicationController.Instance!.Get_LocalPlayerName()));
        keypad.Init(AmountDigits, Owner.Destroy, _ => Owner.Destroy(), Owner.Destroy, isNumInput: true);
        keypad.SetNumberLimit(MostAmount);
    }
}
