/*
 * Buys and sells at the counters of the running game, with keys and by pointer, and checks the
 * money, the goods, the sounds and the state of the panel. Each test sets up the bag, the prices
 * and the purse, opens the counter through Visit and then plays input. Sales go through a
 * question, which Answer settles; purchases in these tests need none. The last tests break a visit
 * off or keep it from beginning, and make sure that the player gets control back.
 */
using Velmor.Game.Shop;
using Velmor.Game.Ui;
using static Velmor.Game.Shop.ShopController.ShopMode;
using Step = Velmor.Game.Shop.ShopControllerStateBase.CtrlState;

namespace Velmor.Scenarios.Counters;

public sealed class ShopTests : CounterRun
{
    const int Meat = 630;

    /// <summary>
    /// The cast fails unless the open panel is a UIShop, so this is only for visits that buy or
    /// sell.
    /// </summary>
    int Quantity => ((UIShop)Panel).GetUICounterValue();

    /// <summary>
    /// With 95 held and a limit of 99, five presses of Right stop at 4 instead of 6. Four at 100
    /// take 400 from 1000. After that nothing more fits: the further tries give one beep and leave
    /// the purse at 600.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_buy_in_either_form_as_much_as_fits(bool byPointer)
    {
        Own((Meat, 95));
        SetPrice(Meat, 100);
        Money = 1000;
        Visit(BUY, byPointer);
        Assert.Equal([630, 631, 633, 634, 477, 478, 492], Rows.Select(row => row.Item));
        Assert.Equal([0, 2, 3], OpenTabs);

        Press("A Right Right Right Right Right");
        Assert.Equal(4, Quantity);
        Press("A");
        Assert.Equal((600, 99, SE.SHOP_KANE, UIShopButton.State.BuyOver), (Money, CountOf(Meat), sounds[^1], Button));

        sounds.Clear();
        run.Play("press A\nwait 8\npress A\ntap Trade\npress Back\nwait 2\nexpect screens!~Shop\nexpect focus=null");
        Assert.Equal([SE.BEEP, SE.CANCEL], sounds);
        Assert.Equal(600, Money);
    }

