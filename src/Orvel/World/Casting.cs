using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>
/// A spell or a gathered blow on its way: the ring is led with the stick while the button is held, and letting go looses it.
/// </summary>
sealed unsafe class Casting(Core core, PartyMember member)
{
    const int Loosed = 2, LoosedFrames = 24;
    const int InTimeBonus = 6;
    const float Ahead = 20, TurnSpeed = 0.35f;

    readonly TargetRing ring = new(core, member.Seat, member.Handle);
    Spell spell;

    public void Begin(Stat stat, Spell next)
    {
        spell = next;
        member.Enter(stat);
        member.Play(stat == Stat.Magic ? Motion.Cast : Motion.Charge);
        ring.Show(member.Position + Flat.Step(member.Heading, Ahead), spell.Kind);
    }

    public void Step(in Pad pad, float view)
    {
        member.Move(default);
        if (member.Shared->m_subStat == Loosed)
        {
            if (member.Frame >= LoosedFrames) member.Enter(Stat.Free);
        }
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_B))
        {
            ring.Hide(cancelled: true);
            member.Enter(Stat.Free);
        }
        else if (pad.Holds(PadStatusFlag.PAD_BUTTON_A))
        {
            ring.Lead(pad.Way(view), member.Position);
            member.Heading = Flat.Turn(member.Heading, Flat.Heading(ring.Position - member.Position), TurnSpeed);
        }
        else
        {
            Loose(ring.Release());
            member.Enter(member.Stat, Loosed);
        }
    }

    /// <summary>Lets it go to nothing.</summary>
    public void Stop() => ring.Hide();

    void Loose(bool inTime)
    {
        core.Effects.Start(2, spell.Effect, ring.Position, member.Heading);
        if (spell.Power == 0)
        {
            core.World.Party.Bless(ring.Position, spell);
            return;
        }
        var power = spell.Power + member.Work->m_base.m_iq / 5 + (inTime ? InTimeBonus : 0);
        core.World.Monsters.BurntBy(member, ring.Position, power, spell.Ailment);
    }
}
