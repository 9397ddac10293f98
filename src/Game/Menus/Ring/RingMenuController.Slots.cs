using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

// The member's eight slots: which can be selected, how far apart they are, and what a combination holds.
partial class RingMenuController
{
    const int AttackSlot = 0, DefendSlot = 1;
    const short Empty = -1;

    // A combination has its spell in the first slot of uniteComList, and Inner in the others.
    const short Single = 0, Inner = -1;

    readonly short[] commandList = new short[OrvelConstValue.COMMAND_MAX];
    readonly short[] uniteComList = new short[OrvelConstValue.COMMAND_MAX];

    static Player? Member => Player.GetReadyPlayer();

    static int SlotCount => Math.Min((int?)Member?.GetNumCommandSlots() ?? 0, OrvelConstValue.COMMAND_MAX);

    /// <summary>The next slot on one side that can be selected.</summary>
    public int GetNearIndex(int index, bool isPrev)
    {
        for (var steps = 0; steps < SlotCount; steps++)
        {
            index = Neighbour(index, isPrev);
            if (IsSelectable(index)) return index;
        }
        return AttackSlot;
    }

    /// <summary>The steps of the shorter way, negative when it leads backwards. Of two equal ways it takes the last direction.</summary>
    public int GetAutoMoveCount(int currentIndex, int targetIndex)
    {
        var backwards = CountSteps(currentIndex, targetIndex, isPrev: true);
        var forwards = CountSteps(currentIndex, targetIndex, isPrev: false);
        if (backwards != forwards) return backwards < forwards ? -backwards : forwards;
        if (forwards != 0) nowMoveAnimUp = moveCommandUp;
        return moveCommandUp ? -backwards : forwards;
    }

    /// <summary>The steps of the way in the last direction, negative when that is forwards.</summary>
    public int GetMoveCount(int currentIndex, int targetIndex) =>
        CountSteps(currentIndex, targetIndex, moveCommandUp) * (moveCommandUp ? 1 : -1);

    /// <summary>The first slot of the combination that a slot belongs to.</summary>
    public int SearchCombiTop(int idx)
    {
        while (idx > 0 && uniteComList[idx] == Inner) idx--;
        return idx;
    }

    /// <summary>How many slots the combination takes that a slot belongs to; 1 for a single command.</summary>
    public int GetNumCombi(int idx)
    {
        Member?.GetUniteCommandList(uniteComList);
        if (uniteComList[idx] == Single) return 1;
        var first = SearchCombiTop(idx);
        var count = 1;
        while (first + count < SlotCount && uniteComList[first + count] == Inner) count++;
        return count;
    }

    /// <summary>Whether a slot belongs to a spell that charges a weapon, and in which slots the two stand.</summary>
    public bool GetMagicCharge(int idxComList, out int magicSlot, out int weaponSlot)
    {
        var count = GetNumCombi(idxComList);
        magicSlot = SearchCombiTop(idxComList);
        var isCharge = count > 1 && ElementOf(uniteComList[magicSlot]) >= 0;
        weaponSlot = isCharge ? Array.FindIndex(commandList, magicSlot, count, static item => MenuData.IsWeapon(item)) : -1;
        return weaponSlot >= 0;
    }

    /// <summary>0 for a weapon charged with fire, 1 with ice, 2 with thunder; else -1.</summary>
    public int GetWeaponAttrib(int idxComList) => GetMagicCharge(idxComList, out var magic, out _) ? ElementOf(uniteComList[magic]) : -1;

    /// <summary>What a slot stands for: its item, the spell of its combination, or the weapon which that charges.</summary>
    public int GetCmdListItem(int idxCmdList)
    {
        if (idxCmdList <= DefendSlot || GetNumCombi(idxCmdList) == 1) return commandList[idxCmdList];
        return GetMagicCharge(idxCmdList, out var first, out var weapon) ? commandList[weapon] : uniteComList[first];
    }

    public string GetCmdListItemName(int idxComList, bool updateCommandList)
    {
        if (updateCommandList) Member?.GetCommandList(commandList);
        if (GetWeaponAttrib(idxComList) is >= 0 and var element) return GameTextManager.GetText(MenuData.magicCharge[element]);
        return GetCmdListItem(idxComList) is >= 0 and var item ? ItemTable.ShortName(item) : "";
    }

    static int ElementOf(int spell) => spell switch
    {
        MenuData.FIRE_CHARGE => 0,
        MenuData.ICE_CHARGE => 1,
        MenuData.THUNDER_CHARGE => 2,
        _ => -1,
    };

    static int Neighbour(int index, bool isPrev)
    {
        index += isPrev ? -1 : 1;
        return index < 0 ? SlotCount - 1 : index < SlotCount ? index : 0;
    }

    bool IsFilled(int slot) => slot <= DefendSlot || commandList[slot] != Empty;

    bool IsSelectable(int slot) => slot <= DefendSlot || commandList[slot] != Empty && uniteComList[slot] != Inner;

    int CountSteps(int from, int to, bool isPrev)
    {
        var count = 0;
        for (var steps = 0; steps < SlotCount && from != to; steps++)
        {
            from = Neighbour(from, isPrev);
            if (IsSelectable(from)) count++;
        }
        return count;
    }
}
