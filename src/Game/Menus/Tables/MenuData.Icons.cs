/*
 * Gives each item id a picture, from a table that Spread fills once out of runs of ids. IconOf
 * reads the table and, where it finds only a pouch, asks KindIcon, which derives a picture from
 * the place and first tribe in the core's item table. KindIcon falls back to the same table for
 * what isn't worn, so such an item stays a pouch. MenuData's kinds and sort numbers build on
 * KindIcon as well.
 */
using static Velmor.Game.Menus.MenuData.IconType;

namespace Velmor.Game.Menus;

// Which picture stands for which item.
partial class MenuData
{
    /// <summary>
    /// The highest index of itemIcon. IconOf throws for ids beyond it or below 0, unlike
    /// ItemTable.Row, which falls back to its first row.
    /// </summary>
    const int LastItem = 1000;

    /// <summary>The ids from 215 to 241 go through the four second pieces of armour in turn.</summary>
    const int FirstOfCycle = 215, LastOfCycle = 241, CycleLength = 4;

    /// <summary>The items' own icons, by id from 0 to 1000.</summary>
    public static readonly IconType[] itemIcon = Spread(
    [
        (1, 15, ICON_SWORD),
        (18, 31, ICON_SPEAR),
        (36, 47, ICON_HAMMER),
        (52, 64, ICON_RAKET),
        (69, 69, ICON_SWORD),
        (70, 70, ICON_SPEAR),
        (71, 71, ICON_HAMMER),
        (72, 72, ICON_RAKET),
        (73, 73, ICON_SWORD),
        (74, 74, ICON_SPEAR),
        (75, 75, ICON_HAMMER),
        (76, 76, ICON_RAKET),
        (77, 77, ICON_SWORD),
        (78, 78, ICON_SPEAR),
        (79, 79, ICON_HAMMER),
        (80, 80, ICON_RAKET),
        (81, 82, ICON_SWORD),
        (83, 84, ICON_SPEAR),
        (85, 87, ICON_HAMMER),
        (88, 89, ICON_RAKET),
        (90, 90, ICON_SWORD),
        (91, 91, ICON_SPEAR),
        (92, 92, ICON_HAMMER),
        (93, 93, ICON_RAKET),
        (94, 94, ICON_SWORD),
        (95, 95, ICON_SPEAR),
        (96, 96, ICON_HAMMER),
        (97, 97, ICON_RAKET),
        (98, 98, ICON_SPEAR),
        (99, 114, ICON_HAMMER),
        (115, 129, ICON_RAKET),
        (146, 164, ICON_ARMOR),
        (165, 174, ICON_SHIELD),
        (175, 183, ICON_GAUNTLET),
        (184, 193, ICON_HELMET),
        (194, 203, ICON_BELT),
        (204, 204, ICON_SHIELD),
        (205, 205, ICON_GAUNTLET),
        (206, 206, ICON_HELMET),
        (207, 207, ICON_BELT),
        (208, 214, ICON_ARMOR),
        (242, 244, ICON_BELT),
        (261, 295, ICON_ACCESSORY),
        (339, 355, ICON_ARTI_W),
        (356, 362, ICON_ARTI_A),
        (370, 379, ICON_ARTI_W),
        (380, 392, ICON_ARTI_A),
        (400, 402, ICON_ARTI_W),
        (403, 415, ICON_ARTI_A),
        (418, 421, ICON_ARTI_P),
        (422, 429, ICON_ARTI_M),
        (430, 433, ICON_ARTI_L),
        (439, 442, ICON_BLACK_STONE),
        (444, 446, ICON_WHITE_STONE),
        (476, 476, ICON_PHOENIX),
        (477, 482, ICON_ORE),
        (540, 541, ICON_SEED),
        (542, 542, ICON_SEED_APPLE),
        (543, 543, ICON_SEED_CHERRY),
        (544, 544, ICON_SEED_GRAPE),
        (545, 545, ICON_SEED_CARROT),
        (546, 546, ICON_SEED_POTATO),
        (547, 547, ICON_SEED_CORN),
        (548, 548, ICON_SEED),
        (624, 624, ICON_APPLE),
        (625, 625, ICON_CHERRY),
        (626, 626, ICON_GRAPE),
        (627, 627, ICON_CARROT),
        (628, 628, ICON_POTATO),
        (629, 629, ICON_CORN),
        (630, 630, ICON_MEAT),
        (631, 631, ICON_FISH),
        (632, 632, ICON_BREAD),
        (633, 641, ICON_DRINK),
        (650, 650, ICON_WHEAT),
        (651, 651, ICON_WHEAT_FLOUR),
        (654, 809, ICON_RECIPE),
    ]);

