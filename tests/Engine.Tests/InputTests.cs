using System.Numerics;

namespace Velmor.Engine.Tests;

public class InputTests
{
    readonly World world = new(new FrameTime());
    readonly HeadlessWindow window = new(new(1280, 720));
    readonly InputState input;
    readonly VirtualControls controls;

    public InputTests()
    {
        input = new InputState(world, window, [
            new("Horizontal") { Keys = [Key.D], NegativeKeys = [Key.A], Axis = PadAxis.LeftX },
            new("Submit") { Keys = [Key.Space], Buttons = [PadButton.South] },
        ]);
        controls = new VirtualControls(world, input);
    }

    [Fact]
    public void A_tap_shorter_than_a_frame_is_seen_down_and_then_up()
    {
        // One that stops the music: it means nothing here.
        window.Send(new(WindowEventKind.KeyDown) { Key = (Key)269 });
        window.Send(new(WindowEventKind.KeyDown) { Key = Key.Space });
        window.Send(new(WindowEventKind.KeyUp) { Key = Key.Space });
        world.StepFrame(draw: false);
        Assert.True(input.WentDown("Submit") && input.IsHeld("Submit"));
        world.StepFrame(draw: false);
        Assert.True(input.WentUp("Submit"));
        world.StepFrame(draw: false);
        Assert.False(input.WentUp("Submit") || input.IsHeld("Submit"));
    }

    [Fact]
    public void A_turbo_button_keeps_nothing_else_waiting()
    {
        for (var tap = 0; tap < 100; tap++)
        {
            window.Send(new(WindowEventKind.KeyDown) { Key = Key.Space });
            window.Send(new(WindowEventKind.KeyUp) { Key = Key.Space });
        }
        window.Send(new(WindowEventKind.Quit));
        for (var frame = 0; frame < 10; frame++) world.StepFrame(draw: false);
        Assert.True(input.QuitRequested && !input.IsHeld(Key.Space));
    }

    [Fact]
    public void The_left_mouse_button_is_touch_0_through_all_its_phases()
    {
        var phases = new List<TouchPhase>();
        void Frame(params WindowEvent[] events)
        {
            foreach (var e in events) window.Send(e);
            world.StepFrame(draw: false);
            phases.AddRange(input.Touches.Select(t => t.Phase));
        }
        Frame(new(WindowEventKind.MouseDown) { Position = new(10, 20) }, new(WindowEventKind.MouseMoved) { Position = new(30, 20) });
        // A quick pull is a drag from where the press was.
        Assert.Equal((new Touch(0, TouchPhase.Began, new(10, 20)), new(10, 20)), (input.Touches.Single(), input.MousePosition));
        Frame();
        Assert.Equal(new Touch(0, TouchPhase.Moved, new(30, 20)), input.Touches.Single());
        Frame();
        Frame(new(WindowEventKind.MouseUp) { Position = new(30, 20) }, new(WindowEventKind.MouseMoved) { Position = new(90, 20) });
        // Who clicks and moves on at once has clicked where he let go.
        Assert.Equal(new(30, 20), input.MousePosition);
        Frame();
        Assert.Equal(new(90, 20), input.MousePosition);
        Assert.Equal([TouchPhase.Began, TouchPhase.Moved, TouchPhase.Stationary, TouchPhase.Ended], phases);
    }

    [Fact]
    public void An_idle_control_on_the_screen_lets_the_keys_answer()
    {
        var stick = new VirtualAxis("Horizontal");
        Assert.True(controls.Register(stick));
        Assert.False(controls.Register(new VirtualAxis("Horizontal")));
        window.Send(new(WindowEventKind.KeyDown) { Key = Key.A });
        world.StepFrame(draw: false);
        Assert.Equal(-1f, controls.RawAxis("Horizontal"));
        Assert.InRange(controls.Axis("Horizontal"), -0.99f, -0.01f);
        stick.Value = 0.5f;
        Assert.Equal(0.5f, controls.RawAxis("Horizontal"));
    }

    [Fact]
    public void A_pad_that_lies_on_the_table_does_not_hold_up_another()
    {
        window.Send(new(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftX, Value = -1 });
        window.Send(new(WindowEventKind.PadAxisMoved) { Device = 1, PadAxis = PadAxis.LeftX, Value = 0.01f });
        world.StepFrame(draw: false);
        Assert.Equal(-1f, input.RawAxis("Horizontal"));
        window.Send(new(WindowEventKind.PadRemoved) { Device = 1 });
        world.StepFrame(draw: false);
        Assert.Equal(-1f, input.RawAxis("Horizontal"));
        window.Send(new(WindowEventKind.PadRemoved));
        world.StepFrame(draw: false);
        Assert.Equal(0f, input.RawAxis("Horizontal"));
    }

    [Fact]
    public void Losing_the_focus_lets_everything_go()
    {
        window.Send(new(WindowEventKind.KeyDown) { Key = Key.Space });
        window.Send(new(WindowEventKind.MouseDown) { Position = Vector2.One });
        world.StepFrame(draw: false);
        window.Send(new(WindowEventKind.FocusLost));
        world.StepFrame(draw: false);
        Assert.False(input.IsHeld("Submit"));
        Assert.Equal(TouchPhase.Canceled, input.Touches.Single().Phase);
    }
}
