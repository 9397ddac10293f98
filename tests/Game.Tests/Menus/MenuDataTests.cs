/*
 * Checks how MenuData sorts item ids into icons, kinds, sort numbers and equipment places.
 * MenuData reads the items from memory registered through GameProxy, so the constructor hands over
 * the address of this class's own array, and a test writes m_equip there before it asks.
 */
using System.Runtime.CompilerServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.Foundation;
using static Velmor.Game.Menus.MenuData;
using static Velmor.Game.Menus.MenuData.IconType;
using static Velmor.Game.Menus.MenuData.ItemType;

namespace Velmor.Game.Tests.Menus;

public sealed unsafe class MenuDataTests : TestRun
{
    const int NotWorn = -1;

    /// <summary>
    /// Pinned, because its raw address is registered and the collector must not move it. The field
    /// keeps the array alive for the length of the test.
    /// </summary>
    readonly CRomItemWork[] items = GC.AllocateArray<CRomItemWork>(1100, pinned: true);

    public MenuDataTests() => GameProxy.RegisterWork((nint)Unsafe.AsPointer(ref items[0]), (int)GameProxy.WorkType.Item);

    /// <summary>
    /// The rows where the two kinds differ, such as 416 or 852, are items that GetItemType counts
    /// as Ingredient while GetItemTypeEX names a narrower kind. For equipment the wearers value
    /// goes with the place: 0x101 gives 0, 0x40F gives 1, 0x801 gives 2 and 0x100F gives 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, ICON_POUCH, Ingredient, Ingredient, 22, 322, NotWorn)]
    [InlineData(15, 0x101, ICON_SWORD, Equipment, Equipment, 0, 0, 0)]
    [InlineData(129, 0x108, ICON_RAKET, Equipment, Equipment, 3, 3, 0)]
    [InlineData(214, 0x40F, ICON_ARMOR, Equipment, Equipment, 4, 4, 1)]
    [InlineData(215, 0x801, ICON_SHIELD, Equipment, Equipment, 5, 5, 2)]
    [InlineData(241, 0x804, ICON_HELMET, Equipment, Equipment, 7, 7, 2)]
    [InlineData(243, 0x808, ICON_BELT, Equipment, Equipment, 8, 8, 2)]
    [InlineData(144, 0x102, ICON_SPEAR, Equipment, Equipment, 1, 1, 0)]
    [InlineData(260, 0x800, ICON_SHIELD, Equipment, Equipment, 5, 5, 2)]
    [InlineData(261, 0x100F, ICON_ACCESSORY, Equipment, Equipment, 9, 9, 3)]
    [InlineData(416, 0, ICON_POUCH, Ingredient, Artifact_Ability, 22, 322, NotWorn)]
    [InlineData(418, 0, ICON_ARTI_P, Artifact_Command, Artifact_Command, -1, -1, NotWorn)]
    [InlineData(422, 0, ICON_ARTI_M, Artifact_Vexshard, Artifact_Vexshard, 25, 126, NotWorn)]
    [InlineData(434, 0, ICON_POUCH, Ingredient, Artifact_Heart, 22, 322, NotWorn)]
    [InlineData(443, 0, ICON_POUCH, Ingredient, Vexshard, 22, 322, NotWorn)]
    [InlineData(476, 0, ICON_PHOENIX, Restoration, Restoration, 10, 210, NotWorn)]
    [InlineData(541, 0, ICON_SEED, Other, Other, 26, 426, NotWorn)]
    [InlineData(548, 0, ICON_SEED, Other, Other, 33, 433, NotWorn)]
    [InlineData(552, 0, ICON_POUCH, Ingredient, Other, 34, 534, NotWorn)]
    [InlineData(632, 0, ICON_BREAD, Restoration, Restoration, 19, 619, NotWorn)]
    [InlineData(809, 0, ICON_RECIPE, Recipe, Recipe, 23, 823, NotWorn)]
    [InlineData(852, 0, ICON_POUCH, Ingredient, Chara_Crystal, 22, 322, NotWorn)]
    [InlineData(1000, 0, ICON_POUCH, Ingredient, Ingredient, 22, 322, NotWorn)]
    public void An_id_and_its_wearers_tell_icon_kind_order_and_place(
        int id, ushort wearers, IconType icon, ItemType kind, ItemType kindEx, int sort, int sortAll, int place)
    {
        items[id].m_equip = wearers;
        Assert.Equal((icon, kind, kindEx), (IconOf(id), GetItemType(id), GetItemTypeEX(id)));
        Assert.Equal((sort, sortAll), (GetItemCategorySortNo(id, all: false), GetItemCategorySortNo(id, all: true)));
        // SingleOrDefault throws if two places accept the item, so this also checks that at most
        // one of the five does.
        Assert.Equal(place, Enumerable.Range(0, 5).SingleOrDefault(pos => IsEquipmentType(pos, id), NotWorn));
    }

    /// <summary>
    /// The ids lie just outside the valid range. 1001 would still fit into the array of 1100, so
    /// the answer must come from a check of the id.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1001)]
    public void What_is_no_item_is_no_weapon(int id) => Assert.False(IsWeapon(id));

    /// <summary>
    /// Ids 818 to 852 must each turn up exactly once among the model numbers 0 to 999. A result of
    /// 0 means no item and is dropped, and a duplicate would make the sequences differ.
    /// </summary>
    [Fact]
    public void Each_crystal_belongs_to_one_look() =>
        Assert.Equal(Enumerable.Range(818, 35), Enumerable.Range(0, 1000).Select(GetItemNoFromModelNo).Where(item => item != 0).Order());
}
