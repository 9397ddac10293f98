using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>All monsters of the zone.</summary>
sealed unsafe class Monsters(Core core)
{
    // Coins fall beside the item.
    static readonly Vector3 Beside = new(5, 0, 3);

    readonly Monster[] all = [.. Enumerable.Range(0, Blocks.MonsterCount).Select(index => new Monster(core, index))];

    public EnemyGauge Gauge { get; } = new(core);

    public ReadOnlySpan<Monster> All => all;

    public bool Appear(Placement placement)
    {
        foreach (var monster in all)
        {
            if (monster.Phase != ObjectPhase.Absent) continue;
            monster.Appear(core.Tables!.Monsters[placement.Id], placement);
            return true;
        }
        return false;
    }

    public void Step()
    {
        foreach (var monster in all)
        {
            if (monster.IsPresent && !monster.IsRemote) monster.Step();
        }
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

    public void Fell(Monster monster, Fighter by)
    {
        (by as PartyMember)?.Score.Count(Feat.Kill);
        core.Spawns.Remove(monster.Placement);
        core.Effects.Start(CoreEffect.MonsterFalls, monster.Position);
        core.Sound.Play(CoreSound.MonsterFalls, monster.Position);
        if (core.Client.Call(FuncIO.ObjectOnMonsterItemDrop, monster.Handle) != 0) LeaveDrops(monster);
        core.Stage.MonsterFell(monster.Placement);
    }

    /// <summary>Has a boss's banner loaded in time: that takes frames.</summary>
    public void LoadBanner()
    {
        foreach (var monster in all)
        {
            if (monster.IsAlive && monster.Row.Boss) core.Client.Call(FuncV.LoadBossName);
        }
    }

    /// <summary>The fight with a boss begins. The banner of a changed one looks different.</summary>
    public void Challenge(Placement boss, bool changed)
    {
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
        for (var index = 0; index < all.Length; index++)
        {
            var monster = all[index];
            if (monster.Phase is ObjectPhase.Absent or ObjectPhase.Cooling) continue;
            drops.table[index].handle = monster.Handle;
            for (var place = 0; place < 4; place++) drops.table[index].items[place] = (short)monster.Row.Drops[place];
        }
        core.Client.Call(FuncVP.SetDropItems, ref drops);
    }

    public void Clear() => Gauge.Watch(null);

    void LeaveDrops(Monster monster)
    {
        var item = monster.Row.Drops[core.Dice.Throw(monster.Row.Drops.Length)];
        if (item > 0) core.World.Items.Drop(item, monster.Position);
        if (monster.Row.Money > 0) core.World.Items.DropMoney(monster.Row.Money, monster.Position + Beside);
    }
}
