using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.Menus;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Menus;

public sealed class RingTests() : MenuRun("river_0")
{
    const short None = -1;

    RingMenuController Ring => run.Find<RingMenuController>();

    int Selected => Ask(() => LetterUtils.Record().m_idxComList);

    /// <summary>The names that can be seen.</summary>
    IEnumerable<Label> Names =>
        Ring.Owner.Find("Group/Names")!.Children.Where(name => name.Active).Select(name => name.Get<Label>()!).Where(n => n.Color.A > 0);

    [Fact]
    public void Empty_slots_and_the_insides_of_combinations_are_passed_over()
    {
        Fill([Apple, None, Fire, Fire], [0, 0, 1020, None], selected: 5);
        Assert.Equal((4, 4, 0), Ask(() => (Ring.GetNearIndex(2, false), Ring.GetNearIndex(0, true), Ring.GetNearIndex(4, false))));
        Assert.Equal((4, 2, 1020), Ask(() => (Selected, Ring.GetNumCombi(5), Ring.GetCmdListItem(5))));
        var lamps = Ring.Owner.Find("Group/Lamps")!.Children.Where(lamp => lamp.Active).Select(lamp => lamp.Get<CommandSlotBlinking>()!);
        Assert.Equal("ooo.**", string.Concat(lamps.Select(lamp => lamp.startBlinkingOn ? '*' : lamp.IsLit ? 'o' : '.')));
        // Two ways of two steps each: the last direction decides.
        Assert.Equal(-2, Ask(() => Ring.GetAutoMoveCount(0, 2)));

        Fill([Fire, IronSword, Cure], [MenuData.FIRE_CHARGE, None, 0], selected: 2);
        Assert.Equal((0, IronSword, -1), Ask(() => (Ring.GetWeaponAttrib(3), Ring.GetCmdListItem(2), Ring.GetWeaponAttrib(4))));
        Assert.Equal("Ember Blow", Ask(() => Ring.GetCmdListItemName(2, true)));

        Fill([Apple, Fire, Cure], [0, 0, 0], selected: 0);
        Assert.Equal((1, -1, 4), Ask(() => (Ring.GetAutoMoveCount(4, 0), Ring.GetAutoMoveCount(0, 4), Ring.GetMoveCount(4, 0))));
    }

    [Fact]
    public void A_step_takes_a_quarter_second_and_leaves_one_name()
    {
        Force(PadStatusFlag.PAD_TRIGGER_R);
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 1], Follow(8));
        Assert.Equal(3, Names.Count());
        run.Play("wait 26");
        Assert.Equal("Defend", Assert.Single(Names).Text);
    }

    [Fact]
    public void Both_triggers_go_back_by_the_shorter_way_and_faster()
    {
        Fill([Apple, Fire, Cure], [0, 0, 0], selected: 3);
        Force(PadStatusFlag.PAD_TRIGGER_L | PadStatusFlag.PAD_TRIGGER_R);
        Assert.Equal([3, 4, 0], Follow(14).Distinct());
    }

    [Fact]
    public void A_counter_press_turns_the_running_step_back_and_a_pause_freezes_it()
    {
        var attack = Assert.Single(Names);
        Force(PadStatusFlag.PAD_TRIGGER_R);
        Follow(3);
        var farthest = attack.Rect.AnchoredPosition.Length();
        Force(PadStatusFlag.PAD_TRIGGER_L);
        Follow(1);
        var returning = Names.Single(name => name.Text == "Attack" && name.Color.A > 0.6f);
        Assert.InRange(returning.Rect.AnchoredPosition.Length(), 1, farthest - 1);

        Force(PadStatusFlag.PAD_BUTTON_Y);
        Follow(1);
        var frozen = returning.Rect.AnchoredPosition;
        Follow(10);
        Assert.Equal(frozen, returning.Rect.AnchoredPosition);
        Press("Y");
        Assert.Equal((0, 0), (Follow(4)[^1], Selected));
    }

    [Fact]
    public void Swipes_turn_it_and_a_tap_brings_the_attack()
    {
        (string Gesture, int Slot)[] steps =
        [
            ("drag 150 570 230 560 3", 4), ("drag 150 570 156 570 2", 3), ("drag 230 570 150 570 3", 4),
            ("drag 180 590 190 540 3", 4), ("drag 180 570 183 573 2", 0), ("drag 230 570 150 570 3", 1), ("click 180 570", 0),
            ("click 180 570", 1),
        ];
        foreach (var (gesture, slot) in steps)
        {
            run.Play($"{gesture}\nwait 1");
            Assert.Equal((gesture, slot), (gesture, Selected));
        }
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1, 4)]
    public void A_notch_of_the_wheel_brings_the_next_command_or_the_one_before(int notches, int slot)
    {
        Fill([Apple, Fire, Cure], [0, 0, 0], selected: 0);
        run.Do(world => world.Get<InputState>().Post(new WindowEvent(WindowEventKind.MouseWheel) { Position = new(0, notches) }));
        run.Play("wait 3");
        Assert.Equal(slot, Selected);
    }

    void Force(PadStatusFlag buttons) => run.Do(_ => PadController.Instance!.ForceButtonPress(buttons));

    /// <summary>The slot that the ring shows after each of the next frames.</summary>
    int[] Follow(int frames) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
        run.Play("wait 1");
        return Ring.previousSlot;
    })];

    /// <summary>The slots after attack and defence.</summary>
    void Fill(short[] commands, short[] combinations, short selected)
    {
        Change((ref member) =>
        {
            member.m_numComList = (short)(2 + commands.Length);
            commands.CopyTo(member.m_comlist_array[2..]);
            combinations.CopyTo(member.m_UniteComList_array[2..]);
            member.m_idxComList = selected;
        });
        run.Play("wait 1");
    }
}
