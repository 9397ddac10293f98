using System.Numerics;

namespace Velmor.Engine;

/// <summary>Where the drawn picture lies in the window: as large as fits, in the middle, with black bars beside it.</summary>
public readonly record struct PictureFit(PixelSize Window, PixelSize Picture)
{
    /// <summary>Window pixels for each pixel of the picture.</summary>
    public float Scale => MathF.Min((float)Window.Width / Picture.Width, (float)Window.Height / Picture.Height);

    /// <summary>The picture's place in window pixels.</summary>
    public Rect Area
    {
        get
        {
            var size = new Vector2(Picture.Width, Picture.Height) * Scale;
            return new((Window.Width - size.X) / 2, (Window.Height - size.Y) / 2, size.X, size.Y);
        }
    }

    /// <summary>From window pixels, counted from the upper left corner, to picture pixels from the lower left one.</summary>
    public Vector2 ToPicture(Vector2 window) => (new Vector2(window.X, Window.Height - window.Y) - Area.Min) / Scale;

    /// <summary>From picture pixels, counted from the lower left corner, to window pixels from the upper left one.</summary>
    public Vector2 ToWindow(Vector2 picture)
    {
        var p = picture * Scale + Area.Min;
        return p with { Y = Window.Height - p.Y };
    }
}
