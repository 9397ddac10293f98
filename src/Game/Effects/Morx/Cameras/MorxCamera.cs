/*
 * Draws the layers of DrawLayerTable straight into the picture that the step is given, then copies
 * it to the target; the step has work only while the runtime finds something to render in those
 * layers.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Draws effects over its camera's picture, as an image step.</summary>
public sealed class MorxCamera : MorxCameraBase, IImageStep
{
    [Setting] public List<eDrawLayer> DrawLayerTable = [MorxSystem.DrawLayerStandard];

    public bool HasWork => Sees(DrawLayerTable);

    public bool WorksInPlace => true;

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        drawing.SetTarget(source);
        Draw(DrawLayerTable, isFlipped: true);
        drawing.Copy(source, target);
    }
}
