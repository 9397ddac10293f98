/*
 * Plays the command form for pointers: commands are dragged or clicked from the strip of cards
 * into the slots, and taps join or split them. Open writes the arrangement into the core's record
 * and only then opens the form, Drag plays one pull, and the results are read back from the core,
 * the form or the strip. Places are fixed screen points, so they depend on the layout of this
 * form.
 */
using Velmor.Engine;
using Velmor.Game.Menus;

namespace Velmor.Scenarios.Menus;

public sealed class CommandsByTouchTests : CommandRun
{
    // Places in the window.
    const string Slot2 = "488 203", Slot3 = "614 363", Slot4 = "741 203", Beside = "1150 280";
    /// <summary>
    /// The places stay while the strip turns, so Card1 is row 1 at first and row 1 + 4 = 5 after
    /// one page.
    /// </summary>
    const string Card0 = "532 506", Card1 = "714 506", Card2 = "896 506";

    ISInventoryControllerCommandMenu Strip => run.Find<ISInventoryControllerCommandMenu>();

    CommandMenuMobileController Form => run.Find<CommandMenuMobileController>();

    [Fact]
    public void A_dropped_stone_is_hinted_the_hint_joins_and_the_spell_splits()
    {
        Own((Fire, 2));
        Open("F--");
        Drag(Card0, Slot3);
        Assert.Equal(("FF-", "2 Bonfire?"), (Arrangement, Widgets));
        Assert.True(Strip.Rows.Single().AllEquipped);
        // Both stones are in slots by now, so this drag brings nothing to slot 4. Unlike with
        // keys, the pair stays a hint until it is tapped.
        Drag(Card0, Slot4);
        Tap("CommandPairLink");
        Assert.Equal(("FF- 2+2=1020", "2 Bonfire"), (Arrangement, Widgets));
        Tap("CommandSeal");
        Assert.Equal("FF-", Arrangement);
        Press("Down");
        run.Play("expect screens~CommandsByPad");
    }

    [Fact]
    public void A_command_comes_swaps_moves_stays_or_goes()
    {
        // Card0 to Card2 are then Apple, Fire and Cure. Stones joined in a spell can be neither
        // dragged away nor covered, but an apple dropped on them still leaves its own slot.
        Own((Apple, 9), (Fire, 1), (Cure, 1));
        (string Before, string From, string To, string After)[] cases =
        [
            ("---", Card2, Slot2, "C--"),
            ("FCA", Slot2, Slot3, "CFA"),
            ("F-A", Slot2, Slot3, "-FA"),
            ("FCA", Slot2, "510 220", "FCA"),
            ("FCA", Slot2, Beside, "-CA"),
            ("FCA", Slot2, Card0, "-CA"),
            ("-CA", Slot2, Slot3, "-CA"),
            ("FFA 2+2=1020", Slot2, Slot4, "FFA 2+2=1020"),
            ("FFA 2+2=1020", Slot4, Slot2, "FF- 2+2=1020"),
            ("FFA 2+2=1020", Card0, Slot2, "FFA 2+2=1020"),
        ];
        foreach (var (before, from, to, after) in cases)
        {
            Open(before);
            Drag(from, to);
            Assert.Equal((before, to, after, false), (before, to, Arrangement, Form.IsDragging));
            Press("Y");
        }
    }

    [Fact]
    public void Clicks_put_the_chosen_item_into_an_empty_slot_at_once_and_onto_a_command_at_the_second()
    {
        // One Fire is already in slot 2, which leaves one for slot 3. The clicks build on each
        // other, so their order matters.
        Own((Apple, 1), (Fire, 2));
        Open("F--");
        (string Click, string After)[] clicks =
        [
            (Card0, "F--"), (Slot3, "FA-"), (Slot4, "FA-"),
            // There is no other apple.
            (Card0, "FA-"), (Slot4, "FA-"),
            (Card1, "FA-"), (Slot3, "FA-"), (Slot3, "FF-"), (Slot3, "FF-"),
        ];
        foreach (var (click, after) in clicks)
        {
            run.Play($"click {click}\nwait 2");
            Assert.Equal((click, after), (click, Arrangement));
        }
    }

    [Fact]
    public void One_finger_owns_the_drag_and_closing_ends_it_without_a_change()
    {
        Open("FFA");
        var (first, second) = (Finger(1), Finger(2));
        var slots = Form.Owner.Find("Slots")!;
        // The second finger starts, drops and ends while the first still holds slot 4, and none of
        // it counts. The first gets no EndDrag, so closing has to end its drag.
        run.Do(_ =>
        {
            InterfaceEvents.BeginDrag.Send(slots.Find("Slot4"), first);
            InterfaceEvents.BeginDrag.Send(slots.Find("Slot2"), second);
            InterfaceEvents.Drop.Send(slots.Find("Slot3"), second);
            InterfaceEvents.EndDrag.Send(slots.Find("Slot2"), second);
        });
        Tap("CommandPairLink");
        Assert.Equal(1, Form.DragPointerId);
        Press("Y");
        Assert.Equal(("FFA", false), (Arrangement, Form.IsDragging));

        PointerEvent Finger(int id) => run.Client.Ask(world => new PointerEvent(world.Get<UserInterface>().Events) { PointerId = id });
    }

    [Fact]
    public void The_strip_lists_what_fits_pages_by_four_and_scrolls_until_the_drag_leaves_it_upwards()
    {
        Own((IronSword, 1), (CopperMail, 1), (Ore, 1), (Recipe, 1), (Fire, 1), (Cure, 1), (Apple, 1), (Cherries, 1), (626, 1),
            (627, 1), (628, 1));
        // Comes after Own, which fills the whole array with -1. Two words with the same id give
        // one row.
        Change((ref member) => member.m_item_array[1095] = member.m_item_array[1096] = 422);
        Open("---");
        Assert.Equal([IronSword, Apple, Cherries, 626, 627, 628, Fire, 422, Cure], Strip.Rows.Select(row => row.Id));
        run.Play($"click {Card1}");
        Tap("PageOn");
        Assert.Equal([5], Strip.Rows.Where(row => row.Selected).Select(row => row.TargetPos));

        var before = Strip.Rect.AnchoredPosition;
        Drag(Card1, "714 600");
        Assert.Equal(-1, Strip.selectedGlobalIndex);
        // This pull goes 462 to the side and only 26 up, so it scrolls; the last one rises 143 and
        // carries a command to the slot.
        Drag("1076 506", "614 480");
        Assert.True(Strip.Rect.AnchoredPosition.X < before.X);
        Assert.Equal("---", Arrangement);
        Drag("1076 506", Slot3);
        Assert.NotEqual("---", Arrangement);
    }

    void Open(string arrangement)
    {
        Arrange(arrangement);
        // A key brings up the form for the pad, and the caller may just have pressed Y, so a click
        // comes first.
        run.Play("click 640 20\nwait 5\ntap MenuButton\nuntil screens~CommandsByTouch 10\nwait 2");
    }

    void Drag(string from, string to) => run.Play($"drag {from} {to} 6\nwait 2");
}
