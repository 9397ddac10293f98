/*
 * Writes the "player" entry of the state from two sources: the scene gives the position, the
 * core's work record gives health, money, equipment and bag. Tell finds the own member by its
 * handle, lets Place build an object whose core values are null, and fills them in when the core
 * has a record. Without a figure the whole entry is null.
 */
using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Actors;

/// <summary>Tells where the player's own member stands, in the coordinates of scripts and layouts, and how it fares.</summary>
sealed unsafe class PlayerStateSource : IStateSource
{
    const int FirstPartyHandle = 121;
    const int OwnSeatBits = 0xFF;

    public void Tell(JsonObject state)
    {
        // The low byte counts seats from 1: a flag ending in 3 gives seat 2 and handle 123.
        var seat = (RoomManager.GetRoomFlag() & OwnSeatBits) - 1;
        var member = NativeObjDatabase.Instance.Find(FirstPartyHandle + seat);
        // Without a member, the first object tagged "Player" still gives a position, but the core
        // values stay null.
        var figure = member?.Owner ?? Current.World.FindTagged("Player").FirstOrDefault();
        var player = figure is null ? null : Place(figure);
        if (member is not null && QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[seat]) is not null and var work)
        {
            player!["hp"] = (int)work->m_base.m_hpNow;
            player["money"] = work->m_wuz;
            player["wears"] = new JsonArray([.. ((Span<short>)work->m_equipPos_array).ToArray().Select(item => (JsonNode)item)]);
            player["bag"] = Bag(work->m_item_array);
        }
        state["player"] = player;
    }

    /// <summary>
    /// Lists item numbers, not amounts: counts of 0, 3, 1 give [1, 2].
    /// </summary>
    static JsonArray Bag(ReadOnlySpan<short> counts)
    {
        var bag = new JsonArray();
        for (var item = 0; item < OrvelConstValue.ITEM_PACK_MAX; item++)
        {
            if (counts[item] > 0) bag.Add(item);
        }
        return bag;
    }

    static JsonObject Place(SceneObject figure)
    {
        var position = figure.Transform.Position;
        position.CorrectPositionForOrvel();
        return new JsonObject
        {
            ["x"] = MathF.Round(position.X, 3),
            ["y"] = MathF.Round(position.Y, 3),
            ["z"] = MathF.Round(position.Z, 3),
            ["hp"] = null,
            ["money"] = null,
            ["wears"] = null,
            ["bag"] = null,
        };
    }
}
