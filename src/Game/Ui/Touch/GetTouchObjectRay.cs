using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The line from the eye through a point that the player touches, by which objects of the map are picked.</summary>
public sealed class GetTouchObjectRay : SingletonSkrib<GetTouchObjectRay>
{
    Vector3? earlier;

    /// <summary>Lets a touch count next that came while something still lay over the map.</summary>
    public void CatchUp(Vector3 touch) => earlier = touch;

    /// <summary>True in the frame in which a touch begins.</summary>
    public bool GetRay(out Ray ray)
    {
        ray = default;
        if (Current.MainCamera is not { } camera || PadController.Instance is not { } pad) return false;
        var touch = pad.GetTouchPosition(out var now) ? now : earlier;
        earlier = null;
        if (touch is not { } touched) return false;
        // The camera's own picture may have another size than the screen.
        var screen = DrawingSystem.Of(World).ScreenSize;
        ray = camera.ViewportRay(new(touched.X / screen.Width, touched.Y / screen.Height));
        return true;
    }
}
