using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>Tells the script that is being played, and the map that it plays on.</summary>
sealed class ScriptStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var engine = OrvelEngine.Instance;
        var hasMap = engine?.GetNowStageNo() >= 0;
        state["script"] = engine?.GetCurrentScriptName() is { Length: > 0 } script ? script : null;
        state["stage"] = hasMap ? engine?.GetNowStageNo() : null;
        state["zone"] = hasMap ? engine?.GetNowStageZoneNo() : null;
        state["loading"] = engine?.IsLoadingAScript == true;
    }
}
