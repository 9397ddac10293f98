/*
 * Checks where rectangles end up once anchors, parents, scalers and layout groups have been
 * applied. The tests build a small tree on an InterfaceStage with a screen of 800 x 600, change
 * something, and read sizes and world positions back. Where a scaler, a layout group or a new
 * screen size is involved, a frame is stepped between the change and the assertion; moves and new
 * parents are read back at once. AddImage puts the pivot at the lower left, so expected positions
 * are lower left corners, counted upwards from the bottom.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class InterfaceLayoutTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the tree or the screen size
    /// that another one left.
    /// </summary>
    readonly InterfaceStage stage = new();

    [Fact]
    public void A_rectangle_follows_its_anchors_when_the_screen_changes()
    {
        var panel = stage.AddImage("panel", 0, 0, 0, 0).Rect;
        panel.Fill(10, 20, 30, 40);
        var corner = stage.AddImage("corner", 0, 0, 50, 50, panel.Owner).Rect;
        // The panel's upper right corner is at (800 - 30, 600 - 40) = (770, 560), and 50 back from
        // it both ways gives (720, 510).
        corner.Hang(Vector2.One, new(-50, -50), new(50, 50));
        Assert.Equal(new Vector2(760, 540), panel.Size);
        Assert.Equal(new Vector3(720, 510, 0), corner.Transform.Position);

        stage.Resize(1000, 700);
        stage.World.StepFrame(draw: false);
        Assert.Equal(new Vector2(960, 640), panel.Size);
        Assert.Equal(new Vector3(920, 610, 0), corner.Transform.Position);
        Assert.Equal(new Vector2(-50, -50), corner.AnchoredPosition);
    }

    [Fact]
    public void Moving_the_transform_moves_the_anchored_position()
    {
        var rect = stage.AddImage("ghost", 100, 100, 10, 10).Rect;
        rect.Transform.Position = new Vector3(300, 200, 0);
        Assert.Equal(new Vector2(300, 200), rect.AnchoredPosition);
        // The pivot is the lower left corner, so a new size must leave the position alone.
        rect.SizeDelta = new(20, 20);
        Assert.Equal(new Vector3(300, 200, 0), rect.Transform.Position);

        // Small numbers don't wear off when they are added to large ones.
        rect.AnchoredPosition = new(0.1f, 0.1f);
        rect.SizeDelta = new(10, 10);
        Assert.Equal(new Vector2(0.1f, 0.1f), rect.AnchoredPosition);
    }

    [Theory]
    [InlineData(true, 150, 120)]
    [InlineData(false, 90, 70)]
    public void A_new_parent_keeps_the_place_in_the_world_or_the_one_between_the_anchors(bool keepWorld, float x, float y)
    {
        var first = stage.AddImage("first", 100, 100, 200, 200);
        var second = stage.AddImage("second", 40, 50, 300, 100);
        var child = stage.AddImage("child", 50, 20, 10, 10, first.Owner);
        // The child starts at (100 + 50, 100 + 20) = (150, 120) in the world. If it keeps its
        // offset of (50, 20) instead, it lands at (40 + 50, 50 + 20) = (90, 70).
        child.Owner.SetParent(second.Owner, keepWorld);
        Assert.Equal(new Vector3(x, y, 0), child.Transform.Position);
        // The child hangs from its parent's lower left corner, which is also the parent's pivot,
        // so shrinking the parent must not move it.
        second.Rect.Size = new(50, 50);
        Assert.Equal(new Vector3(x, y, 0), child.Transform.Position);
    }

    [Fact]
    public void A_canvas_that_moves_below_another_one_leaves_its_scale_behind()
    {
        var screen = stage.World.AddObject("Screen").Add<Canvas>();
        // Both 800 / 400 and 600 / 300 give a scale of 2.
        screen.Owner.Add<CanvasScaler>().ReferenceResolution = new(400, 300);
        stage.World.StepFrame(draw: false);
        Assert.Equal(new Vector3(2), screen.Transform.WorldScale);

        screen.Owner.SetParent(stage.Canvas.Owner, keepWorldPlacement: false);
        stage.World.StepFrame(draw: false);
        Assert.Equal((Vector3.One, new Vector2(100)), (screen.Transform.WorldScale, screen.Rect.Size));
    }

    /// <summary>
    /// The screen has 800 / 960 = 0.83 of the reference width and 600 / 540 = 1.11 of its height.
    /// Expand takes the smaller factor, so the height becomes 600 / 0.83 = 720; Shrink takes the
    /// larger, so the width becomes 800 / 1.11 = 720; Pixels stays at 1.
    /// </summary>
    [Theory]
    [InlineData(ScaleMode.Expand, 960, 720)]
    [InlineData(ScaleMode.Shrink, 720, 540)]
    [InlineData(ScaleMode.Pixels, 800, 600)]
    public void The_scaler_keeps_the_reference_resolution(ScaleMode mode, float width, float height)
    {
        var scaler = stage.Canvas.Owner.Add<CanvasScaler>();
        scaler.ReferenceResolution = new(960, 540);
        scaler.Mode = mode;
        stage.World.StepFrame(draw: false);
        Assert.Equal(width, stage.Canvas.Rect.Size.X, 2);
        Assert.Equal(height, stage.Canvas.Rect.Size.Y, 2);
        Assert.Equal(800 / width, stage.Canvas.ScaleFactor, 4);
    }

    [Fact]
    public void Nested_groups_grow_with_their_content()
    {
        // A column as high as its content holds a title and a row; the row shares its width between a fixed and a flexible child.
        var column = stage.AddImage("column", 0, 0, 300, 10).Owner.Add<VerticalLayout>();
        column.Padding = new(10, 10, 5, 5);
        column.Spacing = 4;
        column.ControlWidth = column.ControlHeight = true;
        column.Owner.Add<ContentSizeFitter>().Vertical = FitMode.Preferred;
        var title = Element(column.Owner, "title", height: 30);
        title.FlexibleWidth = 1;
        var row = column.Owner.AddChild("row").Add<HorizontalLayout>();
        row.ControlWidth = row.ControlHeight = true;
        row.Owner.Add<LayoutElement>().FlexibleWidth = 1;
        var icon = Element(row.Owner, "icon", width: 40, height: 40);
        var text = Element(row.Owner, "text", width: 20, height: 20);
        text.FlexibleWidth = 1;
        stage.World.StepFrame(draw: false);

        // The height is padding 5 + 5, title 30, spacing 4 and row 40, the row being as high as
        // its highest child. The width of 280 is 300 less 10 on either side.
        Assert.Equal(new Vector2(300, 84), SizeOf(column));
        Assert.Equal(new Vector2(280, 30), SizeOf(title));
        Assert.Equal(new Vector2(280, 40), SizeOf(row));
        // The icon takes its fixed 40 and the flexible text the rest, 280 - 40 = 240.
        Assert.Equal(new Vector2(240, 20), SizeOf(text));

        icon.PreferredHeight = 60;
        stage.World.StepFrame(draw: false);
        Assert.Equal(104, SizeOf(column).Y);

        // An inactive child gives up its spacing as well as its height: 5 + 60 + 5 = 70.
        title.Owner.Active = false;
        stage.World.StepFrame(draw: false);
        Assert.Equal(70, SizeOf(column).Y);

        // The row takes its change along to where no group looks after it.
        icon.PreferredHeight = 50;
        // The height is changed before the move and within the same frame, so the pending change
        // must survive the new parent. The row still arranges its own children there.
        row.Owner.SetParent(stage.Canvas.Owner);
        stage.World.StepFrame(draw: false);
        Assert.Equal(50, SizeOf(icon).Y);
        row.Owner.SetParent(column.Owner);
        icon.PreferredHeight = 60;
        stage.World.StepFrame(draw: false);

        column.Enabled = false;
        icon.PreferredHeight = 10;
        stage.World.StepFrame(draw: false);
        // With the column disabled the row keeps its last size, although its content now asks for
        // a height of only 20.
        Assert.Equal(new Vector2(280, 60), SizeOf(row));
    }

    [Fact]
    public void A_group_that_changes_while_another_one_is_arranged_has_its_turn_in_the_same_frame()
    {
        var follower = stage.AddImage("follower", 0, 0, 100, 10).Owner.Add<VerticalLayout>();
        follower.ControlHeight = true;
        follower.Owner.Add<ContentSizeFitter>().Vertical = FitMode.Preferred;
        var leader = stage.AddImage("leader", 0, 0, 100, 200).Owner.Add<VerticalLayout>();
        leader.ControlHeight = true;
        var source = Element(leader.Owner, "source", height: 30);
        // Resizing the source changes the echo inside the other group, so the follower needs
        // arranging because of what the leader's arrangement did.
        source.Owner.Add<Echo>().To = Element(follower.Owner, "echo", height: 30);
        stage.World.StepFrame(draw: false);

        source.PreferredHeight = 50;
        // A single frame must do for both groups; a second one here would hide a follower that
        // lags behind.
        stage.World.StepFrame(draw: false);
        Assert.Equal(50, SizeOf(follower).Y);
    }

    /// <summary>
    /// Two children of 50 and a gap of 10 fill 110 of 310, which leaves 200 to the side; a height
    /// of 20 in 100 leaves 80. The middle takes half of each.
    /// </summary>
    [Theory]
    [InlineData(Alignment.UpperLeft, 0, 0)]
    [InlineData(Alignment.MiddleCenter, 100, 40)]
    [InlineData(Alignment.LowerRight, 200, 80)]
    public void A_line_of_fixed_children_stands_where_it_is_aligned(Alignment alignment, float left, float top)
    {
        var row = stage.AddImage("row", 0, 0, 310, 100).Owner.Add<HorizontalLayout>();
        row.ChildAlignment = alignment;
        row.Spacing = 10;
        var first = stage.AddImage("a", 0, 0, 50, 20, row.Owner).Rect;
        stage.AddImage("b", 0, 0, 50, 20, row.Owner);
        stage.World.StepFrame(draw: false);
        // The case counts from the top but the position from the bottom, hence 100 - 20 - top.
        Assert.Equal(new Vector2(left, 80 - top), new Vector2(first.Transform.Position.X, first.Transform.Position.Y));
    }

    [Fact]
    public void A_grid_breaks_its_rows_and_notices_new_order()
    {
        var grid = stage.AddImage("grid", 0, 0, 230, 100).Owner.Add<GridLayout>();
        grid.CellSize = new(50, 20);
        grid.Spacing = new(10, 5);
        // Four cells fill the width exactly, 4 * 50 + 3 * 10 = 230, so the fifth starts a second
        // row at 100 - 20 - 5 - 20 = 55.
        var cells = Enumerable.Range(0, 5).Select(i => stage.AddImage($"{i}", 0, 0, 1, 1, grid.Owner).Rect).ToArray();
        stage.World.StepFrame(draw: false);
        Assert.Equal(new Vector3(180, 80, 0), cells[3].Transform.Position);
        Assert.Equal(new Vector3(0, 55, 0), cells[4].Transform.Position);

        cells[4].Owner.SiblingIndex = 0;
        stage.World.StepFrame(draw: false);
        Assert.Equal(new Vector3(0, 80, 0), cells[4].Transform.Position);
        Assert.Equal(new Vector3(60, 80, 0), cells[0].Transform.Position);
    }

    static LayoutElement Element(SceneObject parent, string name, float width = -1, float height = -1)
    {
        var element = parent.AddChild(name).Add<LayoutElement>();
        // SizeOf needs a UiRect on the object and would fail without one.
        element.Owner.Add<UiRect>();
        (element.PreferredWidth, element.PreferredHeight) = (width, height);
        return element;
    }

    static Vector2 SizeOf(Component c) => c.Get<UiRect>()!.Size;

    /// <summary>Wants another element to be as high as its own.</summary>
    sealed class Echo : UiComponent, IResized
    {
        /// <summary>
        /// While this is null, a resize is passed on to nobody.
        /// </summary>
        public LayoutElement? To { get; set; }

        public void OnResized() => To?.PreferredHeight = Rect.Size.Y;
    }
}
