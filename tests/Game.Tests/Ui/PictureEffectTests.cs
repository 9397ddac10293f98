/*
 * Checks the picture effects of the interface by building small scenes and reading back vertices,
 * materials, bits or the names of the objects that survive. HandsRun supplies World, Canvas,
 * Frames and Set. The gradient and the alpha map answer at once, while the mask and the trimmed
 * frame are read only after a frame has run on the finished scene.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class PictureEffectTests : HandsRun
{
    static readonly Color32 Red = new(255, 0, 0);
    static readonly Color32 Blue = new(0, 0, 255);

    [Theory]
    [InlineData(UIGradient.Direction.HORIZONTAL, -1, 0)]
    [InlineData(UIGradient.Direction.VERTICAL, 0, 1)]
    public void A_gradient_begins_left_or_above_and_lies_on_its_shadow(UIGradient.Direction direction, int firstX, int firstY)
    {
        var image = Canvas.AddChild("Picture").Add<Image>();
        var gradient = image.Owner.Add<UIGradient>();
        gradient.GradientDirection = direction;
        gradient.GradientColor1 = Red;
        gradient.GradientColor2 = Blue;

        var vertices = image.GetShape()[0].Vertices;

        // A plain picture is two triangles, six vertices. The shadow's six come first, so that the
        // picture is drawn over them.
        Assert.Equal(12, vertices.Count);
        foreach (var (shadow, own) in vertices[..6].Zip(vertices[6..]))
        {
            // The dot product is positive on the side where the gradient begins: with (-1, 0) a
            // vertex at x = -50 gives 50 and must be Red.
            Assert.Equal(Vector3.Dot(own.Position, new(firstX, firstY, 0)) > 0 ? Red : Blue, own.Color);
            Assert.Equal((own.Position + new Vector3(1, -1, 0), UIConstValues.BLACK), (shadow.Position, shadow.Color));
        }

        // A second gradient adds one set of six, 12 + 6 = 18; it does not double what is there.
        image.Owner.Add<UIGradient>();
        Assert.Equal(18, image.GetShape()[0].Vertices.Count);
    }

    [Fact]
    public void A_soft_mask_takes_what_lies_below_it_along_in_the_frame_in_which_it_moves()
    {
        var window = Canvas.AddChild("Window");
        window.Active = false;
        var shape = window.Add<Image>();
        window.Add<WMask>();
        Graphic[] masked = [window.AddChild("Picture").Add<Image>(), window.AddChild("Text").Add<Label>()];
        window.Active = true;
        Frames(1);

        // The mask has already settled here, so a lag of one frame would leave the old position in
        // both materials.
        shape.Rect.AnchoredPosition = new(30, 40);
        Frames(1);

        Assert.False(shape.Enabled);
        Assert.Equal(["UI/SoftMask", "UI/SoftMaskText"], masked.Select(graphic => graphic.Material!.Shader));
        Assert.All(masked, graphic => Assert.Equal(new(30, 40, 0, 0), graphic.Material!.GetVector(ShaderProperty.Id("_MaskPosition"))));

        window.Get<WMask>()!.Enabled = false;
        Assert.True(shape.Enabled);
        Assert.All(masked, graphic => Assert.Null(graphic.Material));
    }

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 0, 1, 1)]
    [InlineData(8, 0, 1, 0)]
    [InlineData(9, 1, 4, 1)]
    public void A_cell_of_an_alpha_map_is_one_bit(int x, int y, int index, int bit)
    {
        // The cases fit byte = x / 8 rounded up + y * widthAlign and bit = x % 8: cell (9, 1)
        // gives 2 + 2 = 4, bit 1.
        var map = new SpriteAlphaMapAsset { widthAlign = 2, dataMap = new byte[5] };
        Assert.False(map.IsHit(x, y));

        map.dataMap[index] = (byte)(1 << bit);

        Assert.True(map.IsHit(x, y));
        // Three rows on lies past the five bytes, since 3 * 2 is already 6, and such a cell counts
        // as not hit.
        Assert.False(map.IsHit(x, y + 3));
    }

    [Theory]
    [InlineData(1920, 1080, "")]
    [InlineData(1918, 1080, "Side")]
    [InlineData(1600, 1080, "Side Ornament")]
    [InlineData(1920, 900, "Top Ornament")]
    public void A_frame_keeps_the_pieces_that_the_screen_has_room_for(int width, int height, string left)
    {
        var frame = World.AddObject("Frame");
        frame.Add<CanvasScaler>().ReferenceResolution = new(width, height);
        frame.Add<Canvas>();
        var trimmer = frame.Add<PictureFrameCanvas>();
        Set(trimmer, "horizontalFrames", new[] { frame.AddChild("Side").AddChild("Ornament").Parent! });
        Set(trimmer, "verticalFrames", new[] { frame.AddChild("Top").AddChild("Ornament").Parent! });

        Frames(1);

        // With no piece left the frame itself may be gone, which counts as an empty list. Each
        // piece is named before its children.
        var pieces = frame.IsDestroyed ? [] : frame.Children.SelectMany(piece => piece.Children.Prepend(piece));
        Assert.Equal(left, string.Join(' ', pieces.Select(piece => piece.Name)));
    }
}
