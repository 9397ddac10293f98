/*
 * Holds the bodies of the running zone and leads them through each frame. The constructor builds
 * the groups and joins their bodies in one array, which the passes for phases, syncing and
 * clearing share. Populate fills the slots from a zone's placements, Show and Hide change single
 * ones later, and after Clear IsEmpty tells when the slots are free. Step first lets the player's
 * own member spend the buttons on commands, then hands what is left of the pad to the party and
 * steps the other groups.
 */
using System.Numerics;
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

    public WorldObjects(Core core)
    {
        this.core = core;
        Party = new Party(core);
        Monsters = new Monsters(core);
        Items = new FieldItems(core);
        Carrying = new Carrying(core);
        Encounters = new Encounters(core);
        Mascot = new Mascot(core);
        Figures = new Figures(core);
        // Built once, so a body that its group made later would be missed by the passes over this
        // array. The order counts in FindNumber, where the first match wins: party, mascot,
        // monsters, items, figures.
        all = [.. Party.Members, Mascot, .. Monsters.All, .. Items.All, .. Figures.All];
    }

    public Party Party { get; }

    public Monsters Monsters { get; }

    public FieldItems Items { get; }

    public Carrying Carrying { get; }

    public Encounters Encounters { get; }

    public Mascot Mascot { get; }

    public Figures Figures { get; }

    /// <summary>Address of the crystal's record, 0 while it is not here.</summary>
    public nint Crystal
    {
        get
        {
            const int CrystalKind = 10;
            foreach (var item in Items.All)
            {
                if (item.IsPresent && item.CarryKind == CrystalKind) return (nint)item.Shared;
            }
            return 0;
        }
    }

    /// <summary>How many of each sort a zone can hold.</summary>
    public static int MostOf(PlacementSort sort) => sort switch
    {
        PlacementSort.Monster => Blocks.MonsterCount,
        PlacementSort.Item => FieldItems.Count,
        PlacementSort.Chest => Figures.Chests,
        PlacementSort.Spot => Figures.Spots,
        _ => Figures.Others / 2,
    };

    /// <summary>Whether every model that was asked for has come.</summary>
    public bool IsComplete => !Any(ObjectPhase.Coming);

    /// <summary>Whether all slots are free again.</summary>
    public bool IsEmpty => !Any(ObjectPhase.Coming) && !Any(ObjectPhase.Present) && !Any(ObjectPhase.Cooling);

    public void Populate(Zone zone)
    {
        foreach (var placement in zone.Placements)
        {
            // A placement left out here can still come later through Show, which looks at neither
            // Hidden nor the flag.
            if (!placement.Hidden && !core.Progress[placement.GoneFlag]) Show(placement);
        }
        Monsters.TellDrops();
        Encounters.Begin(zone);
        new MapMarks(core.Client).Set(zone);
    }

    public void Show(Placement placement)
    {
        switch (placement.Sort)
        {
            case PlacementSort.Monster: Monsters.Appear(placement); break;
            case PlacementSort.Item: Items.Place(placement); break;
            // Chests, spots and the remaining sorts end here. The tables must be loaded by then,
            // since the model is looked up in them.
            default: Figures.Place(placement, core.Tables!.ModelOf(placement)); break;
        }
    }

    public void Hide(Placement placement) => Find(placement)?.Vanish();

    /// <summary>The body of a placement; null for one that is not here.</summary>
    public WorldObject? Find(Placement placement)
    {
        // Figures are asked first, then the monsters that are present. The field items in Items
        // aren't looked through, which holds for Hide, Exists and Express as well, since they rest
        // on this.
        if (Figures.Find(placement) is { } figure) return figure;
        foreach (var monster in Monsters.All)
        {
            if (monster.IsPresent && monster.Placement == placement) return monster;
        }
        return null;
    }

    public bool Exists(Placement placement) => Find(placement) != null;

    /// <summary>
    /// Without a body the answer is the place written in the placement, so callers needn't check
    /// whether it is here.
    /// </summary>
    public Vector3 PositionOf(Placement placement) => Find(placement)?.Position ?? placement.Position;

    public void Express(Placement placement, byte[] face)
    {
        if (Find(placement) is not { } body) return;
        fixed (byte* name = face)
            core.Client.Call(FuncVOP.ObjectSetTexAnim, body.Handle, name);
    }

    /// <summary>One strikes another. The client's answer says whether this core settles it or the room does.</summary>
    public void Hit(Fighter from, Fighter target, int strength, int ailment)
    {
        var hit = new OnHitParam { targetHandle = target.Handle, randValue = (byte)core.Dice.Throw(256), cross = target.Position };
        // After an answer of 0 the target suffers nothing here.
        if (core.Client.Call(FuncIOP.ObjectOnHit, from.Handle, ref hit) != 0) target.Suffer(from, strength, ailment);
    }

    public WorldObject? FindNumber(int number)
    {
        foreach (var body in all)
        {
            if (body.Number == number && body.IsPresent) return body;
        }
        return null;
    }

    public void StepPhases()
    {
        foreach (var body in all) body.StepPhase();
    }

    /// <summary>One frame. While a scene plays, the monsters hold their blows.</summary>
    public void Step(in Pad pad, float view, bool inScene)
    {
        var own = Party.Own;
        var left = pad;
        // Commands are read only while the member is present and free. Otherwise the party gets
        // the pad as it came.
        if (own.IsPresent && own.Stat == Stat.Free) left = Command(own, pad);
        Party.Step(left, view);
        Carrying.Step(own);
        Mascot.Step(own);
        Figures.Step(own);
        if (!inScene) Monsters.Step();
        Items.Step();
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
        Carrying.Forget();
        foreach (var body in all) body.Vanish();
    }

    /// <summary>The client has made an object of the world map.</summary>
    public void Name(int handle, long id)
    {
        // The cast turns a negative handle into a huge number, -1 into 4294967295, so one
        // comparison keeps the write inside the table at both ends.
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

    // The shoulder buttons choose a command, B lifts and puts down, A does what the place or the command says.
    Pad Command(PartyMember own, in Pad pad)
    {
        var commands = core.Roster.CommandsOf(own.Seat);
        bool left = pad.Pressed(PadStatusFlag.PAD_TRIGGER_L), right = pad.Pressed(PadStatusFlag.PAD_TRIGGER_R);
        // Both shoulders pressed in one frame go straight to Attack. This is tested first, because
        // the next branch would take the pair for a left turn.
        if (left && right) commands.Select(Caravan.CommandList.Attack);
        else if (left || right) commands.Turn(left ? -1 : 1);

        // When the encounter takes the input, the empty pad keeps the same press from also
        // lifting, striking or reaching Party.Step. The shoulder buttons have already done their
        // work by then.
        if (Encounters.Step(own, pad)) return default;
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_B)) Carrying.Toggle(own);
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_A) && core.Stage.CanFight && Carrying.Burden == null) own.Act();
        // Stat is read again because lifting or acting may have changed it. A member who is no
        // longer free gets an empty pad in this very frame.
        return own.Stat == Stat.Free ? pad : default;
    }
}
