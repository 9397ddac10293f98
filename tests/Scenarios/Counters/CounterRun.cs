/*
 * Gives the counter tests their way in: Visit opens a shop in a chosen mode and form, and the
 * other members read the open panel or change the tables and the player's record behind it.
 * Prices, money and goods are set before Visit, so that the shop opens with them.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Shop;
using Velmor.Scenarios.Menus;

namespace Velmor.Scenarios.Counters;

/// <summary>A visit to a counter in the real game.</summary>
public abstract class CounterRun : MenuRun
{
    /// <summary>
    /// Needed because Action can't pass a row by reference, and a change to a copy would be lost.
    /// </summary>
    protected delegate void ItemChange(ref CRomItemWork item);

    protected ShopController Shop => run.Find<ShopController>();

    protected UIShopBase Panel => run.Find<UIShopBase>();

    protected UIShopButton.State Button => run.Find<UIShopButton>().nowState;

    protected IEnumerable<(int Item, int Count)> Rows => Ask(() => Panel.Inventory.ShownRows).Select(row => (row.ItemId, row.Count));

    protected IEnumerable<int> OpenTabs => Enumerable.Range(0, 6).Where(tab => !Panel.CategoryButtonInput.IsCovered(tab));

    protected int Money
    {
        get => Ask(() => LetterUtils.Record().m_wuz);
        set => Change((ref member) => member.m_wuz = value);
    }

    protected unsafe void ChangeItem(int item, ItemChange change) => run.Do(_ => change(ref GameProxy.itemWork[item]));

    /// <summary>
    /// The price is kept in 16 bits, so one above 65535 would wrap round.
    /// </summary>
    protected void SetPrice(int item, int price) => ChangeItem(item, (ref row) => row.m_ext[0] = (ushort)price);

    protected void Visit(ShopController.ShopMode mode, bool byPointer = false, int number = 0, int ratio = 100)
    {
        // The last input decides the form of the shop, a touch list or a pad list, so it has to
        // come before opening.
        run.Play(byPointer ? "click 900 300" : "press L");
        Change((ref member) => member.m_shopData = new CShopData { m_mode = (byte)mode, m_raito = (short)ratio });
        run.Do(_ => ShopProxy.OpenShop(number));
        run.Play("wait 25");
        // Drops the sounds of opening, so that tests see only those of their own steps.
        sounds.Clear();
    }

    protected void Answer(string button) => run.Play($"wait 15\ntap {button}\nwait 20");

    protected string Shown(string path) => TextsOf(Panel.Owner.Find($"Controls/Page/Body/Right/{path}")!);
}
