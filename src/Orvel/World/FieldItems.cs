using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>What lies in the field to be picked up.</summary>
sealed class FieldItems(Core core)
{
    public const float PickReach = 9;

    public const int Count = 32;
    const int MoneyItem = 653;

    // The things of the tables that stand for items on the ground.
    const int PouchThing = 900, FoodThing = 901, MaterialThing = 902, MoneyThing = 903;

    readonly FieldItem[] all = [.. Enumerable.Range(0, Count).Select(index => new FieldItem(core, index))];

    public ReadOnlySpan<FieldItem> All => all;

    public bool HasRoom => Free() != null;

    public void Drop(int item, Vector3 position) => Lay(item, 0, position);

    /// <summary>Lays down a thing of the script that can be carried about.</summary>
    public void Place(Placement placement)
    {
        if (Free() is not { } place) return;
        var thing = core.Tables!.Things[placement.Id];
        (place.Item, place.Money, place.CarryKind, place.UniqueId) = (placement.Id, 0, thing.CarryKind, Array.IndexOf(all, place));
        place.Appear(thing.Model, place.UniqueId, thing.CarryKind, placement.Position, placement.Heading);
    }

    public FieldItem? NearestToCarry(Vector3 point, float within)
    {
        FieldItem? nearest = null;
        foreach (var item in all)
        {
            var distance = Flat.Distance(item.Position, point);
            if (item.IsPresent && item.CarryKind != 0 && distance <= within) (nearest, within) = (item, distance);
        }
        return nearest;
    }

    public void DropMoney(int money, Vector3 position) => Lay(MoneyItem, money, position);

    /// <summary>Gives a dropped item the number that the room knows it by.</summary>
    public void Bind(int item, int uniqueId)
    {
        foreach (var lying in all)
        {
            if (lying.Item != item || lying.Phase is ObjectPhase.Absent or ObjectPhase.Cooling || lying.UniqueId == uniqueId)
                continue;
            lying.UniqueId = uniqueId;
            core.Client.Call(FuncLOIII.SetUniqueId, lying.Handle, Category(item), lying.Number, uniqueId);
            return;
        }
    }

    public void Step()
    {
        foreach (var item in all)
        {
            if (!item.IsPresent || item == core.World.Carrying.Burden) continue;
            Fly(item);
            if (item.CarryKind == 0 && core.World.Party.Nearest(item.Position, PickReach) is { } member && !member.IsRemote)
                PickUp(item, member);
        }
    }

    void Fly(FieldItem item)
    {
        item.Move(item.Flight);
        if (item.Flight == Vector3.Zero || !item.IsOnGround) return;
        item.Flight = Vector3.Zero;
        core.World.Encounters.Received(item);
    }

    void PickUp(FieldItem item, PartyMember member)
    {
        var bag = core.Roster.BagOf(member.Seat);
        if (item.Money > 0) bag.AddMoney(item.Money);
        else if (!Bag.IsArtifact(item.Item)) bag.Add(item.Item, 1);
        else if (!bag.Find(item.Item)) return;
        member.CountItem();
        item.Vanish();
        core.Client.Call(FuncV.AddItemNotic);
    }

    void Lay(int item, int money, Vector3 position)
    {
        if (Free() is not { } place) return;
        (place.Item, place.Money, place.CarryKind, place.UniqueId) = (item, money, 0, Array.IndexOf(all, place));
        var thing = item switch
        {
            MoneyItem => MoneyThing,
            >= 624 and <= 641 => FoodThing,
            >= 477 and <= 623 => MaterialThing,
            _ => PouchThing,
        };
        place.Appear(core.Tables!.Things[thing].Model, place.UniqueId, Category(item), position, 0);
    }

    // What can be done with it in the low half, which item it is in the high one.
    int Category(int item) => core.Tables!.Things[PouchThing].CarryKind | item << 16;

    FieldItem? Free()
    {
        foreach (var item in all)
        {
            if (item.Phase == ObjectPhase.Absent) return item;
        }
        return null;
    }
}
