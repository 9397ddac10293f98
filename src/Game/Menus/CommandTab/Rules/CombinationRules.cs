using Velmor.Game.Session;
using Velmor.Game.Text;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

/// <summary>Which neighbouring commands can be joined. A recipe is named by its row in <see cref="MenuData.s_Unite"/>.</summary>
/// <param name="keepsExceptionalWeapons">The pad form's rule: eight weapons take no magic.</param>
public sealed class CombinationRules(CommandArrangement slots, bool keepsExceptionalWeapons)
{
    public const int None = -1;
    public const int HasteRecipe = 0;
    public const int Pair = 2, Triple = 3;

    /// <summary>A second triple of haste has room only from this slot on.</summary>
    const int SecondHasteSlot = FirstEditable + Triple;

    public static string GetUniteName(int unitePos) => MenuData.s_Unite[unitePos].id switch
    {
        MenuData.FIRE_CHARGE => GameTextManager.GetText(MenuData.magicCharge[0]),
        MenuData.ICE_CHARGE => GameTextManager.GetText(MenuData.magicCharge[1]),
        MenuData.THUNDER_CHARGE => GameTextManager.GetText(MenuData.magicCharge[2]),
        var spell => ItemTable.ShortName(spell),
    };

    /// <summary>The first recipe of these commands in this order; a pair ends with 0.</summary>
    public int GetUnitePos(int command1, int command2, int command3)
    {
        short[] wanted = [Ingredient(command1), Ingredient(command2), Ingredient(command3)];
        return Array.FindIndex(MenuData.s_Unite, recipe => recipe.item.AsSpan().SequenceEqual(wanted));
    }

    /// <summary>The first slot of three single commands that make haste and hold <paramref name="pos"/>.</summary>
    public int CheckHaste(int pos, int numSlots)
    {
        for (var start = Math.Max(pos - (Triple - 1), FirstEditable); start <= pos && start + Triple <= numSlots; start++)
        {
            if (Enumerable.Range(start, Triple).All(IsFree) && RecipeAt(start, Triple) == HasteRecipe) return start;
        }
        return None;
    }

    /// <summary>What can be made with the neighbours; null for nothing, as always in a room.</summary>
    /// <param name="cnt">2 asks for the single command at <paramref name="pos"/>, 3 for the pair that begins there.</param>
    public UniteData? GetUniteData(int pos, int cnt) => RoomManager.IsSingleMode ? LookUp(pos, cnt) : null;

    /// <summary>All that is offered: first new combinations from slot to slot, then what extends a pair.</summary>
    public List<UniteHint> SelectHints() => [.. NewCombinations(), .. Extensions()];

    /// <summary>A rune counts as its stone.</summary>
    static int ConvertMagicRingArt2MagicStone(int command) => command switch
    {
        422 => MenuData.FIRE,
        423 => MenuData.FROST,
        424 => MenuData.THUNDER,
        425 => MenuData.CURE,
        426 => MenuData.LIFE,
        _ => command,
    };

    int ConvertWeaponCommand(int command)
    {
        var staysItself = keepsExceptionalWeapons && MenuData.UniteExceptionalItem.Contains(command);
        return MenuData.IsWeapon(command) && !staysItself ? MenuData.WEAPON : command;
    }

    short Ingredient(int command) => (short)ConvertMagicRingArt2MagicStone(ConvertWeaponCommand(command));

    bool IsFree(int pos) => pos >= FirstEditable && pos < slots.Count && !slots.IsCommandEmpty(pos) && slots.IsUniteCommandEmpty(pos);

    int RecipeAt(int start, int cnt) =>
        GetUnitePos(slots.commandList[start], slots.commandList[start + 1], cnt == Pair ? 0 : slots.commandList[start + 2]);

    UniteData? LookUp(int pos, int cnt)
    {
        if (cnt > Triple || slots.commandList[pos] == NoCommand) return null;
        var forward = IsFree(pos + cnt - 1) ? RecipeAt(pos, cnt) : None;
        var backward = IsFree(pos - 1) && (cnt == Pair || pos + 1 < slots.Count) ? RecipeAt(pos - 1, cnt) : None;
        if (backward != None) return new(pos - 1, backward, forward);
        if (forward != None) return new(pos, None, forward);
        return cnt == Pair && CheckHaste(pos, slots.Count) is not None and var start ? new(start, None, HasteRecipe) : null;
    }

    // Each slot of a haste triple finds it, so after the first find only one more slot may offer it.
    IEnumerable<UniteHint> NewCombinations()
    {
        int? nextHaste = null;
        for (var slot = FirstEditable; slot < slots.Count - 1; slot++)
        {
            if (!slots.IsUniteCommandEmpty(slot) || !slots.IsUniteCommandEmpty(slot + 1)) continue;
            if (GetUniteData(slot, Pair) is not { Forward: not None } found)
            {
                if (nextHaste is not null) nextHaste = SecondHasteSlot;
            }
            else if (found.Forward != HasteRecipe)
            {
                yield return new(slot, found.Forward);
            }
            else if (nextHaste is null || nextHaste == slot)
            {
                nextHaste ??= slot == FirstEditable ? SecondHasteSlot : None;
                yield return new(found.Start, HasteRecipe);
            }
        }
    }

    IEnumerable<UniteHint> Extensions()
    {
        foreach (var (start, _) in slots.Combinations.Where(spell => spell.Size == Pair))
        {
            if (GetUniteData(start, Triple) is not { } found) continue;
            if (found.Backward != None) yield return new(start - 1, found.Backward);
            if (found.Forward != None) yield return new(start, found.Forward);
        }
    }
}