    /// <summary>
    /// Buying takes the ratio of the base price: 99 at 150 is 148.5, so 148. Selling takes a
    /// quarter first and truncates, then applies the ratio: 99 gives 24, then 36, whereas a quarter
    /// of 148 would be 37. For 7 at 80 the steps are 1 and then 0, and what brings 0 can't be sold.
    /// </summary>
    [Fact]
    public void Prices_are_truncated_after_each_step()
    {
        Own((Meat, 1));
        (int Base, int Ratio, int Buy, int Sell)[] prices = [(99, 150, 148, 36), (3, 100, 3, 0), (4, 100, 4, 1), (7, 80, 5, 0)];
        foreach (var price in prices)
        {
            SetPrice(Meat, price.Base);
            Visit(BUY, ratio: price.Ratio);
            Assert.Equal(price.Buy, Shop.GetBuyWuz());
            Press("B");
            Visit(SELL, ratio: price.Ratio);
            Assert.Equal((price.Sell, price.Sell > 0), (Shop.GetSellWuz(), Shop.CanSell()));
            Press("B");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_spare_copies_are_sold_and_only_once(bool byPointer)
    {
        Own((Apple, 5), (Cherries, 1), (Meat, 1));
        // Two apples and the only meat are put to use here. That leaves 3 of 5 apples to sell and
        // keeps the meat off the list.
        Change((ref member) => (member.m_comlist_array[2], member.m_comlist_array[3], member.m_comlist_array[4]) = (Apple, Apple, Meat));
        SetPrice(Apple, 40);
        Money = 0;
        Visit(SELL, byPointer);
        Assert.Equal(2, Panel.CategoryButtonInput.tabIndex);
        Assert.Equal([(Apple, 3), (Cherries, 1)], Rows);
        var apples = Shop.GetSelectedItemData();

        // Asks for more than the three spare ones where the steps allow it. Each apple brings a
        // quarter of 40, so three bring 30.
        run.Play(byPointer ? "tap Row0/Slip\ntap Row0/Slip\ntap Row0/Slip" : "tap Row0/Slip\ntap More\ntap More\ntap More");
        run.Play("tap Trade");
        Answer("Accept");
        Assert.Equal((30, 2, Cherries), (Money, CountOf(Apple), Shop.ItemNumber));

        // Brings back the entry from before the sale, as a late display would. No spare apple is
        // left, so the sale must be refused.
        run.Do(_ => Shop.DisplayItemInfo(apples));
        Assert.False(Ask(() => Shop.OnSell(1)));
    }

    /// <summary>
    /// The tabs turn only while the list has the focus; while a quantity is chosen the guide must
    /// be hidden, and B brings it back.
    /// </summary>
    [Fact]
    public void L_and_R_are_shown_only_while_they_turn_the_tabs()
    {
        Own();
        Visit(BUY);
        var guide = Panel.CategoryButtonInput.Owner.Find("Before")!;
        Assert.True(guide.IsActive);
        Press("A");
        Assert.Equal((Step.BuySellSelect, false), (Panel.CtrlState, guide.IsActive));
        run.Play("press B\nwait 10");
        Assert.True(guide.IsActive);
    }

    /// <summary>
    /// An apple brings 60. On top of 99,999,939 it just reaches the limit of 99,999,999 and is
    /// asked about once. From 99,999,940 it would go one beyond, so a second question follows.
    /// Declining that one keeps the apple and returns to the quantity, so a single A asks again;
    /// accepting both caps the purse at the limit.
    /// </summary>
    [Fact]
    public void A_sale_beyond_the_purse_asks_twice()
    {
        Own((Apple, 2));
        SetPrice(Apple, 240);
        Money = 99_999_939;
        Visit(SELL);
        Press("A A");
        Answer("Accept");
        Assert.Equal(99_999_999, Money);

        Money = 99_999_940;
        Press("A A");
        Answer("Accept");
        Answer("Decline");
        Assert.Equal((Step.BuySellSelect, 1), (Panel.CtrlState, CountOf(Apple)));
        Press("A");
        Answer("Accept");
        Answer("Accept");
        Assert.Equal((99_999_999, UIShopButton.State.SellDisable), (Money, Button));
    }

    [Fact]
    public void A_long_touch_list_comes_in_three_frames_and_refuses_another_tab_meanwhile()
    {
        Own([.. Enumerable.Range(Ore, 25).Select(item => (item, 1))]);
        Visit(SELL, byPointer: true);
        var list = (ItemListControllerSD)Panel.Inventory;
        var answers = new List<bool>();
        var counts = new List<int>();

        // Both changes are asked for before the list has filled. The second is refused at once, so
        // its false comes before the true of the first, which is answered later.
        run.Do(_ => Shop.ChangeTab(3, playSE: true, answers.Add));
        run.Do(_ => Shop.ChangeTab(4, playSE: true, answers.Add));
        // The count is taken before each step of a frame. Repeated counts are dropped below, which
        // leaves the 10, 20 and 25 of the growing list.
        for (var frame = 0; frame < 5; frame++, run.Play("wait 1")) counts.Add(list.Icons.Count);

        Assert.Equal([10, 20, 25], counts.Distinct());
        Assert.Equal([false, true], answers);
        run.Play("hold Down 90\ntap Row24/Slip");
        Assert.Equal(Ore + 24, Shop.ItemNumber);
    }

    /// <summary>
    /// Start 12 and slot 7 make index 19, the last of twenty goods. When it is sold the list moves
    /// up by one, so slot 7 now shows index 18, and the selection stays on the last row.
    /// </summary>
    [Fact]
    public void The_pad_list_scrolls_to_its_end_and_moves_up_when_the_last_row_is_sold()
    {
        Own([.. Enumerable.Range(Ore, 20).Select(item => (item, 1))]);
        Visit(SELL);
        var list = (ItemListControllerHD)Panel.Inventory;

        Press("L R");
        run.Play("hold Down 70\nwait 1");
        Assert.Equal((12, 7, SE.BEEP), (list.startIndex, list.selectedSlot, sounds[^1]));
        Press("A A");
        Answer("Accept");
        Assert.Equal((11, 7, Ore + 18), (list.startIndex, list.selectedSlot, Shop.ItemNumber));
    }

    /// <summary>
    /// The first hold is short and steps from 1 to 2. The longer one steps to 3 and then goes on by
    /// tens, so whatever the exact number of steps, the quantity still ends in 3.
    /// </summary>
    [Fact]
    public void Holding_the_confirm_button_on_an_arrow_steps_by_one_and_then_by_ten()
    {
        Own();
        Visit(BUY);
        Press("A Up");
        run.Play("hold A 10\nwait 1");
        Assert.Equal(2, Quantity);
        run.Play("hold A 20\nwait 1");
        Assert.True(Quantity > 10 && Quantity % 10 == 3, $"{Quantity}");
    }

    [Fact]
    public void A_question_that_is_taken_away_or_outlived_leaves_nothing_stuck()
    {
        Visit(SELL);
        Press("A A");
        // Takes the question away without an answer; the panel must return to the quantity and not
        // wait for one.
        run.Do(_ => DialogBoxController.CloseForce());
        run.Play("wait 3");
        Assert.Equal(Step.BuySellSelect, Panel.CtrlState);

        Press("A");
        run.Play("start port_0\nuntil hud~Portrait0 300\nexpect screens!~Shop\nexpect screens!~Dialog\nexpect focus=null");
        // A visit in mode 7 must not hold the focus, and the walk shows that the player can still
        // move.
        Visit((ShopController.ShopMode)7);
        run.Play("expect focus=null\nwalk 20 60 200");
    }

    /// <summary>
    /// A member of family 9 can't begin a visit to the smith, and the attempt must leave neither a
    /// screen nor the focus. The second visit, with family 0, shows that the failed one doesn't
    /// block the next.
    /// </summary>
    [Fact]
    public void A_visit_that_cannot_begin_leaves_nothing_behind()
    {
        const int NoTribe = 9;
        Own((Recipe, 1));
        Change((ref member) => member.m_family = NoTribe);
        // Named before the visit that logs it, since the message is expected here.
        run.Play("allow The visit to counter 0 can't begin");
        Visit(SMITH);
        run.Play("expect screens!~Smith\nexpect focus=null");
        Assert.False(Shop.IsShopOpen);

        Change((ref member) => member.m_family = 0);
        Visit(SMITH);
        Assert.Equal([(Recipe, 1)], Rows);
    }
}
