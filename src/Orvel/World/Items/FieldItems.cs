using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>
/// What lies in the field to be picked up or carried. Money is gathered in passing. In a room the host's core lays items
/// down and hands them out, and the others follow it.
/// </summary>
sealed unsafe class FieldItems(Core core)
{
    public const int Count = 32;

    const float MoneyReach = 9, Breadth = 5;
    const int MoneyItem = 653, AskBeat = 30;

    // The things of a script go by their placement's index; what is dropped is counted from here.
    const int FirstDropped = 1024, LastDropped = ushort.MaxValue;

    // Up to an item's number: the thing of the tables that it looks like, and what the client takes it for.
    static readonly (int Last, int Thing, CarryItemType Kind)[] Looks =
    [
        (145, 900, CarryItemType.CARRY_WEAPON),
        (260, 900, CarryItemType.CARRY_ARMOR),
        (338, 900, CarryItemType.CARRY_ACCESSORY),
        (438, 904, CarryItemType.CARRY_ART),
        (439, 921, CarryItemType.CARRY_MSTONE),
        (440, 922, CarryItemType.CARRY_MSTONE),
        (441, 923, CarryItemType.CARRY_MSTONE),
        (443, 924, CarryItemType.CARRY_MSTONE),
        (444, 925, CarryItemType.CARRY_MSTONE),
        (445, 926, CarryItemType.CARRY_MSTONE),
        (475, 927, CarryItemType.CARRY_MSTONE),
        (476, 905, CarryItemType.CARRY_MSTONE),
        (482, 902, CarryItemType.CARRY_MATERIAL),
        (623, 900, CarryItemType.CARRY_MATERIAL),
        (624, 901, CarryItemType.CARRY_FOOD),
        (625, 907, CarryItemType.CARRY_FOOD),
        (626, 908, CarryItemType.CARRY_FOOD),
        (627, 909, CarryItemType.CARRY_FOOD),
        (628, 910, CarryItemType.CARRY_FOOD),
        (629, 911, CarryItemType.CARRY_FOOD),
        (630, 912, CarryItemType.CARRY_FOOD),
        (631, 913, CarryItemType.CARRY_FOOD),
        (632, 914, CarryItemType.CARRY_FOOD),
        (641, 916, CarryItemType.CARRY_FOOD),
        (MoneyItem - 1, 900, CarryItemType.CARRY_ETC),
        (MoneyItem, 903, CarryItemType.CARRY_WUZ),
        (817, 906, CarryItemType.CARRY_RECIPE),
        (int.MaxValue, 900, CarryItemType.CARRY_OTHERS),
    ];

    readonly FieldItem[] all = [.. Enumerable.Range(0, Count).Select(index => new FieldItem(core, index))];
    int lastDropped = LastDropped;

    public ReadOnlySpan<FieldItem> All => all;

    public bool HasRoom => Free() != null;

    /// <summary>No slot is free now, but one will be.</summary>
    public bool WillHaveRoom => !HasRoom && Array.Exists(all, static item => item.Phase == ObjectPhase.Cooling);

    public FieldItem? Crystal => Array.Find(all, static item => item is { IsPresent: true, CarryKind: CarryItemType.CARRY_XTAL });

    /// <summary>
    /// An artifact lies about that the player's member has room for. Small monsters may leave seals anywhere, which hold nobody up.
    /// </summary>
    public bool HasLoot
    {
        get
        {
            foreach (var item in all)
            {
                var holds = item.IsThere && !item.IsBurden && Bag.IsArtifact(item.Item) && !Bag.IsSeal(item.Item);
                if (holds && core.Roster.OwnBag.HasRoomFor(item.Item)) return true;
            }
            return false;
        }
    }

    /// <summary>What the player's member would have of all the money that lies about.</summary>
    public int Money
    {
        get
        {
            var money = 0;
            foreach (var item in all)
            {
                if (item.IsThere) money += WorthOf(item);
            }
            return money;
        }
    }

    /// <summary>Nothing lies so near that it would hide what is laid down there.</summary>
    public bool IsFree(Vector3 point)
    {
        foreach (var item in all)
        {
            if (item.IsThere && Flat.Distance(item.Position, point) < Breadth) return false;
        }
        return true;
    }

