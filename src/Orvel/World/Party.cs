/*
 * Keeps one party member per seat, with the array index as the seat. Appear puts those who play
 * into the field, Step then moves them, and the other methods act on one seat or on those in the
 * field. Calls that name a seat look it up through At, which answers null when the seat is out of
 * range or its member is not present. Bags and equipment belong to the roster, so Use and Equip
 * can change them with nobody in the field.
 */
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

    public bool IsBeaten
    {
        get
        {
            // An empty field is not beaten, as this stays false until somebody present is seen.
            // One who has fallen but is not yet lost still holds off defeat.
            var any = false;
            foreach (var member in members)
            {
                if (member.IsPresent && !member.IsLost) return false;
                any |= member.IsPresent;
            }
            return any;
        }
    }

    public void Appear(Vector3 position, float heading)
    {
        const float Apart = 10;
        for (var seat = 0; seat < Seats; seat++)
        {
            var member = core.Roster.AtSeat(seat);
            var plays = seat == core.Remote.OwnSeat || !core.Remote.IsAlone;
            // Members already in the field are left as they are, so a later call adds only
            // newcomers. When this player is alone, only the own seat is filled.
            if (member == null || member->m_bUse == 0 || !plays || members[seat].Phase != ObjectPhase.Absent) continue;
            // They stand in a row a quarter turn off the heading: seat 0 at the position itself,
            // seat 3 at 30 units from it.
            var place = position + Flat.Step(heading + Flat.HalfTurn / 2, seat * Apart);
            members[seat].Join(member, core.Tables!.Motions["party"], place, heading);
            members[seat].IsRemote = seat != core.Remote.OwnSeat;
        }
    }

    public void Step(in Pad pad, float view)
    {
        foreach (var member in members)
        {
            // The others step with an empty pad, so their counters and states still run.
            if (member.IsPresent) member.Step(member == Own ? pad : default, view);
        }
    }

    public PartyMember? Nearest(Vector3 point, float within)
    {
        PartyMember? nearest = null;
        foreach (var member in members)
        {
            var distance = Flat.Distance(member.Position, point);
            // The limit shrinks as it goes: with 50 allowed and members at 30 and 20, it becomes
            // 30, then 20. At equal distances the later seat wins.
            if (member.IsAlive && distance <= within) (nearest, within) = (member, distance);
        }
        return nearest;
    }

    /// <summary>Heals, revives and clears all within the ring.</summary>
    public void Bless(Vector3 centre, Spell spell, int extraFrames)
    {
        foreach (var member in members)
        {
            if (!member.IsPresent || Flat.Distance(member.Position, centre) > spell.Radius) continue;
            // The cure comes first, or it would take away the ailment that this same spell begins
            // below.
            if (spell.Clears) member.Ailments.Cure();
            if (member.IsAlive) member.Heal(spell.Heal);
            else if (spell.Revives) member.Revive(spell.Heal);
            // Life is asked again here, so that one just revived can get the ailment too.
            if (member.IsAlive) member.Ailments.Begin(spell.Ailment, Ailments.FramesOf(spell.Ailment) + extraFrames);
        }
    }

    public void HealAll()
    {
        foreach (var member in members)
        {
            if (member.IsAlive) member.Heal(member.MostHealth);
        }
    }

    public void Use(int seat, int item)
    {
        if (At(seat) is { } member) core.World.Meals.Eat(member, item);
        else core.Roster.BagOf(seat).Remove(item, 1);
    }

    public bool CanPutDown(int seat) => At(seat) is { Stat: Stat.Free } && core.World.Items.HasRoom;

    public void PutDown(int seat, int item, bool force)
    {
        // Force skips only the checks for a free member and for room; the member must still be
        // present and own the item.
        if (!force && !CanPutDown(seat) || At(seat) is not { } member || core.Roster.BagOf(seat).Count(item) == 0)
            return;
        core.Roster.BagOf(seat).Remove(item, 1);
        core.World.Items.Drop(item, PlaceBefore(member));
    }

    public void PutMoneyDown(int seat, int money)
    {
        var owner = core.Roster.AtSeat(seat);
        // Zero and negative sums are refused, since a negative one would add money to the purse
        // below. The whole purse may be put down.
        if (owner == null || money <= 0 || money > owner->m_wuz || At(seat) is not { } member || !core.World.Items.HasRoom)
            return;
        core.Roster.BagOf(seat).AddMoney(-money);
        core.World.Items.DropMoney(money, PlaceBefore(member));
    }

    public void Equip(int seat, int place, int item)
    {
        var owner = core.Roster.AtSeat(seat);
        // The cast turns a negative place into a huge number, so one comparison refuses both ends.
        if (owner == null || (uint)place >= 4 || item >= Memory.Blocks.ItemCount) return;
        owner->m_equipPos_array[place] = item > 0 ? (short)item : Bag.None;
        // The status follows the record even when the member is not in the field; only the client
        // call and the hands need it there.
        Status.Refresh(owner, core.Blocks.Items);
        if (At(seat) is not { } member) return;
        core.Client.Call(FuncVOII.SyncChgEquipPos, member.Handle, place, item);
        member.Hands.Step(member);
    }

    public void Afflict(int seat, int ailment, int frames) => At(seat)?.Ailments.Begin((Ailment)ailment, frames);

    // Out of reach, so that money is not gathered again at once.
    Vector3 PlaceBefore(PartyMember member) => core.World.Ground.Reach(member.Position, Flat.Step(member.Heading, Carrying.Reach * 1.5f));

    PartyMember? At(int seat) => (uint)seat < Seats && members[seat].IsPresent ? members[seat] : null;
}
