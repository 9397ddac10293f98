using System.Numerics;

namespace Velmor.Engine.Tests;

public class InterfaceEventTests
{
    readonly InterfaceStage stage = new(new InputBinding("Horizontal") { Keys = [Key.D], NegativeKeys = [Key.A] },
        new InputBinding("Submit") { Keys = [Key.Enter] });

    readonly List<string> calls = [];

    [Theory]
    [InlineData("", "top")]
    [InlineData("touches pass", "under")]
    [InlineData("group lets through", "under")]
    [InlineData("outer group ignored", "top")]
    [InlineData("outside rectangle mask", "under")]
    [InlineData("outside mask", "under")]
    [InlineData("filter refuses", "under")]
    [InlineData("transparent pixel", "under")]
    [InlineData("inactive", "under")]
    [InlineData("lower sibling", "under")]
    [InlineData("canvas over it", "other")]
    [InlineData("canvas beyond the mask", "top")]
    [InlineData("canvas around it off", "under")]
    [InlineData("canvas that was off taken away", "top")]
    public void The_topmost_graphic_that_takes_touches_is_hit(string change, string expected)
    {
        stage.AddImage("under", 0, 0, 400, 400);
        var parent = stage.AddImage("parent", 0, 0, 400, 400);
        parent.TakesTouches = false;
        var top = stage.AddImage("top", 0, 0, 400, 400, parent.Owner);
        switch (change)
        {
            case "touches pass": top.TakesTouches = false; break;
            case "group lets through": parent.Owner.Add<CanvasGroup>().BlocksTouches = false; break;
            case "outer group ignored":
                parent.Owner.Add<CanvasGroup>().BlocksTouches = false;
                top.Owner.Add<CanvasGroup>().IgnoresParentGroups = true;
                break;
            case "outside rectangle mask":
                parent.Owner.Add<RectMask>();
                parent.Rect.Size = new(50, 50);
                break;
            case "outside mask":
                parent.Owner.Add<Mask>();
                parent.Rect.Size = new(50, 50);
                break;
            case "filter refuses": parent.Owner.Add<Closed>(); break;
            case "transparent pixel":
                // The upper right quarter is opaque; the touch lands in the lower left one.
                var picture = new Picture(2, 2, [new(0, 0, 0, 0), new(0, 0, 0), new(0, 0, 0, 0), new(0, 0, 0, 0)]);
                top.Sprite = new Sprite { Texture = picture, Area = new(0, 0, 2, 2) };
                top.HitAlpha = 0.3f;
                Assert.True(top.IsHit(new(300, 300)));
                break;
            case "inactive": parent.Owner.Active = false; break;
            case "lower sibling": parent.Owner.SiblingIndex = 0; break;
            case "canvas over it":
                var canvas = stage.World.AddObject("Second").Add<Canvas>();
                stage.AddImage("other", 0, 0, 400, 400, canvas.Owner);
                Assert.Equal("other", HitAt(100, 100));
                canvas.SortingOrder = -1;
                Assert.Equal("top", HitAt(100, 100));
                canvas.SortingOrder = 5;
                break;
            case "canvas beyond the mask":
                parent.Owner.Add<RectMask>();
                parent.Rect.Size = new(50, 50);
                top.Owner.Add<Canvas>().OverridesOrder = true;
                break;
            case "canvas around it off":
                stage.AddImage("beside", 0, 0, 400, 400, parent.Owner);
                top.Owner.Add<Canvas>().OverridesOrder = true;
                parent.Owner.Add<Canvas>().Enabled = false;
                break;
            case "canvas that was off taken away":
                parent.Owner.Add<Canvas>().Enabled = false;
                Assert.Equal("under", HitAt(100, 100));
                parent.Owner.Get<Canvas>()!.DestroyNow();
                break;
        }
        Assert.Equal(expected, HitAt(100, 100));
    }

    [Fact]
    public void A_click_goes_to_whoever_took_the_press()
    {
        var button = Record(stage.AddImage("button", 100, 100, 100, 100)).Owner;
        stage.AddImage("label", 0, 0, 100, 100, button);
        stage.Send(WindowEventKind.MouseMoved, 150, 150);
        stage.Send(WindowEventKind.MouseDown, 150, 150);
        stage.Send(WindowEventKind.MouseUp, 152, 150);
        stage.Send(WindowEventKind.MouseMoved, 500, 500);
        Assert.Equal(["button enter", "button down", "button up", "button click", "button exit"], calls);
    }

    [Fact]
    public void A_key_ends_the_hovering_until_the_mouse_moves()
    {
        Record(stage.AddImage("button", 100, 100, 100, 100));
        stage.Send(WindowEventKind.MouseMoved, 150, 150);
        stage.Send(WindowEventKind.KeyDown, key: Key.X);
        Assert.Equal(["button enter", "button exit"], calls);
        stage.Send(WindowEventKind.MouseMoved, 151, 150);
        Assert.Equal("button enter", calls[^1]);
    }

