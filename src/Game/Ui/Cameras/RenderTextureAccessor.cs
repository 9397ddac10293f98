using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Shows the picture of the first <see cref="UI3dCameraController"/> whose name holds a keyword, once there is one.</summary>
public sealed class RenderTextureAccessor : Component
{
    [Setting] string targetKeyword = "";
    [Setting] RawImage? rawImage;

    protected override void OnStarted()
    {
        rawImage ??= Get<RawImage>();
        rawImage?.Enabled = false;
        if (targetKeyword.Length > 0 && rawImage is not null) return;
        World.Log.Warning($"Field が null です: {Owner.Name}");
        Enabled = false;
    }

    // A frame hook instead of a routine: the search goes on when a screen is hidden and shown again.
    protected override void OnFrame() => FindRenderTexture();

    void FindRenderTexture()
    {
        foreach (var controller in UI3dCameraController.ui3dCameraControlerList)
        {
            if (!controller.Owner.Name.Contains(targetKeyword, StringComparison.Ordinal)) continue;
            AssignRenderTexture(controller);
            return;
        }
    }

    void AssignRenderTexture(UI3dCameraController controller)
    {
        rawImage!.Enabled = true;
        rawImage.Texture = controller.renderTexture;
        Enabled = false;
    }
}
