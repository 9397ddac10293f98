using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.World;

/// <summary>
/// The buttons of a member that is free. The shoulders choose a command; A does what the place or the command says; B is the
/// hand, which picks up, lifts and puts down. The client makes its prompts from what they would do.
/// </summary>
sealed unsafe class Controls(Core core)
{
    /// <summary>The turns of the command list that were asked for while the member was busy.</summary>
    int awaitedTurns;

    /// <summary>The command was asked for while the member was in pain or still threw a spell.</summary>
    bool awaitsAction;

    /// <summary>In pain, too, the member was told to let go of a burden.</summary>
    bool awaitsRelease;

    /// <summary>The place in the list of what has just been eaten up, and how long a turn still begins there.</summary>
    (int Slot, int Frames) eatenUp;

    /// <summary>True when a press was used up.</summary>
    public bool Step(PartyMember member, in Pad pad)
    {
        Choose(member, pad);
        var offer = core.World.Encounters.Nearest(member);
        var thing = member.Carrying.Burden ?? core.World.Items.Nearest(member.Position, Carrying.Reach);
        // The client has one prompt for both, and by mouse nothing else lifts or picks up: it goes to what lies nearer than who talks.
        if (offer is { Command: Command.Talk or Command.Read or Command.Examine, Placement: var speaker }
            && thing != null && HandFor(member, thing) is Command.Lift or Command.PickUp
            && Flat.Distance(member.Position, thing.Position) < Flat.Distance(member.Position, core.World.PositionOf(speaker)))
            offer = null;
        var action = offer?.Command ?? CommandOf(member);
        var hand = thing == null ? HandAt(action) : HandFor(member, thing);
        Show(member, action, hand);
        // Beside a chest the client's prompt is that of the hand.
        if (offer is { } near && (thing == null || near.Command != Command.Open)) Point(core.World.PositionOf(near.Placement));
        else if (thing != null) Point(thing.Position);

        var pressesA = pad.Pressed(PadStatusFlag.PAD_BUTTON_A);
        var pressesB = pad.Pressed(PadStatusFlag.PAD_BUTTON_B) || awaitsRelease && member.Carrying.Burden != null;
        awaitsRelease = false;
        // All but a meal must still be held: a spell would go off at once, and a blow may no longer be meant.
        var isHeld = action == Command.Eat || pad.Holds(PadStatusFlag.PAD_BUTTON_A);
        var acts = pressesA || awaitsAction && isHeld && offer == null;
        awaitsAction = false;
        // A blow that gets past the shield lowers it; with the button still held it comes up again.
        var guards = action == Command.Defend && pad.Holds(PadStatusFlag.PAD_BUTTON_A);
        if (offer is { } taken && (pressesA || pressesB && hand == Command.Open)) core.World.Encounters.Take(taken, member);
        else if (pressesB) UseHand(member, hand, thing);
        else if (guards || acts && action != Command.None) Act(member);
        else
        {
            // A burden in the arms, or a thing that nobody can use in a fight.
            if (pressesA && core.Stage.CanFight) core.Sound.Play(CoreSound.Refusal);
            return false;
        }
        return true;
    }

    /// <summary>
    /// Nothing can be done now. Who chooses another command during a blow, a spell or pain gets it afterwards; who asks for it during
    /// the latter two, too. Presses during a blow belong to its row.
    /// </summary>
    public void Rest(PartyMember member, in Pad pad)
    {
        var remembers = member.Stat is Stat.Hurt or Stat.Magic or Stat.Charge;
        awaitsAction = remembers && (awaitsAction || pad.Pressed(PadStatusFlag.PAD_BUTTON_A));
        awaitsRelease = member.Stat == Stat.Hurt && (awaitsRelease || pad.Pressed(PadStatusFlag.PAD_BUTTON_B));
        awaitedTurns = member.Stat is Stat.Free or Stat.Dead or Stat.Led ? 0 : awaitedTurns + TurnOf(pad);
        Show(member, Command.None, Command.None);
    }

