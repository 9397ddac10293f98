/*
 * Describes the chosen recipe as a SmithDetail for the smith's panel. UpdateSmith finds the recipe
 * and the item that it makes for the member's tribe, then gathers the attribute text, the wearers
 * and the material lines from the other methods. The attribute text is one string with tags from
 * SetTextAlpha; each text layer of the panel gets the whole string and one tag. Worn items are
 * read anew for the comparison, but material counts are those of the last ReadInventory.
 */
using System.Numerics;
using Velmor.Game.Menus;
using Velmor.Game.Text;
using static Velmor.Game.Menus.EQConst;
using static Velmor.Game.Shop.SetTextAlpha;

namespace Velmor.Game.Shop;

// The texts with which a smith describes the chosen recipe.
partial class ShopController
{
    public const string PLUS = " +";
    public const string MINUS = " -";

    public static SmithDetail.Wearers UpdateRace(int equip)
    {
        var raceType = equip & TRIBE_MASK;
        var label = raceType switch
        {
            RACE_ALL => GameTextManager.GetText(MenuText.All),
            RACE_DOVN or RACE_PIMZ or RACE_OSKR or RACE_VRLN =>
                GameTextManager.GetText(MenuData.raceNames[BitOperations.Log2((uint)raceType)]),
            _ => "",
        };
        // Neither bit, or both, counts as EitherSex.
        var sex = (equip & SEX_MASK) switch
        {
            RACE_GIRL => 0,
            RACE_BOY => 1,
            _ => SmithDetail.Wearers.EitherSex,
        };
        return new(label, raceType, sex);
    }

    /// <summary>Null without a chosen row, and for a recipe that the table lacks.</summary>
    public SmithDetail? UpdateSmith()
    {
        // In a smith's list the chosen row's item number is also the recipe's number.
        if (recipeItemData.Find(ItemNumber) is not { } recipe) return null;
        var result = GetSmithItem(recipe.RecipeID);
        // An item bound to one gender is described as fit for all tribes with that gender; for
        // others the item's own m_equip decides.
        var wearers = GenderedItems.WearerOf(result) is { } sex
            ? UpdateRace(RACE_ALL) with { Sex = sex }
            : UpdateRace(GetSelectItem(result).m_equip);
        return new(result, UpdateItemAttributes(result), wearers, UpdateItemMaterials(recipe.MaterialItems));
    }

    public string UpdateItemAttributes(int createItemId)
    {
        inUse.Read();
        var item = GetSelectItem(createItemId);
        if (MenuData.IsWeapon(createItemId))
        {
            var attack = ValueLine(ShopText.Type.SmithAttackText, item.m_valueA, MenuData.IsWeapon);
            // For a weapon m_valueB is the number of another item, whose short name becomes the
            // second line.
            return item.m_valueB == NO_ITEM_NO
                ? attack
                : $"{attack}{TAG_BLACK}\n{ShopText.GetText(ShopText.Type.SmithSpecialText)}  {ItemTable.ShortName(item.m_valueB)}";
        }
        if (MenuData.IsArmor(createItemId) || MenuData.IsSubArmor(createItemId))
        {
            Func<int, bool> isOfItsClass = MenuData.IsArmor(createItemId) ? MenuData.IsArmor : MenuData.IsSubArmor;
            var defence = ValueLine(ShopText.Type.SmithDeffenceText, item.m_valueA, isOfItsClass);
            return item.m_attribA == BOOST_NONE ? defence : $"{defence}{TAG_BLACK}\n{BoostLine(item.m_attribA, item.m_valueB)}";
        }
        if (!MenuData.IsAccessory(createItemId)) return TAG_BLACK;
        // For these boosts the strength is in m_valueA: 10 gives " -10" for a reduction and " +10"
        // for an increase. The strength of a resistance is in m_valueB and is added by BoostLine.
        var amount = (int)item.m_attribA switch
        {
            BOOST_REDUCE_CAST or BOOST_REDUCE_CHARGE or BOOST_REDUCE_MAGIC => $"{TAG_MINUS}{MINUS}{item.m_valueA}",
            BOOST_INCREASE_MAGIC or BOOST_CHARGE_DAMAGE or BOOST_MAGIC_DAMAGE => $"{TAG_PLUS}{PLUS}{item.m_valueA}",
            _ => "",
        };
        return $"{TAG_BLACK}{TAG_BLACK}{BoostLine(item.m_attribA, item.m_valueB)}{amount}";
    }

    public SmithDetail.Material[] UpdateItemMaterials(MaterialItem materials)
    {
        // The array has its full length even for fewer needs; the remaining places keep default
        // values.
        var lines = new SmithDetail.Material[MaterialItem.MAX_NUM];
        // With 3 held and 5 needed the text is "x03/05" and the flag is false.
        foreach (var (place, (id, needed)) in materials.Needs.Index())
            lines[place] = new(ItemTable.ShortName(id), $"x{GetItemCount(id):00}/{needed:00}", GetItemCount(id) >= needed);
        return lines;
    }

    static string BoostLine(int boost, int resistance)
    {
        var name = boost is > BOOST_NONE and <= BOOST_WUZ ? GameTextManager.GetText(MenuData.attributeLabels[boost]) : "";
        var amount = boost is >= BOOST_ENDURE_FIRE and <= BOOST_ENDURE_STONE ? $"{TAG_PLUS}{PLUS}{resistance}" : "";
        return $"{ShopText.GetText(ShopText.Type.SmithMaterialText)}  {TAG_SPECIAL}{name}{amount}";
    }

    /// <summary>With the difference to the first worn item of the same class, if there is one.</summary>
    string ValueLine(ShopText.Type label, int value, Func<int, bool> isOfItsClass)
    {
        var line = $"{TAG_BLACK}{ShopText.GetText(label)}  {TAG_EQUIPMENT}{value}";
        foreach (var worn in inUse.Equipment)
        {
            if (!isOfItsClass(worn)) continue;
            var difference = value - GetSelectItem(worn).m_valueA;
            // A value of 30 against a worn 24 gives "(+6)", and against 35 "(-5)"; the number is
            // negated there because the minus is already in the text. Equal values give "(+0)".
            return difference >= 0 ? $"{line}{TAG_PLUS} (+{difference})" : $"{line}{TAG_MINUS} (-{-difference})";
        }
        return line;
    }
}
