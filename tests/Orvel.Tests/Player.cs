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
        var turn = Flat.Heading(way) - View;
        return new PadStatusParam { m_stickXF = -Flat.Sine(turn), m_stickYF = Flat.Cosine(turn) };
    }

    /// <summary>Walks until the place is reached, or the walker is somewhere else altogether.</summary>
    public void WalkTo(float x, float z)
    {
        const float Jump = 30;
        var script = client.Script;
        var left = float.MaxValue;
        for (var frame = 0; frame < 900 && client.Script == script; frame++)
        {
            var way = new Vector3(x, 0, z) - client.Hero->m_pos;
            if (Flat.Length(way) < 3 || Flat.Length(way) > left + Jump) return;
            left = Flat.Length(way);
            client.Step(Lean(way));
        }
    }

    /// <summary>
    /// Fights the nearest monster until none is left: steps back when it lifts its arm, and strikes, each blow as the last one
    /// ends, while it rests.
    /// </summary>
    public void FightAll()
    {
        for (var frame = 0; frame < 9000 && NearestFoe() is var foe && foe != null; frame++)
        {
            var way = foe->m_pos - client.Hero->m_pos;
            var distance = Flat.Length(way);
            var isOpen = (Stat)foe->m_stat is Stat.Rest or Stat.Hurt && foe->m_frame < 40;
            if ((Stat)client.Hero->m_stat == Stat.Strike)
                client.Step(client.Hero->m_frame == 14 ? Press(PadStatusFlag.PAD_BUTTON_A) : default);
            else if ((Stat)foe->m_stat == Stat.Strike) client.Step(Lean(-way));
            else if (isOpen && distance < 30) client.Step(Press(PadStatusFlag.PAD_BUTTON_A));
            else client.Step(isOpen || distance > 60 || foe->m_speed == 0 ? Lean(way) : default);
        }
    }

    SharedParam* NearestFoe()
    {
        const int First = 125, Last = 188;
        SharedParam* nearest = null;
        for (var handle = First; handle <= Last; handle++)
        {
            var foe = client.Body(handle);
            if (foe == null || foe->m_nowHP == 0) continue;
            if (nearest == null || Flat.Distance(foe->m_pos, client.Hero->m_pos) < Flat.Distance(nearest->m_pos, client.Hero->m_pos))
                nearest = foe;
        }
        return nearest;
    }

    /// <summary>Goes to what a monster has left, and takes it.</summary>
    public void PickUpAt(Vector3 place)
    {
        client.Advance(90);
        WalkTo(place.X, place.Z);
        Tap(PadStatusFlag.PAD_BUTTON_B);
    }

    /// <summary>Waits, and presses A now and then if it <paramref name="confirms"/>, as the client does after its letters.</summary>
    public void WaitFor(string script, bool confirms = false)
    {
        for (var frame = 0; frame < 3000 && client.Script != script; frame++)
            client.Step(confirms && frame % 30 == 29 ? Press(PadStatusFlag.PAD_BUTTON_A) : default);
        Assert.Equal(script, client.Script);
        client.Advance(60);
    }
}
