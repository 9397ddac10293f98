/*
 * Gathers its object's renderers at the start, and again once one of them is destroyed, then flips
 * each in every frame while the actor's alpha is not exactly 1.
 */
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Makes a model blink from frame to frame while it is not quite solid.</summary>
public sealed class FlashingController : Component
{
    readonly List<Renderer> rendererArray = [];
    Actor? actor;

    protected override void OnStarted()
    {
        actor = Get<Actor>();
        CollectRenderers();
    }

    protected override void OnFrame()
    {
        if (rendererArray.Exists(static renderer => renderer.IsDestroyed)) CollectRenderers();
        var blinks = actor is { AlphaRatio: not 1 };
        // At alpha 1 all are switched on, so none stays hidden from its last blink.
        foreach (var renderer in rendererArray) renderer.Enabled = !blinks || !renderer.Enabled;
    }

    void CollectRenderers()
    {
        rendererArray.Clear();
        Owner.Collect(rendererArray, includeInactive: true);
    }
}
