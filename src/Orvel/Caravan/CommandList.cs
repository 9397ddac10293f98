using Velmor.Boundary.Core;

namespace Velmor.Orvel.Caravan;

/// <summary>The eight commands of a member: attack, defence, then items and spells, some joined into one.</summary>
readonly unsafe struct CommandList(CaravanWork* owner)
{
    public const int Attack = 0, Defend = 1, Count = 8;

    const short Empty = -1;

    // Joined commands: the first slot holds the common spell, the others this.
    const short Inner = -1;

    public int Selected => owner == null ? Attack : owner->m_idxComList;

    /// <summary>The item or spell behind the selected command; 0 for attack, defence and nothing.</summary>
    public int SelectedItem => owner == null || Selected < 2 ? 0 : Math.Max((int)Spell(Selected), 0);

    /// <summary>A number that changes whenever the list does; never 0.</summary>
    public int Fingerprint
    {
        get
        {
            int print = owner->m_numComList;
            for (var slot = 0; slot < Count; slot++)
                print = (print * 1103 + owner->m_comlist_array[slot]) * 1103 + owner->m_UniteComList_array[slot];
            return print << 1 | 1;
        }
    }

    /// <summary>Empties the last slots that hold an item, until no more hold it than there are of it.</summary>
    public void Limit(int item, int most)
    {
        for (var slot = 2; slot < Count; slot++)
        {
            if (owner->m_comlist_array[slot] == item && --most < 0) Set(slot, Empty);
        }
    }

    public void Set(int slot, int item)
    {
        if (owner == null || slot is < 2 or >= Count) return;
        Part(First(slot), Length(First(slot)));
        owner->m_comlist_array[slot] = item is > 0 and < Memory.Blocks.ItemCount ? (short)item : Empty;
        if (slot == Selected && item <= 0) Select(Attack);
    }

    /// <summary>Stones fade with a victory, so one that is found is ready at once if there is room.</summary>
    public void PutInFreeSlot(int item)
    {
        for (var slot = 2; slot < Math.Min((int)owner->m_numComList, Count); slot++)
        {
            if (owner->m_comlist_array[slot] != Empty) continue;
            Set(slot, item);
            return;
        }
    }

    public void Unite(int start, int count, int spell)
    {
        if (owner == null || start < 2 || count is < 2 or > 3 || start + count > Count) return;
        for (var slot = start; slot < start + count; slot++) Part(First(slot), Length(First(slot)));
        owner->m_UniteComList_array[start] = (short)spell;
        for (var slot = start + 1; slot < start + count; slot++) owner->m_UniteComList_array[slot] = Inner;
        Select(First(Selected));
    }

    public void Part(int start, int count)
    {
        if (owner == null || start < 0 || count < 1 || start + count > Count) return;
        for (var slot = start; slot < start + count; slot++) owner->m_UniteComList_array[slot] = 0;
    }

    /// <summary>Moves the selection to the next filled command on one side.</summary>
    public void Turn(int way)
    {
        if (owner == null) return;
        var count = Math.Clamp((int)owner->m_numComList, 2, Count);
        var slot = Selected;
        do
            slot = (slot + way + count) % count;
        while (slot > Defend && (owner->m_comlist_array[slot] == Empty || owner->m_UniteComList_array[slot] == Inner));
        owner->m_idxComList = (short)slot;
    }

    public void Select(int slot)
    {
        if (owner != null) owner->m_idxComList = (short)slot;
    }

    public void Clear()
    {
        for (var slot = 0; slot < Count; slot++)
        {
            owner->m_comlist_array[slot] = Empty;
            owner->m_UniteComList_array[slot] = 0;
        }
        owner->m_idxComList = Attack;
    }

    short Spell(int slot) =>
        owner->m_UniteComList_array[slot] > 0 ? owner->m_UniteComList_array[slot] : owner->m_comlist_array[slot];

    int First(int slot)
    {
        while (slot > 0 && owner->m_UniteComList_array[slot] == Inner) slot--;
        return slot;
    }

    int Length(int first)
    {
        var length = 1;
        while (first + length < Count && owner->m_UniteComList_array[first + length] == Inner) length++;
        return length;
    }
}
