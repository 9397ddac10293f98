/*
 * Keeps the tabs of a counter or smith in step with its list. Init covers the tabs without rows
 * and leaves a covered one for the next open one. Shoulder buttons come in through OnFrame and
 * taps through ChangeTabOnClick; both end in TurnTo, which has the controller change the list.
 * While such a change runs, isTabChangeing holds off further ones.
 */
using Velmor.Engine;
using static Velmor.Game.Shop.ItemListControllerBase;
using static Velmor.Game.Shop.ShopController;

namespace Velmor.Game.Shop;

/// <summary>A counter's tabs. Those that have nothing to show are covered, and the shoulder buttons pass over them.</summary>
public sealed class UICategoryButtonInput : Component
{
    /// <summary>
    /// Both sets number the same buttons: tab 2 means restoratives at a counter but armour at a
    /// smith.
    /// </summary>
    public const int ITEM_ALL = 0, ITEM_EQUIPMENT = 1, ITEM_RESTRATION = 2, ITEM_INGREDIENT = 3, ITEM_RECIPE = 4, ITEM_OTHER = 5;
    public const int EQUIPMENT_ALL = 0, EQUIPMENT_WEPON = 1, EQUIPMENT_ARMOR = 2, EQUIPMENT_SHIELD = 3, EQUIPMENT_ACCESSORY = 4;

    const int PLUS = 1, MINUS = -1;

    /// <summary>
    /// A tab's number is its place in this list and in the list of covers, so both must have the
    /// same order and length.
    /// </summary>
    [Setting] UIToggleButton[] buttonList = [];

    /// <summary>The cover of each tab.</summary>
    [Setting] SceneObject[] categoryDisables = [];

    /// <summary>Takes no taps while the list follows one.</summary>
    [Setting] CanvasGroup canvasGroup = null!;

    /// <summary>The pictures of L and R.</summary>
    [Setting] SceneObject[] guides = [];

    /// <summary>The tabs read the shoulder buttons.</summary>
    public bool IsControll
    {
        get;
        set
        {
            field = value;
            CheckTabButtons();
        }
    }

    public int tabIndex { get; private set; }

    UIShopBase Panel => field ??= Owner.GetInParents<UIShopBase>()!;

    ShopController Shop => Panel.Shop;

    public void Init(List<ShopItemSlotData> itemDatas)
    {
        CheckTabButtons();
        for (var tab = 0; tab < buttonList.Length; tab++) ToCategoryButtonInteracive(tab, IsOffered(tab, itemDatas));
        // The covers must be up to date before this step. When selling, tabs 0 and 1 are covered,
        // so a start at 0 moves on to 2. Only later tabs are tried; if none is open, the tab
        // stays.
        if (IsCovered(tabIndex)) AddTabIndex(PLUS, playSE: false);
    }

    public bool IsCovered(int index) => categoryDisables[index].Active;

    public void ToCategoryButtonInteracive(int index, bool toActive)
    {
        categoryDisables[index].Active = !toActive;
        buttonList[index].ToToggleInteracive(toActive);
    }

    /// <summary>L and R show only while they turn the tabs.</summary>
    public void CheckTabButtons()
    {
        foreach (var guide in guides) guide.Active = IsControll;
    }

    /// <summary>Goes to the next open tab in a direction, if there is one.</summary>
    public void AddTabIndex(int plusIndex, bool playSE)
    {
        if (Shop.isTabChangeing) return;
        // There is no wrap: past either end the loop stops and nothing changes.
        for (var tab = tabIndex + plusIndex; tab >= 0 && tab < buttonList.Length; tab += plusIndex)
        {
            if (IsCovered(tab)) continue;
            TurnTo(tab, playSE);
            return;
        }
    }

    public void ChangeTabOnClick(bool isToggleOn, int index)
    {
        // A toggle also reports being switched off, and TurnTo's own push reports the tab that is
        // already current; neither may start a change.
        if (!isToggleOn || index == tabIndex) return;
        // The tap has already moved the toggle, so the current tab is pushed again to match the
        // list still shown.
        if (Shop.isTabChangeing) buttonList[tabIndex].OnPush(true);
        else TurnTo(index, playSE: true);
    }

    protected override void OnCreated()
    {
        foreach (var (index, tab) in buttonList.Index()) tab.toggle.Changed.Add(isOn => ChangeTabOnClick(isOn, index));
    }

    protected override void OnFrame()
    {
        if (!IsControll || Panel.Pad is not { } pad) return;
        if (pad.IsButtonDown(ShopKeys.TabBefore)) AddTabIndex(MINUS, playSE: true);
        else if (pad.IsButtonDown(ShopKeys.NextTab)) AddTabIndex(PLUS, playSE: true);
    }

    /// <summary>
    /// A smith has tabs 0 to 4, so 5 is covered there. When buying, 0 is open even without rows and
    /// 1 is covered; the others need at least one row.
    /// </summary>
    bool IsOffered(int tab, List<ShopItemSlotData> rows) => (ShopMode)Shop.GetShopMode() switch
    {
        ShopMode.SELL => tab is not (ITEM_ALL or ITEM_EQUIPMENT),
        ShopMode.BUY => tab == ITEM_ALL || tab != ITEM_EQUIPMENT && GetSortItemsShop(ShopFilterOf(tab), rows).Count > 0,
        _ => tab == EQUIPMENT_ALL || tab <= EQUIPMENT_ACCESSORY && GetSortItemsEquipment(SmithFilterOf(tab), rows).Count > 0,
    };

    void TurnTo(int tab, bool playSE)
    {
        // Set before the push, whose report then finds the index current and doesn't turn the tab
        // a second time.
        tabIndex = tab;
        buttonList[tab].OnPush(true);
        canvasGroup.BlocksTouches = false;
        // Touches come back only through this callback, so ChangeTab must call it whenever a
        // change ends.
        Shop.ChangeTab(tab, playSE, _ => canvasGroup.BlocksTouches = true);
    }
}
