/*
 * Turns presses on four screen controls into presses of the pad's left, right, A and B, so the
 * game needs no input path of its own. A and B also start their light through the animation
 * controller. MiniGameLoader hands over the language's pictures with ShowCalls after the screen is
 * shown.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>Four buttons on the screen that stand in for the pad in the jumping game.</summary>
public sealed class VarlinJump : Component
{
    [Setting] VarlinJumpAnimationController animeCtrl = null!;
    [Setting] ControlEvents left = null!;
    [Setting] ControlEvents right = null!;
    [Setting] ControlEvents buttonA = null!;
    [Setting] ControlEvents buttonB = null!;
    [Setting] Image callA = null!;
    [Setting] Image callB = null!;

    public void Left() => Press(PadStatusFlag.PAD_BUTTON_LEFT);

    public void Right() => Press(PadStatusFlag.PAD_BUTTON_RIGHT);

    public void AButton() => Press(PadStatusFlag.PAD_BUTTON_A);

    public void BButton() => Press(PadStatusFlag.PAD_BUTTON_B);

    public void ShowCalls(SpriteAtlas? calls)
    {
        callA.Sprite = calls?.Find("Jump");
        callB.Sprite = calls?.Find("Duck");
        // Without an atlas both images are turned off rather than drawn without a sprite.
        callA.Enabled = callB.Enabled = calls is not null;
    }

    protected override void OnCreated()
    {
        left.Pressed.Add(Left);
        right.Pressed.Add(Right);
        buttonA.Pressed.Add(AButton);
        buttonA.Pressed.Add(animeCtrl.ButtonAPressed);
        buttonB.Pressed.Add(BButton);
        buttonB.Pressed.Add(animeCtrl.ButtonBPressed);
    }

    protected override void OnEnabled()
    {
        // Hiding the screen can cut a light off halfway, so both start over here.
        animeCtrl.ButtonAIdle();
        animeCtrl.ButtonBIdle();
    }

    static void Press(PadStatusFlag button) => PadController.Instance?.ForceButtonPress(button);
}
