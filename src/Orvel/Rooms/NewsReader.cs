using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Rooms;

/// <summary>Does what news says. Nothing in it is trusted: what names nothing in this zone is passed over.</summary>
sealed class NewsReader(Core core)
{
    /// <summary>Frames. Whoever joins asks every two seconds how things stand, and telling him takes hundreds of messages.</summary>
    const int ReportBeat = 15;

    readonly int[] lastReports = new int[Seats.Count];
    Vector3 place;

    Remote Room => core.Remote;

    /// <summary>Only the host may tell it, and another has.</summary>
    public bool IsForged(in News news) => news.NeedsHost && !news.WasHost && news.Sender != Room.HostSeat;

    /// <summary>
    /// False while the bodies that it may speak of are on their way, its slot still rests, or this core has yet to set out.
    /// </summary>
    public bool CanRead(in News news) => news.Kind switch
    {
        NewsKind.Deed or NewsKind.Way or NewsKind.AskWay when Room.ReadyPoint.IsOn => false,
        NewsKind.Deed or NewsKind.Opened or NewsKind.Fell or NewsKind.Gone or NewsKind.AskState => core.World.IsComplete,
        NewsKind.Laid => !core.World.Items.WillHaveRoom,
        _ => true,
    };

    public void Read(in News news)
    {
        var isOfThisZone = news.Passage == Room.Passages.Number;
        if (news.Kind == NewsKind.Deed) Room.Deeds.Follow(news.Key, news.Value, isOfThisZone);
        else if (news.Kind == NewsKind.AskState && Room.IsHost) Report(news.Sender);
        else if (isOfThisZone && news.NeedsHost) Obey(news);
        else if (isOfThisZone) Consider(news);
    }

    void Report(int seat)
    {
        if (Math.Abs(core.Frame - lastReports[seat]) < ReportBeat) return;
        lastReports[seat] = core.Frame;
        new StateReport(core).Welcome(seat);
    }

    void Consider(in News news)
    {
        var sender = core.World.Party.At(news.Sender);
        switch (news.Kind)
        {
            case NewsKind.AskOpen when Room.IsHost && Chest(news.Key) is { } chest:
                core.World.Chests.Open(chest, sender);
                break;
            case NewsKind.AskWay when Room.IsHost && core.Stage.Script?.At(news.Key) is Way way:
                Room.Passages.Order(way, isDark: news.Value != 0);
                break;
            case NewsKind.Loosed when sender != null:
                var where = core.World.Ground.Below(PackedPlace.Unpack(news.Value, sender.Position.Y));
                core.World.Referee.Apply(new Act(ActKind.Cast, sender, Item: news.Key) { Place = where });
                break;
        }
    }

    void Obey(in News news)
    {
        var world = core.World;
        switch (news.Kind)
        {
            case NewsKind.Told: Room.Arrival.KnowsAll(); break;
            case NewsKind.Way when core.Stage.Script?.At(news.Key) is Way way: Room.Passages.Take(way, isDark: news.Value != 0); break;
            case NewsKind.Place: place = PackedPlace.Unpack(news.Key, PackedPlace.Unpack(news.Value, 0).X); break;
            case NewsKind.Laid: world.Items.Follow(news.Key >>> 16, (ushort)news.Key, news.Value, place); break;
            case NewsKind.Settled: Room.Offers.Settle(news.Key, news.Value); break;
            case NewsKind.Refused when news.Value >= -Bag.MostMoney: Room.Offers.Return(news.Key, news.Value); break;
            case NewsKind.Taken when world.Items.FindDropped(news.Key) is { } item: world.Items.Give(item, news.Value); break;
            case NewsKind.Opened when Chest(news.Key) is { } chest: world.Chests.Open(chest, world.Party.At(news.Value)); break;
            case NewsKind.Fell when InZone(news.Key) is { Sort: PlacementSort.Monster } monster:
                world.Monsters.Follow(monster, world.Party.At(news.Value));
                break;
            case NewsKind.Cleared: core.Stage.Cleared(); break;
            case NewsKind.Received when InZone(news.Key) is { } goal: core.Stage.Play(goal[Event.Carry], goal); break;
            case NewsKind.Gone when core.Stage.Script?.Placement(news.Key) is { } gone: Remove(gone); break;
        }
    }

    void Remove(Placement placement)
    {
        var body = core.World.Find(placement);
        if (placement.Sort == PlacementSort.Chest && core.World.Chests.IsShut(placement)) body?.Play(Motion.Open, loop: false);
        var stays = placement.Sort == PlacementSort.Chest || body is null or Monster { IsAlive: false };
        if (stays) core.Spawns.Remove(placement);
        else core.World.Hide(placement);
    }

    Placement? InZone(int index) =>
        core.Stage.Script?.Placement(index) is { } placement && core.Stage.Zone?.Placements.Contains(placement) == true ? placement : null;

    Figure? Chest(int index) => InZone(index) is { Sort: PlacementSort.Chest } chest ? core.World.Find(chest) as Figure : null;
}
