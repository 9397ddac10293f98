/*
 * Tests the item tab of the pause menu: which rows the bag lists, which actions the panel offers,
 * and what they do to the counts in the core. Own and Change write the core's record, Y and R open
 * the tab, and keys, taps or Highlight work it. Further tests put the same list below a letter, or
 * cover the text window, the slot picker, the help text and an older tab that MakeOlderTab builds
 * by hand.
 */
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.ItemActionMenu2;

namespace Velmor.Scenarios.Menus;

public sealed class ItemTabTests : MenuRun
{
    ItemActionMenu2 Panel => run.Find<ItemActionMenu2>();

    int[] Rows => [.. Bag.GetDataList().Select(row => row.Id)];

    /// <summary>
    /// The value of a button type is also the index of its child below Buttons, so the two orders
    /// must agree. NONE is ruled out first, before it could serve as an index.
    /// </summary>
    string UsableButtons => string.Join(' ', Enum.GetValues<ButtonType>().Where(type =>
        type != ButtonType.NONE && Panel.Owner.Find("Buttons")!.Children[(int)type].Active && Panel.IsActiveButton(type)));

    [Fact]
    public void Filters_show_their_kinds_in_the_order_of_categories_and_have_arrows_while_they_can_be_turned()
    {
        const int Pouch = 487, Seed = 542, Feather = 476, Artifact = 339, Crystal = 818;
        int[] all = [IronSword, Charm, Fire, Feather, Ore, Pouch, Seed, Apple, Recipe];
        Own([.. all.Append(Artifact).Append(Crystal).Select(item => (item, 1))]);
        Press("Y R");
        // Six filters and then the first again, since Right goes round; Artifact and Crystal are
        // owned but appear under none. Right is also pressed after the last comparison, so the
        // arrow is checked on the second filter.
        int[][] shown = [all, [IronSword, Charm], [Feather, Apple], [Ore, Pouch], [Recipe], [Fire, Seed], all];
        foreach (var rows in shown)
        {
            Assert.Equal(rows, Rows);
            Press("Right");
        }
        var arrow = Panel.Owner.Parent!.Find("Before")!;
        Assert.True(arrow.IsActive);
        Press("A");
        Assert.False(arrow.IsActive);
    }

    [Fact]
    public void Using_heals_dropping_takes_one_and_the_highlight_keeps_its_place_until_the_bag_is_empty()
    {
        Own((Apple, 1), (Cherries, 3), (626, 1), (627, 1));
        Change((ref member) => member.m_base.m_hpNow = 1);
        // Up at the first row goes nowhere, so Down lands on Cherries in row 1. A opens the panel
        // and the next A uses one, 3 to 2.
        Press("Y R Up Down A A");
        run.Play("expect player.hp>1");
        Assert.Equal("x02", Bag.GetInventoryItem(1)!.GetText(ISInventoryItem.TextName.Quantity));

        Press("A A");
        Assert.Equal(1, CountOf(Cherries));
        Press("A A");
        Assert.Equal((1, 626), (Bag.selectedGlobalIndex, Bag.targetId));
        // The cherries are gone and 626 has taken row 1, so the first Down reaches 627 and the
        // second finds no further row. Once 627 goes too, the highlight falls back to the new last
        // row.
        Press("Down Down A A");
        Assert.Equal([false, true], Bag.GetDataList().Select(row => row.Selected));

        Press("A A A Up A");
        Assert.Equal((-1, false), (Bag.targetId, Panel.Owner.Active));
        Press("A B");
        Assert.False(Menu.IsMenuOpen());
    }

    [Fact]
    public void A_long_list_follows_the_highlight_and_stays_where_it_is_when_a_row_goes()
    {
        Own([.. Enumerable.Range(483, 30).Select(item => (item, 1))]);
        Press("Y R");
        // Row 20 holds 483 + 20 = 503. When that goes, 504 moves into the row, and neither the
        // highlight nor the scroll position may change.
        Press(string.Join(' ', Enumerable.Repeat("Down", 20)));
        var position = Bag.Rect.AnchoredPosition;
        Press("A Up A B");
        Assert.Equal((504, position), (Bag.GetInventoryItem(20)!.GetID(), Bag.Rect.AnchoredPosition));
        Assert.Equal(504, Assert.Single(Bag.GetDataList(), row => row.Selected).Id);
    }

