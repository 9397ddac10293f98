using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>What the player's member meets: people to talk with, things to open, places to step on.</summary>
sealed class Encounters(Core core)
{
    // Who can be talked to hears it from farther away than a thing can be touched.
    const float Reach = 8, Earshot = 14;

    // Who has no monster about him may stand half a step farther away. Anybody else would read a sign where he means to strike.
    const float HalfStep = 6, Peace = 60, Melee = 24;
    const int Most = 256;

    static readonly (Event Happening, Command Command)[] Actions =
    [
        (Event.Talk, Command.Talk),
        (Event.Read, Command.Read),
        (Event.Examine, Command.Examine),
        (Event.Open, Command.Open),
        (Event.Warp, Command.Warp),
    ];

    readonly bool[] inside = new bool[Most];
    List<Placement> placements = [];

    public void Begin(Zone zone)
    {
        placements = zone.Placements;
        Array.Clear(inside);
    }

    /// <summary>The nearest thing that can be done here.</summary>
    public Offer? Nearest(PartyMember member)
    {
        Offer? nearest = null;
        var least = float.MaxValue;
        var monsters = core.World.Monsters;
        var leeway = monsters.Nearest(member.Position, Peace) == null ? HalfStep : 0;
        var hasOtherAim = monsters.Nearest(member.Position, Melee) != null || MeansToHelp(member);
        foreach (var placement in placements)
        {
            if (OfferOf(placement) is not { } offer || core.World.Find(placement) is not { } body) continue;
            if (hasOtherAim && offer.Command is (Command.Read or Command.Examine)) continue;
            var distance = Flat.Distance(placement.Landmark?.Middle ?? body.Position, member.Position) - placement.Radius;
            // Nobody gets past the ford from its bank.
            var reach = placement.Landmark?.Kind == LandmarkKind.Stream ? 0 : leeway + (offer.Command == Command.Talk ? Earshot : Reach);
            if (distance <= reach && distance < least) (nearest, least) = (offer, distance);
        }
        return nearest;
    }

    public void Take(Offer offer, PartyMember member)
    {
        // The caravan comes back to where it went in, also when it hadn't come as far as the sign.
        if (offer.Placement.Landmark is { } landmark)
        {
            core.Land.Location = landmark.Location;
            core.Travel.Signs.NotePlace();
        }
        if (offer.Placement.Sort == PlacementSort.Chest)
            core.World.Referee.Request(new Act(ActKind.Open, member, core.World.Find(offer.Placement)));
        else core.Stage.Play(offer.Placement[offer.Happening], offer.Placement, isPersonal: true);
    }

    /// <summary>Something carried has come to the ground; true when a place waited for it. The host's core decides.</summary>
    /// <param name="aim">Where it was meant to go. Before a wall it comes down short of that.</param>
    public bool Received(FieldItem thing, Vector3? aim = null)
    {
        if (ReceiverOf(thing, aim ?? thing.Position) is not { } placement) return aim != null && Received(thing);
        if (!core.Remote.IsHost) return true;
        core.Remote.Wire.Tell(NewsKind.Received, placement.Index);
        core.Stage.Play(placement[Event.Carry]!, placement);
        return true;
    }

    /// <summary>The spot that waits for a thing which is put down at a place.</summary>
    public Placement? ReceiverOf(FieldItem thing, Vector3 place)
    {
        foreach (var placement in placements)
        {
            if (placement[Event.Carry] == null || placement.Id != thing.Item || !core.World.Exists(placement)) continue;
            if (Flat.Distance(placement.Position, place) <= placement.Radius + Reach) return placement;
        }
        return null;
    }

    /// <summary>Starts what happens where the member has come to, or has gone from.</summary>
    public void Tread(PartyMember member)
    {
        for (var index = 0; index < Math.Min(placements.Count, Most); index++)
        {
            var placement = placements[index];
            if (placement[Event.Enter] == null && placement[Event.Leave] == null) continue;
            var now = core.World.Find(placement) is { } body && Flat.Distance(body.Position, member.Position) <= placement.Radius;
            if (now == inside[index]) continue;
            inside[index] = now;
            core.Stage.Play(placement[now ? Event.Enter : Event.Leave], placement, isPersonal: true);
        }
    }

    // Who has chosen a spell that heals him, or raises a friend who lies near, reads a sign later.
    bool MeansToHelp(PartyMember member)
    {
        if (!core.Stage.CanFight || member.Carrying.Burden != null) return false;
        if (Spells.Find(member.Commands.SelectedItem) is not { } spell) return false;
        return spell.Heal > 0 && member.Health < member.MostHealth || spell.Revives && core.World.Party.HasFallen(member.Position, Peace);
    }

    Offer? OfferOf(Placement placement)
    {
        if (placement.Sort == PlacementSort.Chest)
            return core.World.Chests.IsShut(placement) ? new(placement, Event.Open, Command.Open) : null;
        foreach (var (happening, command) in Actions)
        {
            if (placement[happening] != null) return new(placement, happening, command);
        }
        return null;
    }

    public readonly record struct Offer(Placement Placement, Event Happening, Command Command);
}
