using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>A finger on the right half of the screen, or the mouse there, with which the player looks about.</summary>
sealed class LookFinger : Component
{
    const int None = -1;

    /// <summary>The width of the screen in the units of <see cref="Drag"/>, whatever its pixels.</summary>
    const float Width = 1920f;

    int finger = None;
    Vector2 last;

    /// <summary>How far the finger moved in this frame.</summary>
    public Vector2 Drag { get; private set; }

    protected override void OnFrame()
    {
        Drag = Vector2.Zero;
        var ui = World.Get<UserInterface>();
        foreach (var touch in World.Get<InputState>().Touches)
        {
            var place = touch.Position * (Width / ui.ScreenSize.X);
            if (touch.Phase == TouchPhase.Began && finger == None && place.X > Width / 2) (finger, last) = (touch.Id, place);
            if (touch.Id != finger) continue;
            Drag = place - last;
            last = place;
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) finger = None;
        }
    }
}
