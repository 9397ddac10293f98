/*
 * Hooks its drawing to the camera's AfterTransparent event between enabling and disabling, so the
 * layers of DrawLayerTable join the camera's own rendering, with neither a colour nor a depth
 * texture handed to the runtime.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Draws effects after its camera's transparent things, before the image steps.</summary>
public sealed class MorxCameraCommandBuffer : MorxCameraBase
{
    [Setting] public List<eDrawLayer> DrawLayerTable = [MorxSystem.DrawLayerStandard];
    [Setting] public bool VerticalReverse;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefCamera.AfterTransparent += Draw;
    }

    protected override void OnDisabled()
    {
        RefCamera.AfterTransparent -= Draw;
        base.OnDisabled();
    }

    void Draw(Camera camera) => Draw(DrawLayerTable, VerticalReverse);
}
