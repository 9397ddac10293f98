/*
 * Drives the on-screen controls with made-up touches and mouse events and reads what reaches the
 * game: the stick value in CoresRecord, the buttons in Pad, or the state of the control itself.
 * Touch has had its effect by the time it returns, so asserts may follow it directly, whereas
 * events given to Send or Input.Post are followed by Frames. Tests add the areas they need with
 * AddArea, and those that depend on what the figure is doing add a LocalMember through AddMember
 * and set its commands.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.Actors;
using Velmor.Game.Menus;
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
        // One pixel to the right is enough for the full 128, so the value tells the direction and
        // not the distance.
        Touch(WindowEventKind.TouchMoved, 401, 500, finger: 1);
        Touch(WindowEventKind.TouchUp, 1000, 500);
        Assert.Equal(128, CoresRecord.m_stickX);

        // A drag belongs to the half in which it began, so this finger keeps steering after it has
        // crossed to the right.
        Touch(WindowEventKind.TouchMoved, 1400, 500, finger: 1);
        Assert.Equal(486.4f, Stick.GetLastInputPoint().X, 2);
        Touch(WindowEventKind.TouchUp, 1400, 500, finger: 1);
        Assert.Equal(0, CoresRecord.m_stickX);
        Assert.False(Stick.IsDragging);
    }

    [Fact]
    public void A_stick_that_was_switched_off_in_a_drag_obeys_the_next_finger()
    {
        Touch(WindowEventKind.TouchDown, 400, 500);
        Touch(WindowEventKind.TouchMoved, 450, 500);
        // The stick is inactive when the finger lifts and cannot hear of it. It has to forget
        // finger 0 by itself, or finger 1 would be refused as a second one.
        Stick.Owner.Active = false;
        Touch(WindowEventKind.TouchUp, 450, 500);
        Stick.Owner.Active = true;
        Frames(1);
        Touch(WindowEventKind.TouchDown, 400, 500, finger: 1);
        Touch(WindowEventKind.TouchMoved, 350, 500, finger: 1);
        Assert.Equal(-128, CoresRecord.m_stickX);
    }

    [Fact]
    public void Who_still_holds_the_stick_when_control_comes_back_steers_on()
    {
        Touch(WindowEventKind.TouchDown, 400, 500);
        Touch(WindowEventKind.TouchMoved, 450, 500);
        // Taking control away ends the drag though the finger is still down. The next move of that
        // same finger takes it up again, and 350 lies left of where it was, hence -128.
        Stick.SetControl(false);
        Assert.False(Stick.IsDragging);
        Stick.SetControl(true);
        Touch(WindowEventKind.TouchMoved, 350, 500);
        Assert.Equal(-128, CoresRecord.m_stickX);

        // This time the finger lifts while control is off, so there must be no drag left to
        // resume.
        Stick.SetControl(false);
        Touch(WindowEventKind.TouchUp, 350, 500);
        Stick.SetControl(true);
        Assert.False(Stick.IsDragging);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // The hand that steers has come over the ring of commands.
    public void The_right_mouse_button_acts_while_the_left_one_steers(bool isOverRing)
    {
        // As the first sibling the action area leaves the press at 400 to the stick; on top it
        // would take that press itself.
        AddArea("Action").Add<TouchActionsController>().Owner.SiblingIndex = 0;
        Touch(WindowEventKind.MouseDown, 400, 500);
        Touch(WindowEventKind.MouseMoved, 450, 500);
        // The ring appears under the pointer in the middle of the drag. It must neither stop the
        // steering nor keep the right button from acting.
        if (isOverRing) AddArea("Ring").Add<RingMenuTouchController>();
        Press(WindowEventKind.MouseDown);
        // Both values are compared at once, because the right button may not disturb the stick,
        // neither here nor when it is released.
        Assert.Equal((128, true), (CoresRecord.m_stickX, Pad.IsButton(PAD_BUTTON_A)));
        Press(WindowEventKind.MouseUp);
        Assert.Equal((128, false), (CoresRecord.m_stickX, Pad.IsButton(PAD_BUTTON_A)));
        Touch(WindowEventKind.MouseUp, 450, 500);
        Assert.Equal(0, CoresRecord.m_stickX);

        void Press(WindowEventKind kind)
        {
            Send(new WindowEvent(kind) { MouseButton = MouseButton.Right, Position = new(450, 500) });
            Frames(1);
        }
    }

    [Fact]
    public void What_the_right_mouse_button_does_over_the_ring_ends_with_the_ring()
    {
        AddArea("Action").Add<TouchActionsController>().Owner.SiblingIndex = 0;
        var ring = AddArea("Ring").Add<RingMenuTouchController>();
        // No MouseUp follows in this test. Only the ring's being switched off can let go of A,
        // which would otherwise stay pressed.
        Send(new WindowEvent(WindowEventKind.MouseDown) { MouseButton = MouseButton.Right, Position = new(450, 500) });
        Frames(1);
        Assert.True(Pad.IsButton(PAD_BUTTON_A));
        ring.Owner.Active = false;
        Frames(1);
        Assert.False(Pad.IsButton(PAD_BUTTON_A));
    }

    [Fact]
    public void An_action_area_that_was_switched_off_in_a_press_acts_on_the_next()
    {
        var area = AddArea("Action").Add<TouchActionsController>();
        Touch(WindowEventKind.TouchDown, 1500, 500);
        // The release below falls into the time when the area is off, so the press has to be
        // dropped with it for the next one to count.
        area.Owner.Active = false;
        Touch(WindowEventKind.TouchUp, 1500, 500);
        area.Owner.Active = true;
        Frames(1);
        Touch(WindowEventKind.TouchDown, 1500, 500);
        // The whole button word is compared, so that any other button pressed along with A fails
        // the test too.
        Assert.Equal((uint)PAD_BUTTON_A, Pad.Status.m_button);
        Touch(WindowEventKind.TouchUp, 1500, 500);
        Assert.False(Pad.IsButton(PAD_BUTTON_B));
    }

    [Theory]
    [InlineData(false, 60, true, false)] // Held, the action area is the action button.
    [InlineData(true, 10, false, true)] // While something is carried a tap uses the hands,
    [InlineData(true, 20, false, false)] // and a longer press nothing.
    public void The_action_area_acts_by_what_the_figure_does(bool carries, int frames, bool holdsA, bool tapsB)
    {
        var area = AddArea("Action").Add<TouchActionsController>();
        using var member = AddMember();
        // What is carried is told by m_commandB. With COMMAND_OKU the area waits for the release
        // to decide, and the limit for a tap lies between the 10 and the 20 frames of the cases.
        member.Work.m_commandB = (short)(carries ? CommandType.COMMAND_OKU : CommandType.COMMAND_NASHI);
        Touch(WindowEventKind.TouchDown, 1500, 500);
        Frames(frames);
        Assert.Equal(holdsA, Pad.IsButton(PAD_BUTTON_A));
        // Something is picked up during the press: what it pressed must still be let go.
        member.Work.m_commandB = (short)CommandType.COMMAND_OKU;
        Touch(WindowEventKind.TouchUp, 1500, 500);
        Frames(1);
        // The B of a tap is brief, so it is looked for both in m_buttonLast and among the buttons
        // held now; one frame more or less does not matter.
        Assert.Equal(
            (false, tapsB), (Pad.IsButton(PAD_BUTTON_A), Pad.Status.m_buttonLast == (uint)PAD_BUTTON_B || Pad.IsButton(PAD_BUTTON_B)));
    }

    [Fact]
    public unsafe void An_attack_shows_the_weapon_where_the_press_began()
    {
        using var member = AddMember();
        // The proxy is given the address of a local, which is good only until this method returns,
        // so all frames that read the item must run within it.
        CRomItemWork bareHand = default;
        GameProxy.RegisterWork((nint)(&bareHand), (int)GameProxy.WorkType.Item);
        var area = AddArea("Action").Add<TouchActionsController>();
        area.weaponImg = Canvas.AddChild("Weapon").Add<Image>();
        area.attackObj = area.weaponImg.Owner.GetOrAdd<UiRect>();
        // One null entry for each IconType gives the list its full length without loading a
        // picture.
        area.iconImages = [.. Enum.GetValues<MenuData.IconType>().Select(_ => (Sprite)null!)];
        Frames(1);
        Assert.False(area.attackObj.Owner.Active);
        Touch(WindowEventKind.TouchDown, 1500, 540);
        // The place is compared in X alone and is relative to the anchor: 540, not the 1500 of the
        // press.
        Assert.Equal((true, 540), (area.attackObj.Owner.Active, area.attackObj.AnchoredPosition.X));
        // The finger stays down while the command changes, so it is the change and not a release
        // that hides the weapon.
        Player.GetMyPlayer()!.SetIdxComList(1);
        Frames(1);
        Assert.False(area.attackObj.Owner.Active);
    }

    [Fact]
    public void Two_quick_taps_beside_a_held_action_use_the_hands_once()
    {
        var area = AddArea("Action").Add<TouchActionsController>();
        using var member = AddMember();
        // The area is cut to the right half, which puts the taps at 300 outside it while finger 0
        // holds the action at 1500.
        area.Get<UiRect>()!.AnchorMin = new(0.5f, 0);
        Touch(WindowEventKind.TouchDown, 1500, 500);
        var taps = new List<bool>();
        for (var tap = 0; tap < 3; tap++)
        {
            Touch(WindowEventKind.TouchDown, 300, 500, finger: 1);
            Touch(WindowEventKind.TouchUp, 300, 500, finger: 1);
            taps.Add(Pad.IsButtonDown(PAD_BUTTON_B));
        }
        // The second tap completes a pair and presses B. The third begins a new pair, so it
        // presses nothing although it follows just as quickly.
        Assert.Equal([false, true, false], taps);
    }

    [Theory]
    [InlineData(CommandType.COMMAND_HANASU, 404, 2, true)] // A hand that clicks moves a little.
    [InlineData(CommandType.COMMAND_HANASU, 404, 20, false)] // That was a walk,
    [InlineData(CommandType.COMMAND_HANASU, 500, 2, false)] // and so was this.
    [InlineData(CommandType.COMMAND_TATAKAU, 404, 2, false)]
    public void A_click_where_one_steers_talks_and_never_strikes(CommandType command, float end, int frames, bool talks)
    {
        AddArea("Action").Add<TouchActionsController>().Owner.SiblingIndex = 0;
        using var member = AddMember();
        member.Work.m_commandA = (short)command;
        Touch(WindowEventKind.TouchDown, 400, 500);
        // Four pixels within 2 frames still pass for a click. A hundred pixels, or the same four
        // after 20 frames, count as walking and press nothing on release.
        Touch(WindowEventKind.TouchMoved, end, 500);
        Frames(frames);
        Touch(WindowEventKind.TouchUp, end, 500);
        Assert.Equal(talks, Pad.IsButtonDown(PAD_BUTTON_A));
    }

    [Fact]
    public void While_a_message_is_read_the_action_area_is_everywhere()
    {
        var area = AddArea("Action").Add<TouchActionsController>();
        // The area begins at the middle of the screen, so the press at 300 in Acts reaches it only
        // in full screen mode.
        area.Get<UiRect>()!.AnchorMin = new(0.5f, 0);
        bool Acts()
        {
            Touch(WindowEventKind.TouchDown, 300, 500);
            // A is read before the finger lifts, because the release lets go of it again.
            var acts = Pad.IsButton(PAD_BUTTON_A);
            Touch(WindowEventKind.TouchUp, 300, 500);
            return acts;
        }
        Assert.False(Acts());
        area.EnterFullScreenMode();
        // Entering twice is undone by leaving once: the mode is a switch and not a count, and the
        // old borders must survive the second call.
        area.EnterFullScreenMode();
        Assert.True(Acts());
        area.LeaveFullScreenMode();
        Assert.False(Acts());
    }

    [Fact]
    public void Eleven_touches_at_once_show_ten_effects_and_one_line_in_the_log()
    {
        var screen = DrawingSystem.Of(World).ScreenSize;
        var effect = World.AddTemplate("Ripple");
        effect.Add<TouchEffectCounter>();
        var owner = Canvas.AddChild("Effects");
        // The owner stays inactive until the template and the canvas are set, so the effect camera
        // does not start with empty fields.
        owner.Active = false;
        owner.Add<Camera>();
        var camera = owner.Add<TouchEffectCamera>();
        Set(camera, "touch", new Template(effect));
        Set(camera, "TouchCanvas", Canvas.AddChild("Picture").Add<RawImage>());
        owner.Active = true;
        var lines = new List<string>();
        World.Log.Written += (_, text) => lines.Add(text);
        Frames(1);
        Assert.False(owner.Get<Camera>()!.Enabled, "Without a touch there is nothing to draw");

        // The touches are posted together and handled in a single frame. The eleventh finds ten
        // effects in use, gets none and accounts for the one line in the log.
        for (var finger = 0; finger < 11; finger++)
            Input.Post(
                new WindowEvent(WindowEventKind.TouchDown) { Device = finger, Position = new(screen.Width / 2f, screen.Height / 2f) });
        Frames(1);
        Assert.Equal(10, TouchEffectCounter.CurrentCount);
        Assert.True(owner.Get<Camera>()!.Enabled);
        Assert.Equal(["Reach Limit: 10, 10, True"], lines);
        // A touch in the centre of the screen belongs at the origin of the effects.
        Assert.Equal(default, World.Find("Ripple(res)")!.Transform.LocalPosition);
    }

    [Fact]
    public void A_long_press_goes_on_acting_after_half_a_second()
    {
        var button = AddArea("Plus").Add<LongPressButton>();
        var (first, second) = (0, 0);
        button.firstAction.Add(() => first++);
        button.secondAction.Add(() => second++);
        Touch(WindowEventKind.TouchDown, 500, 500);
        Frames(13);
        Assert.Equal((1, 0), (first, second));
        // By now 29 frames have passed. Half a second takes about 15 of them, and the second
        // action then runs once a frame, so about 14 calls are due, with one to spare either way.
        Frames(16);
        Assert.Equal(1, first);
        Assert.InRange(second, 13, 15);
        // The finger is still down; disabling the button has to stop the repeats by itself.
        button.ChangeEnable(false);
        var soFar = second;
        Frames(5);
        Assert.Equal(soFar, second);
    }

    [Fact]
    public void A_touch_points_into_the_map_in_its_first_frame()
    {
        var eye = World.AddObject("Camera");
        eye.Tag = "MainCamera";
        eye.Add<Camera>();
        var picker = Controller.Add<GetTouchObjectRay>();
        var screen = DrawingSystem.Of(World).ScreenSize;
        Touch(WindowEventKind.TouchDown, screen.Width / 2f, screen.Height / 2f);
        Assert.True(picker.GetRay(out var ray));
        // The camera is not turned and the touch is in the centre, so the ray goes straight ahead
        // along Z.
        Assert.Equal(1, ray.Direction.Z, 4);
        Frames(1);
        // The finger still rests on the screen, but a touch gives its ray only in the frame in
        // which it begins.
        Assert.False(picker.GetRay(out _));
    }

    [Fact]
    public void A_guard_is_lifted_by_the_last_who_asked_for_it()
    {
        var guard = AddArea("Guard").Add<TouchGuardManager>();
        var first = guard.GuardTouch("a");
        guard.GuardTouch("a");
        // Each request has its own handle, and disposing of one twice counts once. Otherwise the
        // second call would also take away the guard asked for by the other.
        first.Dispose();
        first.Dispose();
        Assert.True(guard.IsGuarded());
        guard.DisableGuardTouch("a");
        Assert.False(guard.IsGuarded());
    }

    /// <summary>
    /// Gives the user control before the figure is made. The caller owns the member and has to
    /// dispose of it, as the tests do with using.
    /// </summary>
    LocalMember AddMember()
    {
        OrvelEngine.Instance!.SetUserControl(true);
        return new LocalMember(World);
    }
}
