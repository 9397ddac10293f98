/*
 * Drives one light for each of two buttons. Idle loops until Press replaces it, and the end of the
 * press animation calls Idle again. Both pass through Switch, which stops the running motion, so a
 * light has one at a time.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>The lights around A and B in the jumping game: they breathe while they wait, and spread when pressed.</summary>
public sealed class VarlinJumpAnimationController : Component
{
    [Setting] ButtonLight lightA = null!;
    [Setting] ButtonLight lightB = null!;

    public void ButtonAIdle() => lightA.Idle();

    public void ButtonBIdle() => lightB.Idle();

    public void ButtonAPressed() => lightA.Press();

    public void ButtonBPressed() => lightB.Press();

    public sealed class ButtonLight
    {
        const float BreathSeconds = 1;
        const float SpreadSeconds = 0.5f;

        static readonly Vector3 buttonLightPunch = new(0.2f, 0.2f, 1);
        static readonly Vector3 buttonLightPressedStartingScale = new(0.7f, 0.7f, 1);

        [Setting] SceneObject idle = null!;
        [Setting] CanvasGroup pressed = null!;

        Tween? motion;

        internal void Idle()
        {
            Switch(isPressed: false);
            // A killed tween leaves its scale midway, so the breath starts from full size. It then
            // takes half a second out to 1.2 and half a second back.
            idle.Transform.LocalScale = Vector3.One;
            motion = idle.Transform.ScaleTo(Vector3.One + buttonLightPunch, BreathSeconds / 2).Repeat(backAndForth: true);
        }

        internal void Press()
        {
            Switch(isPressed: true);
            // The last spread faded this to 0; without the reset a second press would be
            // invisible.
            pressed.Alpha = 1;
            pressed.Transform.LocalScale = buttonLightPressedStartingScale;
            motion = pressed.Owner.Sequence()
                .Append(pressed.Transform.ScaleTo(Vector3.One, SpreadSeconds))
                .Join(pressed.FadeTo(0, SpreadSeconds))
                .Then(Idle);
        }

        void Switch(bool isPressed)
        {
            // Killed first, or an interrupted spread could still call Idle and end the new press
            // early.
            motion?.Kill();
            idle.Active = !isPressed;
            pressed.Owner.Active = isPressed;
        }
    }
}
