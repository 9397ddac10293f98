using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Game.Ui;

/// <summary>Turns what the hands do into the pad record: held buttons, their edges and repeats, and the sticks.</summary>
static class PadRecorder
{
    /// <summary>Frames for which a button is held before it begins to repeat.</summary>
    const uint REPEAT_DELAY = 16;

    /// <summary>From then on it repeats every this many frames.</summary>
    const uint REPEAT_RATE = 2;

    /// <summary>Every button there is. One counter serves them all.</summary>
    const uint Repeating = 0x0FCF9F7F;

    /// <summary>A stick at its end is worth this much in whole numbers.</summary>
    const float StickRange = 128f;

    const float ShortestDirection = 0.00001f;

    /// <summary>Makes last what was held until now. Buttons set from here on belong to the new frame.</summary>
    internal static void BeginFrame(ref PadStatusParam pad)
    {
        pad.m_buttonLast = pad.m_button;
        pad.m_buttonAnalogLast = pad.m_buttonAnalog;
        pad.m_button = 0;
        pad.m_bOrAnalog = 1;
    }

    internal static void Record(ref PadStatusParam pad, in PadHands hands, float deadZone)
    {
        var sub = new Vector2(Beyond(hands.SubStick.X, deadZone), Beyond(hands.SubStick.Y, deadZone));
        (pad.m_stickXF, pad.m_stickYF) = (hands.Stick.X, hands.Stick.Y);
        (pad.m_substickXF, pad.m_substickYF) = (sub.X, sub.Y);
        (pad.m_stickX, pad.m_stickY) = ((int)(hands.Stick.X * StickRange), (int)(hands.Stick.Y * StickRange));
        (pad.m_substickX, pad.m_substickY) = ((int)(sub.X * StickRange), (int)(sub.Y * StickRange));

        // The stick's own directions ignore the dead zone; the buttons that it presses do not.
        var pushed = new Vector2(Beyond(hands.Stick.X, deadZone), Beyond(hands.Stick.Y, deadZone));
        pad.m_buttonAnalog = Directions(new Vector2(pad.m_stickX, pad.m_stickY));
        pad.m_button |= (uint)hands.Buttons | Directions(pushed) | Directions(hands.Digital) << PadController.PAD_ANALOG_TO_DIGIT_SHIFT;

        pad.m_down = pad.m_button & ~pad.m_buttonLast;
        pad.m_up = pad.m_buttonLast & ~pad.m_button;
        pad.m_downButtonAnalog = pad.m_buttonAnalog & ~pad.m_buttonAnalogLast;

        var held = pad.m_button & pad.m_buttonLast & Repeating;
        pad.m_count = held == 0 ? 0 : pad.m_count + 1;
        pad.m_repeat = pad.m_down | (pad.m_count >= REPEAT_DELAY && pad.m_count % REPEAT_RATE == 0 ? held : 0);
    }

    static float Beyond(float value, float deadZone) => MathF.Abs(value) < deadZone ? 0f : value;

    static uint Directions(Vector2 v)
    {
        if (v.Length() < ShortestDirection) return 0;
        var x = v.X < 0 ? PadStatusFlag.PAD_BUTTON_LEFT : v.X > 0 ? PadStatusFlag.PAD_BUTTON_RIGHT : 0;
        var y = v.Y < 0 ? PadStatusFlag.PAD_BUTTON_DOWN : v.Y > 0 ? PadStatusFlag.PAD_BUTTON_UP : 0;
        return (uint)(x | y);
    }
}