    [Fact]
    public void Losing_the_focus_lets_go_without_a_click_and_what_is_clicked_after_it_counts()
    {
        Record(stage.AddImage("button", 100, 100, 100, 100));
        stage.Send(WindowEventKind.MouseDown, 150, 150);
        stage.Send(WindowEventKind.FocusLost);
        Assert.Equal(["button down", "button enter", "button up"], calls);
        stage.Send(WindowEventKind.MouseDown, 150, 150);
        stage.Send(WindowEventKind.MouseUp, 150, 150);
        Assert.Equal("button click", calls[^1]);
    }

    [Theory]
    [InlineData(WindowEventKind.MouseDown, WindowEventKind.MouseMoved, WindowEventKind.MouseUp)]
    [InlineData(WindowEventKind.TouchDown, WindowEventKind.TouchMoved, WindowEventKind.TouchUp)]
    public void A_drop_comes_before_the_end_of_the_drag(WindowEventKind down, WindowEventKind move, WindowEventKind up)
    {
        var source = stage.AddImage("source", 0, 0, 100, 100).Owner.Add<DragSource>().To(calls);
        stage.AddImage("target", 300, 0, 100, 100).Owner.Add<DropTarget>().To(calls);
        stage.Send(down, 50, 50);
        stage.Send(move, 55, 50);
        Assert.Equal(["initialize 0"], calls);
        stage.Send(move, 90, 50);
        stage.Send(move, 350, 50);
        stage.Send(up, 350, 50);
        Assert.Equal(["initialize 0", "begin", "drag", "drag", "drop of source", "end"], calls);
        Assert.False(source.Clicked);
    }

