/*
 * Writes into state["items"] which effect shaders are in use, by looking through the whole world
 * on each call. Names come from the materials of running renderers, with the prefix cut off, and a
 * running light adds "light".
 */
using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Tells the shaders that the renderer of the core's effects shows, and "light" for its lights.</summary>
sealed class RendererStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var (renderers, lights) = (new List<Renderer>(), new List<Light>());
        Current.World.FindAll(renderers);
        // Only lights under the root nodes of effects count; with no Velin in the world there are
        // none.
        foreach (var effect in Current.World.FindFirst<Velin>()?.EffectDictionary.Values.AsEnumerable() ?? [])
            effect.rootNodrel?.Collect(lights);
        var shaders = from renderer in renderers
                      where renderer.IsRunning
                      from material in renderer.Materials
                      where material.Exists() && material.Shader.StartsWithCustom(Velin.TINA_NAME_PREFIX)
                      select material.Shader[Velin.TINA_NAME_PREFIX.Length..];
        // Many renderers can share a shader, so each name is kept once.
        var shown = shaders.Concat(lights.Where(light => light.IsRunning).Select(_ => "light")).Distinct();
        state["items"] = new JsonArray([.. shown.Select(name => JsonValue.Create(name))]);
    }
}
