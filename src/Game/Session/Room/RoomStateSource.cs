using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>Tells the room: its number, the own seat, whether this client is the host, and how many members it has. Null alone.</summary>
sealed class RoomStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["room"] = !RoomManager.IsConnection ? null : new JsonObject
    {
        ["number"] = RoomManager.GetParser().SearchId,
        ["seat"] = RoomManager.MyPartyId,
        ["host"] = RoomManager.IsHost,
        ["members"] = RoomManager.MemberCount,
    };
}