    /// <summary>
    /// The order matters: ItemIconSet uses the value as an index into its sprites, GetItemType
    /// tests ranges such as ICON_DRINK to ICON_PHOENIX, and sort numbers up to ICON_BELT are the
    /// values themselves. Inserting a name in the middle shifts all that follow.
    /// </summary>
    public enum IconType
    {
        /// <summary>
        /// The four weapons stand in tribe order, because KindIcon adds the tribe, 0 to 3, to this
        /// one: tribe 2 gets ICON_HAMMER.
        /// </summary>
        ICON_SWORD,
        ICON_SPEAR,
        ICON_HAMMER,
        ICON_RAKET,
        ICON_ARMOR,
        /// <summary>
        /// This and the next three also stand in tribe order for KindIcon, and Spread steps through
        /// the same four.
        /// </summary>
        ICON_SHIELD,
        ICON_GAUNTLET,
        ICON_HELMET,
        ICON_BELT,
        ICON_SEED,
        ICON_ACCESSORY,
        ICON_ARTI_W,
        ICON_ARTI_A,
        ICON_ARTI_P,
        ICON_ARTI_L,
        ICON_ARTI_M,
        ICON_BLACK_STONE,
        ICON_WHITE_STONE,
        ICON_ORE,
        ICON_DRINK,
        ICON_APPLE,
        ICON_CHERRY,
        ICON_GRAPE,
        ICON_CARROT,
        ICON_POTATO,
        ICON_CORN,
        ICON_MEAT,
        ICON_FISH,
        ICON_PHOENIX,
        ICON_JOY,
        ICON_SMILE,
        ICON_CALMNESS,
        ICON_CRY,
        ICON_ANGRY,
        ICON_RECIPE,
        ICON_WHEAT,
        ICON_WHEAT_FLOUR,
        ICON_BREAD,
        /// <summary>
        /// Doubles as the mark for an id that has no icon of its own, which makes IconOf look
        /// further. Id 130 is in no run, so if the core calls it a weapon, it gets a weapon's icon.
        /// </summary>
        ICON_POUCH,
        ICON_EMPTY_POUCH,
        ICON_SEED_APPLE,
        ICON_SEED_CHERRY,
        ICON_SEED_GRAPE,
        ICON_SEED_CARROT,
        ICON_SEED_POTATO,
        ICON_SEED_CORN,
    }

    /// <summary>What is worn and has no icon of its own looks like its kind.</summary>
    public static IconType IconOf(int itemId) => itemIcon[itemId] == ICON_POUCH ? KindIcon(itemId) : itemIcon[itemId];

    /// <summary>The icon of the item's kind, whatever its own is: for what is worn, the core's table tells it.</summary>
    public static IconType KindIcon(int itemId) => ItemTable.PlaceOf(itemId) switch
    {
        EQConst.EQTYPE_WEAPON => ICON_SWORD + ItemTable.FirstTribe(itemId),
        EQConst.EQTYPE_ARMOR => ICON_ARMOR,
        EQConst.EQTYPE_SUB_ARMOR => ICON_SHIELD + ItemTable.FirstTribe(itemId),
        EQConst.EQTYPE_ACCE => ICON_ACCESSORY,
        _ => itemIcon[itemId],
    };

    /// <summary>What no run names is a pouch.</summary>
    static IconType[] Spread((int First, int Last, IconType Icon)[] runs)
    {
        var icons = new IconType[LastItem + 1];
        // Has to come before the runs, since it overwrites the whole array.
        Array.Fill(icons, ICON_POUCH);
        // Both ends are included, hence the + 1: (1, 15) fills 15 places. Where runs overlap, the
        // later one wins.
        foreach (var (first, last, icon) in runs) Array.Fill(icons, icon, first, last - first + 1);
        // Id 215 gives the shield, 216 the gauntlet, 217 the helmet, 218 the belt, and 219 the
        // shield again. It ends at 241 with a helmet, and the run from 242 goes on with belts.
        // Coming last, it would overwrite a run within these ids.
        for (var id = FirstOfCycle; id <= LastOfCycle; id++) icons[id] = ICON_SHIELD + (id - FirstOfCycle) % CycleLength;
        return icons;
    }
}
