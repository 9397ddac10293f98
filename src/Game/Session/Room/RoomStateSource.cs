using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>Tells the room: its number, whether it has set out, the own seat and role, and how many members it has. Null alone.</summary>
sealed class RoomStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["room"] = !RoomManager.IsConnection ? null : new JsonObject
    {
        ["number"] = RoomManager.GetParser().SearchId,
        ["started"] = RoomManager.GetParser().IsStarted,
        ["seat"] = RoomManager.MyPartyId,
        ["host"] = RoomManager.IsHost,
        ["members"] = RoomManager.MemberCount,
    };
}
