using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Rooms;

namespace Velmor.Orvel.World;

/// <summary>
/// The one way of all acts: the client is asked, and only if it agrees is the act applied. What it leaves to a room comes back
/// as a remote record or as news from the host, and is applied here just the same.
/// </summary>
sealed class Referee(Core core)
{
    // What the client calls its actions.
    public const int JoinedMagic = 3;
    const int Carry = 0, PickUp = 1, SingleAction = 5;
    const int TakesUp = 0, PutsDown = 1, Throws = 2;
    const byte Lands = 1;

    // Without this the client would let each member pick the same item up.
    const int Reserves = 1;

    /// <summary>True when the act was applied at once.</summary>
    public bool Request(in Act act)
    {
        if (!Ask(act)) return false;
        Apply(act);
        return true;
    }

    public void Apply(in Act act)
    {
        switch (act)
        {
            case { Kind: ActKind.Blow or ActKind.SpellHit, Target: Fighter target }: Hit(act, target); break;
            case { Kind: ActKind.Cast, Actor: PartyMember caster }: Cast(act, caster); break;
            case { Kind: ActKind.Lift, Actor: PartyMember carrier, Target: FieldItem thing }: carrier.Carrying.Lift(thing); break;
            case { Kind: ActKind.PutDown or ActKind.Throw, Actor: PartyMember carrier }:
                carrier.Carrying.LetGo(thrown: act.Kind == ActKind.Throw);
                break;
            case { Kind: ActKind.PickUp, Actor: PartyMember finder, Target: FieldItem item }: core.World.Items.Hand(item, finder); break;
            case { Kind: ActKind.Open, Actor: PartyMember opener, Target: Figure chest }: core.World.Chests.Open(chest, opener); break;
            case { Kind: ActKind.Warp, Actor: PartyMember member, Target: { } goal }: Warp(member, goal); break;
        }
    }

    bool Ask(in Act act) => act.Kind switch
    {
        ActKind.Blow => AskBlow(act),
        ActKind.SpellHit => AskSpellHit(act),
        ActKind.Cast => core.Remote.IsAlone ? AskCast(act) : TellCast(act),
        ActKind.Lift => AskAction(act, Carry, TakesUp),
        ActKind.PutDown => AskToLetGo(act, PutsDown),
        ActKind.Throw => AskToLetGo(act, Throws),
        ActKind.PickUp => AskAction(act, PickUp, (int)Command.PickUp, Reserves),
        ActKind.Open => core.Remote.IsAlone ? AskAction(act, SingleAction, (int)Command.Open) : AskHostToOpen(act),
        _ => core.Client.Call(FuncLOIII.SyncStatTeleport, act.Actor.Handle, (int)act.Kind, act.Item, 0) != 0,
    };

    // The target is also the object nearby: the client replays no lifting without one.
    bool AskAction(in Act act, int action, int detail, int flag = 0)
    {
        var target = act.Target?.Handle ?? 0;
        return core.Client.Call(FuncLOOOIII.ObjectRequestAction, act.Actor.Handle, target, target, action, detail, flag) != 0;
    }

    bool AskToLetGo(in Act act, int mode)
    {
        ((PartyMember)act.Actor).Carrying.TellStance();
        return AskAction(act, Carry, mode);
    }

    // The client passes only lifting and picking up on to the other cores.
    bool AskHostToOpen(in Act act)
    {
        core.Remote.Wire.Ask(NewsKind.AskOpen, ((Figure)act.Target!).Placement.Index);
        return false;
    }

    // Nobody can dispute a spell, and the client would drop that of a guest.
    bool TellCast(in Act act)
    {
        core.Remote.Wire.Tell(NewsKind.Loosed, act.Item, PackedPlace.Pack(act.Place));
        return true;
    }

    bool AskBlow(in Act act)
    {
        var hit = new OnHitParam
        {
            targetHandle = act.Target!.Handle, attackIndex = (byte)act.Step, hitResult = Lands, itemNo = act.Item,
            damageIndex = (byte)Math.Min(act.Harm.Strength, Harm.Most), randValue = (byte)core.Dice.Throw(256), cross = act.Target.Position,
        };
        return core.Client.Call(FuncIOP.ObjectOnHit, act.Actor.Handle, ref hit) != 0;
    }

    bool AskSpellHit(in Act act)
    {
        var hit = new OnHitParticleParam
        {
            targetHandle = act.Target!.Handle, handle = act.Actor.Handle, context = act.Item, damageIndex = act.Harm.Strength,
            fpno = act.Harm.ExtraFrames, randValue = core.Dice.Throw(256), cross = act.Target.Position,
        };
        return core.Client.Call(FuncIOP.ObjectOnHitParticle, act.Actor.Handle, ref hit) != 0;
    }

    bool AskCast(in Act act)
    {
        var cast = new OnCombiActionParam
        {
            actionType = act.Item >= Spells.FirstJoined ? JoinedMagic : SingleAction, combiItem = act.Item, attribute = act.Step,
            combiCount = 1,
        };
        return core.Client.Call(FuncIOP.OnCombiAction, act.Actor.Handle, ref cast) != 0;
    }

    void Cast(in Act act, PartyMember caster)
    {
        if (Spells.Find(act.Item) is not { } spell) return;
        caster.Count(spell.IsFocus ? Feat.Focus : Feat.Spell);
        caster.Casting.Loose(act.Item, act.Step, act.Place);
        core.Remote.JoinedSpells.Note(caster, spell, act.Place);
    }

    void Warp(PartyMember member, WorldObject goal)
    {
        member.Warp(goal.Position);
        core.Effects.Start(CoreEffect.Warp, member.Position);
        if (!member.IsRemote) core.Sound.Play(CoreSound.Warp);
    }

    void Hit(in Act act, Fighter target)
    {
        if (!target.IsAlive) return;
        if (target is Monster monster && act.Actor == core.World.Party.Own) core.World.Monsters.Gauge.Watch(monster);
        if (!target.Suffer(act.Actor, act.Harm)) return;
        var isHard = act.Item != 0 || act.Step == Blows.Last;
        core.Effects.Start(isHard ? CoreEffect.HardHit : CoreEffect.Hit, target.Chest, act.Actor.Heading);
        core.Sound.Play(target is PartyMember ? CoreSound.MemberHurt : isHard ? CoreSound.HardHit : CoreSound.Hit, target.Position);
    }
}
