using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using static Velmor.Game.Menus.ItemStorageWndObj;

namespace Velmor.Scenarios.Menus;

public sealed class StorageTests : MenuRun
{
    const int Spear = 19, ContentSword = 90, MoneyBytes = 960;

    static unsafe Span<byte> Box => GameProxy.gameWork->m_ItemStorage;

    ItemStorageController Storage => run.Find<ItemStorageController>();

    int Money => Ask(() => LetterUtils.Record().m_wuz);

    byte[] BoxMoney => Ask(() => Box.Slice(MoneyBytes, 4).ToArray());

    [Fact]
    public void Each_side_lists_what_it_can_spare_and_greys_what_cannot_move()
    {
        Own((CopperSword, 1), (ContentSword, 1), (Apple, 3), (Cherries, 1), (MoneyBytes, 1));
        Change((ref member) => member.m_comlist_array[2] = Apple);
        Store((Cherries, 99), (Spear, 1), (MoneyBytes + 3, 5));
        Open();

        Assert.Equal([(ContentSword, 1, false), (Apple, 2, true), (Cherries, 1, false)], RowsOf("Bag"));
        Assert.Equal([(Spear, 1, false), (Cherries, 99, true)], RowsOf("Box"));
    }

    [Fact]
    public void A_move_is_limited_by_both_sides()
    {
        Open();
        var dialog = run.Find<ItemStorageMoveDlg>();
        (WndMode From, int Item, int Bag, int Box, int Most)[] cases =
        [
            (WndMode.BAG, Apple, 10, 95, 4), (WndMode.BAG, CopperSword, 3, 0, 2), (WndMode.BOX, Apple, 99, 5, 0),
            (WndMode.BOX, Apple, 90, 20, 9), (WndMode.BOX, CopperSword, 1, 5, 5), (WndMode.BAG, MoneyBytes, 5, 0, 0),
        ];
        foreach (var row in cases)
        {
            Own((row.Item, row.Bag));
            Store((row.Item, row.Box));
            run.Do(_ => Storage.SelMoveItem(row.From, row.Item));
            Assert.Equal(row.Most, Ask(dialog.GetItemMoveMax));
            run.Play("wait 1\nhold Right 40\npress A\nwait 3");
            var stored = row.From == WndMode.BAG ? row.Most : -row.Most;
            Assert.Equal((row.Bag - stored, row.Box + stored), (CountOf(row.Item), Ask(() => Box[row.Item])));
        }
    }

    [Fact]
    public void Keys_empty_the_bag_and_go_on_to_its_money_and_to_the_box()
    {
        Own((Apple, 1));
        Change((ref member) => member.m_wuz = 500);
        Open();
        Press("A A A");
        run.Play("tap Key3\ntap Key0\ntap Key0\ntap Keypad/Body/Decide\nwait 3");
        Assert.Equal((-1, 200), (CountOf(Apple), Money));
        Assert.Equal([0, 0, 1, 44], BoxMoney);

        Press("Right A A");
        Assert.Equal(1, CountOf(Apple));
        Press("B");
        Assert.False(Ask(ItemStorageController.IsStorageOpen));
        Open();
        Assert.Equal([(Apple, 1, true)], RowsOf("Bag"));
    }

    [Fact]
    public void Money_beyond_the_limit_is_lowered_and_waits_for_another_confirmation()
    {
        Change((ref member) => member.m_wuz = 500);
        Store((MoneyBytes, 0x05), (MoneyBytes + 1, 0xF5), (MoneyBytes + 2, 0xE0), (MoneyBytes + 3, 0x9C));
        Open();
        run.Play("tap Bag/Body/Money\nwait 2\ntap Key9\ntap Key0\ntap Key0\ntap Keypad/Body/Decide\nwait 15\nexpect screens~Dialog");
        Assert.Equal(500, Money);

        run.Play("press Back\nwait 15\ntap Keypad/Body/Decide\nwait 3");
        Assert.Equal(401, Money);
        Assert.Equal([0x05, 0xF5, 0xE0, 0xFF], BoxMoney);
    }

    [Fact]
    public void Going_back_closes_one_thing_at_a_time_and_a_new_script_all()
    {
        Open();
        foreach (var dialog in new[] { "tap Bag/Body/Money", "tap Bag/Body/List/View/Rows/0/Slip" })
        {
            foreach (var back in new[] { "press B", "press Back", "tap Leave" })
            {
                run.Play($"{dialog}\nwait 2\nexpect focus!=null\npress Down\n{back}\nwait 3\nexpect focus=null");
                Assert.Equal((true, 0), (Ask(ItemStorageController.IsStorageOpen), Window("Bag").GetSelPos()));
            }
        }
        Press("Up A");
        run.Play("start port_0\nuntil hud~Portrait0 300\nexpect screens!~ItemStorage\nexpect focus=null\nwalk 20 60 200");
        Assert.False(Ask(ItemStorageController.IsStorageOpen));
    }

    void Open()
    {
        run.Do(_ => SystemProxy.OpenStorage());
        run.Play("until screens~ItemStorage 60\nwait 3");
    }

    void Store(params (int Item, int Count)[] items) => run.Do(_ =>
    {
        foreach (var (item, count) in items) Box[item] = (byte)count;
    });

    ItemStorageWndObj Window(string name) => Storage.Owner.Find(name)!.Get<ItemStorageWndObj>()!;

    IEnumerable<(int, int, bool)> RowsOf(string window) =>
        Window(window).Owner.GetInChildren<ISInventoryController_ItemStorage>()!.GetDataList()
            .Select(row => (row.Id, row.Quantity, row.Interactable));
}
