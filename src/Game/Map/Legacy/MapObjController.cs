using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Shows or hides a drawn object of an older map. The draw range is only kept: older maps leave nothing out.</summary>
public sealed class MapObjController : Component
{
    [Setting] public float drawRange = 100000;
    [Setting] public Renderer? objRenderer;
    [Setting] public bool isShow = true;
    [Setting] public Camera? useCamera;

    public void SetRange(float range)
    {
        useCamera = Current.MainCamera;
        drawRange = range;
    }

    public void SetVisibility(bool state)
    {
        isShow = state;
        objRenderer.OrNull()?.Enabled = state;
    }

    protected override void OnStarted()
    {
        SetVisibility(isShow && objRenderer.Exists());
        if (isShow && !useCamera.Exists()) drawRange = float.PositiveInfinity;
    }
}
