using Velmor.Engine;

namespace Velmor.Game.Caravan;

// WAITS: LetterWaitController (and its place in ui/hud:StageUI, as letterWaitController)
/// <summary>Shows how long the host of a room may go on reading letters.</summary>
public sealed class LetterWaitController : Component
{
    // WAITS: LetterWaitController.ShowWaitGauge
    public void ShowWaitGauge() { }
}
