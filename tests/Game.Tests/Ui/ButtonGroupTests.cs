/*
 * Checks how groups of buttons answer keys, clicks and touches, together with the sounds they ask
 * for. Add builds a grid from a string, selects a button and takes the focus, since keys reach
 * only the group on top. The constructor adds the audio manager first, so that each sound lands in
 * one list in the order it was asked for.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class ButtonGroupTests : HandsRun
{
    readonly List<SE> sounds = [];

    public ButtonGroupTests() => World.AddObject("Audio").Add<AudioManager>().Asked += sounds.Add;

    /// <summary>
    /// Up from 1 in a looping grid of seven leads to the last row, which holds only button 6, so
    /// that one is taken. A hole passed up or down gives way to a neighbour in the same row, but a
    /// hole to the right stops the move.
    /// </summary>
    [Theory]
    [InlineData("bbbb", 4, true, 0, Key.Left, 3)]
    [InlineData("bbbb", 4, true, 3, Key.Right, 0)]
    [InlineData("bbbb", 4, false, 3, Key.Right, 3)]
    [InlineData("bbbb", 4, false, 0, Key.Right, 1)]
    [InlineData("bbbbbbb", 3, true, 1, Key.Up, 6)]
    [InlineData("bbbbbbb", 3, true, 6, Key.Down, 0)]
    [InlineData("b.bbbb", 3, false, 4, Key.Up, 0)]
    [InlineData("bbbb.b", 3, false, 1, Key.Down, 5)]
    [InlineData("b.bbbb", 3, false, 0, Key.Right, 0)]
    public void A_key_moves_the_selection_through_the_grid(string grid, int columns, bool loop, int from, Key key, int to)
    {
        var group = Add<ButtonGroupController>(grid, columns, from);
        group.loop = loop;

        Tap(key);

        Assert.Equal(to, group.selected);
        Assert.Same(group.buttonList[to]!.Owner, Interface.Events.Selected);
        // A move that leads nowhere makes no sound.
        Assert.Equal(from == to ? [] : [SE.CURSOR], sounds);
    }

    [Fact]
    public void Two_keys_move_diagonally_in_one_frame()
    {
        var group = Add<ButtonGroupController>("bbbb", 2, from: 2);
        group.rightKeySe = SE.PAGE;

        // Hold lets no frame pass, so the next one sees both keys: up leads from 2 to 0 and right
        // from there to 1. Only the sound of the right key is heard.
        Hold(Key.Up);
        Tap(Key.Right);

        Assert.Equal(1, group.selected);
        Assert.Equal([SE.PAGE], sounds);
    }

    [Fact]
    public void After_a_cancel_clicks_select_nothing_until_a_silent_move()
    {
        var group = Add<ButtonGroupController>("bbb", 3);
        group.cancelButton = group.buttonList[2];

        // The key works the cancel button, which is button 2, yet the selection stays at 0.
        Tap(Key.X);
        Assert.Equal(0, group.selected);
        // This move to 1 is the silent one, hence no CURSOR in the list. After it a click selects
        // again.
        Tap(Key.Right);
        group.buttonList[2]!.Press();

        Assert.Equal(2, group.selected);
        Assert.Equal([SE.CANCEL, SE.DECISION], sounds);
    }

    [Fact]
    public void A_group_is_deaf_and_unselected_below_another_and_drawn_again_after_it()
    {
        var group = Add<ButtonGroupController>("bb", 2);
        group.disableButtonsOnLoseFocus = true;
        group.selectedSprite = new Sprite { Texture = new Picture(1, 1), Area = new(0, 0, 1, 1) };
        group.GrabFocus();
        var image = group.buttonList[0]!.Get<Image>()!;

        // Add also takes the focus, which puts this group above the first.
        var above = Add<ButtonGroupController_ItemActionsMenu>("b", 1);
        above.Active = true;
        above.onCancel.Add(above.ReleaseFocus);
        Tap(Key.Right);
        // The key went to the upper group, so the selection below is kept while its picture is
        // made invisible.
        Assert.Equal((0, 0f), (group.selected, image.Color.A));

        // Cancelling runs the handler above, which gives the focus back.
        Tap(Key.X);
        Assert.Equal(1, image.Color.A);
        Assert.Same(image.Owner, Interface.Events.Selected);
    }

    /// <summary>
    /// With tabs 1 and 4 disabled, right from 0 lands on 2 and left from 5 on 3. At the edge the
    /// selection stays, but DECISION is heard all the same.
    /// </summary>
    [Theory]
    [InlineData(0, Key.Right, 2, new[] { SE.DECISION, SE.CURSOR })]
    [InlineData(5, Key.Left, 3, new[] { SE.DECISION, SE.CURSOR })]
    [InlineData(5, Key.Right, 5, new[] { SE.DECISION })]
    public void The_header_passes_over_disabled_tabs_and_sounds_at_its_edges(int from, Key key, int to, SE[] heard)
    {
        var header = Add<ButtonGroupController_ItemMenuHeader>("bbbbbb", 6, from);
        header.SetDisable([1, 4]);

        Tap(key);

        Assert.Equal(to, header.selected);
        Assert.Equal(heard, sounds);
    }

    [Fact]
    public void The_header_takes_one_click_a_frame()
    {
        var header = Add<ButtonGroupController_ItemMenuHeader>("bbb", 3);

        header.buttonList[1]!.Press();
        // This second click falls in the same frame and is ignored.
        header.buttonList[2]!.Press();
        Assert.Equal(1, header.selected);

        Frames(1);
        header.buttonList[2]!.Press();
        Assert.Equal(2, header.selected);
    }

    [Fact]
    public void A_button_on_the_screen_presses_the_pad_until_it_is_hidden()
    {
        var area = AddArea("Both");
        // The area stays inactive until its parts are set up, so that they start with their
        // settings.
        area.Active = false;
        area.Add<VirtualButton>().ButtonName = "Both";
        Set(area.Add<ButtonHandlerRegister>(), "buttonTypes", new[] { PadStatusFlag.PAD_BUTTON_A, PadStatusFlag.PAD_BUTTON_X });
        area.Active = true;

        Touch(WindowEventKind.TouchDown, 500, 500);
        // The bits of both buttons are set by one touch.
        Assert.Equal(0x500u, Pad.Status.m_button);

        // Hiding lets go of the buttons, and showing the area again does not press them anew,
        // although the finger was never lifted.
        area.Active = false;
        area.Active = true;
        Frames(1);
        Assert.Equal(0u, Pad.Status.m_button);
    }

    /// <param name="grid">"b" for a button, "." for a hole.</param>
    T Add<T>(string grid, int columns, int from = 0) where T : ButtonGroup, new()
    {
        var group = Canvas.AddChild("Group").Add<T>();
        var buttons = grid.Select((cell, i) => cell == 'b' ? AddButton(i % columns, i / columns) : null);
        // The number of rows is rounded up: seven cells in three columns give (7 + 2) / 3 = 3.
        group.SetButtons(buttons, (grid.Length + columns - 1) / columns, columns);
        // The new parts get a frame to start before one of them is selected. Setting the selection
        // makes no sound.
        Frames(1);
        group.selected = from;
        group.GrabFocus();
        return group;

        Button AddButton(int column, int row)
        {
            var image = group.Owner.AddChild("Button").Add<Image>();
            // Rows go downwards, so y is negative.
            image.Rect.AnchoredPosition = new(column * 120, row * -120);
            return image.Owner.Add<Button>();
        }
    }
}
