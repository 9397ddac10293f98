/*
 * Covers opening and closing the pause menu and what that does around it: the pause, the sorting
 * and touch area of the HUD, the focus, the sounds and the remembered tab. Below and IsPaused read
 * their state afresh at each use, so a value kept from before the menu can be compared later.
 * Input goes either to the header or to the tab itself, which IsMenuSelected tells, and the same
 * key acts differently in each.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Scenarios.Menus;

public sealed class PauseMenuTests : MenuRun
{
    (int Hud, int Messages, bool Touches) Below => Ask(() =>
    {
        var hud = UIController.toggleHUD!;
        var messages = hud.Owner.Parent!.Find("MessageWindows")!;
        return (hud.Get<Canvas>()!.SortingOrder, messages.Get<Canvas>()!.SortingOrder, hud.actionTouchArea!.Active);
    });

    bool IsPaused => Ask(() => OrvelEngine.IsSinglePlayPause);

    [Fact]
    public void It_opens_above_the_HUD_with_the_pause_and_remembers_its_tab()
    {
        var before = Below;
        Press("Y");
        run.Play("expect screens~CommandTab");
        Assert.Equal((before.Hud - 100, before.Messages - 100, false), Below);
        Assert.False(Part("Room").Active);

        // The second tap hits the tab that is already open and makes no sound, hence a single
        // CURSOR below.
        run.Play("tap TabItems\ntap TabItems");
        Press("Y");
        run.Play("expect screens!~InGameMenu");
        Assert.Equal(before, Below);
        Assert.Equal([SE.MENU_OPEN, SE.CURSOR, SE.MENU_CLOSE], sounds);
        Press("Y");
        run.Play("expect screens~ItemTab\nexpect screens!~CommandTab");
    }

    [Fact]
    public void The_back_key_opens_it_and_closes_one_thing_at_a_time()
    {
        Press("Back");
        Assert.True(IsPaused);
        Press("Back");
        Assert.False(IsPaused);

        Press("Y R Down A B");
        Assert.True(IsPaused);
        Press("R A R");
        Assert.Equal((InGameMenu.Artifact, true), (Menu.MenuType, Menu.IsMenuSelected));
        Press("Back");
        Assert.Equal((true, false), (IsPaused, Menu.IsMenuSelected));
        // The header has the input here, so Right changes the tab and Back closes the menu, with
        // Food remembered.
        Press("Right Back");
        Assert.Equal((false, InGameMenu.Food), (IsPaused, Menu.LastMenu));

        // The header has the input on that tab, but a click on another gives it back.
        Press("Y");
        Assert.False(Menu.IsMenuSelected);
        run.Play("tap TabItems");
        Assert.True(Menu.IsMenuSelected);
        run.Play("tap InGameMenu/Back\nuntil screens!~InGameMenu 5");
        Assert.False(IsPaused);
    }

    [Fact]
    public void L_and_R_turn_the_pages_of_a_tab_and_then_the_tabs()
    {
        // A gives the artifact tab the input, so the last R only turns its page. The next R finds
        // no further page and moves on to Food.
        Press("Y R R A R");
        Assert.Equal(InGameMenu.Artifact, Menu.MenuType);
        Press("R");
        Assert.Equal(InGameMenu.Food, Menu.MenuType);
        Press("R A R");
        Assert.Equal(InGameMenu.Options, Menu.MenuType);
        Press("L L");
        Assert.Equal(InGameMenu.Food, Menu.MenuType);
    }

    [Fact]
    public void Nothing_opens_while_the_HUD_is_hidden_or_the_core_forbids_it()
    {
        run.Do(_ => UIController.toggleHUD!.Hide());
        Press("Y Y");
        run.Do(_ => UIController.toggleHUD!.Show());
        run.Do(_ => Menu.SetVisibility(false));
        Press("Y Y");
        // An empty list shows that nothing opened, as a menu that opened and closed again would
        // leave two sounds.
        Assert.Empty(sounds);
    }

    [Fact]
    public void Forbidden_while_open_it_closes_and_ends_the_pause()
    {
        Press("Y R Down A");
        // No button is pressed, only the core's permission changes; the menu has to close by
        // itself and let go of focus and pause.
        run.Do(_ => GameProxy.SetMenuDisp(0));
        Assert.False(Menu.IsMenuOpen());
        run.Play("wait 3\nexpect focus=null");
        Assert.False(IsPaused);
    }

    [Fact]
    public void A_dialog_above_the_item_panel_leaves_no_focus_behind_when_the_menu_has_gone()
    {
        Press("Y R Down A");
        run.Do(_ => DialogBoxController.Instance!.GrabFocus());
        Press("Y");
        // The dialog took the focus from the item panel and gives it up only now, when the menu
        // has gone, so it must not hand it back.
        run.Do(_ => DialogBoxController.Instance!.ReleaseFocus());
        run.Play("expect screens!~InGameMenu\nexpect focus=null");
    }

    [Fact]
    public void The_touch_area_stays_off_during_the_standby_and_comes_back_with_the_menus_end()
    {
        var before = Below;
        run.Do(_ => isStandBy = true);
        Press("Y Y");
        // During the standby, closing restores the sorting but not the touch area; destroying the
        // open menu brings back both.
        Assert.Equal(before with { Touches = false }, Below);
        Press("Y");
        run.Do(_ => Menu.Owner.Parent!.DestroyNow());
        Assert.Equal(before, Below);
        Press("Y");
    }

    [Fact]
    public void In_a_room_the_member_runs_on_and_its_values_follow_even_if_the_room_is_lost()
    {
        JoinRoom();
        run.Do(_ => Menu.OnPauseCallback(isPause: true, singlePlay: false));
        Assert.Equal((true, true), Running());
        Assert.True(Part("Room").IsActive);
        Change((ref member) => member.m_wuz = 77);
        run.Play("wait 32");
        Assert.Equal("77", TextsOf(Part("Status/Money/Value")));

        // The room goes before the pause ends, so switching off both modes must not depend on it.
        run.Do(_ => RoomManager.Instance = null);
        run.Do(_ => Menu.OnPauseCallback(isPause: false, singlePlay: false));
        Assert.Equal((false, false), Running());

        (bool, bool) Running() => Ask(() =>
            (Player.GetMyPlayer()!.AutoRunMode, PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.MultiplayMenu)));
    }

    [Fact]
    public void The_touch_button_holds_Start_for_one_frame()
    {
        run.Do(_ => Menu.OnClickOpenButton());
        // Each call plays one frame, so the order of the elements is the order in time.
        bool[] held = [.. Enumerable.Range(0, 3).Select(_ => NextFrameHoldsStart())];
        Assert.Equal([true, false, false], held);

        bool NextFrameHoldsStart()
        {
            run.Play("wait 1");
            return Ask(() => PadController.Instance!.IsButton(PadStatusFlag.PAD_BUTTON_START));
        }
    }

    [Fact]
    public void The_money_dialog_goes_round_and_puts_down_what_was_chosen()
    {
        Change((ref member) => member.m_wuz = 3);
        run.Do(world =>
        {
            var dialog = world.AddObject("Dialog").Add<DropWuzDialog>();
            dialog.holdingWuzAmountText = dialog.dropWuzAmountText = dialog.Owner.Add<Label>();
            dialog.Init(3, Menu.DropWuz, null);
            // The amount starts at 0 and stays within 0 to 3: one step down goes round to 3, two
            // up give 0 and then 1. Dropping 1 of 3 leaves money=2.
            dialog.DecreaseWuz();
            Assert.Equal("3 Wuz", dialog.dropWuzAmountText.Text);
            dialog.IncreaseWuz();
            dialog.IncreaseWuz();
            dialog.Confirm();

            // The first Confirm closed the dialog, so it is shown again. An error from the
            // callback must not keep it open, and "allow" lets the reported error pass.
            dialog.Owner.Active = true;
            dialog.Init(3, _ => throw new InvalidOperationException("nobody takes it"), null);
            dialog.Confirm();
            Assert.False(dialog.Owner.Active);
        });
        run.Play("allow nobody takes it\nexpect player.money=2");
    }
}