    public static void Show(PartyMember member, Command action, Command hand)
    {
        member.Work->m_commandA = (short)action;
        member.Work->m_commandB = (short)hand;
    }

    // The list falls back to the attack after the last bite. Who turns it at once still sees the food.
    void Act(PartyMember member)
    {
        const int Glance = 20;
        var (slot, item) = (member.Commands.Selected, member.Commands.SelectedItem);
        member.Act();
        if (item > 0 && member.Commands.SelectedItem == 0) eatenUp = (slot, Glance);
    }

    void Choose(PartyMember member, in Pad pad)
    {
        var turns = awaitedTurns + TurnOf(pad);
        awaitedTurns = 0;
        if (eatenUp.Frames > 0 && turns != 0) member.Commands.Select(eatenUp.Slot);
        eatenUp.Frames = turns != 0 ? 0 : eatenUp.Frames - 1;
        var holdsBoth = pad.Holds(PadStatusFlag.PAD_TRIGGER_L) && pad.Holds(PadStatusFlag.PAD_TRIGGER_R);
        if (holdsBoth) member.Commands.Select(CommandList.Attack);
        else for (var i = 0; i < Math.Abs(turns); i++) member.Commands.Turn(Math.Sign(turns));
        member.Hands.Step(member);
    }

    static int TurnOf(in Pad pad) => pad.Pressed(PadStatusFlag.PAD_TRIGGER_L) ? -1 : pad.Pressed(PadStatusFlag.PAD_TRIGGER_R) ? 1 : 0;

    // The client shows no prompt for a chest or a teleporter unless the hand has something to say there too.
    static Command HandAt(Command action) => action switch
    {
        Command.Open => Command.Open,
        Command.Warp => Command.CannotLift,
        _ => Command.None,
    };

    // A pot is only emptied where something waits for it.
    Command HandFor(PartyMember member, FieldItem thing) => thing switch
    {
        { Carrier: not null } when !IsAwaited(member, thing) => Command.PutDown,
        { Carrier: not null, CarryKind: CarryItemType.CARRY_WATER_POT } => Command.ThrowWater,
        { Carrier: not null, CarryKind: CarryItemType.CARRY_OIL_POT } => Command.ThrowOil,
        { Carrier: not null } => Command.PutDown,
        { IsBurden: true } => Command.Lift,
        _ => core.Roster.BagOf(member.Seat).HasRoomFor(thing.Item) ? Command.PickUp : Command.CannotLift,
    };

    bool IsAwaited(PartyMember member, FieldItem thing) =>
        core.World.Encounters.ReceiverOf(thing, member.Position + Flat.Step(member.Heading, Carrying.Ahead)) != null;

    Command CommandOf(PartyMember member)
    {
        var item = member.Commands.SelectedItem;
        if (!core.Stage.CanFight || member.Carrying.Burden != null) return Command.None;
        if (member.Commands.Selected == CommandList.Defend) return Command.Defend;
        if (item == 0 || Bag.IsWeapon(item)) return Command.Attack;
        return Spells.Find(item)?.School.Command ?? (Meals.IsFood(item) ? Command.Eat : Command.None);
    }

    void UseHand(PartyMember member, Command hand, FieldItem? thing)
    {
        if (hand == Command.CannotLift) core.Sound.Play(CoreSound.Refusal);
        if (hand is Command.None or Command.CannotLift) return;

        // Who runs throws it, but water and oil go where the hand has offered to pour them.
        var pours = hand is Command.ThrowWater or Command.ThrowOil;
        var letsGo = member.Shared->m_speed > 0 && !pours ? ActKind.Throw : ActKind.PutDown;
        var kind = hand switch { Command.PickUp => ActKind.PickUp, Command.Lift => ActKind.Lift, _ => letsGo };
        if (!core.World.Referee.Request(new Act(kind, member, thing)) && kind != ActKind.PickUp) member.Carrying.AwaitRoom();
    }

    void Point(Vector3 place) => core.Client.Call(FuncVP.SetActionIndicatorPosition, ref place);
}
