using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>What lies in the field to be picked up or carried. Money is gathered in passing.</summary>
sealed class FieldItems(Core core)
{
    public const int Count = 32;

    const float MoneyReach = 9;
    const int MoneyItem = 653;

    // The things of the tables that stand for the items of a range, and what the client takes them for.
    static readonly (int Last, int Thing, CarryItemType Kind)[] Looks =
    [
        (145, 900, CarryItemType.CARRY_WEAPON),
        (260, 900, CarryItemType.CARRY_ARMOR),
        (338, 900, CarryItemType.CARRY_ACCESSORY),
        (438, 904, CarryItemType.CARRY_ART),
        (476, 905, CarryItemType.CARRY_MSTONE),
        (623, 902, CarryItemType.CARRY_MATERIAL),
        (641, 901, CarryItemType.CARRY_FOOD),
        (MoneyItem - 1, 900, CarryItemType.CARRY_ETC),
        (MoneyItem, 903, CarryItemType.CARRY_WUZ),
        (817, 906, CarryItemType.CARRY_RECIPE),
        (int.MaxValue, 900, CarryItemType.CARRY_OTHERS),
    ];

    readonly FieldItem[] all = [.. Enumerable.Range(0, Count).Select(index => new FieldItem(core, index))];

    public ReadOnlySpan<FieldItem> All => all;

    public bool HasRoom => Free() != null;

    public FieldItem? Crystal => Array.Find(all, static item => item is { IsPresent: true, CarryKind: CarryItemType.CARRY_XTAL });

    /// <summary>An artifact lies about that the player's member has room for.</summary>
    public bool HasLoot
    {
        get
        {
            foreach (var item in all)
            {
                if (item.IsThere && !item.IsBurden && Bag.IsArtifact(item.Item) && core.Roster.OwnBag.HasRoomFor(item.Item)) return true;
            }
            return false;
        }
    }

    public void Drop(int item, Vector3 position) => Lay(item, 0, position);

    public void DropMoney(int money, Vector3 position) => Lay(MoneyItem, money, position);

    /// <summary>Lays down a thing of the script that can be carried about.</summary>
    public void Place(Placement placement, Vector3 position)
    {
        var thing = core.Tables!.Things[placement.Id];
        if (Take(placement.Id, 0, thing.CarryKind, placement) is { } place)
            place.Appear(thing.Model, place.UniqueId, (int)thing.CarryKind, position, placement.Heading);
    }

    public FieldItem? Find(Placement placement)
    {
        foreach (var item in all)
        {
            if (item.IsPresent && item.Placement == placement) return item;
        }
        return null;
    }

    /// <summary>The nearest that a hand can take; what goes into the bag comes before a burden.</summary>
    public FieldItem? Nearest(Vector3 point, float within)
    {
        FieldItem? nearest = null;
        var least = float.MaxValue;
        foreach (var item in all)
        {
            var distance = Flat.Distance(item.Position, point);
            if (!item.IsPresent || item.Carrier != null || item.Money > 0 || distance > within) continue;
            var rank = item.IsBurden ? distance + within : distance;
            if (rank < least) (nearest, least) = (item, rank);
        }
        return nearest;
    }

    /// <summary>Gives a dropped item the number that the room knows it by.</summary>
    public void Bind(int item, int uniqueId)
    {
        foreach (var lying in all)
        {
            if (lying.Item != item || !lying.IsThere || lying.UniqueId == uniqueId) continue;
            lying.UniqueId = uniqueId;
            core.Client.Call(FuncLOIII.SetUniqueId, lying.Handle, Category(item), lying.Number, uniqueId);
            return;
        }
    }

    public void Step()
    {
        foreach (var item in all)
        {
            if (!item.IsPresent || item.Carrier != null) continue;
            Fly(item);
            if (item.Money > 0 && core.World.Party.Nearest(item.Position, MoneyReach) is { IsRemote: false } member)
                core.World.Referee.Request(new Act(ActKind.PickUp, member, item));
        }
    }

    /// <summary>Puts an item into the bag of whoever has picked it up.</summary>
    public void Hand(FieldItem item, PartyMember member)
    {
        var bag = core.Roster.BagOf(member.Seat);
        if (!item.IsPresent || item.IsBurden || item.Money == 0 && !bag.HasRoomFor(item.Item)) return;
        if (item.Money > 0) bag.AddMoney(item.Money + item.Money * member.Boosts[Boost.Purse] / 10);
        else bag.Find(item.Item);
        member.Score.Count(Feat.PickUp);
        core.Sound.Play(item.Money > 0 ? CoreSound.Coins : CoreSound.PickUp, item.Position);
        item.Vanish();
        core.Client.Call(FuncV.AddItemNotic);
    }

    static (int Last, int Thing, CarryItemType Kind) LookOf(int item)
    {
        var row = 0;
        while (item > Looks[row].Last) row++;
        return Looks[row];
    }

    // What can be done with it in the low half, which item it is in the high one.
    static int Category(int item) => (int)LookOf(item).Kind | item << 16;

    void Fly(FieldItem item)
    {
        item.Move(item.Flight);
        if (item.Flight == Vector3.Zero || !item.IsOnGround) return;
        item.Flight = Vector3.Zero;
        if (core.World.Encounters.Received(item)) return;

        // A pot that a script waits for must not be lost, so it only spills.
        if (item.CarryKind is not (CarryItemType.CARRY_WATER_POT or CarryItemType.CARRY_OIL_POT)) return;
        core.Effects.Start(item.CarryKind == CarryItemType.CARRY_OIL_POT ? CoreEffect.OilSpills : CoreEffect.WaterSpills, item.Position);
        core.Sound.Play(CoreSound.PotBreaks, item.Position);
    }

    void Lay(int item, int money, Vector3 position)
    {
        if (Take(item, money, CarryItemType.CARRY_NULL, null) is { } place)
            place.Appear(core.Tables!.Things[LookOf(item).Thing].Model, place.UniqueId, Category(item), position, 0);
    }

    FieldItem? Take(int item, int money, CarryItemType kind, Placement? placement)
    {
        if (Free() is not { } place) return null;
        place.Item = item;
        place.Money = money;
        place.CarryKind = kind;
        place.Placement = placement;
        place.UniqueId = place.Index;
        place.Carrier = null;
        place.Flight = Vector3.Zero;
        return place;
    }

    FieldItem? Free() => Array.Find(all, static item => item.Phase == ObjectPhase.Absent);
}