    /// <summary>Null when there is no place for it.</summary>
    public FieldItem? Drop(int item, Vector3 position) => Lay(item, 0, position);

    public FieldItem? DropMoney(int money, Vector3 position) => Lay(MoneyItem, money, position);

    /// <summary>Lays down what the host has laid down, unless it lies there already.</summary>
    public void Follow(int uniqueId, int item, int money, Vector3 position)
    {
        if (uniqueId >= FirstDropped && FindDropped(uniqueId) == null) Lay(uniqueId, item, money, position);
    }

    public void TellAll()
    {
        foreach (var item in all)
        {
            if (item.IsThere && !item.IsBurden) Tell(item);
        }
    }

    public FieldItem? FindDropped(int uniqueId)
    {
        foreach (var item in all)
        {
            if (item.IsThere && !item.IsBurden && item.UniqueId == uniqueId) return item;
        }
        return null;
    }

    /// <summary>Lays down a thing of the script that can be carried about.</summary>
    public void Place(Placement placement, Vector3 position)
    {
        var thing = core.Tables!.Things[placement.Id];
        if (Take(placement.Index, placement.Id, 0, thing.CarryKind, placement) is { } place)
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

    /// <summary>The nearest that a hand can take: what goes into the bag, then a burden, and last what the bag has no room for.</summary>
    public FieldItem? Nearest(Vector3 point, float within)
    {
        FieldItem? nearest = null;
        var least = float.MaxValue;
        foreach (var item in all)
        {
            var distance = Flat.Distance(item.Position, point);
            if (!Lies(item) || item.Money > 0 || distance > within) continue;
            var rank = distance + (item.IsBurden ? within : core.Roster.OwnBag.HasRoomFor(item.Item) ? 0 : 2 * within);
            if (rank < least) (nearest, least) = (item, rank);
        }
        return nearest;
    }

    /// <summary>The host's client names an item that lies about. It has that id here already; its mirror gets it too.</summary>
    public void Bind(int item, int uniqueId)
    {
        if (FindDropped(uniqueId) is { IsPresent: true } lying && lying.Item == item)
            core.Client.Call(FuncLOIII.SetUniqueId, lying.Handle, (int)LookOf(item).Kind, lying.Number, uniqueId);
    }

    public void Step()
    {
        foreach (var item in all)
        {
            if (!Lies(item)) continue;
            Fly(item);
            if (item.Money > 0) Gather(item);
        }
    }

    /// <summary>Somebody has picked an item up. A guest's core waits for the host to say so.</summary>
    public void Hand(FieldItem item, PartyMember member)
    {
        if (!core.Remote.IsHost || !item.IsPresent || item.IsBurden) return;
        if (!member.IsRemote && item.Money == 0 && !core.Roster.OwnBag.HasRoomFor(item.Item)) return;
        Give(item, member.Seat);

        // With a boss's last treasure the stage ends, and nobody has time for the rest. Who hears of that treasure may read no more news,
        // so it is told last.
        if (Bag.IsArtifact(item.Item) && core.Stage.IsWon && !HasLoot) ShareRest();
        core.Remote.Wire.Tell(NewsKind.Taken, item.UniqueId, member.Seat);
    }

    /// <summary>The stage ends. The host gives each thing to the nearest who may have room for it, once a leaver is gone.</summary>
    public void ShareRest()
    {
        if (!core.Remote.IsHost || core.Remote.Seats.HasLeaver) return;
        foreach (var item in all)
        {
            if (Lies(item) && !item.IsBurden && FinderOf(item) is { } finder) HandOver(item, finder);
        }
    }

    /// <summary>Takes an item out of the field. Only the finder's own core fills his bag.</summary>
    public void Give(FieldItem item, int seat)
    {
        core.Sound.Play(item.Money > 0 ? CoreSound.Coins : CoreSound.PickUp, item.Position);
        item.Vanish();
        if (core.World.Party.At(seat) is not { IsRemote: false } member) return;
        if (item.Money > 0) core.Roster.OwnBag.AddMoney(WorthOf(item));
        else core.Roster.OwnBag.Find(item.Item);
        core.Remote.Spoils.NoteMoney();
        if (Bag.IsStone(item.Item)) member.Commands.PutInFreeSlot(item.Item);
        if (Bag.IsArtifact(item.Item) && !core.Remote.IsAlone) core.Client.Call(FuncVII.AddArtifact, item.Item, seat);
        member.Count(Feat.PickUp);
        core.Client.Call(FuncV.AddItemNotic);
    }

    /// <summary>The things of the tables that items on the ground look like.</summary>
    public static IEnumerable<int> Things => Looks.Select(look => look.Thing);

    static (int Last, int Thing, CarryItemType Kind) LookOf(int item)
    {
        var row = 0;
        while (item > Looks[row].Last) row++;
        return Looks[row];
    }

    // What can be done with it in the low half, which item it is in the high one.
    static int Category(int item) => (int)LookOf(item).Kind | item << 16;

    int WorthOf(FieldItem money) => money.Money + money.Money * core.World.Party.Own.Boosts[Boost.Purse] / 10;

    bool Lies(FieldItem item) => item.IsPresent && item.Carrier == null && item != core.World.Mascot.Burden;

    void Gather(FieldItem money)
    {
        var own = core.World.Party.Own;
        if (--money.Patience > 0 || !own.IsAlive || Flat.Distance(own.Position, money.Position) > MoneyReach) return;
        money.Patience = core.Remote.IsAlone ? 0 : AskBeat;
        core.World.Referee.Request(new Act(ActKind.PickUp, own, money));
    }

    void HandOver(FieldItem item, PartyMember member)
    {
        core.Remote.Wire.Tell(NewsKind.Taken, item.UniqueId, member.Seat);
        Give(item, member.Seat);
    }

    PartyMember? FinderOf(FieldItem item)
    {
        PartyMember? finder = null;
        foreach (var member in core.World.Party.Members)
        {
            if (member.IsAlive && MayTake(member, item) && (finder == null || DistanceOf(member) < DistanceOf(finder))) finder = member;
        }
        return finder;

        float DistanceOf(PartyMember member) => Flat.Distance(member.Position, item.Position);
    }

    // Who waits for the others has passed by what lies here.
    bool MayTake(PartyMember member, FieldItem item) => member.IsRemote
        ? !core.Remote.Seats.HasFinished(member.Seat) && !core.Remote.Seats.IsSilent(member.Seat)
        : core.Remote.Finale.WaitsAt == 0 && (item.Money > 0 || core.Roster.OwnBag.HasRoomFor(item.Item));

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

    FieldItem? Lay(int item, int money, Vector3 position)
    {
        var lying = Lay(lastDropped == LastDropped ? FirstDropped : lastDropped + 1, item, money, position);
        if (lying != null) Tell(lying);
        return lying;
    }

    FieldItem? Lay(int uniqueId, int item, int money, Vector3 position)
    {
        var isSound = item is > 0 and < Bag.Kinds && money is >= 0 and <= Bag.MostMoney && (item == MoneyItem) == (money > 0);
        if (!isSound || Take(uniqueId, item, money, CarryItemType.CARRY_NULL, null) is not { } place) return null;
        lastDropped = lastDropped == LastDropped ? uniqueId : Math.Max(lastDropped, uniqueId);
        place.Appear(core.Tables!.Things[LookOf(item).Thing].Model, uniqueId, Category(item), position, 0);
        return place;
    }

    void Tell(FieldItem item)
    {
        core.Remote.Wire.Tell(NewsKind.Place, PackedPlace.Pack(item.Position), PackedPlace.Pack(new Vector3(item.Position.Y, 0, 0)));
        core.Remote.Wire.Tell(NewsKind.Laid, item.UniqueId << 16 | item.Item, item.Money);
    }

    FieldItem? Take(int uniqueId, int item, int money, CarryItemType kind, Placement? placement)
    {
        if (Free() is not { } place) return null;
        place.Item = item;
        place.Money = money;
        place.CarryKind = kind;
        place.Placement = placement;
        place.UniqueId = uniqueId;
        place.Patience = 0;
        place.LaidAt = null;
        place.Carrier = null;
        place.Flight = Vector3.Zero;
        return place;
    }

    FieldItem? Free() => Array.Find(all, static item => item.Phase == ObjectPhase.Absent);
}
