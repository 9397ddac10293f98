using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The sign that the game is being saved. It shows while its object is active.</summary>
// WAITS: SavingDisplay (its two forms)
public sealed class SavingDisplay : SingletonSkrib<SavingDisplay>
{
    public void Display(bool isDialog) => Owner.Active = true;

    public void Hide() => Owner.Active = false;

    protected override void OnCreated()
    {
        if (CheckInstance()) Hide();
    }
}
