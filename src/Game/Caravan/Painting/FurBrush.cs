using System.Numerics;
using Velmor.Boundary.Core;
using static Velmor.Game.Caravan.ZibFurSupport;

namespace Velmor.Game.Caravan;

/// <summary>What the core wants of a stroke.</summary>
[Flags]
public enum PaintFlag
{
    Paint = 1,

    /// <summary>Cuts instead of colouring.</summary>
    Alpha = 2,

    /// <summary>Reaches a pixel further.</summary>
    Wash = 4,
}

/// <summary>A diamond of pixels that works most at its middle and hardly at its rim.</summary>
public static class FurBrush
{
    const int drawRange = 3;
    const float crossCorrection = 0.98f;
    const float colorCorrection = 0.8f;

    /// <summary>Keeps a whole number that a float misses by a hair from being cut down to the one below.</summary>
    const float Hair = 1e-4f;

    static readonly FurPixel Untouched = new(FurPixel.FullColor, FurPixel.FullColor, FurPixel.FullColor, 0);

    /// <summary>Works on the record's picture around a texture coordinate, and gives that picture.</summary>
    public static unsafe Span<ushort> Brush(ref ZibPaintPickParam param, FurPixel paintColor, Vector2 puv)
    {
        var pixels = new Span<ushort>((void*)param.buffer, PixelCount);
        var flags = (PaintFlag)param.flags;
        var radius = (flags & PaintFlag.Wash) != 0 ? drawRange + 1 : drawRange;
        var u = (int)MathF.Round(puv.X * texWidth, MidpointRounding.AwayFromZero);
        var v = (int)MathF.Round(puv.Y * texHeight, MidpointRounding.AwayFromZero);
        Tell(Untouched, param.rcolor1);
        Tell(Untouched, param.rcolor2);
        for (var j = -radius; j <= radius; j++)
        for (var i = -radius; i <= radius; i++)
        {
            var distance = Math.Abs(i) + Math.Abs(j);
            if (distance > radius || (uint)(u + i) >= texWidth || (uint)(v + j) >= texHeight) continue;
            ref var pixel = ref pixels[(v + j) * texWidth + u + i];
            var before = FurPixel.Of(pixel);
            var falloff = (float)distance / radius * crossCorrection;
            var after = (flags & PaintFlag.Alpha) != 0 ? Cut(before, paintColor, falloff) : Dye(before, paintColor, falloff);
            pixel = after.Packed;
            if (distance != 0) continue;
            Tell(before, param.rcolor1);
            Tell(after, param.rcolor2);
        }
        return pixels;
    }

    static FurPixel Cut(FurPixel old, FurPixel paint, float falloff) =>
        old with { Alpha = Whole(old.Alpha - paint.Alpha * (1 - falloff)) };

    static FurPixel Dye(FurPixel old, FurPixel paint, float falloff)
    {
        var kept = falloff * colorCorrection + (1 - colorCorrection);
        return old with { Red = Mix(old.Red, paint.Red), Green = Mix(old.Green, paint.Green), Blue = Mix(old.Blue, paint.Blue) };

        int Mix(int below, int above) => Whole(float.Lerp(above, below, kept));
    }

    static int Whole(float value) => Math.Clamp((int)(value + Hair), 0, FurPixel.FullColor);

    static void Tell(FurPixel pixel, Span<byte> answer) =>
        (answer[0], answer[1], answer[2], answer[3]) = ((byte)pixel.Red, (byte)pixel.Green, (byte)pixel.Blue, (byte)pixel.Alpha);
}
