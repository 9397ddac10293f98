/*
 * Hooks its drawing to the camera's AfterDrawing event between enabling and disabling, and so
 * draws the layers of DrawLayerTable without being an image step or needing copies of the picture.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Draws effects when its camera has finished.</summary>
public sealed class MorxCameraSimple : MorxCameraBase
{
    [Setting] public List<eDrawLayer> DrawLayerTable = [MorxSystem.DrawLayerStandard];
    [Setting] public bool VerticalReverse;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefCamera.AfterDrawing += Draw;
    }

    protected override void OnDisabled()
    {
        RefCamera.AfterDrawing -= Draw;
        base.OnDisabled();
    }

    void Draw(Camera camera) => Draw(DrawLayerTable, VerticalReverse);
}
