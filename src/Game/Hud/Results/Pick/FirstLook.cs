using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>
/// Tells the presses that were meant for the page before: whoever presses again and again hasn't seen yet that there is something
/// to take. A press counts after a pause or a move. A click shows by itself what it means.
/// </summary>
sealed class FirstLook(InputState input, Clock clock)
{
    const double PauseSeconds = 1;

    double lastPress = double.NegativeInfinity;
    bool isOver;

    /// <summary>The press that is answered now was meant for this page.</summary>
    public bool TakesPress
    {
        get
        {
            Watch();
            return isOver || input.LastDevice == InputDevice.Pointer;
        }
    }

    public void Begin() => isOver = false;

    public void End() => isOver = true;

    /// <summary>Runs once a frame.</summary>
    public void Watch()
    {
        if (!input.WentDown(InputAlias.Button.Submit) || lastPress == clock.UnscaledNow) return;
        isOver |= clock.UnscaledNow - lastPress >= PauseSeconds;
        lastPress = clock.UnscaledNow;
    }
}
