/*
 * Closes the options menu on entry, through the controller's Finish.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

public sealed class OptionsMenuCloseState : UIState
{
    public override void OnStateEnter() => Get<OptionsMenuController>()!.Finish();
}
