using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>What the player's member meets: people to talk with, things to open, places to step on.</summary>
sealed unsafe class Encounters(Core core)
{
    const float Reach = 8;
    const int Most = 256;

    // Which command the button shows for what can be done.
    static readonly (Event Happening, short Command)[] Actions =
        [(Event.Talk, 11), (Event.Read, 10), (Event.Examine, 28), (Event.Open, 6), (Event.Warp, 12)];

    readonly bool[] inside = new bool[Most];
    List<Placement> placements = [];

    public void Begin(Zone zone)
    {
        placements = zone.Placements;
        Array.Clear(inside);
    }

    /// <summary>Shows what can be done here, and does it on a press; true when the press is used up.</summary>
    public bool Step(PartyMember member, in Pad pad)
    {
        Tread(member);
        (var near, var happening, var command) = Nearest(member);
        member.Work->m_commandA = command;
        member.Work->m_commandB = (short)core.World.Carrying.CommandFor(member);
        if (near == null) return false;
        var place = core.World.PositionOf(near);
        core.Client.Call(FuncVP.SetActionIndicatorPosition, ref place);
        if (!pad.Pressed(PadStatusFlag.PAD_BUTTON_A)) return false;
        core.Stage.Play(near[happening], near);
        return true;
    }

    /// <summary>The player has touched something on the world map.</summary>
    public void Touched(int id)
    {
        foreach (var placement in placements)
        {
            if (placement.Touch == id) core.Stage.Play(placement[Event.Open], placement);
        }
    }

    /// <summary>Something carried was put down; a place that waits for it takes it.</summary>
    public void Received(FieldItem thing)
    {
        foreach (var placement in placements)
        {
            if (placement[Event.Carry] is not { } handler || placement.Id != thing.Item) continue;
            if (Flat.Distance(placement.Position, thing.Position) <= placement.Radius + Reach)
                core.Stage.Play(handler, placement);
        }
    }

    void Tread(PartyMember member)
    {
        for (var index = 0; index < Math.Min(placements.Count, Most); index++)
        {
            var placement = placements[index];
            if (placement[Event.Enter] == null && placement[Event.Leave] == null) continue;
            var now = core.World.Exists(placement) && Flat.Distance(placement.Position, member.Position) <= placement.Radius;
            if (now == inside[index]) continue;
            inside[index] = now;
            core.Stage.Play(placement[now ? Event.Enter : Event.Leave], placement);
        }
    }

    (Placement?, Event, short) Nearest(PartyMember member)
    {
        const short None = -1;
        (Placement?, Event, short) nearest = (null, default, None);
        var least = float.MaxValue;
        foreach (var placement in placements)
        {
            if (!core.World.Exists(placement)) continue;
            var distance = Flat.Distance(core.World.PositionOf(placement), member.Position) - placement.Radius;
            if (distance > Reach || distance >= least) continue;
            foreach (var (happening, command) in Actions)
            {
                if (placement[happening] != null) (nearest, least) = ((placement, happening, command), distance);
            }
        }
        return nearest;
    }
}
