/*
 * Turns a counter's number into its goods with their prices. ListOf picks an array of item
 * numbers, and GetShopItemDatas pairs each with the price that GetPrice reads from the item table.
 * HasCounter asks the same switch, so it is true for just those numbers for which GetShopItems
 * gives a list. The prices aren't kept here but read again at each call.
 */
using Velmor.Game.Menus;

namespace Velmor.Game.Shop;

/// <summary>What each counter sells, in the order in which it shows it.</summary>
public sealed class ShopItemData
{
    /// <summary>
    /// Some numbers are also those of smiths in RecipeItemData: 0 has both a counter and a smith,
    /// 12 only a smith and 20 only a counter. The number alone therefore doesn't tell which of the
    /// two is meant.
    /// </summary>
    public const int STAGE_VILLAGE_0 = 0;
    public const int STAGE_VILLAGE_1 = 1;
    public const int STAGE_VILLAGE_2 = 2;
    public const int STAGE_VILLAGE_3 = 3;
    public const int STAGE_WEAPON = 8;
    public const int STAGE_CASTLE_0 = 16;
    public const int STAGE_CASTLE_1 = 20;
    public const int STAGE_FARM_0 = 24;
    public const int STAGE_FARM_1 = 28;
    public const int STAGE_MAGIC_0 = 32;
    public const int STAGE_MAGIC_1 = 36;
    public const int STAGE_THIEF_0 = 40;
    public const int STAGE_THIEF_1 = 41;
    public const int STAGE_THIEF_2 = 42;
    public const int STAGE_THIEF_3 = 43;
    public const int STAGE_PORT = 48;

    static readonly int[] ITEM_FIRST_VILLAGE_0 = [630, 631, 633, 634, 477, 478, 492];
    static readonly int[] ITEM_FIRST_VILLAGE_1 = [630, 631, 633, 634, 477, 478, 479, 484, 485, 486, 487, 492];
    static readonly int[] ITEM_FIRST_VILLAGE_2 = [630, 631, 633, 634, 477, 478, 479, 484, 485, 486, 487, 492, 493, 494, 495];
    /// <summary>
    /// Unlike the step from the first list to the second and third, this one also takes something
    /// away: 633 is gone, while 554 and 555 are new.
    /// </summary>
    static readonly int[] ITEM_FIRST_VILLAGE_3 = [630, 631, 634, 477, 478, 479, 484, 485, 486, 487, 492, 493, 494, 495, 554, 555];
    static readonly int[] ITEM_WEPON_VILLAGE_0 = [477, 478, 479, 486, 487, 492, 655, 666, 667, 680, 689, 690, 697, 698, 706, 707];
    static readonly int[] ITEM_CASTLE_CITY_0 = [630, 631, 633, 634];
    /// <summary>
    /// The same array under a second name, so a change to it shows at all three counters. Static
    /// fields are set in the order of the text: if this line stood above the weapon village's list,
    /// it would hold null, and ListOf would report no counter.
    /// </summary>
    static readonly int[] ITEM_CASTLE_CITY_1 = ITEM_WEPON_VILLAGE_0;
    static readonly int[] ITEM_FARM_VILLAGE_0 = [624, 625, 626, 627, 628, 629];
    static readonly int[] ITEM_FARM_VILLAGE_1 = ITEM_WEPON_VILLAGE_0;
    static readonly int[] ITEM_MAGIC_VILLAGE_0 = [714, 715, 716, 717, 718, 719, 720, 721, 550];
    static readonly int[] ITEM_MAGIC_VILLAGE_1 = [635, 550];
    static readonly int[] ITEM_THIEF_VILLAGE_0 = [656, 657, 658, 667, 680, 690, 698, 707];
    static readonly int[] ITEM_THIEF_VILLAGE_1 = [656, 657, 658, 659, 667, 668, 669, 670, 680, 690, 698, 707];
    static readonly int[] ITEM_THIEF_VILLAGE_2 = [477, 478, 479, 489, 490, 491, 492];
    static readonly int[] ITEM_THIEF_VILLAGE_3 = [477, 478, 479, 489, 490, 491, 492, 493, 494, 495, 496, 497, 499, 501, 503];
    static readonly int[] ITEM_PORT = [477, 478, 479, 630, 631, 633, 634, 655, 666, 667, 680, 689, 690, 697, 698, 706, 707];

    public static bool HasCounter(int no) => ListOf(no) is not null;

    /// <summary>Null for a number that no counter has.</summary>
    public ShopItem[]? GetShopItems(int no) => ListOf(no) is { } itemIds ? GetShopItemDatas(itemIds) : null;

    /// <summary>
    /// Keeps the order and the length of the input; a number that occurs twice gives two rows.
    /// </summary>
    public ShopItem[] GetShopItemDatas(int[] itemIds) => [.. itemIds.Select(id => new ShopItem(id, GetPrice(id)))];

    /// <summary>
    /// The price is the first of the row's m_ext values, before any counter's ratio.
    /// </summary>
    public int GetPrice(int itemIdNo) => ItemTable.Row(itemIdNo).m_ext[0];

    /// <summary>
    /// A new counter needs an arm here, or HasCounter stays false and GetShopItems gives null.
    /// </summary>
    static int[]? ListOf(int no) => no switch
    {
        STAGE_VILLAGE_0 => ITEM_FIRST_VILLAGE_0,
        STAGE_VILLAGE_1 => ITEM_FIRST_VILLAGE_1,
        STAGE_VILLAGE_2 => ITEM_FIRST_VILLAGE_2,
        STAGE_VILLAGE_3 => ITEM_FIRST_VILLAGE_3,
        STAGE_WEAPON => ITEM_WEPON_VILLAGE_0,
        STAGE_CASTLE_0 => ITEM_CASTLE_CITY_0,
        STAGE_CASTLE_1 => ITEM_CASTLE_CITY_1,
        STAGE_FARM_0 => ITEM_FARM_VILLAGE_0,
        STAGE_FARM_1 => ITEM_FARM_VILLAGE_1,
        STAGE_MAGIC_0 => ITEM_MAGIC_VILLAGE_0,
        STAGE_MAGIC_1 => ITEM_MAGIC_VILLAGE_1,
        STAGE_THIEF_0 => ITEM_THIEF_VILLAGE_0,
        STAGE_THIEF_1 => ITEM_THIEF_VILLAGE_1,
        STAGE_THIEF_2 => ITEM_THIEF_VILLAGE_2,
        STAGE_THIEF_3 => ITEM_THIEF_VILLAGE_3,
        STAGE_PORT => ITEM_PORT,
        _ => null,
    };
}