    [Fact]
    public void A_row_can_hand_its_drag_on_to_the_scroll_view()
    {
        var view = AddScrollView(out var content);
        var row = stage.AddImage("row", 0, 0, 100, 1000, content.Owner).Owner.Add<HandingRow>();
        row.To = view;
        stage.Send(WindowEventKind.MouseDown, 50, 50);
        stage.Send(WindowEventKind.MouseMoved, 50, 80);
        stage.Send(WindowEventKind.MouseMoved, 50, 130);
        Assert.Equal(50, content.AnchoredPosition.Y, 3);
        stage.Send(WindowEventKind.MouseUp, 50, 130);
        Assert.False(view.IsDragging);
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, 0)]
    [InlineData(ScrollMovement.Clamped, 0)]
    [InlineData(ScrollMovement.Unrestricted, -100)]
    public void Content_pulled_beyond_its_end_comes_back(ScrollMovement movement, float end)
    {
        var view = AddScrollView(out var content);
        view.Movement = movement;
        view.Inertia = false;
        stage.Send(WindowEventKind.MouseDown, 50, 150);
        stage.Send(WindowEventKind.MouseMoved, 50, 149);
        stage.Send(WindowEventKind.MouseMoved, 50, 120);
        stage.Send(WindowEventKind.MouseMoved, 50, 20);
        var pulled = content.AnchoredPosition.Y;
        Assert.True(movement == ScrollMovement.Clamped ? pulled == 0 : pulled is < -10 and >= -100);
        stage.Send(WindowEventKind.MouseUp, 50, 20);
        for (var i = 0; i < 60; i++) stage.World.StepFrame(draw: false);
        Assert.Equal(end, content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void A_scroll_position_counts_from_the_lower_end()
    {
        var view = AddScrollView(out var content);
        Assert.Equal(1, view.VerticalPosition, 3);
        view.VerticalPosition = 0.25f;
        Assert.Equal(600, content.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void Keys_move_the_selection_and_press_what_is_selected()
    {
        var left = AddButton("left", 0);
        var middle = AddButton("middle", 150);
        var right = AddButton("right", 300);
        middle.Interactable = false;
        left.Select();
        stage.Send(WindowEventKind.KeyDown, key: Key.D);
        Assert.Same(right.Owner, stage.Ui.Events.Selected);
        stage.Send(WindowEventKind.KeyDown, key: Key.Enter);
        Assert.Equal(["right"], calls);

        right.Owner.Active = false;
        Assert.Null(stage.Ui.Events.Selected);
    }

    [Fact]
    public void Listeners_may_replace_themselves_and_a_locked_group_locks_its_buttons()
    {
        var button = AddButton("first", 0);
        button.Clicked.Clear();
        button.Clicked.Add(() =>
        {
            calls.Add("once");
            button.Clicked.Clear();
            button.Clicked.Add(() => calls.Add("then"));
        });
        button.Press();
        button.Press();
        var group = stage.Canvas.Owner.Add<CanvasGroup>();
        group.Interactable = false;
        button.Press();
        stage.World.StepFrame(draw: false);
        Assert.Equal(["once", "then"], calls);
        Assert.Equal(ControlState.Disabled, button.State);
    }

    [Fact]
    public void A_listener_that_throws_keeps_the_signal_from_nobody()
    {
        var signal = new Signal();
        signal.Add(() => throw new InvalidOperationException());
        signal.Add(() => calls.Add("second"));
        Assert.Throws<InvalidOperationException>(signal.Raise);
        Assert.Equal(["second"], calls);
    }

    [Fact]
    public void A_toggle_tells_that_it_is_on_although_a_listener_of_the_former_one_throws()
    {
        var group = stage.Canvas.Owner.Add<ToggleGroup>();
        var former = stage.AddImage("a", 0, 0, 10, 10).Owner.Add<Toggle>();
        var next = stage.AddImage("b", 0, 0, 10, 10).Owner.Add<Toggle>();
        former.Group = next.Group = group;
        former.IsOn = true;
        former.Changed.Add(_ => throw new InvalidOperationException());
        next.Changed.Add(on => calls.Add($"b {on}"));
        Assert.Throws<InvalidOperationException>(() => next.IsOn = true);
        next.IsOn = false;
        Assert.Equal(["b True"], calls);
    }

    [Fact]
    public void Only_one_toggle_of_a_group_is_on()
    {
        var group = stage.Canvas.Owner.Add<ToggleGroup>();
        var toggles = new[] { "a", "b" }.Select(name =>
        {
            var toggle = stage.AddImage(name, 0, 0, 10, 10).Owner.Add<Toggle>();
            toggle.Group = group;
            toggle.Changed.Add(on => calls.Add($"{name} {on}"));
            return toggle;
        }).ToArray();
        toggles[0].IsOn = true;
        toggles[1].IsOn = true;
        toggles[1].IsOn = false;
        Assert.Same(toggles[1], group.Active);
        Assert.Equal(["a True", "a False", "b True"], calls);
    }

    [Fact]
    public void A_slider_follows_the_pointer_along_its_track()
    {
        var slider = stage.AddImage("track", 100, 0, 200, 20).Owner.Add<Slider>();
        slider.Handle = stage.AddImage("handle", 0, 0, 0, 20, slider.Owner).Rect;
        (slider.Min, slider.Max, slider.WholeNumbers) = (0, 10, true);
        stage.Send(WindowEventKind.MouseDown, 140, 10);
        Assert.Equal(2, slider.Value);
        stage.Send(WindowEventKind.MouseMoved, 262, 10);
        Assert.Equal(8, slider.Value);
        Assert.Equal(260, slider.Handle.Transform.Position.X, 3);
    }

    string? HitAt(float x, float y) => stage.Ui.Events.Hits.First(new(x, y)).Object?.Name;

    Recorder Record(Image image)
    {
        var recorder = image.Owner.Add<Recorder>();
        recorder.Calls = calls;
        return recorder;
    }

    Button AddButton(string name, float x)
    {
        var button = stage.AddImage(name, x, 0, 100, 50).Owner.Add<Button>();
        button.Clicked.Add(() => calls.Add(name));
        return button;
    }

    /// <summary>100 x 200 units show a column of 1000.</summary>
    ScrollView AddScrollView(out UiRect content)
    {
        var view = stage.AddImage("view", 0, 0, 100, 200).Owner.Add<ScrollView>();
        view.Horizontal = false;
        view.Content = content = stage.AddImage("content", 0, 0, 100, 1000, view.Owner).Rect;
        content.Pivot = new(0, 1);
        content.Hang(new(0, 1), default, new(100, 1000));
        stage.World.StepFrame(draw: false);
        return view;
    }

    sealed class Closed : Component, IHitFilter
    {
        public bool Accepts(Vector2 screen, Canvas canvas) => false;
    }

    sealed class Recorder : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public List<string> Calls { get; set; } = [];

        public void OnPointerEnter(PointerEvent e) => Calls.Add(Owner.Name + " enter");

        public void OnPointerExit(PointerEvent e) => Calls.Add(Owner.Name + " exit");

        public void OnPointerDown(PointerEvent e) => Calls.Add(Owner.Name + " down");

        public void OnPointerUp(PointerEvent e) => Calls.Add(Owner.Name + " up");

        public void OnPointerClick(PointerEvent e) => Calls.Add(Owner.Name + " click");
    }

    sealed class DragSource : Component, IInitializeDrag, IBeginDrag, IDrag, IEndDrag, IPointerClick
    {
        List<string> calls = [];

        public bool Clicked { get; private set; }

        public DragSource To(List<string> list)
        {
            calls = list;
            return this;
        }

        public void OnInitializeDrag(PointerEvent e) => calls.Add($"initialize {e.PointerId}");

        public void OnBeginDrag(PointerEvent e) => calls.Add("begin");

        public void OnDrag(PointerEvent e) => calls.Add("drag");

        public void OnEndDrag(PointerEvent e) => calls.Add("end");

        public void OnPointerClick(PointerEvent e) => Clicked = true;
    }

    sealed class DropTarget : Component, IDrop
    {
        List<string> calls = [];

        public void To(List<string> list) => calls = list;

        public void OnDrop(PointerEvent e) => calls.Add($"drop of {e.Dragged!.Name}");
    }

    sealed class HandingRow : Component, IBeginDrag, IDrag, IEndDrag
    {
        public ScrollView? To { get; set; }

        public void OnBeginDrag(PointerEvent e) => To!.OnBeginDrag(e);

        public void OnDrag(PointerEvent e) => To!.OnDrag(e);

        public void OnEndDrag(PointerEvent e) => To!.OnEndDrag(e);
    }
}
