/*
 * Writes the names of effects that have started and are shown into the state's "effects" array,
 * which is empty when there are none.
 */
using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Tells which effects are seen playing.</summary>
sealed class EffectStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var playing = MorxInstance.ListData.ThisList.Where(effect => effect.PlayStarted && effect.IsShow);
        // The name is cut at its first bracket, so "smoke(1)" and "smoke(2)" give a single
        // "smoke".
        state["effects"] = new JsonArray(
            [.. playing.Select(effect => effect.name.Split('(')[0]).Distinct().Select(name => JsonValue.Create(name))]);
    }
}
