using System.Text.Json.Nodes;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Actors;

/// <summary>
/// Tells as "party" how many members have a body here and, in a room, a link to their player; and as "member" the name of the own
/// one and the item of its selected command.
/// </summary>
sealed unsafe class PartyStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        List<Player> members = [];
        Current.World.FindAll(members);
        state["party"] = members.Count(member => member.IsAvatarLoaded && IsDriven(member));
        state["member"] = Player.GetMyPlayer() is { } own && own.IsReady() ? Read(own) : null;
    }

    static bool IsDriven(Player member) => member.ObjAdapter.Network is not null || !RoomManager.IsConnection;

    static JsonObject? Read(Player own)
    {
        var work = QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[own.PlayerId]);
        if (work is null) return null;
        own.GetCharacterName(out var name);
        return new() { ["name"] = name, ["command"] = (int)work->m_comlist_array[work->m_idxComList] };
    }
}
