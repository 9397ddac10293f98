using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Brings the core's light colours to the brightness of the screen.</summary>
public static class ColorExtension
{
    /// <summary>Twice as bright, the alpha unchanged.</summary>
    public static Color32 Correct(this Color32 src) => new(Double(src.R), Double(src.G), Double(src.B), src.A);

    /// <summary>Twice as bright, the alpha unchanged.</summary>
    public static Color Correct(this Color src) => new(Math.Min(src.R * 2, 1), Math.Min(src.G * 2, 1), Math.Min(src.B * 2, 1), src.A);

    static byte Double(byte value) => (byte)Math.Min(value * 2, 255);
}