    [Fact]
    public void The_panel_offers_what_fits_the_item_alone_in_a_room_and_in_a_letter()
    {
        const int Spear = 19, Extra = 90, Feather = 476, Wheat = 650;
        (int Item, string Alone, string Together, bool InLetter)[] cases =
        [
            (CopperSword, "", "", false),
            (IronSword, "EQUIP DESTROY", "EQUIP", false),
            (Spear, "DESTROY", "", false),
            (Extra, "EQUIP", "EQUIP", false),
            (CopperMail, "", "", false),
            (Charm, "CAST_OFF", "CAST_OFF", false),
            (Fire, "DROP", "DROP", false),
            (Feather, "DROP DESTROY", "DROP", true),
            (Ore, "DESTROY", "", true),
            (Apple, "USE DROP DESTROY", "USE DROP", true),
            (Cherries, "", "", false),
            (Wheat, "DROP DESTROY", "DROP", true),
            (Recipe, "DESTROY", "", false),
        ];
        Own([.. cases.Select(c => (c.Item, 1))]);
        // Both changes come after Own, which empties the command slots. The only cherries lie in a
        // slot, so the panel offers nothing for them.
        Change((ref member) => member.m_equipPos_array[3] = Charm);
        Change((ref member) => member.m_comlist_array[2] = Cherries);
        Press("Y R");
        Assert.Equal(cases.Select(c => c.Alone), cases.Select(c => Offered(c.Item)).ToList());
        // In a room Destroy is no longer offered, while the other buttons stay. Offered moves the
        // highlight, so ToList settles the answers before they are compared.
        JoinRoom();
        Assert.Equal(cases.Select(c => c.Together), cases.Select(c => Offered(c.Item)).ToList());
        run.Do(_ => Bag.SetInLetterMenu(true));
        Assert.Equal(cases.Select(c => c.InLetter ? "ADD_LETTER_ITEM" : ""), cases.Select(c => Offered(c.Item)).ToList());

        string Offered(int item)
        {
            Highlight(item);
            return UsableButtons;
        }
    }

    [Fact]
    public void What_is_all_in_use_is_refused_by_key_and_by_click()
    {
        Own((Apple, 1));
        Change((ref member) => member.m_comlist_array[2] = Apple);
        Press("Y R");
        // Forgets the sounds of opening, so that the four refusals, one by key and three by tap,
        // stand alone.
        sounds.Clear();
        Press("A");
        run.Play("tap Use\ntap Drop\ntap Destroy");
        Assert.Equal([SE.BEEP, SE.BEEP, SE.BEEP, SE.BEEP], sounds);
        Assert.Equal(1, CountOf(Apple));
    }

    [Fact]
    public void Equipment_is_compared_put_on_and_taken_off()
    {
        Press("Y R");
        var attack = int.Parse(TextsOf(Part("Status/Attack/Value")));
        Assert.Equal("Attack 4 (+0)", Effect(CopperSword));
        Assert.Equal("Attack 8 (+4)", Effect(SteelSword));
        // Effect leaves its item highlighted, so this equips the steel sword. The worn weapon goes
        // from 4 to 8, which is why the copper sword then shows 4 - 8 = -4.
        run.Play("tap Equip");
        Assert.Equal($"{attack + 4}", TextsOf(Part("Status/Attack/Value")));
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(row => Bag.GetInventoryItem(row)!.data.Equipped));
        Assert.Equal("Attack 4 (-4)", Effect(CopperSword));
        Change((ref member) => member.m_equipPos_array[0] = -1);
        Assert.Equal("Attack 6", Effect(IronSword));

        Highlight(Charm);
        Assert.Equal("Resists fire +2", TextsOf(Panel.Owner.Find("Facts/Boost")!));
        Press("A A");
        Assert.NotEmpty(TextsOf(Part("Status/Equipment/Place3")));
        Press("A A");
        Assert.Empty(TextsOf(Part("Status/Equipment/Place3")));

        // A weapon can only be replaced, not taken off.
        Own((IronSword, 2));
        // Own changed the record under the open tab, so L and R leave it and come back before the
        // keys rely on its rows.
        Press("L R A A A");
        run.Play("expect selected=Equip");

