using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine.Tests;

public class InterfaceDrawingTests
{
    readonly InterfaceStage stage = new();

    [Fact]
    public void A_canvas_draws_its_graphics_in_order_with_masks_clips_and_alpha()
    {
        var sprite = new Sprite { Texture = new Picture(8, 8), Area = new(0, 0, 8, 8) };
        stage.AddImage("a", 0, 0, 10, 10).Sprite = sprite;
        stage.AddImage("b", 20, 0, 10, 10).Sprite = sprite;
        var mask = stage.AddImage("mask", 100, 100, 50, 50);
        mask.Owner.Add<Mask>();
        var window = stage.AddImage("window", 10, 10, 20, 20, mask.Owner);
        window.Owner.Add<RectMask>();
        var inside = stage.AddImage("inside", 5, 5, 100, 100, window.Owner);
        inside.Owner.Add<CanvasGroup>().Alpha = 0.5f;
        stage.World.StepFrame(draw: false);

        var drawn = stage.Canvas.Sheet.Geometry;
        // Units are counted from the middle of the canvas.
        var clip = new Rect(110 - 400, 110 - 300, 20, 20);
        Assert.Equal(
            [
                new CanvasBatch(0, 12, sprite.Texture),
                new CanvasBatch(12, 6, null),
                new CanvasBatch(18, 6, null, Mask: CanvasMask.Open),
                new CanvasBatch(24, 6, null, MaskDepth: 1),
                new CanvasBatch(30, 6, null, Clip: clip, MaskDepth: 1),
                new CanvasBatch(36, 6, null, Mask: CanvasMask.Close),
            ],
            drawn.Batches);
        Assert.Equal(new Vector3(115 - 400, 115 - 300, 0), drawn.Vertices[30].Position);
        Assert.Equal(128, drawn.Vertices[30].Color.A);

        // One picture less in front moves all that follows.
        stage.Canvas.Owner.Children[0].Active = false;
        inside.Rect.AnchoredPosition += Vector2.One;
        stage.World.StepFrame(draw: false);
        Assert.Equal(new Vector3(116 - 400, 116 - 300, 0), drawn.Vertices[24].Position);
        Assert.Equal(30, drawn.Batches[^1].Start);
    }

    [Fact]
    public void A_picture_that_was_resized_before_it_was_first_shown_has_its_new_size()
    {
        var holder = stage.Canvas.Owner.AddChild("holder");
        holder.Active = false;
        var image = stage.AddImage("image", 0, 0, 10, 10, holder);
        image.GetShape();
        image.Rect.Size = new(30, 10);
        holder.Active = true;
        stage.World.StepFrame(draw: false);
        var corners = stage.Canvas.Sheet.Geometry.Vertices;
        Assert.Equal(30, corners.Max(corner => corner.Position.X) - corners.Min(corner => corner.Position.X));
    }

    [Theory]
    [InlineData(100, 2)]
    [InlineData(5, 6)]
    public void Pictures_share_a_batch_unless_that_would_change_what_lies_on_top(float distance, int batches)
    {
        Sprite[] sprites = [.. Enumerable.Range(0, 2).Select(_ => new Sprite { Texture = new Picture(8, 8), Area = new(0, 0, 8, 8) })];
        for (var i = 0; i < 6; i++) stage.AddImage($"{i}", i * distance, 0, 10, 10).Sprite = sprites[i % 2];
        stage.World.StepFrame(draw: false);
        var drawn = stage.Canvas.Sheet.Geometry;
        Assert.Equal(batches, drawn.Batches.Count);
        Assert.Equal(Enumerable.Range(0, 36), drawn.Indices.Order());
    }

    [Theory]
    [InlineData(FillMethod.Horizontal, FillOrigin.Left, 0.25f)]
    [InlineData(FillMethod.Vertical, FillOrigin.Top, 0.4f)]
    [InlineData(FillMethod.Radial90, FillOrigin.Top, 0.5f)]
    [InlineData(FillMethod.Radial180, FillOrigin.Left, 0.75f)]
    [InlineData(FillMethod.Radial360, FillOrigin.Bottom, 0.625f)]
    public void A_filled_picture_covers_its_part_of_the_area(FillMethod method, FillOrigin origin, float amount)
    {
        var image = stage.AddImage("gauge", 0, 0, 200, 100);
        (image.Type, image.FillMethod, image.FillOrigin, image.FillAmount) = (ImageType.Filled, method, origin, amount);
        var area = 0f;
        var corners = CollectionsMarshal.AsSpan(image.GetShape()[0].Vertices);
        for (var i = 0; i < corners.Length; i += 3)
            area += Vector3.Cross(corners[i + 1].Position - corners[i].Position, corners[i + 2].Position - corners[i].Position)
                .Length() / 2;
        Assert.Equal(200 * 100 * amount, area, 0);
    }

    [Fact]
    public void A_canvas_before_a_camera_fills_its_view_and_takes_touches_there()
    {
        var camera = stage.World.AddObject("Camera").Add<Camera>();
        camera.Transform.SetLocal(new(12000, 50, 0), Rotations.FromEuler(new(0, 90, 0)));
        (stage.Canvas.Space, stage.Canvas.Camera, stage.Canvas.PlaneDistance) = (CanvasSpace.Camera, camera, 10);
        var image = stage.AddImage("corner", 700, 500, 100, 100);
        stage.World.StepFrame(draw: false);
        var seen = camera.WorldToViewport(image.Transform.Position);
        Assert.Equal(700f / 800, seen.X, 3);
        Assert.Equal(500f / 600, seen.Y, 3);
        Assert.Equal(10, seen.Z, 2);
        Assert.Same(image.Owner, stage.Ui.Events.Hits.First(new(750, 550)).Object);
        Assert.Null(stage.Ui.Events.Hits.First(new(650, 550)).Object);
    }

    [Fact]
    public void Three_hundred_controls_that_stand_still_allocate_nothing()
    {
        var grid = stage.Canvas.Owner.AddChild("grid").Add<GridLayout>();
        grid.Rect.Fill();
        grid.CellSize = new(20, 20);
        for (var i = 0; i < 300; i++) stage.AddImage($"{i}", 0, 0, 10, 10, grid.Owner).Owner.Add<Button>();
        for (var i = 0; i < 50; i++) stage.World.StepFrame(draw: false);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) stage.World.StepFrame(draw: false);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
