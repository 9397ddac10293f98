using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>
/// Names what the player's member has just got, in short lines with a picture: what was picked up or handed over, money, and the
/// treasure chosen at the end of a stage. What he buys, he has chosen by its name already. A feather that breaks to raise him is
/// told too, as it does so unasked.
/// </summary>
public sealed unsafe class FindNotices : Component
{
    const int MoneyItem = 653, LifeFeather = 476;

    readonly short[] known = new short[ItemEntry.LastFound + 1];

    /// <summary>The lowest first.</summary>
    [Setting] FindLine[] lines = [];

    [Setting] ItemIconSet icons = null!;
    [Setting] Sprite coin = null!;

    CaravanWork* owner;
    int knownMoney;
    bool wasFallen;

    internal static CaravanWork* Owned => Player.GetMyPlayer() is { } player
        ? QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[player.PlayerId])
        : null;

    /// <summary>The core has put something into the bag since the last frame.</summary>
    public void OnGiven()
    {
        var bag = Owned;
        if (bag == null || bag != owner) return;
        for (var item = 1; item < OrvelConstValue.ITEM_PACK_MAX; item++)
        {
            var more = Math.Max(bag->m_item_array[item], (short)0) - Math.Max(known[item], (short)0);
            if (more > 0) Tell(item, more);
        }
        for (var place = ItemEntry.FirstFound; place <= ItemEntry.LastFound; place++)
        {
            if (bag->m_item_array[place] > 0 && bag->m_item_array[place] != known[place]) Tell(bag->m_item_array[place], 1);
        }
        if (bag->m_wuz > knownMoney) Tell(MoneyItem, bag->m_wuz - knownMoney);
        Remember(bag);
    }

    protected override void OnCreated() => UIController.findNotices = this;

    protected override void OnDestroyed() => UIController.Leave(this);

    protected override void OnLateFrame()
    {
        var bag = Owned;
        if (wasFallen && bag != null && bag == owner && bag->m_item_array[LifeFeather] < known[LifeFeather]) Tell(LifeFeather, -1);
        Remember(bag);
    }

    static string NameOf(int item, int count)
    {
        if (item == MoneyItem) return $"{count} {GameTextManager.GetText(MenuText.Wuz)}";
        var name = OrvelEngine.Instance?.GetName(OrvelEngine.NameType.ItemName, item) ?? "";
        return count switch
        {
            > 1 => $"{name} ×{count}",
            < 0 => $"{name} -{-count}",
            _ => name,
        };
    }

    void Remember(CaravanWork* bag)
    {
        owner = bag;
        if (bag == null) return;
        ((Span<short>)bag->m_item_array)[..known.Length].CopyTo(known);
        knownMoney = bag->m_wuz;
        wasFallen = bag->m_base.m_hpNow == 0;
    }

    // More of what a line still tells is added to it; else the others move up, and the oldest may have to give way.
    void Tell(int item, int count)
    {
        var at = Array.FindIndex(lines, line => line.IsShown && line.Item == item && line.Count > 0 == count > 0);
        if (at >= 0)
        {
            count += lines[at].Count;
        }
        else
        {
            at = Array.FindIndex(lines, static line => !line.IsShown);
            for (at = at < 0 ? lines.Length - 1 : at; at > 0; at--) lines[at].TakeOver(lines[at - 1]);
        }
        lines[at].Show(item, count, NameOf(item, count), item == MoneyItem ? coin : icons.OfItem(item));
    }
}
