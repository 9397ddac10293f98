using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The camera that lays the main camera's picture on the screen, and draws the canvases that stand before it.</summary>
public sealed class UICamera : SingletonSkrib<UICamera>, IInterfaceCamera
{
    const string MainCameraView = "UI_CameraCanvas/MainCameraView";

    public Camera myCamera { get; private set; } = null!;

    /// <summary>Shows the main camera's picture.</summary>
    public RawImage? View => field = field.OrNull() ?? Owner.Find(MainCameraView)?.Get<RawImage>();

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        myCamera = Owner.GetOrAdd<Camera>();
        myCamera.BeforeCulling += OfferPictureToFades;
    }

    void OfferPictureToFades(Camera camera)
    {
        if (OrvelEngine.Instance?.CheckFadeManagerEnable() != true) return;
        if (View?.Texture is { } picture) FadeManager.Instance?.ReadUI_CameraTexture(picture);
    }
}
