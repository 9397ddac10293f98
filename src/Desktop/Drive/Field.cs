using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Desktop.Drive;

/// <summary>What a player sees of the field, in the x and z of the scripts.</summary>
sealed unsafe class Field(Client client)
{
    /// <summary>What the core says that a body is doing.</summary>
    internal const int Free = (int)Stat.Free, Striking = (int)Stat.Strike, Casting = (int)Stat.Magic, Resting = (int)Stat.Rest;

    /// <summary>Stone, pouch, food, ore, coins, artifact and plan.</summary>
    static readonly int[] LootModels = [18, 20, 21, 22, 23, 39, 77];

    /// <summary>Key, stone, crystal and pots. The client learns the kind of a script's thing only when it is lifted.</summary>
    static readonly int[] BurdenModels = [8, 9, 10, 13, 14];

    internal int Frame => client.Ask(world => world.Clock.Frame);

    internal Vector2 Place => PlaceOf(Member);

    internal Player Member => client.Ask(_ => Player.GetMyPlayer()) ?? throw new DriveException(
        (string?)client.State()["script"] == OrvelScriptFile.qarn_2 ? "the member has fallen" : "there is no member in the field");

    /// <summary>The item or joined spell in each slot; 0 and less for none.</summary>
    internal int[] Commands => client.Ask(_ => Enumerable.Range(0, Work->m_numComList)
        .Select(slot => (int)(Work->m_UniteComList_array[slot] != 0 ? Work->m_UniteComList_array[slot] : Work->m_comlist_array[slot]))
        .ToArray());

    internal int SelectedCommand => client.Ask(_ => Work->m_idxComList);

    internal float Health => client.Ask(_ => Work->m_base.m_hpNow / (float)Work->m_base.m_hpMax);

    internal bool Carries => client.Ask(_ => Work->m_carryId != 0);

    internal bool MessageAwaitsA => (string?)client.State()["awaits"] == "A";

    CaravanWork* Work => QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[Member.PlayerId]);

    /// <summary>The scene is mirrored in x against the scripts.</summary>
    internal Vector2 PlaceOf(Actor actor) => client.Ask(_ => new Vector2(-actor.Transform.Position.X, actor.Transform.Position.Z));

    internal float DistanceTo(Actor actor) => Vector2.Distance(PlaceOf(actor), Place);

    /// <summary>Those that still stand, the nearest first.</summary>
    internal IEnumerable<Enemy> Monsters() => Nearest<Enemy>().Where(monster => monster.NowHp > 0);

    /// <summary>What can be put into the bag, the nearest first.</summary>
    internal IEnumerable<Item> Loot() => Nearest<Item>().Where(item => LootModels.Contains(item.CharacterId));

    internal Item? NearestBurden() => Nearest<Item>().Find(item => BurdenModels.Contains(item.CharacterId));

    List<T> Nearest<T>() where T : Actor
    {
        var found = new List<T>();
        client.Ask(world =>
        {
            world.FindAll(found);
            return true;
        });
        return [.. found.OrderBy(DistanceTo)];
    }
}
