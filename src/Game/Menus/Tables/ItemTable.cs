using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Menus;

/// <summary>What only the core knows of an item.</summary>
public static unsafe class ItemTable
{
    /// <summary>The empty first row for what is no item: ids also come from saves and from other players.</summary>
    public static ref readonly CRomItemWork Row(int id) => ref GameProxy.itemWork[(uint)id < SaveDataConst.ITEM_TBL_SZ ? id : 0];

    /// <summary>The name as lists write it.</summary>
    /// <param name="inLines">Broken for a narrow cell.</param>
    public static string ShortName(int id, bool inLines = false) =>
        OrvelEngine.Instance?.GetName(OrvelEngine.NameType.ShortItemName, id, inLines) ?? "";

    /// <summary>The one of a member's four places in which the item is worn; null for what isn't worn.</summary>
    public static int? PlaceOf(int id)
    {
        var bits = Row(id).m_equip;
        if ((bits & EQConst.EQ_WEAPON) != 0) return EQConst.EQTYPE_WEAPON;
        if ((bits & EQConst.EQ_ARMOR1) != 0) return EQConst.EQTYPE_ARMOR;
        if ((bits & EQConst.EQ_SUB_ARMOR) != 0) return EQConst.EQTYPE_SUB_ARMOR;
        return (bits & EQConst.EQ_ACCE) != 0 ? EQConst.EQTYPE_ACCE : null;
    }

    /// <summary>The first tribe that can wear the item. One that names no tribe is for all.</summary>
    public static int FirstTribe(int id)
    {
        var tribes = Row(id).m_equip & EQConst.TRIBE_MASK;
        return tribes == 0 ? 0 : BitOperations.TrailingZeroCount(tribes);
    }

    /// <summary>How many the caravan keeps in its storage.</summary>
    public static int StoredCount(int id) => GameProxy.gameWork->m_ItemStorage[id];
}
