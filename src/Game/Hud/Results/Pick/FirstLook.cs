using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>
/// Tells the presses that were meant for the page before: whoever presses again and again hasn't seen yet that something is to be
/// taken here. A press counts after a pause, and from then on they all do.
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
            return isOver;
        }
    }

    /// <summary>The page now shows something to take.</summary>
    public void Begin() => isOver = false;

    /// <summary>Runs in every frame in which nothing asks about a press.</summary>
    public void Watch()
    {
        var isPress = input.WentDown(InputAlias.Button.Submit) || input.Touches is [{ Phase: TouchPhase.Began }, ..];
        if (!isPress || lastPress == clock.UnscaledNow) return;
        isOver |= clock.UnscaledNow - lastPress >= PauseSeconds;
        lastPress = clock.UnscaledNow;
    }
}
