using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.World;

/// <summary>The members of the caravan that are in the field, one at each seat.</summary>
sealed unsafe class Party(Core core)
{
    const int Seats = 4;

    readonly PartyMember[] members = [.. Enumerable.Range(0, Seats).Select(seat => new PartyMember(core, seat))];

    public ReadOnlySpan<PartyMember> Members => members;

    /// <summary>The member that this player leads.</summary>
    public PartyMember Own => members[core.Remote.OwnSeat];

    public bool HasCompany => Array.Exists(members, static member => member is { IsPresent: true, IsRemote: true });

    /// <summary>The member at a seat, if it is in the field.</summary>
    public PartyMember? At(int seat) => (uint)seat < Seats && members[seat].IsPresent ? members[seat] : null;

    /// <summary>Gives the member at a seat its body at the start of the zone, unless it has one.</summary>
    public void Appear(int seat)
    {
        const float Apart = 10;
        var member = core.Roster.AtSeat(seat);
        if (member == null || member->m_bUse == 0 || members[seat].Phase != ObjectPhase.Absent) return;
        var (position, heading) = core.Stage.Start;
        // To both sides in turn, so that four fit into a narrow way.
        var aside = seat % 2 == 0 ? -seat / 2 : (seat + 1) / 2;
        if (seat > 0) position = core.World.Ground.Reach(position, Flat.Step(heading + Flat.HalfTurn / 2, aside * Apart));
        members[seat].Join(member, core.Tables!.Motions["party"], position, heading);
    }

    /// <summary>Another's member leaves the field, and what it carries stays.</summary>
    public void Dismiss(int seat)
    {
        At(seat)?.Carrying.LetGo(thrown: false);
        members[seat].Vanish();
    }

    public void Step(in Pad pad, float view)
    {
        foreach (var member in members)
        {
            if (member.IsPresent && member.IsRemote) member.StepRemote();
            else if (member.IsPresent) member.Step(pad, view);
        }
    }

    public PartyMember? Nearest(Vector3 point, float within)
    {
        PartyMember? nearest = null;
        foreach (var member in members)
        {
            var distance = Flat.Distance(member.Position, point);
            if (member.IsAlive && distance <= within) (nearest, within) = (member, distance);
        }
        return nearest;
    }

    public bool HasFallen(Vector3 point, float within)
    {
        foreach (var member in members)
        {
            if (member.IsLost && Flat.Distance(member.Position, point) <= within) return true;
        }
        return false;
    }

    /// <summary>Heals, revives and clears the own member if it is within the ring; each core does so for its own.</summary>
    public void Bless(Vector3 centre, Spell spell, int extraFrames)
    {
        var member = Own;
        if (!member.IsPresent || Flat.Distance(member.Position, centre) > spell.Radius) return;
        if (spell.Clears) member.Ailments.Cure();
        if (member.IsAlive) member.Recovery.Begin(spell.Heal);
        else if (spell.Revives) member.Revive(spell.Heal);
        if (member.IsAlive) member.Ailments.Begin(spell.Ailment, Ailments.FramesOf(spell.Ailment) + extraFrames);
    }

    public void HealAll()
    {
        if (Own.IsAlive) Own.Heal(Own.MostHealth);
    }

    public void Use(int seat, int item)
    {
        if (At(seat) is { } member) core.World.Meals.Eat(member, item);
        else core.Roster.BagOf(seat).Remove(item, 1);
    }

    /// <summary>The fallen too: they may have with them what would raise them.</summary>
    public bool CanPutDown(int seat) => At(seat) is { Stat: Stat.Free or Stat.Dead } && core.World.Items.HasRoom;

    public void PutDown(int seat, int item, bool force)
    {
        if (!force && !CanPutDown(seat) || At(seat) is not { } member || core.Roster.BagOf(seat).Count(item) == 0)
            return;
        core.Roster.BagOf(seat).Remove(item, 1);
        Offer(member, item);
    }

    public void PutMoneyDown(int seat, int money)
    {
        var owner = core.Roster.AtSeat(seat);
        if (owner == null || money <= 0 || money > owner->m_wuz || At(seat) is not { } member || !core.World.Items.HasRoom)
            return;
        core.Roster.BagOf(seat).AddMoney(-money);
        Offer(member, -money);
    }

    /// <summary>Lays an item before a member, or below 0 that much money. Where there is no place for it, he has it back.</summary>
    public void LayDown(PartyMember member, int gift)
    {
        var place = PlaceBefore(member);
        var lying = gift > 0 ? core.World.Items.Drop(gift, place) : core.World.Items.DropMoney(-gift, place);
        if (lying == null) core.Remote.Offers.Return(member.Seat, gift);
        else if (!member.IsRemote) lying.LaidAt = core.Frame;
    }

    public void Equip(int seat, int place, int item)
    {
        var owner = core.Roster.AtSeat(seat);
        if (owner == null || (uint)place >= 4 || item >= Memory.Blocks.ItemCount) return;
        owner->m_equipPos_array[place] = item > 0 ? (short)item : Bag.None;
        Status.Refresh(owner, core.Blocks.Items);
        if (At(seat) is not { } member) return;
        if (!member.IsRemote) core.Client.Call(FuncVOII.SyncChgEquipPos, member.Handle, place, item);
        member.Hands.Step(member);
    }

    public void Afflict(int seat, int ailment, int frames) => At(seat)?.Ailments.Begin((Ailment)ailment, frames);

    void Offer(PartyMember member, int gift)
    {
        if (core.Remote.LaysDown)
        {
            LayDown(member, gift);
            return;
        }
        core.Remote.Offers.Note(member.Seat, gift);
        core.Client.Call(FuncLOIII.OnPlayerDropItem, member.Handle, gift, 0, 0);
    }

    // Where the hand still reaches but money is not gathered at once; beside what lies there already, in turn to both sides.
    Vector3 PlaceBefore(PartyMember member)
    {
        const int Places = 16;
        const float Apart = Flat.HalfTurn * 2 / Places, Away = 15;
        for (var place = 1; ; place++)
        {
            var aside = place / 2 * (place % 2 == 0 ? Apart : -Apart);
            var point = core.World.Ground.Lay(member.Position, Flat.Step(member.Heading + aside, Away));
            if (place == Places || core.World.Items.IsFree(point)) return point;
        }
    }
}
