/*
 * Drives the command list of the pause menu by keys, with taps where a case needs a certain row or
 * slot. Each test writes an arrangement into the core's record before Y opens the form, then
 * checks the slots in the core, the spells and hints on screen, or both. Slots are numbered from
 * 2, so the first letter of an arrangement is Slot2, and "2+2=1020" is a spell over the first two
 * letters.
 */
namespace Velmor.Scenarios.Menus;

public sealed class CommandsByPadTests : CommandRun
{
    // The rows of the list, as they are tapped.
    const string Remove = "0/Slip", Combine = "1/Slip", FireRow = "2/Slip", CureRow = "3/Slip";

    public CommandsByPadTests() => Own((Fire, 9), (Cure, 9));

    [Fact]
    public void Keys_alone_set_join_split_and_remove()
    {
        Arrange("F--");
        // Down goes to the empty slot 3, the first A opens its list, and the second takes Fire,
        // where the list opened. With only one possible join, it happens without a question.
        Press("Y Down A A");
        Assert.Equal(("FF- 2+2=1020", "2 Bonfire"), (Arrangement, Widgets));
        Press("A B");
        Assert.Equal("FF- 2+2=1020", Arrangement);
        Press("A A");
        Assert.Equal(("FF-", "2 Bonfire?"), (Arrangement, Widgets));
        Press("Up Up A Up Up A");
        Assert.Equal("F--", Arrangement);
        Press("A Back");
        run.Play("expect focus=null\nexpect screens~CommandsByPad");
        Press("Back");
        run.Play("until screens!~InGameMenu 5");
    }

    [Fact]
    public void The_list_opens_at_what_the_slot_holds_and_for_an_empty_one_below_the_weapons()
    {
        Own((IronSword, 1), (Fire, 9), (Cure, 9));
        Arrange("C-");
        Press("Y A A Down A A");
        Assert.Equal("CF", Arrangement);
    }

    /// <summary>
    /// In "F-F" a Fire in slot 3 can join slot 2 (2+2) or slot 4 (3+2), so the form asks: A and
    /// Left take the first, Down A and Right the second, B neither.
    /// </summary>
    [Fact]
    public void What_is_picked_joins_its_neighbour_or_asks_which()
    {
        (string Before, string Taps, string Keys, string After)[] cases =
        [
            ("F-F", $"Slot3 {FireRow}", "A", "FFF 2+2=1020"),
            ("F-F", $"Slot3 {FireRow}", "Down A", "FFF 3+2=1020"),
            ("F-F", $"Slot3 {FireRow}", "Left", "FFF 2+2=1020"),
            ("F-F", $"Slot3 {FireRow}", "Right", "FFF 3+2=1020"),
            ("F-F", $"Slot3 {FireRow}", "B", "FFF"),
            ("F-F", $"Slot3 {FireRow} CommandsByPad/Cancel", "Up", "FFF"),
            ("LC-", $"Slot4 {CureRow}", "Up", "LCC 2+3=1054"),
            ("FI", $"Slot2 {Combine}", "Up", "FI 2+2=1050"),
            ("FI", $"Slot2 {Remove}", "Up", "-I"),
            ("FFF 2+2=1020", "CommandSpell Combine", "Up", "FFF 2+3=1060"),
            ("FFFF 3+2=1020", "CommandSpell Combine Slot5", "Up", "FFFF 3+3=1060"),
        ];
        foreach (var (before, taps, keys, after) in cases)
        {
            Arrange(before);
            Press("Y");
            Tap(taps);
            Press(keys);
            Assert.Equal((before, keys, after), (before, keys, Arrangement));
            Assert.True(Ask(Menu.IsMenuCloseOk) && Menu.IsMenuOpen());
            Press("Y");
        }
    }

    [Fact]
    public void In_a_room_nothing_joins_and_what_is_joined_splits()
    {
        JoinRoom();
        Arrange("FFF- 2+2=1020");
        Press("Y");
        Tap($"Slot5 {FireRow}");
        Assert.Equal(("FFFF 2+2=1020", "2 Bonfire"), (Arrangement, Widgets));
        Tap("CommandSpell");
        Assert.False(run.Find<Game.Menus.UniteActionWindow>().GetCanUnite());
        Tap("Split");
        Assert.Equal(("FFFF", ""), (Arrangement, Widgets));
    }

    [Fact]
    public void Closing_gives_all_back_and_the_next_opening_shows_what_the_core_holds()
    {
        // Three states in which the menu reports that it may not close: an open list, the actions
        // of a spell, and the question which pair to join. Y must still end each and let go of the
        // focus.
        foreach (var taps in new[] { "Slot6", "CommandSpell", $"Slot3 {FireRow}" })
        {
            Arrange("F-FA-A");
            if (taps == "CommandSpell") Arrange("FFAA-A 2+2=1020");
            Press("Y");
            Tap(taps);
            Assert.False(Ask(Menu.IsMenuCloseOk));
            Press("Y");
            run.Play("expect focus=null");
        }
        Arrange("FFAII 2+2=1020 5+2=1024");
        Press("Y Y");
        Arrange("AFFAA 3+2=1020");
        Press("Y");
        Assert.Equal("3 Bonfire", Widgets);
        Assert.True(Ask(Menu.IsMenuCloseOk));
    }

    [Fact]
    public void A_spell_that_a_damaged_save_left_in_one_slot_is_shown_as_its_command()
    {
        // 3+1 writes 1020 at slot 3 with no -1 after it, a spell of a single slot; the form must
        // show neither a spell nor a hint.
        Arrange("FF 3+1=1020");
        Press("Y");
        Assert.Equal("", Widgets);
    }
}
