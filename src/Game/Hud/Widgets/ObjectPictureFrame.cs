using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Shows the picture that the core takes of one of its objects, for as long as it does.</summary>
public sealed class ObjectPictureFrame : Component
{
    [Setting] SceneObject frame = null!;
    [Setting] RawImage picture = null!;

    protected override void OnLateFrame()
    {
        var drawn = UI3dCameraController.ui3dCameraControlerList.Find(static camera => camera.IsDrawing)?.renderTexture;
        frame.Active = drawn is not null;
        picture.Texture = drawn;
    }
}
