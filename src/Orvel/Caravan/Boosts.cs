using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Caravan;

/// <summary>What all that a member wears brings beside strength and defence.</summary>
readonly unsafe struct Boosts(CaravanWork* member, CRomItemWork* items)
{
    public int this[Boost boost]
    {
        get
        {
            var amount = 0;
            foreach (var item in member->m_equipPos_array)
            {
                if (item is > 0 and < Blocks.ItemCount && items[item].m_attribA == (int)boost) amount += items[item].m_valueB;
            }
            return amount;
        }
    }

    /// <summary>How long an ailment lasts on the member; not at all when it is guarded against it.</summary>
    public int Shorten(Ailment ailment, int frames)
    {
        var guard = ailment switch
        {
            Ailment.Burning => Boost.AgainstFire,
            Ailment.Frozen => Boost.AgainstFrost,
            Ailment.Slowed => Boost.AgainstSlowing,
            Ailment.Stopped => Boost.AgainstStopping,
            Ailment.Poison => Boost.AgainstPoison,
            _ => Boost.AgainstStone,
        };
        return this[guard] > 0 ? 0 : frames / (1 + this[Boost.ShortAilments]);
    }
}
