using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>Shows how long a player in a room may go on reading letters, and closes them when the time is up.</summary>
public sealed class LetterWaitController : Component
{
    public const float WAIT_TIME = 60;

    [Setting] Image waitGaugeImage = null!;

    float limitTime;
    bool active;

    public void ShowWaitGauge()
    {
        active = true;
        limitTime = WAIT_TIME;
        waitGaugeImage.FillAmount = 1;
    }

    protected override void OnFrame()
    {
        if (!active) return;
        limitTime = Math.Max(0, limitTime - World.Clock.Delta);
        waitGaugeImage.FillAmount = limitTime / WAIT_TIME;
        if (limitTime > 0) return;
        active = false;
        if (UIController.letterMenu is not { } menu) return;
        menu.CloseLetterTimeLimit();
        Owner.Active = false;
    }
}
