using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.Rooms;

/// <summary>Copies between the core's records and those that a room keeps alike for all its members.</summary>
readonly unsafe struct SharedRecords(Core core)
{
    const int Reads = 0, TakesAll = 1, TakesGimmicks = 3;

    /// <summary>Mode 0 reads, 1 takes all, 2 takes what follows the players between stages, 3 the gimmicks too.</summary>
    public void Flags(OrvelParmanentParam* flags, int mode)
    {
        if (flags == null || mode is < Reads or > TakesGimmicks || mode != Reads && core.Remote.IsAlone) return;
        if (mode != Reads) core.Remote.Home.Keep();
        Copy(flags, mode);
    }

    public void Read(OrvelParmanentParam* flags) => Copy(flags, Reads);

    public void TakeAll(OrvelParmanentParam* flags) => Copy(flags, TakesAll);

    /// <summary>Items, equipment and commands of the member at a seat; mode 0 reads, 1 takes those of another's member.</summary>
    public void Items(int seat, ItemStorageParam* items, int mode)
    {
        var member = core.Roster.AtSeat(seat);
        if (items == null || member == null || mode is not (Reads or TakesAll) || mode == TakesAll && member == core.Roster.Leader) return;
        Share(&items->m_item, &member->m_item_array, 2200, mode);
        Share(&items->m_equip, &member->m_equipPos_array, 8, mode);
        Share(&items->m_comlist, &member->m_comlist_array, 16, mode);
        Share(&items->currentWeaponIdxComList, &member->m_currentWeaponIdxComList, 2, mode);
        var body = core.World.Party.At(seat);
        if (mode == Reads)
        {
            items->currentWeaponItem = (short)(body?.Weapon ?? 0);
            return;
        }
        if (Bag.IsWeapon(items->currentWeaponItem)) body?.Wielded = items->currentWeaponItem;
        Roster.DropUnknown(member->m_equipPos_array);
        Roster.DropUnknown(member->m_comlist_array);
        Status.Refresh(member, core.Blocks.Items);
    }

    static void Share(void* shared, void* own, int bytes, int mode)
    {
        if (mode == Reads) Buffer.MemoryCopy(own, shared, bytes, bytes);
        else Buffer.MemoryCopy(shared, own, bytes, bytes);
    }

    void Copy(OrvelParmanentParam* flags, int mode)
    {
        // What this core does not keep reads as unset, whatever the room's memory held before.
        if (mode == Reads) *flags = default;
        var game = core.Blocks.Game;
        Share(&flags->m_evtWord, &game->m_evtWord_top, 512, mode);
        Share(&flags->m_evtFlag, &game->m_evtFlag_top, 256, mode);
        Share(&flags->m_bitSpawn, core.Blocks.Spawned, 72, mode);
        if (mode is Reads or TakesAll or TakesGimmicks) Share(&flags->m_gimmickFlag, &game->m_gimmickFlag_top, 32, mode);
        if (mode is not (Reads or TakesAll)) return;
        Share(&flags->m_year, &game->m_year, 4, mode);
        Share(&flags->m_mana, &game->m_mana, 4, mode);
        Share(&flags->m_xtalAttribute, &game->m_xtalAttrib, 4, mode);
        Share(&flags->m_clear, &game->m_clear_top, 64, mode);
        Share(&flags->m_water, &game->m_water_top, 64, mode);
        Share(&flags->m_hostFlag, &game->m_hostFlag_top, 16, mode);
    }
}
