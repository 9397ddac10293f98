using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Gives a canvas its camera as soon as that exists, and then removes itself.</summary>
public sealed class CameraAssigner : Component
{
    [Setting] Canvas? canvas;
    [Setting] Mode mode;

    public enum Mode
    {
        UICamera,
        MainCamera,
    }

    protected override void OnFrame()
    {
        var camera = mode == Mode.MainCamera ? Current.MainCamera : UICamera.Instance?.myCamera;
        if (camera is null && mode == Mode.UICamera) return;
        (canvas ?? Get<Canvas>())?.Camera = camera;
        Destroy();
    }
}
