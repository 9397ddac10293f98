using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tests;

/// <summary>Holds the pad: walks to places and presses buttons.</summary>
sealed unsafe class Player(FakeClient client)
{
    /// <summary>Where the camera of the zone looks.</summary>
    public float View { get; set; } = Flat.HalfTurn;

    public static PadStatusParam Press(PadStatusFlag button) => new() { m_down = (uint)button, m_button = (uint)button };

    public void Tap(PadStatusFlag button)
    {
        client.Step(Press(button));
        client.Step();
    }

    /// <summary>The pad that leads along a way.</summary>
    public PadStatusParam Lean(Vector3 way)
    {
        float turn = Flat.Heading(way) - View;
        return new PadStatusParam { m_stickXF = -Flat.Sine(turn), m_stickYF = Flat.Cosine(turn) };
    }

    /// <summary>Walks until the place is reached or the script has changed.</summary>
    public void WalkTo(float x, float z)
    {
        string script = client.Script;
        for (int frame = 0; frame < 900 && client.Script == script; frame++)
        {
            Vector3 way = new Vector3(x, 0, z) - client.Hero->m_pos;
            if (Flat.Length(way) < 3)
                return;
            client.Step(Lean(way));
        }
    }

    public void WaitFor(string script)
    {
        for (int frame = 0; frame < 3000 && client.Script != script; frame++)
            client.Step();
        Assert.Equal(script, client.Script);
        client.Advance(60);
    }
}
