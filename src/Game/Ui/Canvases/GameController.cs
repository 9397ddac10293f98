using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Ui;

/// <summary>Lets its scene begin in black, until somebody fades it in.</summary>
public sealed class GameController : Component
{
    const int FillSlotBit = 4;

    protected override void OnStarted()
    {
        if ((FadeManager.GetScreenFadeExecutingBit() & FillSlotBit) == 0) FadeManager.BlackOutScreen(0);
    }
}
