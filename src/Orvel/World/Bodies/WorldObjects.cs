using System.Numerics;
using System.Runtime.CompilerServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>All that has a body in the running zone.</summary>
sealed unsafe class WorldObjects
{
    readonly Core core;
    readonly WorldObject[] all;
    readonly Controls controls;

    public WorldObjects(Core core)
    {
        this.core = core;
        Party = new Party(core);
        Monsters = new Monsters(core);
        Items = new FieldItems(core);
        Referee = new Referee(core);
        Chests = new Chests(core);
        Meals = new Meals(core);
        Ground = new Ground(core.Client);
        controls = new Controls(core);
        Encounters = new Encounters(core);
        Mascot = new Mascot(core);
        Figures = new Figures(core);
        // Else the first blow would fill the table of spells.
        RuntimeHelpers.RunClassConstructor(typeof(Spells).TypeHandle);
        all = [.. Party.Members, Mascot, .. Monsters.All, .. Items.All, .. Figures.All];
    }

    public Party Party { get; }

    public Monsters Monsters { get; }

    public FieldItems Items { get; }

    public Referee Referee { get; }

    public Chests Chests { get; }

    public Meals Meals { get; }

    public Ground Ground { get; }

    public Encounters Encounters { get; }

    public Mascot Mascot { get; }

    public Figures Figures { get; }

    /// <summary>How many of each sort a zone can hold.</summary>
    public static int MostOf(PlacementSort sort) => sort switch
    {
        PlacementSort.Monster => Blocks.MonsterCount,
        PlacementSort.Item => FieldItems.Count,
        PlacementSort.Chest => Figures.Chests,
        PlacementSort.Spot => Figures.Spots,
        _ => Figures.Others / 2,
    };

    /// <summary>Whether every model that was asked for has come. Nobody waits for those of other members.</summary>
    public bool IsComplete =>
        !Array.Exists(all, static body => body is { Phase: ObjectPhase.Coming } and not PartyMember { IsRemote: true })
        && !Monsters.AnyReturning;

    /// <summary>Whether all slots are free again.</summary>
    public bool IsEmpty => !Any(ObjectPhase.Coming) && !Any(ObjectPhase.Present) && !Any(ObjectPhase.Cooling);

    /// <summary>Fills a zone. A crystal that the party has brought along stands in for the zone's own.</summary>
    public void Populate(Zone zone, Placement? crystal)
    {
        const float Aside = 14;
        foreach (var placement in zone.Placements)
        {
            var isReplaced = crystal != null && placement.Sort == PlacementSort.Item && placement.Id == crystal.Id;
            if (!isReplaced && IsDue(placement)) Show(placement);
        }
        var start = core.Stage.Start;
        if (crystal != null) Items.Place(crystal, start.Position + Flat.Step(start.Heading - Flat.HalfTurn / 2, Aside));
        Monsters.TellDrops();
        Encounters.Begin(zone);
    }

    public void Show(Placement placement)
    {
        if (Exists(placement)) return;
        switch (placement.Sort)
        {
            case PlacementSort.Monster: Monsters.Appear(placement); break;
            case PlacementSort.Item: Items.Place(placement, placement.Position); break;
            default: Figures.Place(placement, core.Tables!.ModelOf(placement)); break;
        }
        new MapMarks(core.Client).Show(placement);
    }

    /// <summary>Takes a placement away for as long as its stage lasts.</summary>
    public void Hide(Placement placement)
    {
        Find(placement)?.Vanish();
        core.Spawns.Remove(placement);
        new MapMarks(core.Client).Hide(placement);
    }

    /// <summary>The body of a placement; null for one that is not here.</summary>
    public WorldObject? Find(Placement placement)
    {
        if (placement == Placement.Player) return Party.Own.IsPresent ? Party.Own : null;
        if (placement.Sort == PlacementSort.Item) return Items.Find(placement);
        if (placement.Sort != PlacementSort.Monster) return Figures.Find(placement);
        foreach (var monster in Monsters.All)
        {
            if (monster.IsPresent && monster.Placement == placement) return monster;
        }
        return null;
    }

    public bool Exists(Placement placement) => Find(placement) != null;

    public Vector3 PositionOf(Placement placement) => Find(placement)?.Position ?? placement.Position;

    public void Express(Placement placement, byte[] face)
    {
        if (Find(placement) is not { } body) return;
        fixed (byte* name = face)
            core.Client.Call(FuncVOP.ObjectSetTexAnim, body.Handle, name);
    }

    public WorldObject? FindNumber(int number) => FindAny(number) is { IsPresent: true } body ? body : null;

    /// <summary>The body with a number, also while its model is on the way.</summary>
    public WorldObject? FindAny(int number)
    {
        foreach (var body in all)
        {
            if (body.Number == number && body.IsThere) return body;
        }
        return null;
    }

    public void StepPhases()
    {
        foreach (var body in all) body.StepPhase();
        Monsters.Prepare();
    }

    /// <summary>One frame. While a scene holds a player who is alone, the monsters wait too.</summary>
    public void Step(in Pad pad, float view, bool inScene)
    {
        var own = Party.Own;
        var standsBy = core.Remote.ReadyPoint.IsOn;
        var left = inScene || standsBy ? default : pad;
        if (standsBy) core.Remote.ReadyPoint.Step(own, inScene ? default : pad);
        else if (own.IsPresent && (inScene || own.Stat != Stat.Free || own.Ailments.Hold || own.Carrying.AwaitsRoom))
            controls.Rest(own, left);
        else if (own.IsPresent && controls.Step(own, pad)) left = pad.OnlyHolding(PadStatusFlag.PAD_BUTTON_A);
        Party.Step(left, view);
        if (own.IsAlive && !inScene && !standsBy) Encounters.Tread(own);
        Mascot.Step(own, left, view);
        Figures.Step(own);
        var monstersAct = !standsBy && (!inScene || !core.Remote.IsAlone);
        if (monstersAct) Monsters.Step();
        Items.Step();
        foreach (var member in Party.Members) member.CountFrame();
        foreach (var monster in monstersAct ? Monsters.All : []) monster.CountFrame();
    }

    public void SyncUpdate()
    {
        foreach (var body in all) body.SyncUpdate();
    }

    public void SyncLateUpdate()
    {
        foreach (var body in all) body.SyncLateUpdate();
    }

    public void Clear()
    {
        Monsters.Clear();
        foreach (var body in all) body.Vanish();
    }

    /// <summary>The client has made an object of the world map.</summary>
    public void Name(int handle, long id)
    {
        if ((uint)handle < Blocks.HandleCount) core.Blocks.ModelIds[handle] = id;
    }

    bool Any(ObjectPhase phase)
    {
        foreach (var body in all)
        {
            if (body.Phase == phase) return true;
        }
        return false;
    }

    // A chest that is gone stands open.
    bool IsDue(Placement placement)
    {
        var isGone = placement.Sort != PlacementSort.Chest && core.Spawns.IsGone(placement);
        return !placement.Hidden && !isGone && placement.Condition?.Invoke(core) != false;
    }
}
