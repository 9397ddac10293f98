using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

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
        party.Step(30);
        games.ForEach(game => game.Play("press A"));
        party.Until(() => games.TrueForAll(game => game.Ask(() => Player.GetMyPlayer()!.CheckCommand(0) == CommandType.COMMAND_TATAKAU)));
    }

    static TValue[] Read<TActor, TValue>(this GameRun game, Func<TActor, bool> which, Func<TActor, TValue> read) where TActor : Actor =>
        game.Client.Ask(world =>
        {
            List<TActor> all = [];
            world.FindAll(all);
            return all.Where(actor => actor.IsAvatarLoaded && which(actor)).OrderBy(actor => actor.ObjAdapter.UniqueObjId)
                .Select(read).ToArray();
        });
}
