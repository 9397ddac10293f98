using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>The sign that the game is being saved, in a corner or as a dialog.</summary>
public sealed class SavingDisplay : SingletonSkrib<SavingDisplay>
{
    [Setting] SceneObject headerObject = null!;
    [Setting] SceneObject dialogObject = null!;
    [Setting] GameTextChanger dialogTextChanger = null!;

    SceneObject? current;

    /// <summary>Shows the sign. One that shows already keeps its form.</summary>
    public void Display(bool isDialog)
    {
        if (current is { Active: true }) return;
        current = isDialog ? dialogObject : headerObject;
        if (isDialog) dialogTextChanger.UpdateText();
        current.Active = true;
        Owner.Active = true;
    }

    public void Hide()
    {
        current?.Active = false;
        Owner.Active = false;
    }

    protected override void OnCreated()
    {
        if (CheckInstance()) Hide();
    }
}
