/*
 * Gathers the names of running fades, a layered picture and a shatter into the state's "covers"
 * array, which stays empty when none of them is there.
 */
using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Tells what lies over the picture of the scene.</summary>
sealed class TransitionStateSource : IStateSource
{
    static readonly string[] Slots = ["cross", "tint", "fill", "bars"];

    public void Tell(JsonObject state)
    {
        var bits = FadeManager.GetScreenFadeExecutingBit();
        // Bit n belongs to Slots[n], so 5 gives "cross" and "fill"; reordering the names would
        // mislabel the fades.
        var fades = Slots.Where((_, slot) => (bits & 1 << slot) != 0).ToList();
        if (LayerFactory.Instance?.AnyLayer() == true) fades.Add("picture");
        if (ScreenBreakCanvas.Created) fades.Add("shatter");
        state["covers"] = new JsonArray([.. fades.Select(name => JsonValue.Create(name))]);
    }
}
