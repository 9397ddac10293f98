/*
 * Checks the way from keys, gamepad and on-screen controls to the pad that the core reads. Hold
 * sends keys through the window, Input.Post puts gamepad events straight into the input state, and
 * the frames that follow sample them. CoresRecord shows what the core gets, while IsButton and
 * IsButtonDown show what the game's own screens see.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Tests.Ui;

public class PadControllerTests : HandsRun
{
    [Theory]
    [InlineData(Key.Space, PadButton.South, PAD_BUTTON_A)]
    [InlineData(Key.X, PadButton.East, PAD_BUTTON_B)]
    [InlineData(Key.C, PadButton.West, PAD_BUTTON_X)]
    [InlineData(Key.V, PadButton.North, PAD_BUTTON_Y)]
    [InlineData(Key.Q, PadButton.LeftShoulder, PAD_TRIGGER_L)]
    [InlineData(Key.E, PadButton.RightShoulder, PAD_TRIGGER_R)]
    [InlineData(Key.P, PadButton.Start, PAD_BUTTON_START | PAD_BUTTON_EXT_R)]
    [InlineData(Key.Up, PadButton.Up, PAD_BUTTON_UP | PAD_BUTTON_DIGIT_UP)]
    [InlineData(Key.A, null, PAD_BUTTON_LEFT)]
    [InlineData(Key.Escape, null, PAD_ANDROID_BACK)]
    public void Keys_and_gamepad_reach_the_core(Key key, PadButton? button, Velmor.Boundary.Core.PadStatusFlag buttons)
    {
        Hold(key);
        Frames(3);
        Assert.Equal((uint)buttons, CoresRecord.m_button);
        Assert.True(Pad.IsButtonMatch(buttons));

        LetGo(key);
        Frames(5);
        Assert.Equal(0u, CoresRecord.m_button);
        if (button is null) return;
        Input.Post(new WindowEvent(WindowEventKind.PadDown) { PadButton = button.Value });
        Frames(1);
        Assert.Equal((uint)buttons, CoresRecord.m_button);
    }

    /// <summary>
    /// The three keys stand for A, Y and right. Chat and MultiplayMenu keep A and the stick from
    /// the core but let the right button through, the tutorial holds back Y alone, and a menu holds
    /// back everything. A stick of 128 is a full push.
    /// </summary>
    [Theory]
    [InlineData((PadController.Mode)0, PAD_BUTTON_A | PAD_BUTTON_Y | PAD_BUTTON_RIGHT, 128)]
    [InlineData(PadController.Mode.Menu, PAD_NONE, 0)]
    [InlineData(PadController.Mode.Chat, PAD_BUTTON_Y | PAD_BUTTON_RIGHT, 0)]
    [InlineData(PadController.Mode.MultiplayMenu, PAD_BUTTON_Y | PAD_BUTTON_RIGHT, 0)]
    [InlineData(PadController.Mode.Tutorial, PAD_BUTTON_A | PAD_BUTTON_RIGHT, 128)]
    public void Whoever_owns_the_input_decides_what_the_core_gets(
        PadController.Mode mode, Velmor.Boundary.Core.PadStatusFlag buttons, int stick)
    {
        Pad.SetControlMode(mode);
        Hold(Key.Space);
        Hold(Key.V);
        Hold(Key.D);
        Frames(5);
        Assert.Equal(((uint)buttons, stick), (CoresRecord.m_button, CoresRecord.m_stickX));
    }

    [Fact]
    public void The_pad_is_sampled_although_an_action_of_an_on_screen_button_adds_another_or_fails()
    {
        var ran = 0;
        // Three actions share one name. The first registers another while they run and the second
        // throws, yet the third must run once and the pad must still see Space in the same frame.
        Pad.RegisterCustomAction("Map", () => Pad.RegisterCustomAction("Legend", () => { }));
        Pad.RegisterCustomAction("Map", () => throw new InvalidOperationException());
        Pad.RegisterCustomAction("Map", () => ran++);
        World.Get<VirtualControls>().Press("Map");
        Hold(Key.Space);
        Frames(1);
        Assert.Equal(1, ran);
        Assert.True(Pad.IsButtonDown(PAD_BUTTON_A));
    }

    [Fact]
    public void While_a_tutorial_is_loading_the_core_gets_nothing()
    {
        Controller.Add<ApplicationController>().SetTutorialLoadingFlag(true);
        Pad.SetTutorialPlayMode(true);
        Hold(Key.D);
        Frames(3);
        // The whole record stays zero, stick included, though D has been held for three frames.
        Assert.Equal(default, CoresRecord);
    }

    [Fact]
    public void The_core_decides_how_far_a_stick_must_be_pushed()
    {
        Input.Post(new WindowEvent(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftX, Value = 0.5f });
        Frames(1);
        Assert.True(Pad.IsButton(PAD_BUTTON_RIGHT));
        // The stick stays at 0.5 without a new event; raising the depth to 0.6 is enough to
        // release the button at the next frame.
        Core.Callbacks.Call(FuncVF.SetPadAnalogDepth, 0.6f);
        Frames(1);
        Assert.False(Pad.IsButton(PAD_BUTTON_RIGHT));
    }

    [Fact]
    public void The_keys_that_walk_also_move_screens_that_ask_for_the_digital_pad()
    {
        Hold(Key.S);
        Frames(1);
        // In the core's record a walking key gives just the plain direction, as Key.A does in the
        // first table; the digital one is combined in for those who ask the pad.
        Assert.True(Pad.IsButtonDown(PAD_BUTTON_DIGIT_DOWN));
    }

    [Fact]
    public void In_the_chat_only_the_digital_pad_moves_screens()
    {
        Pad.SetInChat(true);
        Hold(Key.D);
        Frames(2);
        Assert.False(Pad.IsButton(PAD_BUTTON_DIGIT_RIGHT));
        Hold(Key.Right);
        Frames(1);
        Assert.True(Pad.IsButtonDown(PAD_BUTTON_RIGHT));
        // Loading a scene that is not additive turns the combining back on, although nobody has
        // called SetInChat(false).
        World.ReportLoaded(World.ActiveScene, additive: false);
        Assert.True(Pad.GetIsCombineDigitalAxis());
    }

    [Fact]
    public void Without_the_touch_stick_nothing_stays_held()
    {
        Hold(Key.Space);
        Frames(2);
        Stick.Owner.DestroyNow();
        Frames(1);
        Assert.False(Pad.IsButton(PAD_BUTTON_A));
        // Space is still down, yet the record is all zero, so not even a release shows in m_up.
        Assert.Equal(default, CoresRecord);
    }

    [Fact]
    public void A_forced_button_is_held_for_one_frame()
    {
        // The second call replaces the first, so only A arrives; a frame later it shows as
        // released.
        Pad.ForceButtonPress(PAD_BUTTON_B);
        Pad.ForceButtonPress(PAD_BUTTON_A);
        Frames(1);
        Assert.Equal((uint)PAD_BUTTON_A, CoresRecord.m_button);
        Frames(1);
        Assert.Equal((uint)PAD_BUTTON_A, CoresRecord.m_up);
    }

    [Fact]
    public void Turning_to_another_window_presses_the_menu_button_once()
    {
        var presses = 0;
        void Frame()
        {
            Frames(1);
            if (Pad.IsButtonDown(PAD_BUTTON_Y)) presses++;
        }
        Core.MenuAllowed = true;
        World.ReportFocus(false);
        // The focus stays away for all five frames, so a press begun anew in each of them would
        // count more than once.
        for (var i = 0; i < 5; i++) Frame();
        Assert.Equal(1, presses);

        // A menu that the core did not allow at that moment is not opened later.
        Core.MenuAllowed = false;
        World.ReportFocus(false);
        Frame();
        Core.MenuAllowed = true;
        Frame();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void Only_a_suspension_counts_as_background_and_the_focus_brings_a_selection_back()
    {
        var driver = Velmor.Game.CoreBridge.OrvelEngine.Instance!;
        var first = Interface.Events.FirstSelected = AddArea("First");
        World.ReportFocus(false);
        Assert.Equal((false, false), (driver.IsFocus, driver.IsApplicationInBackground()));
        World.ReportSuspended(true);
        World.ReportSuspended(false);
        World.ReportFocus(true);
        // The flag outlives the suspension: it is still set when the focus comes back and clears
        // once frames have run.
        Assert.True(driver.IsApplicationInBackground());
        Frames(2);
        Assert.False(driver.IsApplicationInBackground());
        Assert.Same(first, Interface.Events.Selected);
    }
}
