using System.Numerics;
using Velmor.Game.Actors;

namespace Velmor.Desktop.Drive;

/// <summary>
/// Fights as a careful player does: away and aside while a monster attacks, and at it while it doesn't. He heals himself if a
/// command can, and likes a joined spell better than his weapon.
/// </summary>
sealed class Fight(Field field, Stepper stepper, Hands hands, Walk walk)
{
    /// <summary>From the member to the monster's middle: near enough for a weapon, for a spell, and far enough from a boss.</summary>
    const float Reach = 25, SpellReach = 44, Safe = 62;

    /// <summary>The frame of a blow from which the next one may follow.</summary>
    const int RowOpens = 12;

    const int Attack = 0, HealingRune = 425, HealingStone = 444, FirstJoined = 1019;
    const float Hurt = 0.75f, Desperate = 0.6f;

    /// <summary>Who lies longer than this has no feather to help him up.</summary>
    const int FeatherFrames = 65;

    /// <summary>A healing spell takes about so long to do its work.</summary>
    const int RecoveryFrames = 180;

    /// <summary>Which way round he circles; he turns back at a wall.</summary>
    int side = 1;

    int blocked, recoversUntil;

    /// <summary>Beats the nearest monster, and goes to where it fell.</summary>
    internal void Win(int frames)
    {
        var monster = field.Monsters().FirstOrDefault() ?? throw new DriveException("there is no monster to fight");
        var end = field.Frame + frames;
        while (monster.NowHp > 0)
        {
            if (field.Frame > end) throw new DriveException($"the monster still stands with {monster.NowHp}");
            Act(monster);
        }
        walk.To(field.PlaceOf(monster), frames, Reach / 4);
    }

    /// <summary>The next thing to do in a fight among friends. Who has fallen leaves it to them.</summary>
    internal void Act()
    {
        if (field.Health > 0 && field.Monsters().FirstOrDefault() is { } monster) Act(monster);
        else Go(Vector2.Zero);
    }

    /// <summary>The next thing to do against a monster.</summary>
    internal void Act(Enemy monster)
    {
        if (field.Health == 0 && field.Member.ObjAdapter.orvelFrame > FeatherFrames)
            throw new DriveException($"the member has fallen; the monster has {monster.NowHp} left");
        var threat = field.Monsters().FirstOrDefault(Threatens);
        var own = field.Member.ObjAdapter;
        if (own.orvelStat == Field.Free && field.Health <= Desperate && Heal()) return;
        if (threat != null) Evade(field.PlaceOf(threat) - field.Place);
        else if (own.orvelStat == Field.Striking && own.orvelFrame >= RowOpens && monster.ObjAdapter.orvelStat == Field.Resting) Press();
        else if (own.orvelStat != Field.Free) Go(Vector2.Zero);
        else if (!Heal()) Close(monster);
    }

    /// <summary>True when he has seen to his wounds.</summary>
    internal bool Heal()
    {
        var slot = Array.FindIndex(field.Commands, command => command is HealingRune or HealingStone);
        if (field.Health > Hurt || slot < 0 || field.Frame < recoversUntil || hands.Only == Hands.Tool.Mouse) return false;
        if (!Select(slot)) return true;
        // Beside a sign the button reads it.
        if (field.Member.CheckCommand(0) != CommandType.COMMAND_HEAL) return false;
        Press();
        if (field.Member.ObjAdapter.orvelStat == Field.Casting) recoversUntil = field.Frame + RecoveryFrames;
        return true;
    }

    // With several about, he cannot wait until none of them attacks.
    bool Threatens(Enemy monster) =>
        monster.ObjAdapter.orvelStat == Field.Striking && (monster.IsBossObject() || field.DistanceTo(monster) < SpellReach);

    void Close(Enemy monster)
    {
        var way = field.PlaceOf(monster) - field.Place;
        var spell = Array.FindIndex(field.Commands, command => command >= FirstJoined);
        if (!Select(Math.Max(spell, Attack))) return;
        Go(way);
        if (way.Length() <= (spell < 0 ? Reach : SpellReach)) Press();
    }

    /// <summary>True when the command is selected already.</summary>
    bool Select(int slot)
    {
        if (field.SelectedCommand == slot || hands.Only == Hands.Tool.Mouse) return true;
        hands.Hold(slot < field.SelectedCommand ? "L" : "R", 1);
        return false;
    }

    void Evade(Vector2 way)
    {
        const int Patience = 5;
        const float Crawling = 0.9f;
        var towards = way == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(way);
        var before = field.Place;
        Go(new Vector2(towards.Y, -towards.X) * side - (way.Length() < Safe ? towards * 1.2f : Vector2.Zero));
        var isStuck = field.Member.ObjAdapter.orvelStat == Field.Free && Vector2.Distance(before, field.Place) < Crawling;
        blocked = isStuck ? blocked + 1 : 0;
        if (blocked > Patience) (side, blocked) = (-side, 0);
    }

    void Go(Vector2 way)
    {
        walk.Head(way);
        stepper.Step();
    }

    void Press() => hands.Hold("A", 1);
}
