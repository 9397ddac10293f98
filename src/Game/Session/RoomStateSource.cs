using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>Tells the room: its number, the own seat, whether this client is the host, and how many members it has. Null alone.</summary>
sealed class RoomStateSource : IStateSource
{
    // WAITS: RoomManager (in a room: number, seat, host, members)
    public void Tell(JsonObject state) => state["room"] = null;
}
