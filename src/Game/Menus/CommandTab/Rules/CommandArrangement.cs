using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

/// <summary>The member's command slots and their combinations, as the core held them at the last <see cref="Read"/>.</summary>
public sealed class CommandArrangement
{
    /// <summary>The two before it are attack and defence.</summary>
    public const int FirstEditable = 2;

    public const int NoCommand = -1;

    // A combination has its spell in its first slot, and Inner in the others.
    const short Single = 0, Inner = -1;
    const int LargestCombination = 3;

    public short[] commandList { get; } = new short[OrvelConstValue.COMMAND_MAX];

    public short[] uniteComList { get; } = new short[OrvelConstValue.COMMAND_MAX];

    /// <summary>How many slots the member can use.</summary>
    public int Count { get; set; }

    /// <summary>A spell that a damaged save left without a second slot is none.</summary>
    public IEnumerable<Combination> Combinations => Enumerable.Range(FirstEditable, uniteComList.Length - FirstEditable)
        .Where(slot => uniteComList[slot] > 0)
        .Select(start => new Combination(start, SizeAt(start)))
        .Where(spell => spell.Size > 1);

    /// <summary>False, and nothing is read, while there is no member.</summary>
    public bool Read()
    {
        if (Player.GetReadyPlayer() is not { } player) return false;
        player.GetCommandList(commandList);
        player.GetUniteCommandList(uniteComList);
        Count = Math.Min((int)player.GetNumCommandSlots(), commandList.Length);
        return true;
    }

    public int GetCombineSlotCount() => Combinations.Count();

    public bool IsCommandEmpty(int pos) => pos >= FirstEditable && pos < Count && commandList[pos] < 0;

    public bool IsUniteCommandEmpty(int pos) => uniteComList[pos] == Single;

    /// <summary>The size of the combination that a slot belongs to; 1 for a single command.</summary>
    public int UnitedCount(int pos) => Combinations.FirstOrDefault(spell => spell.Holds(pos), new(pos, 1)).Size;

    int SizeAt(int start) => 1 + uniteComList.Skip(start + 1).Take(LargestCombination - 1).TakeWhile(entry => entry == Inner).Count();
}

/// <summary>Neighbouring slots that make one spell.</summary>
public readonly record struct Combination(int Start, int Size)
{
    public bool Holds(int slot) => slot >= Start && slot < Start + Size;
}
