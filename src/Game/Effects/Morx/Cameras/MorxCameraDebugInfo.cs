/*
 * Calls the runtime with no draw layers and only a debug type, so that it writes figures into the
 * given picture, which is then copied to the target. AddTo builds a child camera to carry the
 * step.
 */
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets the runtime write its figures over everything.</summary>
public sealed class MorxCameraDebugInfo : Component, IImageStep
{
    [Setting] public eDebugInfoType DebugInfoType;
    [Setting] public bool VerticalReverse = true;

    public bool HasWork => DebugInfoType != eDebugInfoType.Disable;

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        drawing.SetTarget(source);
        MorxSystem.RenderingAll(Get<Camera>()!, null, 0, 0, VerticalReverse, drawLayerFlags: 0, DebugInfoType, false, 1, 1);
        drawing.Copy(source, target);
    }

    internal static MorxCameraDebugInfo AddTo(SceneObject parent)
    {
        var camera = parent.AddChild("MorxDebugInfoCamera").Add<Camera>();
        camera.Clear = CameraClear.Nothing;
        // With an empty mask and no clearing, the camera adds no scene objects and wipes nothing
        // that earlier cameras drew.
        camera.CullingMask = 0;
        camera.Viewport = new Rect(0.0001f, 0.0001f, 0.9998f, 0.9998f);
        camera.Order = 999999;
        return camera.Owner.Add<MorxCameraDebugInfo>();
    }
}
