/*
 * Converts the core's 16-bit pixels into a 64 by 64 picture, either a new one or one that exists
 * already, by unpacking each pixel, stretching its channels to bytes and flipping the rows.
 */
using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>Turns the core's picture of the fur into a texture.</summary>
public static class ZibFurSupport
{
    public const int texWidth = 64;
    public const int texHeight = 64;
    public const int PixelCount = texWidth * texHeight;

    public static Picture MakeZibFurTex(ReadOnlySpan<ushort> data)
    {
        var texture = new Picture(texWidth, texHeight) { Name = "ZibFur" };
        ApplyZibTexture(texture, data);
        return texture;
    }

    /// <summary>
    /// The buffer needs at least 4096 entries; a shorter one throws.
    /// </summary>
    public static void ApplyZibTexture(Picture texture, ReadOnlySpan<ushort> buffer)
    {
        for (var index = 0; index < PixelCount; index++)
        {
            var (red, green, blue, alpha) = FurPixel.Of(buffer[index]);
            // Index 0 is row 0, column 0 and lands at 63 * 64 = 4032; index 4095 lands at 63.
            var (row, column) = Math.DivRem(index, texWidth);
            // The core counts its rows from the bottom, a picture from the top.
            texture.Pixels[(texHeight - 1 - row) * texWidth + column] =
                new Color32(ColorAlignment(red), ColorAlignment(green), ColorAlignment(blue), AlignmentAlpha(alpha));
        }
        texture.Changed();
    }

    /// <summary>
    /// Multiplying comes first, as dividing first would turn partial values into 0.
    /// </summary>
    public static byte ColorAlignment(int color) => (byte)((color & FurPixel.FullColor) * byte.MaxValue / FurPixel.FullColor);

    public static byte AlignmentAlpha(int alpha) => (byte)((alpha & FurPixel.FullAlpha) * byte.MaxValue / FurPixel.FullAlpha);
}