        string Effect(int item)
        {
            Highlight(item);
            return TextsOf(Panel.Owner.Find("Facts/Effect")!);
        }
    }

    [Fact]
    public void Destroying_waits_half_a_second_although_the_game_stands_still()
    {
        Own((Apple, 5));
        // Up goes round from Use to Destroy. The first A after it takes 5 to 4 and leaves the
        // panel open; the second comes too soon and beeps.
        Press("Y R A Up A A");
        Assert.Equal((4, SE.BEEP), (CountOf(Apple), sounds[^1]));
        run.Play("wait 15");
        // After the wait A destroys again, 4 to 3. Up A then goes to Drop, which takes one without
        // a wait and closes the panel.
        Press("A Up A");
        Assert.Equal((2, false), (CountOf(Apple), Panel.IsOpen));
    }

    [Fact]
    public void A_list_below_a_letter_hands_over_what_may_be_sent()
    {
        Own((IronSword, 1), (Apple, 2));
        var answers = new List<(int, int)>();
        var letter = run.Client.Ask(world => world.AddObject("Letter"));
        run.Do(_ => letter.Add<LetterContentView>().Enabled = false);
        run.Complete(() => Screens.Load("ui/menu:Bag", letter, _ => { }));
        var list = letter.GetInChildren<ISInventoryController_InGameItemMenu>()!;
        list.SetInLetterMenu(true);
        list.SetCallbackAction((place, item) => answers.Add((place, item)));
        run.Play("wait 2");
        Press("A");
        // The list stands below a letter and the pause menu was not opened, so no opening sound
        // comes before the beep for the sword.
        Assert.Equal([SE.BEEP], sounds);
        Press("Down A A");
        Assert.Equal([(-1, Apple)], answers);
        Assert.DoesNotContain(list.GetDataList(), row => row.Selected);
    }

    [Fact]
    public void A_text_window_replaces_its_parts_with_the_labels_that_it_has()
    {
        var window = run.Client.Ask(world => world.AddObject("Window").Add<MenuDialogWindow>());
        run.Do(_ =>
        {
            window.dialogArea = window.Owner.GetOrAdd<UiRect>();
            // The arguments come as text, label and number, but the window shows label and number
            // first, with three full-width spaces between them, and the text on the next line.
            window.DisplayEquipmentInformation("Sharp", "At", 4);
            Assert.Equal("At\u3000\u3000\u30004\nSharp", TextsOf(window.Owner));
            window.DisplayMessage("Hello");
        });
        Assert.Equal(("Hello", 3), (TextsOf(window.Owner), window.Owner.Children.Count));
    }

    [Fact]
    public void The_picker_lists_what_fits_a_slot_goes_round_and_answers_with_the_item()
    {
        const int FireRing = 422;
        Own((CopperSword, 1), (CopperMail, 1), (Apple, 7), (Ore, 1));
        // The id written in two words gives one row with quantity 2. It has to follow Own, which
        // clears those words.
        Change((ref member) => member.m_item_array[1000] = member.m_item_array[1001] = FireRing);
        Press("Y A");
        var items = run.Find<CommandPicker>().GetDataList().Where(row => row.Id > 0);
        Assert.Equal([(CopperSword, 1), (FireRing, 2), (Apple, 7)], items.Select(row => (row.Id, row.Quantity)));

        sounds.Clear();
        // The list opens at the ring in row 3, below the weapon. Three Ups lead to row 0, Remove,
        // which beeps for an empty slot; one more goes round to the last row, Apple.
        Press("Up Up Up A Up A");
        Assert.Equal([SE.BEEP, SE.CURSOR, SE.DECISION], sounds.Skip(3).Take(3));
        Assert.Equal(Apple, Ask(() => LetterUtils.Record().m_comlist_array[2]));
    }

    [Fact]
    public void The_help_of_a_command_compares_only_weapons()
    {
        Press("Y");
        var help = run.Client.Ask(world => world.FindFirst<HelpTextBuilder>())!;
        // The worn sword has 4, so 6 gives +2. An apple and the empty slot (-1) still get a text,
        // but no strength.
        foreach (var (item, strength) in new[] { (IronSword, "Attack6 (+2)"), (Apple, ""), (-1, "") })
        {
            run.Do(_ => help.UpdateHelpText(item));
            Assert.Equal(strength, TextsOf(help.Owner.Find("Strength")!));
            Assert.NotEmpty(TextsOf(help.Owner.Find("Text")!));
        }
    }

    [Fact]
    public void The_older_tab_spends_an_item_until_the_rest_is_in_use()
    {
        Own((Apple, 2), (Cherries, 1));
        // One of the two apples is in a command slot, so its row must survive with count 1 after
        // the other is spent.
        Change((ref member) => member.m_comlist_array[2] = Apple);
        run.Do(world =>
        {
            Menu.MenuType = InGameMenuController.InGameMenu.Item;
            var tab = MakeOlderTab(world);
            foreach (var item in new[] { Apple, Cherries })
            {
                tab.OpenActionMenu(item);
                tab.UseItem();
            }
        });
        run.Play("wait 1");
        var row = Assert.Single(run.Find<ItemMenuController>().itemListTransform.Children).Get<ItemController>()!;
        Assert.Equal((Apple, 1, true, -1), (row.Item.id, row.Item.count, row.IsEquipped, CountOf(Cherries)));
    }

    static ItemMenuController MakeOlderTab(World world)
    {
        var row = world.AddObject("Row").Add<ItemController>();
        row.button = row.Owner.Add<Button>();
        row.itemName = row.itemCount = row.Owner.AddChild("Count").AddChild("Text").Add<Label>();
        row.typeIcon = row.Owner.AddChild("Icon").Add<Image>();
        row.equippedIcon = row.Owner.AddChild("Worn");
        row.iconImages = new ItemIconSet { sprites = new Sprite[46] };
        row.equipmentButtonBg = new Sprite[4];

        var root = world.AddObject("OlderTab");
        // Switched on only once the fields are set, so that nothing that runs on activation meets
        // an empty one.
        root.Active = false;
        var panel = root.AddChild("Panel").Add<ItemActionMenu>();
        panel.useButton = panel.dropButton = panel.Owner.Add<Button>();
        panel.useText = panel.dropText = panel.Owner.Add<Label>();
        var tab = root.Add<ItemMenuController>();
        (tab.itemTempra, tab.actionMenu, tab.itemListTransform) = (row, panel, root.AddChild("Rows"));
        root.Active = true;
        return tab;
    }

    /// <summary>
    /// Moves the highlight without a key and then has the buttons follow. The index counts within
    /// the rows of the current filter; an item not listed there gives -1.
    /// </summary>
    void Highlight(int item) => run.Do(_ =>
    {
        Bag.UpdateselectedGlobalIndexOnTouch(Array.IndexOf(Rows, item));
        Bag.UpdateMenuOptions();
    });
}
