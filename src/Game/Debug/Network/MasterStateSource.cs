using System.Text.Json.Nodes;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Debug;

/// <summary>Tells whether the client is logged in to the master server.</summary>
sealed class MasterStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["master"] = NetworkManager.GameConnection?.IsMatchingConnected == true;
}
