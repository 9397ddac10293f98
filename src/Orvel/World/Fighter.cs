using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>Somebody who can strike and be struck.</summary>
abstract unsafe class Fighter(Core core, OrvelObjectType type, int index, int handle) : WorldObject(core, type, index, handle)
{
    const float FlashFading = 0.1f;

    public Stat Stat => (Stat)Shared->m_stat;

    /// <summary>Frames since it began what it is doing.</summary>
    public int Frame => Shared->m_frame;

    public abstract ref ushort Health { get; }

    public abstract ushort MostHealth { get; }

    public bool IsAlive => IsPresent && Health > 0;

    /// <summary>Takes a blow; answers whether it did harm.</summary>
    public abstract bool Suffer(Fighter from, int strength, int ailment);

    public void Enter(Stat stat, int part = 0)
    {
        Follow(stat, part);
        Core.Client.Call(FuncLOIII.OnChangeStat, Handle, (int)stat, part, 0);
    }

    /// <summary>Does what it does on the device of another member.</summary>
    public void Follow(Stat stat, int part)
    {
        Shared->m_stat = (short)stat;
        Shared->m_subStat = (short)part;
        Shared->m_frame = Shared->m_subFrame = 0;
    }

    /// <summary>Lowers the hit points and shows it. In a room the change is told to the others.</summary>
    protected void Lose(Fighter from, int amount)
    {
        var left = Math.Max(Health - amount, 0);
        Core.Client.Call(FuncLOOOIII.OnUpdateHp, Handle, from.Handle, 0, left - Health, left, 0);
        Health = (ushort)left;
        Shared->m_flash = 1;
        Shared->m_bitFlags |= SharedParamFlagMask.IsHpChangeFlagMask;
    }

    protected void ShowHealth()
    {
        Shared->m_nowHP = Health;
        Shared->m_maxHP = MostHealth;
        Shared->m_flash = Math.Max(Shared->m_flash - FlashFading, 0);
    }

    /// <summary>Whether a point lies before it, within a reach and an angle to each side.</summary>
    protected bool Faces(Vector3 point, float reach, float angle)
    {
        var way = point - Position;
        return Flat.Length(way) <= reach && Flat.Off(Flat.Heading(way), Heading) <= angle;
    }
}
