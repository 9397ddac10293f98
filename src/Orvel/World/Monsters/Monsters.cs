using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>All monsters of the zone.</summary>
sealed unsafe class Monsters(Core core)
{
    // Coins fall beside the item.
    static readonly Vector3 Beside = new(5, 0, 3);

    readonly Monster[] all = [.. Enumerable.Range(0, Blocks.MonsterCount).Select(index => new Monster(core, index))];
    readonly Placement?[] returning = new Placement?[Blocks.MonsterCount];

    public EnemyGauge Gauge { get; } = new(core);

    public Hazards Hazards { get; } = new(core);

    public ReadOnlySpan<Monster> All => all;

    public Might Might { get; private set; } = new(1, false);

    /// <summary>One that was shown again waits for its slot to be free.</summary>
    public bool AnyReturning => Array.Exists(returning, static placement => placement != null);

    /// <summary>Each has the same slot on all cores of a room, and one that those of the neighbouring zones do not have.</summary>
    public void Appear(Placement placement)
    {
        var monster = all[placement.Ordinal % all.Length];
        if (monster.IsThere) return;
        core.Stage.IsCleared = false;
        returning[monster.Index] = monster.Phase == ObjectPhase.Cooling ? placement : null;
        if (monster.Phase == ObjectPhase.Absent) monster.Appear(core.Tables!.Monsters[placement.Id], placement);
    }

    /// <summary>Looks how large the party is, and brings back those that wait for their slots.</summary>
    public void Prepare()
    {
        const int Beat = 15;
        if (core.Frame % Beat == 0 || core.Stage.IsInPassage)
        {
            var members = core.Remote.MemberCount;
            Might = new Might(members, IsHard: members > 1 && core.Client.Call(FuncII.GetRoomLevel, 0) > 1);
        }
        foreach (var placement in returning)
        {
            if (placement != null) Appear(placement);
        }
    }

    public void Step()
    {
        foreach (var monster in all)
        {
            if (monster.IsPresent) monster.Step();
        }
        Hazards.Step();
        Gauge.Step();
    }

    public Monster? Nearest(Vector3 point, float within)
    {
        Monster? nearest = null;
        foreach (var monster in all)
        {
            var distance = Flat.Distance(monster.Position, point) - monster.Radius;
            if (monster.IsAlive && distance <= within) (nearest, within) = (monster, distance);
        }
        return nearest;
    }

    /// <summary>The nearest in front of a member.</summary>
    public Monster? Before(PartyMember member, float reach, float width)
    {
        Monster? target = null;
        var nearest = float.MaxValue;
        foreach (var monster in all)
        {
            var way = monster.Position - member.Position;
            var distance = Flat.Length(way) - monster.Radius;
            if (!monster.IsAlive || distance > reach || distance >= nearest || Flat.Off(Flat.Heading(way), member.Heading) > width)
                continue;
            (target, nearest) = (monster, distance);
        }
        return target;
    }

    /// <summary>A monster that this core drives has fallen. Its drops lie there before anybody hears of it.</summary>
    public void Fell(Monster monster, Fighter? by)
    {
        monster.IsMourned = true;
        var victor = by as PartyMember;
        if (core.Client.Call(FuncIO.ObjectOnMonsterItemDrop, monster.Handle) != 0) LeaveDrops(monster);
        core.Remote.Wire.Tell(NewsKind.Fell, monster.Placement.Index, victor?.Seat ?? -1);
        Mourn(monster.Placement, monster.Position, victor);
        if (monster.Row.Boss) DisbandGuards();
        if (!AnyAlive()) core.Stage.Cleared();
    }

    // Who has beaten the last boss has won.
    void DisbandGuards()
    {
        if (Array.Exists(all, static monster => monster.IsAlive && monster.Row.Boss)) return;
        foreach (var monster in all)
        {
            if (monster.IsAlive) monster.GiveUp();
        }
    }

