using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>Tells the script that is being played, and the map that it plays on.</summary>
sealed class ScriptStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        // WAITS: OrvelEngine.GetCurrentScriptName
        state["script"] = null;
        state["stage"] = null;
        state["zone"] = null;
    }
}
