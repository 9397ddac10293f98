/*
 * Plays the smith's counter of the shop: the tests fill the pack with Own and Money, open the
 * counter with Visit, work it by keys or pointer, and read rows, button and texts back. Own and
 * Money come before Visit, so that the counter opens on the stock under test. The attribute test
 * instead alters items while the counter is open and asks for the text directly.
 */
using Velmor.Game.Caravan;
using Velmor.Game.Shop;
using Velmor.Game.Ui;
using static Velmor.Game.Shop.ShopController.ShopMode;
using static Velmor.Game.Shop.UIShopButton;

namespace Velmor.Scenarios.Counters;

public sealed class SmithTests : CounterRun
{
    const int IronOre = 478, PimsyRecipe = 688, WomensRecipe = 724, CharmRecipe = 714, UnknownRecipe = 750;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Crafting_takes_recipe_material_and_money_and_offers_to_equip(bool byPointer)
    {
        // The sword costs 100 money and one ore, so 250 and 3 become 150 and 2. The recipe is used
        // up, for which CountOf answers -1 and not 0.
        Own((Recipe, 1), (IronOre, 3));
        Money = 250;
        Visit(SMITH, byPointer);
        Assert.Equal([0, 1, 2, 3], OpenTabs);
        Assert.Equal("Iron orex03/01", Shown("Needs/Materials"));
        // Taken while the recipe is still held. Shown again at the end, it proves that OnCreate
        // refuses a recipe that is gone.
        var used = Shop.GetSelectedItemData();

        run.Play(byPointer ? "tap Trade\nwait 1" : "press A\nwait 1\npress A\nwait 1");
        Assert.Equal((150, 2, -1, 1, SE.SMITH_MAKE), (Money, CountOf(IronOre), CountOf(Recipe), CountOf(IronSword), sounds[^1]));
        Answer("Accept");
        Assert.Equal((IronSword, State.SmithDisable), (Ask(() => LetterUtils.Record().m_equipPos_array[0]), Button));

        run.Do(_ => Shop.DisplayItemInfo(used));
        Assert.False(Ask(Shop.OnCreate));
    }

    /// <summary>
    /// Several rows have more than one thing wrong, which fixes the order of the reasons: a recipe
    /// that can't be made comes before money, money before a full stack, and that before material.
    /// With 99 swords and no ore, 99 money gives BuyNoMoney and 100 gives SmithOver; with 98 swords
    /// the next one fits, and only the ore is missing.
    /// </summary>
    [Fact]
    public void The_button_gives_the_first_reason_and_nothing_is_made()
    {
        (int Recipe, int Money, int Held, int Ore, State Reason, string Text)[] cases =
        [
            (PimsyRecipe, 999, 0, 9, State.SmithDisable, "This isn’t made for your tribe."),
            (WomensRecipe, 999, 0, 9, State.SmithDisable, "This isn’t made for your gender."),
            (UnknownRecipe, 999, 0, 9, State.SmithDisable, ""),
            (CharmRecipe, 0, 0, 0, State.SmithNotMake, ""),
            (Recipe, 99, 99, 0, State.BuyNoMoney, ""),
            (Recipe, 100, 99, 0, State.SmithOver, ""),
            (Recipe, 100, 99, 1, State.SmithOver, ""),
            (Recipe, 100, 98, 0, State.SmithNotMat, ""),
        ];
        foreach (var row in cases)
        {
            Own((row.Recipe, 1), (IronSword, row.Held), (IronOre, row.Ore), (Ore, row.Ore));
            Money = row.Money;
            Visit(SMITH);
            // OnCreate is called past the button, so the refusal is checked in the method itself
            // as well.
            Assert.Equal((row.Reason, row.Text, false), (Button, Shown("Reason"), Ask(Shop.OnCreate)));
            Press("B");
        }
    }

    [Fact]
    public void The_filter_goes_round_by_key_and_by_click()
    {
        // Three recipes give 3 rows. The first filter leaves the one that can be made, the second
        // the 2 that can be equipped, and the third step is back at 3.
        Own((Recipe, 1), (Recipe + 1, 1), (PimsyRecipe, 1), (IronOre, 1));
        Visit(SMITH);
        Press("X");
        Assert.Equal([(Recipe, 1)], Rows);
        run.Play("tap Filter\nwait 3");
        Assert.Equal((2, "What you can equip"), (Rows.Count(), Shown("Filter")));
        Press("X");
        Assert.Equal(3, Rows.Count());
    }

    [Fact]
    public void Attributes_are_told_against_what_is_worn()
    {
        const int Shield = 166;
        Visit(SMITH);
        // Slots 2 and 3 are empty, so the shield is shown without a difference. The sword's 20
        // against the worn 25 gives -5, and the mail's 20 against 20 still counts as a plus, +0.
        Change((ref member) => new short[] { CopperSword, CopperMail, -1, -1 }.CopyTo(member.m_equipPos_array));
        ChangeItem(CopperSword, (ref item) => item.m_valueA = 25);
        ChangeItem(CopperMail, (ref item) => item.m_valueA = 20);
        (int Item, ushort Value, ushort Boost, ushort Amount, string Pattern)[] cases =
        [
            (IronSword, 20, 0, 1019, @"<black>Attack  <equip>20<minus> \(-5\)<black>\nCharged blow  Ember Blow"),
            (CopperMail + 1, 20, 9, 4, @"<black>Defence  <equip>20<plus> \(\+0\)<black>\nEffect  <special>[^<]+"),
            (Shield, 7, 1, 4, @"<black>Defence  <equip>7<black>\nEffect  <special>[^<]+<plus> \+4"),
            (Charm, 3, 10, 4, "<black><black>Effect  <special>[^<]+<minus> -3"),
            (Charm, 3, 13, 4, "<black><black>Effect  <special>[^<]+"),
            (Apple, 3, 1, 4, "<black>"),
        ];
        foreach (var row in cases)
        {
            ChangeItem(row.Item, (ref item) => (item.m_valueA, item.m_attribA, item.m_valueB) = (row.Value, row.Boost, row.Amount));
            // The anchors make the pattern cover the whole text, so that an unexpected extra line
            // fails too.
            Assert.Matches($"^{row.Pattern}$", Ask(() => Shop.UpdateItemAttributes(row.Item)));
        }
    }
}
