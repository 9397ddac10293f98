using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>What the player does with the pad in this frame.</summary>
readonly struct Pad(PadStatusParam status)
{
    public const float DeadZone = 0.2f;

    /// <summary>The stick that leads along a way, for somebody who looks along a heading.</summary>
    public static Pad Along(Vector3 way, float view)
    {
        var turn = Flat.Heading(way) - view;
        return new(new PadStatusParam { m_stickXF = -Flat.Sine(turn), m_stickYF = Flat.Cosine(turn) });
    }

    public bool Pressed(PadStatusFlag button) => (status.m_down & (uint)button) != 0;

    /// <summary>A direction has been pressed, on the cross or with the stick.</summary>
    public bool Nudged(PadStatusFlag way) => ((status.m_down | status.m_downButtonAnalog) & (uint)way) != 0;

    public bool Holds(PadStatusFlag button) => (status.m_button & (uint)button) != 0;

    /// <summary>What is left when a press has been acted on: a spell that it began must still find the button held.</summary>
    public Pad OnlyHolding(PadStatusFlag button) => new(new PadStatusParam { m_button = status.m_button & (uint)button });

    /// <summary>The way the stick leans, up and right positive; the cross counts as a full lean.</summary>
    public Vector2 Stick
    {
        get
        {
            var lean = new Vector2(status.m_stickXF, status.m_stickYF);
            if (MathF.Abs(lean.X) + MathF.Abs(lean.Y) >= DeadZone) return lean;
            return new(
                (Holds(PadStatusFlag.PAD_BUTTON_RIGHT) ? 1 : 0) - (Holds(PadStatusFlag.PAD_BUTTON_LEFT) ? 1 : 0),
                (Holds(PadStatusFlag.PAD_BUTTON_UP) ? 1 : 0) - (Holds(PadStatusFlag.PAD_BUTTON_DOWN) ? 1 : 0));
        }
    }

    /// <summary>The way on the ground in which the second stick asks to look.</summary>
    public Vector3 Glance(float view) => Flat.Step(view, status.m_substickYF) + Flat.Step(view - Flat.HalfTurn / 2, status.m_substickXF);

    /// <summary>The way on the ground for somebody who looks along a heading, no longer than 1.</summary>
    public Vector3 Way(float view)
    {
        var lean = Stick;
        var way = Flat.Step(view, lean.Y) + Flat.Step(view - Flat.HalfTurn / 2, lean.X);
        var length = Flat.Length(way);
        return length > 1 ? way / length : way;
    }
}
