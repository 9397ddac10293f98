using System.Text.Json.Nodes;
using Velmor.Game.Foundation;
using Velmor.Game.Net;

namespace Velmor.Game.Session;

/// <summary>Tells the room: its number, whether it has set out, the own seat and role, members and shared objects. Null alone.</summary>
sealed class RoomStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["room"] = !RoomManager.IsConnection ? null : new JsonObject
    {
        ["number"] = RoomManager.GetParser().SearchId,
        ["started"] = RoomManager.GetParser().IsStarted,
        ["seat"] = RoomManager.MyPartyId,
        ["host"] = RoomManager.IsHost,
        ["members"] = RoomManager.MemberCount,
        ["objects"] = QuorlNetwork.instance.replicatorManager.NetworkInstances.Count,
    };
}
