using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tests;

/// <summary>Holds the pad: walks to places and presses buttons.</summary>
sealed unsafe class Player(FakeClient client)
{
    const int Patience = 30_000;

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
    /// Fights until no monster is left, or he has fallen: away and aside while one attacks, else at the nearest, each blow as the
    /// last one ends. He heals with the command in slot 2 and attacks with that in slot 3, if he has them.
    /// </summary>
    public void FightAll()
    {
        const int Healing = 2, Spell = 3, RecoveryFrames = 180;
        var member = client.Member(0);
        var recoversUntil = 0;
        for (var frame = 0; frame < Patience && client.Hero->m_nowHP > 0 && NearestFoe() is var foe && foe != null; frame++)
        {
            var way = foe->m_pos - client.Hero->m_pos;
            if ((Stat)client.Hero->m_stat == Stat.Magic && member->m_idxComList == Healing) recoversUntil = frame + RecoveryFrames;
            var isHurt = client.Hero->m_nowHP * 4 <= client.Hero->m_maxHP * 3;
            var heals = member->m_comlist_array[Healing] > 0 && isHurt && frame >= recoversUntil;
            var command = heals ? Healing : member->m_comlist_array[Spell] > 0 ? Spell : 0;
            if (NearestFoe(Stat.Strike) is var threat && threat != null) client.Step(Evade(threat->m_pos - client.Hero->m_pos));
            else if ((Stat)client.Hero->m_stat != Stat.Free) client.Step(FollowsUp(foe) ? Press(PadStatusFlag.PAD_BUTTON_A) : default);
            else if (member->m_idxComList != command) Tap(PadStatusFlag.PAD_TRIGGER_R);
            else if (!heals && !IsBefore(way, command == Spell ? 44 : 25)) client.Step(Lean(way));
            else Tap(PadStatusFlag.PAD_BUTTON_A);
        }
    }

    /// <summary>
    /// Runs at the nearest monster and hammers on A, until none is left or he has fallen. Who is slow to follow strikes at the air
    /// for so many frames first.
    /// </summary>
    public void Mash(int slowness = 0)
    {
        var away = 0;
        for (var frame = 0; frame < Patience && client.Hero->m_nowHP > 0 && NearestFoe() is var foe && foe != null; frame++)
        {
            var way = foe->m_pos - client.Hero->m_pos;
            away = Flat.Length(way) > 25 ? away + 1 : 0;
            client.Step(away > slowness ? Lean(way) : frame % 7 == 0 ? Press(PadStatusFlag.PAD_BUTTON_A) : default);
        }
    }

    bool IsBefore(Vector3 way, float reach) => Flat.Length(way) < reach && Flat.Off(Flat.Heading(way), client.Hero->m_rot.Y) < 0.4f;

    bool FollowsUp(SharedParam* foe) =>
        (Stat)client.Hero->m_stat == Stat.Strike && client.Hero->m_frame == 14 && (Stat)foe->m_stat == Stat.Rest;

    PadStatusParam Evade(Vector3 way) =>
        Lean(Flat.Step(Flat.Heading(way) + Flat.HalfTurn * (Flat.Length(way) < 62 ? 0.78f : 0.5f), 1));

    SharedParam* NearestFoe(Stat? doing = null)
    {
        const int First = 125, Last = 188;
        SharedParam* nearest = null;
        for (var handle = First; handle <= Last; handle++)
        {
            var foe = client.Body(handle);
            if (foe == null || foe->m_nowHP == 0 || doing != null && (Stat)foe->m_stat != doing) continue;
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
