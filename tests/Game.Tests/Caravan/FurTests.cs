using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Caravan;
using static Velmor.Game.Caravan.PaintFlag;

namespace Velmor.Game.Tests.Caravan;

public sealed class FurTests
{
    const ushort White = 0x7FFF;

    readonly ushort[] fur = [.. Enumerable.Repeat(White, ZibFurSupport.PixelCount)];

    [Fact]
    public void The_first_row_of_the_core_is_the_lowest_of_the_texture()
    {
        (fur[1], fur[2], fur[3]) = (0x8000, 0x1F21, 0x3000);
        Color32[] expected = [new(255, 255, 255, 255), new(0, 0, 0, 0), new(255, 34, 17, 36), new(0, 0, 0, 109)];
        Assert.Equal(expected, ZibFurSupport.MakeZibFurTex(fur).Pixels.AsSpan(63 * 64, 4).ToArray());
    }

    [Theory]
    [InlineData(Paint, 0x7333, 0x7EEE, 25)]
    [InlineData(Paint | Wash, 0x7333, 0x7BBB, 41)]
    [InlineData(Paint | Alpha, 0x0FFF, 0x6FFF, 25)]
    public void A_stroke_works_most_at_the_middle_of_its_diamond(PaintFlag flags, int middle, int threeAway, int reached)
    {
        var answer = Stroke(flags, new(0, 0, 0, 7), new(0.5f, 0.25f));
        Assert.Equal((middle, threeAway, reached), ((int)fur[16 * 64 + 32], (int)fur[17 * 64 + 34], fur.Count(pixel => pixel != White)));
        Assert.Equal((15, middle >> 8 & 15, middle >> 12), ((int)answer.rcolor1[0], (int)answer.rcolor2[0], (int)answer.rcolor2[3]));
    }

    [Fact]
    public void A_stroke_beyond_the_edge_does_not_come_round_to_the_other_side()
    {
        var answer = Stroke(Paint, new(0, 0, 0, 0), new(1, 0.5f));
        Assert.Equal([61, 62, 62, 62, 63, 63, 63, 63, 63], fur.Index().Where(at => at.Item != White).Select(at => at.Index % 64).Order());
        Assert.Equal((15, 0), ((int)answer.rcolor2[0], (int)answer.rcolor2[3]));
    }

    [Fact]
    public void Washing_leaves_white_wool_white()
    {
        Stroke(Paint | Wash, new(15, 15, 15, 0), new(0.5f));
        Assert.All(fur, pixel => Assert.Equal(White, pixel));
    }

    [Theory]
    [InlineData(0.33f, 0.33f)]
    [InlineData(0.8f, 0.1f)]
    [InlineData(0.05f, 0.6f)]
    public void A_point_of_a_triangle_has_the_same_place_in_its_texture(float towardB, float towardC)
    {
        TriangleTexture.Corner a = new(new(1, 2, 3), new(0.1f, 0.2f)), b = new(new(5, 2, 1), new(0.9f, 0.3f)),
            c = new(new(2, 7, 4), new(0.2f, 0.6f));
        var point = a.Position + (b.Position - a.Position) * towardB + (c.Position - a.Position) * towardC;
        var expected = a.Texture + (b.Texture - a.Texture) * towardB + (c.Texture - a.Texture) * towardC;
        Assert.InRange(Vector2.Distance(expected, TriangleTexture.At(point, a, b, c)), 0, 1e-3f);
    }

    [Fact]
    public void A_triangle_without_area_still_gives_a_place()
    {
        TriangleTexture.Corner twice = new(Vector3.Zero, Vector2.Zero), far = new(Vector3.UnitX, Vector2.UnitX);
        Assert.InRange(TriangleTexture.At(Vector3.UnitX / 2, twice, twice, far).X, 0, 1);
    }

    unsafe ZibPaintPickParam Stroke(PaintFlag flags, FurPixel color, Vector2 at)
    {
        fixed (ushort* pixels = fur)
        {
            var param = new ZibPaintPickParam { buffer = (nint)pixels, flags = (int)flags };
            FurBrush.Brush(ref param, color, at);
            return param;
        }
    }
}
