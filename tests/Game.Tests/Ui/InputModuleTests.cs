/*
 * Checks how the input module turns held directions, touches, clicks and the back key into moves,
 * selections and presses. The module that HandsRun adds calls axisEventCallback for a move, so the
 * tests count these calls, while objects for the back key are registered through static methods.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public class InputModuleTests : HandsRun
{
    [Fact]
    public void A_held_direction_moves_at_once_after_a_quarter_second_and_then_four_times_a_second()
    {
        var moves = new List<int>();
        var module = World.FindFirst<StandardInputModule>()!;
        // The first frame that runs after the key goes down counts as 0.
        var start = World.Clock.Frame + 1;
        module.axisEventCallback = _ => moves.Add(World.Clock.Frame - start);
        Hold(Key.Right);
        Frames(30);
        // A quarter second is 7.5 frames, so the second move falls on frame 8; the wait then
        // starts anew, or the third would fall on 15.
        Assert.Equal([0, 8, 16, 24], moves);
    }

    [Fact]
    public void A_listener_that_fails_is_told_no_more_moves_than_others()
    {
        var moves = 0;
        World.FindFirst<StandardInputModule>()!.axisEventCallback = _ => throw new InvalidOperationException($"{++moves}");
        Frames(10);
        Hold(Key.Right);
        Frames(5);
        Assert.Equal(1, moves);
    }

    [Theory]
    [InlineData(0.6f, 0)]
    [InlineData(0.8f, 1)]
    public void A_stick_moves_the_selection_only_when_it_is_pushed_far(float push, int moves)
    {
        var moved = 0;
        World.FindFirst<StandardInputModule>()!.axisEventCallback = _ => moved++;
        Input.Post(new WindowEvent(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftX, Value = push });
        // Five frames end before the repeat at frame 8, so a push past the limit gives just one
        // move.
        Frames(5);
        Assert.Equal(moves, moved);
    }

    [Fact]
    public void A_finger_on_an_empty_place_keeps_the_selection_and_a_mouse_click_clears_it()
    {
        var button = AddArea("button").Add<Button>();
        // Shrinks the button to a tenth of the canvas each way, so that the point (900, 500) lies
        // outside it.
        button.Get<UiRect>()!.AnchorMax = new(0.1f, 0.1f);
        button.Select();
        Touch(WindowEventKind.TouchDown, 900, 500, finger: 1);
        Touch(WindowEventKind.TouchUp, 900, 500, finger: 1);
        Assert.Equal(button.Owner, Interface.Events.Selected);
        Touch(WindowEventKind.MouseDown, 900, 500);
        Assert.Null(Interface.Events.Selected);
    }

    [Fact]
    public void The_back_key_presses_the_highest_control_that_can_be_pressed_once_a_press()
    {
        var pressed = new List<string>();
        var buttons = new[] { "low", "high" }.Select(name =>
        {
            var button = AddArea(name).Add<Button>();
            button.Clicked.Add(() => pressed.Add(name));
            return button;
        }).ToArray();
        StandardInputModule.RegisterBackButtonObject(buttons[0].Owner);
        StandardInputModule.RegisterBackButtonObject(buttons[1].Owner, 11000);
        buttons[0].Select();
        Hold(Key.Escape);
        Frames(4);
        Assert.Equal(["high"], pressed);

        buttons[1].Interactable = false;
        StandardInputModule.RegisterBackButtonObject(buttons[0].Owner, 1);
        Assert.Equal(buttons[0].Owner, StandardInputModule.GetBackButtonObject());
        // Being pressable again does not bring high back ahead of low once it has lost its place.
        buttons[1].Interactable = true;
        Assert.Equal(buttons[0].Owner, StandardInputModule.GetBackButtonObject());
    }
}
