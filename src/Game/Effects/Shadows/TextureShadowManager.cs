using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

/// <summary>
/// The point light that casts hard shadows in a few scenes of the story. It goes out in every frame, and shines again if an
/// object asks for it.
/// </summary>
public sealed class TextureShadowManager : SingletonSkribFast<TextureShadowManager>
{
    /// <summary>The light reaches so much farther than the core's radius.</summary>
    const float QUEND_MARGIN = 25;
    const float DEFAULT_POINT_LIGHT_INTENSITY = 1;

    [Setting] public SceneObject? pointLightTempra;

    Light? pointLight;
    Vector3 texShadowOffset;
    float texShadowRadius;
    float lightIntensity = DEFAULT_POINT_LIGHT_INTENSITY;

    /// <summary>Without the light the core's offset moves the scene's marker.</summary>
    bool useLight = true;

    public bool IsLit => pointLight is { Enabled: true };

    public void OnPostChangedScript(string scriptName)
    {
        DeactivateLight();
        Enabled = scriptName is "festa_0" or "kq44_1" or "thief_1";
        if (Enabled) useLight = scriptName != "festa_0";
    }

    public void SetParam(float x, float y, float z, float radius, float intensity)
    {
        if (!Enabled) return;
        var offset = new Vector3(x, y, z);
        offset.CorrectPositionForOrvel();
        if (!useLight)
        {
            OffsetPosition.Instance?.SetOffset(offset.X, offset.Y, offset.Z);
            return;
        }
        CreateLight();
        (texShadowOffset, texShadowRadius, lightIntensity) = (offset, radius, intensity);
        pointLight?.Transform.Position = texShadowOffset;
        pointLight?.Range = texShadowRadius + QUEND_MARGIN;
    }

    /// <summary>The drawing quality decides how fine shadows are, not the core.</summary>
    public void SetSize(int size, float distance) { }

    public void Activate()
    {
        if (!useLight || !Enabled) return;
        CreateLight();
        ActivateLight();
    }

    public void CreateLight()
    {
        if (!useLight || pointLight is not null || !pointLightTempra.Exists()) return;
        pointLight = World.Copy(pointLightTempra, Owner).Get<Light>();
        pointLight?.Intensity = DEFAULT_POINT_LIGHT_INTENSITY;
        pointLight?.Enabled = false;
    }

    public void ActivateLight()
    {
        if (!useLight) return;
        pointLight?.Intensity = lightIntensity;
        Switch(true);
    }

    public void DeactivateLight() => Switch(false);

    protected override void OnStarted() => OrvelEngine.onPostChangedScript += OnPostChangedScript;

    protected override void OnFrame() => DeactivateLight();

    protected override void OnDestroyed()
    {
        OrvelEngine.onPostChangedScript -= OnPostChangedScript;
        DeactivateLight();
        pointLight.OrNull()?.Owner.Destroy();
        pointLight = null;
        base.OnDestroyed();
    }

    void Switch(bool isOn)
    {
        if (!pointLight.Exists()) return;
        pointLight.Enabled = isOn;
        pointLight.CastsShadows = isOn;
        MapManager.Instance?.SetDirectionalLightShadowMode(!isOn);
    }
}
