using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Tests.Ui;

public class TouchTests : HandsRun
{
    [Fact]
    public void A_drag_from_the_left_half_steers_and_one_from_the_right_does_not()
    {
        Touch(WindowEventKind.TouchDown, 1200, 500);
        Touch(WindowEventKind.TouchMoved, 1000, 500);
        Assert.False(Stick.IsDragging);

        // The first finger was refused, so another one may steer, and lifting the first changes nothing.
        Touch(WindowEventKind.TouchDown, 400, 500, finger: 1);
        Touch(WindowEventKind.TouchMoved, 401, 500, finger: 1);
        Touch(WindowEventKind.TouchUp, 1000, 500);
        Assert.Equal(128, CoresRecord.m_stickX);

        Touch(WindowEventKind.TouchMoved, 1400, 500, finger: 1);
        Assert.Equal(486.4f, Stick.GetLastInputPoint().X, 2);
        Touch(WindowEventKind.TouchUp, 1400, 500, finger: 1);
        Assert.Equal(0, CoresRecord.m_stickX);
        Assert.False(Stick.IsDragging);
    }

    [Theory]
    [InlineData(false, 60, true, false)] // Held, the action area is the action button.
    [InlineData(true, 10, false, true)] // While something is carried a tap uses the hands,
    [InlineData(true, 20, false, false)] // and a longer press nothing.
    public void The_action_area_acts_by_what_the_figure_does(bool carries, int frames, bool holdsA, bool tapsB)
    {
        var area = AddArea("Action").Add<TouchActionsController>();
        area.player = new Figure { IsCarrying = carries };
        Touch(WindowEventKind.TouchDown, 1500, 500);
        Frames(frames);
        Assert.Equal(holdsA, Pad.IsButton(PAD_BUTTON_A));
        // Something is picked up during the press: what it pressed must still be let go.
        area.player = new Figure { IsCarrying = true };
        Touch(WindowEventKind.TouchUp, 1500, 500);
        Frames(1);
        Assert.Equal((false, tapsB), (Pad.IsButton(PAD_BUTTON_A), Pad.Status.m_buttonLast == (uint)PAD_BUTTON_B || Pad.IsButton(PAD_BUTTON_B)));
    }

    [Fact]
    public void A_guard_is_lifted_by_the_last_who_asked_for_it()
    {
        var guard = AddArea("Guard").Add<TouchGuardManager>();
        var first = guard.GuardTouch("a");
        guard.GuardTouch("a");
        first.Dispose();
        first.Dispose();
        Assert.True(guard.IsGuarded());
        guard.DisableGuardTouch("a");
        Assert.False(guard.IsGuarded());
    }

    sealed class Figure : IActingPlayer
    {
        public bool IsCarrying { get; init; }

        public bool IsGuarding => false;
    }
}
