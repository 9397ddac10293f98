using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingSelectMenuUI
/// <summary>The first menu of playing together.</summary>
public sealed class MultiMatchingSelectMenuUI : FocusObject
{
    // WAITS: MultiMatchingSelectMenuUI.SetInvited
    public void SetInvited(bool flag) { }
}
