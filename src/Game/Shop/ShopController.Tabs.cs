/*
 * Switches the filter of the list for the tabs and sorts it by equipment icon. ChangeTab turns a
 * tab number into a filter and answers at once if nothing is to be done; otherwise Refilter runs
 * the list's change over several frames and then calls the action. The flag isTabChangeing is
 * shared by filters and sorting, so that they don't overlap.
 */
using System.Collections;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.MenuData;
using static Velmor.Game.Shop.ItemListControllerBase;

namespace Velmor.Game.Shop;

// Changes of the list's filters. Each takes some frames; a second one meanwhile is answered with false.
partial class ShopController
{
    static readonly ItemType[] ShopTabs = [ItemType.ALL, ItemType.Other, ItemType.Restoration, ItemType.Ingredient, ItemType.Recipe];

    static readonly EquipmentType[] SmithTabs =
        [EquipmentType.ALL, EquipmentType.WEPON, EquipmentType.ARMOR, EquipmentType.SHIELD, EquipmentType.ACCESSORIES];

    ItemType oldItemType;
    EquipmentType oldEquipmentType;

    public bool isTabChangeing { get; private set; }

    /// <summary>
    /// Tab 3 gives Ingredient; a number outside the array gives Other.
    /// </summary>
    internal static ItemType ShopFilterOf(int tab) => tab >= 0 && tab < ShopTabs.Length ? ShopTabs[tab] : ItemType.Other;

    /// <summary>
    /// Tab 3 gives SHIELD; a number outside the array gives ALL.
    /// </summary>
    internal static EquipmentType SmithFilterOf(int tab) => tab >= 0 && tab < SmithTabs.Length ? SmithTabs[tab] : EquipmentType.ALL;

    public void ChangeTab(int tabIndex, bool playSE, Action<bool> action)
    {
        var isSmith = shopMode == ShopMode.SMITH;
        var isSame = isSmith ? SmithFilterOf(tabIndex) == oldEquipmentType : ShopFilterOf(tabIndex) == oldItemType;
        if (isTabChangeing || isSame)
        {
            // True if the filter is already in force, false if another change is still running.
            // Neither plays the page sound.
            action(!isTabChangeing);
            return;
        }
        if (isSmith) ChangeTabEquipment(SmithFilterOf(tabIndex), action);
        else ChangeTabShop(ShopFilterOf(tabIndex), action);
        if (playSE) Play(SE.SINGLE_PAGE);
    }

    /// <summary>
    /// Expects that no change is running, which ChangeTab has checked.
    /// </summary>
    public void ChangeTabShop(ItemType itemType, Action<bool> action)
    {
        oldItemType = itemType;
        Refilter(done => itemListController.IEChangeTabShop(itemType, done), action);
    }

    public void ChangeTabEquipment(EquipmentType equipmentType, Action<bool> action)
    {
        oldEquipmentType = equipmentType;
        Refilter(done => itemListController.IEChangeTabEquipment(equipmentType, done), action);
    }

    public void SortEquipmentIcon(Action<bool> action)
    {
        if (isTabChangeing) action(false);
        else Refilter(itemListController.IESortEquipmentIcon, action);
    }

    void Refilter(Func<Action, IEnumerator> change, Action<bool> action)
    {
        // Set before the start, so that a second request in the same frame is turned away too.
        isTabChangeing = true;
        StartYieldo(Run());

        IEnumerator Run()
        {
            var hasChanged = false;
            try
            {
                // The list reports success through the callback; if it ends without that call, the
                // answer is false.
                yield return change(() => hasChanged = true);
            }
            finally
            {
                // Also when the change fails: tabs and filters take no taps before the answer.
                isTabChangeing = false;
                // The flag is already down, so the action may start the next change.
                action(hasChanged);
            }
        }
    }

    void ResetFilters()
    {
        oldItemType = ItemType.ALL;
        oldEquipmentType = EquipmentType.ALL;
        // A change cut short by the end of a visit can't block the tabs of the next one.
        isTabChangeing = false;
    }
}
