using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>
/// The one way of all acts: the client is asked, and only if it agrees is the act applied. What it leaves to a room comes back
/// as a remote record, and is applied here just the same.
/// </summary>
sealed class Referee(Core core)
{
    // What the client calls its actions.
    const int Carry = 0, PickUp = 1, JoinedMagic = 3, SingleAction = 5;
    const int TakesUp = 0, PutsDown = 1, Throws = 2;
    const byte Lands = 1;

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
            case { Kind: ActKind.Cast, Actor: PartyMember caster }: caster.Casting.Loose(act.Item, act.Step); break;
            case { Kind: ActKind.Lift, Actor: PartyMember carrier, Target: FieldItem thing }: carrier.Carrying.Lift(thing); break;
            case { Kind: ActKind.PutDown or ActKind.Throw, Actor: PartyMember carrier }:
                carrier.Carrying.LetGo(thrown: act.Kind == ActKind.Throw);
                break;
            case { Kind: ActKind.PickUp, Actor: PartyMember finder, Target: FieldItem item }: core.World.Items.Hand(item, finder); break;
            case { Kind: ActKind.Open, Actor: PartyMember opener, Target: Figure chest }: core.World.Chests.Open(chest, opener); break;
            case { Kind: ActKind.Warp, Actor: PartyMember member, Target: { } goal }: member.Warp(goal.Position); break;
            case { Kind: ActKind.ChangeZone }: core.Stage.Enter(act.Item); break;
        }
    }

    bool Ask(in Act act) => act.Kind switch
    {
        ActKind.Blow => AskBlow(act),
        ActKind.SpellHit => AskSpellHit(act),
        ActKind.Cast => AskCast(act),
        ActKind.Lift => AskAction(act, act.Target, Carry, TakesUp),
        ActKind.PutDown => AskAction(act, act.Target, Carry, PutsDown),
        ActKind.Throw => AskAction(act, act.Target, Carry, Throws),
        ActKind.PickUp => AskAction(act, act.Target, PickUp, (int)Command.PickUp),

        // A room refuses other actions that name a target, so the chest goes by its number.
        ActKind.Open => AskAction(act, null, SingleAction, act.Target!.Number),
        _ => core.Client.Call(FuncLOIII.SyncStatTeleport, act.Actor.Handle, (int)act.Kind, act.Target?.Number ?? act.Item, 0) != 0,
    };

    bool AskAction(in Act act, WorldObject? target, int action, int detail) =>
        core.Client.Call(FuncLOOOIII.ObjectRequestAction, act.Actor.Handle, target?.Handle ?? 0, 0, action, detail, 0) != 0;

    bool AskBlow(in Act act)
    {
        var hit = new OnHitParam
        {
            targetHandle = act.Target!.Handle, attackIndex = (byte)act.Step, hitResult = Lands, itemNo = act.Item,
            randValue = (byte)core.Dice.Throw(256), cross = act.Target.Position,
        };
        return core.Client.Call(FuncIOP.ObjectOnHit, act.Actor.Handle, ref hit) != 0;
    }

    bool AskSpellHit(in Act act)
    {
        var hit = new OnHitParticleParam
        {
            targetHandle = act.Target!.Handle, handle = act.Actor.Handle, context = act.Item, damageIndex = act.Step,
            randValue = core.Dice.Throw(256), cross = act.Target.Position,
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

    void Hit(in Act act, Fighter target)
    {
        if (!target.IsAlive) return;
        if (target is Monster monster && act.Actor == core.World.Party.Own) core.World.Monsters.Gauge.Watch(monster);
        if (!target.Suffer(act.Actor, act.Actor.Deals(act.Item, act.Step))) return;
        var isHard = act.Item != 0 || act.Step == Blows.Last;
        core.Effects.Start(isHard ? CoreEffect.HardHit : CoreEffect.Hit, target.Chest, act.Actor.Heading);
        core.Sound.Play(target is PartyMember ? CoreSound.MemberHurt : isHard ? CoreSound.HardHit : CoreSound.Hit, target.Position);
    }
}
