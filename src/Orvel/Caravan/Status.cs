using Velmor.Boundary.Core;

namespace Velmor.Orvel.Caravan;

/// <summary>A member's strength, magic, defence and hearts, from tribe, equipment and artifacts.</summary>
static unsafe class Status
{
    /// <summary>In half hearts; the picture has room for eight.</summary>
    public const int MostHealth = 16;

    const int FirstHealth = 8;
    const short FirstCommands = 4;

    // Dovran, Pimsy, Oska, Varlin
    static readonly (ushort Strength, ushort Magic, ushort Defence)[] Tribes = [(12, 10, 10), (10, 10, 14), (10, 14, 8), (14, 8, 9)];

    public static void Refresh(CaravanWork* member, CRomItemWork* items)
    {
        var tribe = Tribes[member->m_family & 3];
        ref var body = ref member->m_base;
        body.m_str = (ushort)(tribe.Strength + Owned(member, 339, 369));
        body.m_iq = (ushort)(tribe.Magic + Owned(member, 370, 399));
        body.m_vit = (ushort)(tribe.Defence + Owned(member, 400, 417));
        member->m_numOrgComList = FirstCommands;
        member->m_numComList = (short)Math.Min(FirstCommands + Owned(member, 418, 421), CommandList.Count);
        body.m_hpMax = (ushort)Math.Min(FirstHealth + 2 * Owned(member, 430, 437), MostHealth);
        body.m_hpNow = Math.Min(body.m_hpNow, body.m_hpMax);
        member->m_offense = ValueOf(member->m_equipPos_array[0], items);
        body.m_str += member->m_offense;
        for (var place = 1; place < 3; place++) body.m_vit += ValueOf(member->m_equipPos_array[place], items);
    }

    /// <summary>The strength of a weapon, the defence of an armour; 0 for an empty place.</summary>
    public static ushort ValueOf(int item, CRomItemWork* items) =>
        item is > 0 and < Memory.Blocks.ItemCount ? items[item].m_valueA : (ushort)0;

    static int Owned(CaravanWork* member, int first, int last)
    {
        var owned = 0;
        for (var item = first; item <= last; item++) owned += member->m_item_array[item] > 0 ? 1 : 0;
        return owned;
    }
}
