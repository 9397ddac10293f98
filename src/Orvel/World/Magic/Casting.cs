using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.World;

/// <summary>
/// A spell or a gathered blow on its way: the ring is led with the stick while the button is held, and letting go looses it.
/// </summary>
sealed unsafe class Casting(Core core, PartyMember member)
{
    const int Loosed = 2, LoosedFrames = 24;

    // Until this frame of its motion a spell is gathered, then it is thrown.
    const int Gathered = 7;
    const int InTimeBonus = 6, FramesPerBoost = 30;
    const float Ahead = 20, TurnSpeed = 0.35f, Farthest = 90, RangePerBoost = 15;

    readonly TargetRing ring = new(core, member.Seat, member.Handle);
    int item;

    bool IsFocus => member.Stat == Stat.Charge;

    public void Begin(int command)
    {
        if (Spells.Find(command) is not { } spell) return;
        item = command;
        member.Enter(spell.IsFocus ? Stat.Charge : Stat.Magic, detail: item);
        ShowPose();
        CallOut(spell);
        ring.Show(member.Position + Flat.Step(member.Heading, Ahead), spell.School);
    }

    public void Step(in Pad pad, float view)
    {
        member.Move(default);
        if (member.Shared->m_subStat == Loosed)
        {
            if (member.Frame >= LoosedFrames - member.Boosts[IsFocus ? Boost.QuickFocus : Boost.QuickSpells]) member.Enter(Stat.Free);
        }
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_B))
        {
            ring.Hide(cancelled: true);
            member.Enter(Stat.Free);
        }
        else if (pad.Holds(PadStatusFlag.PAD_BUTTON_A))
        {
            var range = Farthest + member.Boosts[IsFocus ? Boost.FarFocus : Boost.FarSpells] * RangePerBoost;
            ring.Lead(pad.Way(view), member.Position, range);
            member.Heading = Flat.Turn(member.Heading, Flat.Heading(ring.Position - member.Position), TurnSpeed);
        }
        else
        {
            var inTime = ring.Release();
            member.Enter(member.Stat, Loosed);
            ShowPose();
            core.World.Referee.Request(new Act(ActKind.Cast, member, Item: item, Step: inTime ? 1 : 0) { Place = ring.Position });
        }
    }

    /// <summary>Gathers with raised arms for as long as it takes, and throws or strikes when it is loosed.</summary>
    public void ShowPose()
    {
        var isLoosed = member.Shared->m_subStat == Loosed;
        if (!IsFocus) member.PlayPart(Motion.Cast, isLoosed ? Gathered : -1, isLoosed ? -1 : Gathered);
        else if (isLoosed) member.Play(Motion.Strike3, loop: false);
        else member.Play(Motion.Charge);
    }

    /// <summary>Lets it go to nothing.</summary>
    public void Stop() => ring.Hide();

    /// <summary>Another's member gathers a spell, or with 0 no longer does.</summary>
    public void Follow(int command)
    {
        item = command;
        if (Spells.Find(command) is { } spell) CallOut(spell);
        ring.Hide();
    }

    public void FollowRing(Vector3 position)
    {
        if (Spells.Find(item) is { } spell) ring.Follow(position, spell.School);
    }

    /// <summary>A spell works where the ring lay.</summary>
    public void Loose(int command, int inTime, Vector3 place)
    {
        if (Spells.Find(command) is not { } spell) return;
        core.Effects.StartSized(spell.School.Burst, place, member.Heading, spell.Radius / Spell.PlainRadius);
        core.Sound.Play(spell.School.Sound, place);
        if (!spell.Harms) core.World.Party.Bless(place, spell, member.Boosts[Boost.LongSpells] * FramesPerBoost);
        if (!spell.Harms || !member.ReportsHits) return;
        foreach (var monster in core.World.Monsters.All)
        {
            if (monster.IsAlive && Flat.Distance(monster.Position, place) <= spell.Radius + monster.Radius)
                core.World.Referee.Request(Act.Hit(ActKind.SpellHit, member, monster, command, inTime));
        }
    }

    public Harm Deals(Spell spell, bool inTime)
    {
        var own = spell.IsFocus ? member.Strength / 2 + member.Boosts[Boost.StrongFocus] : member.Boosts[Boost.StrongSpells];
        var strength = spell.Power + own + member.Body->m_iq / 5 + (inTime ? InTimeBonus : 0);
        return new Harm(strength, spell.Ailment, member.Boosts[Boost.LongSpells] * FramesPerBoost) { School = spell.School };
    }

    void CallOut(Spell spell)
    {
        var voice = new BattleVoiceStatusParam { stat = (int)member.Stat, subStat = item, attrib = spell.School.Colour };
        core.Client.Call(FuncVOP.SetBattleVoiceStatus, member.Handle, ref voice);
        core.Sound.Play(CoreSound.Gather, member.Position);
    }
}
