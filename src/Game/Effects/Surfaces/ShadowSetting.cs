/*
 * Gathers the renderers once at the start and then writes the two shadow settings to them, unless
 * the active scene's name is listed.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Sets how all renderers below it cast and take shadows, except in the scenes that it names.</summary>
public sealed class ShadowSetting : Component
{
    readonly List<Renderer> renderers = [];

    [Setting] public ApllyConditions apllyConditions;
    [Setting] public string[] sceneNameArray = [];
    [Setting] public ShadowCasting shadowCastingMode = ShadowCasting.On;
    [Setting] public bool receiveShadows = true;

    public enum ApllyConditions
    {
        Scene,
    }

    public void Aplly()
    {
        // The listed scenes are the exceptions, so with an empty list the settings apply in every
        // scene.
        if (apllyConditions == ApllyConditions.Scene && !IsTargetScene()) SetShadowSetting();
    }

    public bool IsTargetScene() => sceneNameArray.Contains(World.ActiveScene.Name);

    public void SetShadowSetting()
    {
        foreach (var renderer in renderers)
        {
            renderer.ShadowCasting = shadowCastingMode;
            renderer.ReceivesShadows = receiveShadows;
        }
    }

    protected override void OnStarted()
    {
        // Has to come before Aplly, which walks this list; a call made before the start finds it
        // empty and changes nothing.
        Owner.Collect(renderers, includeInactive: true);
        Aplly();
    }
}
