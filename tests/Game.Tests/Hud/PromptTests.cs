/*
 * Checks the prompts that offer an action to the player, together with the button presses, dimming
 * and menu button that depend on them. The constructor sets up an own member and an indicator with
 * two images; tests write commands to the member with Offer, pass frames, and count the visible
 * images or click. The order of frames matters throughout, since prompts, presses and the menu
 * button each have a delay of their own.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Tests.Actors;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Tests.Hud;

public sealed class PromptTests : HudRun
{
    /// <summary>
    /// Numbers written to the member's two command fields; -1 stands for no command.
    /// </summary>
    const int None = -1, Attack = 1, Lift = 4, PutDown = 5, ThrowOil = 8, Read = 10, Talk = 11, Teleport = 12, Examine = 28;

    readonly LocalMember member;
    readonly ActionIndicator prompt;

    public PromptTests()
    {
        member = Member();
        // There is no party display in this scene to show the panel, so it is switched on by hand.
        Panels[0].Displayed = true;
        prompt = Part<ActionIndicator>(indicator =>
        {
            // Both images are children of the indicator, which is what Shown counts.
            indicator.actionIndicatorImage = Part<Image>(parent: indicator.Owner);
            indicator.actionIndicatorImageTwo = Part<Image>(parent: indicator.Owner);
            // A sprite of its own, so the hand picture can be recognised by reference.
            indicator.actionIndicatorCarry = new Sprite { Texture = new Picture(1, 1), Area = new(0, 0, 1, 1) };
            indicator.actionTouchArea = Canvas.AddChild("Area");
        });
        Frames(1);
    }

    int Shown => prompt.Owner.Children.Count(child => child.IsActive);

    /// <summary>
    /// Lifting shows beside some first commands and replaces others: with Attack it is the one
    /// prompt, with Teleport it leads a pair, and with Read it gives way. Putting down or throwing
    /// oil alone shows nothing.
    /// </summary>
    [Theory]
    [InlineData(Attack, None, 0, "")]
    [InlineData(Attack, 0, 0, "")]
    [InlineData(Teleport, None, 0, "")]
    [InlineData(Examine, 0, 1, "Action")]
    [InlineData(Talk, PutDown, 1, "Action")]
    [InlineData(Read, PutDown, 0, "")]
    [InlineData(None, ThrowOil, 0, "")]
    [InlineData(Attack, Lift, 1, "HandButton")]
    [InlineData(Read, Lift, 1, "Action")]
    [InlineData(Teleport, Lift, 2, "HandButton")]
    public void The_two_commands_decide_on_the_prompts_and_the_button_and_picture_of_the_first(int a, int b, int prompts, string button)
    {
        Offer(member, a, b);
        // Five frames are more than the four that a single prompt needs to appear.
        Frames(5);
        Assert.Equal(prompts, Shown);
        // Without a prompt there is no picture or button to compare.
        if (prompts == 0) return;

        Assert.Equal(button == "HandButton", prompt.actionIndicatorImage.Sprite == prompt.actionIndicatorCarry);
        prompt.OnClick();
        Assert.True(World.Get<VirtualControls>().IsHeld(button));
    }

    [Theory]
    [InlineData(CarryItemType.CARRY_NULL, true, true)]
    [InlineData(CarryItemType.CARRY_WATER_POT, false, true)]
    [InlineData(CarryItemType.CARRY_XTAL, false, false)]
    public void What_a_burden_keeps_the_member_from_is_dimmed(CarryItemType burden, bool strikes, bool callsMascot)
    {
        var command = Part<NeedsFreeHands>();
        // Set before it wakes; this part is dimmed by the crystal but not by the water pot.
        var call = Part<NeedsFreeHands>(part => Set(part, "onlyOfCrystal", true));
        member.Work.m_carryId = (int)burden;
        Frames(1);
        Assert.Equal((strikes, callsMascot), (command.Get<CanvasGroup>()!.Alpha == 1, call.Get<CanvasGroup>()!.Alpha == 1));
    }

    [Fact]
    public void A_single_prompt_waits_a_tenth_of_a_second_and_begins_again_when_it_was_not_due()
    {
        Offer(member, Talk, None);
        Frames(2);
        // The gap of one frame restarts the wait. Had the first two frames counted, the three that
        // follow would have been enough.
        Offer(member, None, None);
        Frames(1);
        Offer(member, Talk, None);
        Frames(3);
        Assert.Equal(0, Shown);

        Frames(1);
        Assert.Equal(1, Shown);

        // The next script switches the object on before it has a member.
        Hud.Hide();
        prompt.Owner.Active = true;
        Assert.Equal(0, Shown);
    }

    [Fact]
    public void A_click_holds_the_button_for_two_frames_and_a_second_one_does_not_prolong_that()
    {
        var held = new List<bool>();
        prompt.OnClick();
        for (var frame = 0; frame < 4; frame++)
        {
            // This click falls within the press, after its first frame. If it began a new press,
            // the third frame would still be held.
            if (frame == 1) prompt.OnClick();
            Frames(1);
            held.Add(Pad.IsButton(PAD_BUTTON_B));
        }

        Assert.Equal([true, true, false, false], held);
        Assert.True(prompt.actionTouchArea!.Active);
    }

    [Fact]
    public void A_load_in_the_middle_of_a_press_leaves_nothing_held_or_dead()
    {
        var controls = World.Get<VirtualControls>();
        prompt.OnClick();
        Assert.False(prompt.actionTouchArea!.Active);

        // Takes effect at once: no frame passes before the button is free and the touch area is
        // back.
        OrvelEngine.AnnounceChangeScript();
        Assert.Equal((false, true), (controls.IsHeld(InputAlias.Button.Hand), prompt.actionTouchArea.Active));

        prompt.OnClick();
        Assert.True(controls.IsHeld(InputAlias.Button.Hand));
    }

    /// <summary>
    /// The corner moves towards the centre along one axis. At 4:3 the ratio of the shapes is 0.75,
    /// so y is 0.5 + 0.5 * 0.75 = 0.875; at 32:9 it is 0.5, so x is 0.75.
    /// </summary>
    [Theory]
    [InlineData(16f / 9, 1, 1)]
    [InlineData(4f / 3, 1, 0.875f)]
    [InlineData(32f / 9, 0.75f, 1)]
    public void The_corner_of_a_wide_picture_lies_within_a_screen_of_another_shape(float screen, float x, float y) =>
        Assert.Equal(0, Vector2.Distance(new(x, y), StagePicture.Fit(Vector2.One, 16f / 9, screen)), 4);

    [Fact]
    public void A_talk_takes_the_menu_button_away_until_thirty_frames_have_passed_without_a_message()
    {
        var window = Canvas.AddChild("Windows").AddChild("Window");
        // The HUD gets the parent, so an active child beneath it is what counts as an open
        // message.
        Set(Hud, "messageWindowRect", window.Parent!.Transform);
        Offer(member, Talk, None);
        Hold(Key.Space);
        Frames(1);
        LetGo(Key.Space);
        Offer(member, None, None);
        // Far more than thirty frames, but the window is still open, so the wait hasn't begun.
        Frames(65);

        window.Active = false;
        Frames(30);
        Assert.False(MenuButton.Active);
        // The thirty-first frame after the window closes brings the button back.
        Frames(1);
        Assert.True(MenuButton.Active);
    }
}
