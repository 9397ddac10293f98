using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Orvel;
using Velmor.Orvel.Entries;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Scenarios.Rooms;

/// <summary>What one game of a party has in its stage.</summary>
static class Sights
{
    public static T? Member<T>(this GameRun game, int seat, Func<Player, T> read) =>
        game.Read<Player, T>(member => member.PlayerId == seat, read).SingleOrDefault();

    public static T? Thing<T>(this GameRun game, CarryItemType kind, Func<Item, T> read) =>
        game.Read<Item, T>(item => item.CarryId == kind, read).SingleOrDefault();

    public static (long Id, int Hp, Vector3 Place)[] Monsters(this GameRun game) =>
        game.Read(static (Enemy monster) => monster.NowHp > 0,
            static monster => (monster.ObjAdapter.UniqueObjId, monster.NowHp, PlaceOf(monster) with { Y = 0 }));

    /// <summary>Looks into the game's core between two frames.</summary>
    public static T InCore<T>(this GameRun game, Func<Core, T> read) => game.Ask(() => read(Run.Current.Get<Border.Seat>().Core!));

    public static void InCore(this GameRun game, Action<Core> change) => game.Do(_ => change(Run.Current.Get<Border.Seat>().Core!));

    public static Vector3 PlaceOf(Actor actor) => actor.Transform.Position;

    /// <summary>The seat of its carrier; -1 while it lies.</summary>
    public static int CarrierOf(Item item) => item.AttachParent?.OrvelObjId ?? -1;

    /// <summary>The same monsters live in both, as healthy and nearly at one place.</summary>
    public static bool HasMonstersOf(this GameRun game, GameRun host)
    {
        const float Lag = 5;
        var (own, real) = (game.Monsters(), host.Monsters());
        return own.Length == real.Length && own.Zip(real).All(both =>
            (both.First.Id, both.First.Hp) == (both.Second.Id, both.Second.Hp)
                && Vector3.Distance(both.First.Place, both.Second.Place) < Lag);
    }

    /// <summary>Everybody says that he is ready, when he sees all.</summary>
    public static void SetOut(this Party party, int players)
    {
        var games = Enumerable.Range(0, players).Select(seat => party[seat]).ToList();
        party.Until(() => games.TrueForAll(
            game => game.Read(static (Player member) => member.ObjAdapter.Network is not null, PlaceOf).Length == players));
        party.Until(() => games.TrueForAll(game => game.InCore(core => core.Remote.ReadyPoint.IsOn)));
        party.Step(30);
        games.ForEach(game => game.Play("press A"));
        party.Until(() => games.TrueForAll(game => game.InCore(core => !core.Remote.ReadyPoint.IsOn && core.Stage.IsFree)));
    }

    /// <summary>The monsters stand still from now on, for all.</summary>
    public static void StopMonsters(this Party party, int players)
    {
        party.Until(() => Enumerable.Range(1, players - 1).All(seat => party[seat].HasMonstersOf(party[0])));
        party[0].InCore(core => Living(core).ForEach(monster => monster.Ailments.Begin(Ailment.Stopped, ushort.MaxValue)));
        party.Until(() => Enumerable.Range(1, players - 1).All(seat => party[seat].HasMonstersOf(party[0])
            && party[seat].InCore(core => Living(core).TrueForAll(monster => monster.Ailments.Hold))));
    }

    /// <summary>The own member gathers a spell, and holds it until <see cref="Loose"/>.</summary>
    public static void Aim(this GameRun game, int stone)
    {
        game.InCore(core =>
        {
            const int FirstFreeCommand = 2;
            core.Roster.OwnBag.Add(stone, 1);
            core.World.Party.Own.Commands.Set(FirstFreeCommand, stone);
            core.World.Party.Own.Commands.Select(FirstFreeCommand);
        });
        game.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.Space });
    }

    public static void Loose(this GameRun game) => game.Client.Input.Post(new(WindowEventKind.KeyUp) { Key = Key.Space });

    /// <summary>The effects that play.</summary>
    public static unsafe IEnumerable<CoreEffect> Effects(Core core) =>
        new Span<ProgMngSt>(core.Blocks.Effects, Blocks.EffectCount).ToArray()
            .Where(effect => effect is { m_slot: not 0, partDeadf: 0 }).Select(effect => (CoreEffect)(effect.pdtno * 1000 + effect.m_fpno));

    public static List<Monster> Living(Core core) => [.. core.World.Monsters.All.ToArray().Where(monster => monster.IsAlive)];

    static TValue[] Read<TActor, TValue>(this GameRun game, Func<TActor, bool> which, Func<TActor, TValue> read) where TActor : Actor =>
        game.Client.Ask(world =>
        {
            List<TActor> all = [];
            world.FindAll(all);
            return all.Where(actor => actor.IsAvatarLoaded && which(actor)).OrderBy(actor => actor.ObjAdapter.UniqueObjId)
                .Select(read).ToArray();
        });
}
