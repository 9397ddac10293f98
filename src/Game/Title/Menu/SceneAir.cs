using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>The light and air of a scene that no script lights. They count while this object is active.</summary>
public sealed class SceneAir : Component
{
    [Setting] Color ambient = Color.White;
    [Setting] float shadowDistance = 0;

    (Color Ambient, float Intensity, bool HasFog, float ShadowDistance) before;

    Surroundings Air => DrawingSystem.Of(World).Surroundings;

    protected override void OnEnabled()
    {
        before = (Air.Ambient, Air.AmbientIntensity, Air.HasFog, Air.ShadowDistance);
        Set((ambient, 1, false, shadowDistance));
    }

    protected override void OnDisabled() => Set(before);

    void Set((Color Ambient, float Intensity, bool HasFog, float ShadowDistance) air)
    {
        Air.Ambient = air.Ambient;
        Air.AmbientIntensity = air.Intensity;
        Air.HasFog = air.HasFog;
        Air.ShadowDistance = air.ShadowDistance;
    }
}
