using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>
/// Tells the presses that were meant for the page before: whoever presses again and again hasn't seen yet that there is something
/// to take. Until he moves, each of his presses counts only after a pause. A click shows by itself what it means.
/// </summary>
sealed class FirstLook(InputState input, Clock clock)
{
    /// <summary>Real seconds, as the player feels them, also where the game runs slowly.</summary>
    const double Pause = 0.7;

    double lastPress = double.NegativeInfinity;
    int lastPressFrame;
    bool hasPaused;
    bool isFirst;
    bool isOver;

    /// <summary>The press that is answered now was meant for this page.</summary>
    public bool TakesPress
    {
        get
        {
            Watch();
            return isOver || hasPaused || input.LastDevice == InputDevice.Pointer;
        }
    }

    public void Begin() => (isFirst, isOver) = (true, false);

    public void End() => isOver = true;

    /// <summary>Runs once a frame.</summary>
    public void Watch()
    {
        if (!input.WentDown(InputAlias.Button.Submit) || lastPressFrame == clock.Frame) return;
        hasPaused = clock.RealTime - lastPress >= Pause;
        isOver |= isFirst && hasPaused;
        isFirst = false;
        lastPress = clock.RealTime;
        lastPressFrame = clock.Frame;
    }
}
