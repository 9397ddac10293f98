using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The line from the eye through a point that the player touches, by which objects of the map are picked.</summary>
public sealed class GetTouchObjectRay : SingletonSkrib<GetTouchObjectRay>
{
    /// <summary>True in the frame in which a touch begins.</summary>
    public bool GetRay(out Ray ray)
    {
        ray = default;
        if (Current.MainCamera is not { } camera || PadController.Instance is not { } pad
            || !pad.GetTouchPosition(out var touched))
            return false;
        // The camera's own picture may have another size than the screen.
        var screen = DrawingSystem.Of(World).ScreenSize;
        ray = camera.ViewportRay(new(touched.X / screen.Width, touched.Y / screen.Height));
        return true;
    }
}
