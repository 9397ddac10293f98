using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>Somebody who can strike and be struck.</summary>
abstract unsafe class Fighter : WorldObject
{
    const float FlashFading = 0.1f;

    protected Fighter(Core core, OrvelObjectType type, int index, int handle) : base(core, type, index, handle) =>
        Ailments = new Ailments(core, this);

    /// <summary>The record of its strength, which the client reads in place.</summary>
    public abstract CGObjWork* Body { get; }

    public Ailments Ailments { get; }

    public Stat Stat => (Stat)Shared->m_stat;

    /// <summary>Frames in which it has done what it is doing; those that it stood still in do not count.</summary>
    public int Frame => Shared->m_frame;

    public ref ushort Health => ref Body->m_hpNow;

    public ushort MostHealth => Body->m_hpMax;

    public bool IsAlive => IsPresent && Health > 0;

    /// <summary>Where blows land.</summary>
    public Vector3 Chest => Position + new Vector3(0, Radius + 4, 0);

    /// <summary>What its blow or spell brings.</summary>
    public abstract Harm Deals(int item, int step);

    /// <summary>Takes a blow; answers whether it did harm.</summary>
    public abstract bool Suffer(Fighter from, Harm harm);

    public void CountFrame()
    {
        if (!IsPresent || Stat != Stat.Dead && Ailments.Hold) return;
        Shared->m_frame++;
        Shared->m_subFrame++;
    }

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
