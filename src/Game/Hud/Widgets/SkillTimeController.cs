/*
 * Empties a gauge over three seconds once SetActive has started it, then hides its object.
 */
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>A gauge that runs out in three seconds, and goes.</summary>
public sealed class SkillTimeController : Component
{
    const float DISPLAY_TIME_MAX = 3;

    [Setting] internal SceneObject timeObj = null!;
    [Setting] internal Image gauge = null!;

    float time;
    bool isTimeStart;

    public void SetActive()
    {
        timeObj.Active = true;
        isTimeStart = true;
    }

    protected override void OnFrame()
    {
        if (!isTimeStart) return;
        time += World.Clock.Delta;
        if (time >= DISPLAY_TIME_MAX)
        {
            isTimeStart = false;
            timeObj.Active = false;
            // Reset before the fill is worked out, so the hidden gauge is left full for the next
            // start.
            time = 0;
        }
        gauge.FillAmount = 1 - time / DISPLAY_TIME_MAX;
    }
}