    /// <summary>The host tells of a fall.</summary>
    public void Follow(Placement placement, PartyMember? victor)
    {
        var monster = core.World.Find(placement) as Monster;
        if (monster is { IsMourned: true }) return;
        monster?.IsMourned = true;
        monster?.Follow(Stat.Dead, 0, 0);
        Mourn(placement, core.World.PositionOf(placement), victor);
    }

    /// <summary>
    /// The client saves a won fight when a boss may leave something. The host's has heard of that as he fell; a guest's hears it now that
    /// this core knows of the victory, and leaves the rest to the host.
    /// </summary>
    public void TellOfVictory()
    {
        foreach (var monster in all)
        {
            if (monster is not { IsPresent: true, Row.Boss: true }) continue;
            core.Client.Call(FuncIO.ObjectOnMonsterItemDrop, monster.Handle);
            return;
        }
    }

    /// <summary>This core drives them from now on, and finishes what the former host has left undone.</summary>
    public void TakeOver()
    {
        foreach (var monster in all)
        {
            if (monster.IsAlive) monster.Retell();
            else if (monster is { IsPresent: true, IsMourned: false }) Fell(monster, null);
        }

        // The former host may have gone before he could tell a newcomer that the fight was won.
        var isWon = !core.Stage.IsCleared && !AnyAlive() && core.Stage.Zone?.Placements.Exists(IsFallenBoss) == true;
        if (!isWon) return;

        // Its opening has begun here.
        core.Stage.HurryScene();
        core.Stage.Cleared();
    }

    /// <summary>Has a boss's banner loaded in time: that takes frames.</summary>
    public void LoadBanner()
    {
        foreach (var monster in all)
        {
            if (monster.IsAlive && monster.Row.Boss) core.Client.Call(FuncV.LoadBossName);
        }
    }

    /// <summary>The fight with a boss begins. A changed one is stronger, and its banner looks different.</summary>
    public void Challenge(Placement boss, bool changed)
    {
        (core.World.Find(boss) as Monster)?.IsChanged = changed;
        core.Blocks.Game->m_bBossStage = 1;
        core.Client.Call(FuncVII.DisplayBossName, boss.Id, changed ? 1 : 0);
        core.Client.Call(FuncV.SetStartBossBattle);
    }

    public bool AnyAlive()
    {
        foreach (var monster in all)
        {
            if (monster.Phase == ObjectPhase.Coming || monster.IsAlive) return true;
        }
        return false;
    }

    /// <summary>Tells the client what each monster may leave.</summary>
    public void TellDrops()
    {
        var drops = new SetDropItemsParam();
        var count = 0;

        // The client reads up to the first empty row.
        foreach (var monster in all)
        {
            if (!monster.IsThere) continue;
            ref var row = ref drops.table[count++];
            row.handle = monster.Handle;
            for (var place = 0; place < monster.Drops.Length; place++) row.items[place] = (short)monster.Drops[place];
        }
        core.Client.Call(FuncVP.SetDropItems, ref drops);
    }

    public void Clear()
    {
        Gauge.Watch(null);
        Hazards.Clear();
        Array.Clear(returning);
    }

    bool IsFallenBoss(Placement placement) =>
        placement.Sort == PlacementSort.Monster && core.Tables!.Monsters[placement.Id].Boss && core.Spawns.IsGone(placement);

    void Mourn(Placement placement, Vector3 position, PartyMember? victor)
    {
        victor?.Count(Feat.Kill);
        core.Spawns.Remove(placement);
        core.Effects.Start(CoreEffect.MonsterFalls, position);
        core.Sound.Play(CoreSound.MonsterFalls, position);
        core.Stage.Play(placement[Event.Die], placement);
    }

    void LeaveDrops(Monster monster)
    {
        var item = monster.Drops[core.Dice.Throw(monster.Drops.Length)];
        if (item > 0) core.World.Items.Drop(item, monster.Position);
        if (monster.Row.Money > 0) core.World.Items.DropMoney(monster.Row.Money, core.World.Ground.Lay(monster.Position, Beside));
    }
}
