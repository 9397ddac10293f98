/*
 * Marks where each run of item ids begins, so a category reaches up to the next higher start: id
 * 500 lies from 483 up to 623 and is a material. MenuData also uses some of these values as range
 * bounds when it sorts pouches into kinds.
 */
namespace Velmor.Game.Menus;

/// <summary>The categories of the core's item table. Each is the id of its first item.</summary>
public static class ItemCategory
{
    public const int ITEM_WEAPON = 1;

    /// <summary>All armour.</summary>
    public const int ITEM_SHIELD = 146;

    public const int ITEM_ACCESSORY = 261;
    public const int ITEM_ART_TOP = 339;
    public const int ITEM_ART_STR = ITEM_ART_TOP;
    public const int ITEM_ART_INT = 370;
    public const int ITEM_ART_DEF = 400;
    public const int ITEM_ART_POCKET = 418;
    public const int ITEM_ART_MAGIC = 422;
    public const int ITEM_ART_HP = 430;

    /// <summary>The last artifact.</summary>
    public const int ITEM_ART_TAIL = 438;

    public const int ITEM_MAGIC_STONE = 439;
    public const int ITEM_REBIRTH = 476;
    public const int ITEM_ORE = 477;
    public const int ITEM_MATERIAL = 483;
    public const int ITEM_FOOD = 624;
    public const int ITEM_DRINK = 633;
    public const int ITEM_STAR = 646;
    public const int ITEM_ETC = 650;
    public const int ITEM_OMOIDE = 652;
    public const int ITEM_WUZ = 653;
    public const int ITEM_RECIPE = 654;
    public const int ITEM_PC_ACTION = 1001;
    public const int ITEM_CHARGE = 1004;
    public const int ITEM_MON_ACTION = 1078;
    public const int ITEM_DROP_ITEM = 1690;

    /// <summary>
    /// Compares with the starts themselves, so it needs a category and not an item id: 483 gives
    /// true, but 484 gives false though it is a material too.
    /// </summary>
    public static bool GoesIntoLetter(int category) =>
        category is ITEM_REBIRTH or ITEM_ORE or ITEM_MATERIAL or ITEM_FOOD or ITEM_DRINK or ITEM_ETC;
}
