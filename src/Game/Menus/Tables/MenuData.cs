using static Velmor.Game.Menus.MenuData.IconType;

namespace Velmor.Game.Menus;

/// <summary>What menus know of an item: its icon, its kind, and where it stands in a list.</summary>
public static partial class MenuData
{
    const int FirstOfOtherPouches = 549, LastOfOtherPouches = 552;
    const int LastSeed = 548;

    public enum ItemType
    {
        ALL = -1,
        Equipment,
        Vexshard,
        Restoration,
        Recipe,
        Ingredient,
        Other,
        Artifact_Temp,
        Artifact_Ability,
        Artifact_Command,
        Artifact_Heart,
        Artifact_Vexshard,
        Chara_Crystal,
    }

    /// <summary>What can be worn is equipment; of all else the icon tells the kind.</summary>
    public static ItemType GetItemType(int itemId) => KindIcon(itemId) switch
    {
        <= ICON_BELT or ICON_ACCESSORY => ItemType.Equipment,
        ICON_ARTI_W or ICON_ARTI_A => ItemType.Artifact_Ability,
        ICON_ARTI_P => ItemType.Artifact_Command,
        ICON_ARTI_L => ItemType.Artifact_Heart,
        ICON_ARTI_M => ItemType.Artifact_Vexshard,
        ICON_BLACK_STONE or ICON_WHITE_STONE => ItemType.Vexshard,
        ICON_ORE or ICON_POUCH or ICON_EMPTY_POUCH => ItemType.Ingredient,
        (>= ICON_DRINK and <= ICON_PHOENIX) or ICON_BREAD => ItemType.Restoration,
        ICON_RECIPE => ItemType.Recipe,
        ICON_SEED or ICON_WHEAT or ICON_WHEAT_FLOUR or (>= ICON_SEED_APPLE and <= ICON_SEED_CORN) => ItemType.Other,
        _ => ItemType.ALL,
    };

    /// <summary>The same, but not every pouch is an ingredient: its neighbours tell what it holds.</summary>
    public static ItemType GetItemTypeEX(int itemId) => (itemId, itemIcon[itemId]) switch
    {
        (>= ItemCategory.ITEM_ART_TOP and <= 417, ICON_POUCH) => ItemType.Artifact_Ability,
        (>= 418 and <= 429, ICON_POUCH) => ItemType.Artifact_Vexshard,
        (>= 430 and <= ItemCategory.ITEM_ART_TAIL, ICON_POUCH) => ItemType.Artifact_Heart,
        (>= ItemCategory.ITEM_MAGIC_STONE and < ItemCategory.ITEM_REBIRTH, ICON_POUCH) => ItemType.Vexshard,
        (>= FirstOfOtherPouches and <= LastOfOtherPouches, _) => ItemType.Other,
        (>= 818 and <= 852, _) => ItemType.Chara_Crystal,
        _ => GetItemType(itemId),
    };

    /// <summary>Whether an item is worn in that one of the four places. Any id may be asked for.</summary>
    public static bool IsEquipmentType(int pos, int id) => ItemTable.PlaceOf(id) == pos;

    public static bool IsWeapon(int id) => IsEquipmentType(EQConst.EQTYPE_WEAPON, id);

    public static bool IsArmor(int id) => IsEquipmentType(EQConst.EQTYPE_ARMOR, id);

    public static bool IsSubArmor(int id) => IsEquipmentType(EQConst.EQTYPE_SUB_ARMOR, id);

    public static bool IsAccessory(int id) => IsEquipmentType(EQConst.EQTYPE_ACCE, id);

    /// <summary>Whether an item comes with extra content.</summary>
    public static bool IsDlc(int id) => id is (>= 90 and <= 97) or 293 or 294;

    /// <summary>Lists order their rows by this number, then by id.</summary>
    /// <param name="all">The list shows all kinds at once.</param>
    public static int GetItemCategorySortNo(int itemId, bool all)
    {
        var icon = KindIcon(itemId);
        var (withinKind, amongAll) = icon switch
        {
            <= ICON_BELT => ((int)icon, (int)icon),
            ICON_ACCESSORY => (9, 9),
            ICON_SEED when itemId == LastSeed => (33, 433),
            ICON_SEED => (26, 426),
            ICON_ARTI_M => (25, 126),
            ICON_BLACK_STONE => (24, 124),
            ICON_WHITE_STONE => (25, 125),
            ICON_ORE => (21, 321),
            ICON_DRINK => (20, 620),
            ICON_APPLE => (11, 611),
            ICON_CHERRY => (12, 612),
            ICON_GRAPE => (13, 613),
            ICON_CARROT => (14, 614),
            ICON_POTATO => (15, 615),
            ICON_CORN => (16, 616),
            ICON_MEAT => (17, 617),
            ICON_FISH => (18, 618),
            ICON_BREAD => (19, 619),
            ICON_PHOENIX => (10, 210),
            ICON_RECIPE => (23, 823),
            ICON_WHEAT => (35, 735),
            ICON_WHEAT_FLOUR => (36, 736),
            ICON_POUCH when itemId is >= FirstOfOtherPouches and <= LastOfOtherPouches => (34, 534),
            ICON_POUCH => (22, 322),
            ICON_SEED_APPLE => (27, 427),
            ICON_SEED_CHERRY => (28, 428),
            ICON_SEED_GRAPE => (29, 429),
            ICON_SEED_CARROT => (30, 430),
            ICON_SEED_POTATO => (31, 431),
            ICON_SEED_CORN => (32, 432),
            _ => (-1, -1),
        };
        return all ? amongAll : withinKind;
    }
}
