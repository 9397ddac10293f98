using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>Somebody who can strike and be struck.</summary>
abstract unsafe class Fighter : WorldObject
{
    const float FlashFading = 0.1f;

    protected Fighter(Core core, OrvelObjectType type, int index, int handle) : base(core, type, index, handle) =>
        Ailments = new Ailments(core, this);

    /// <summary>The record of its strength, which the client reads in place.</summary>
    public abstract CGObjWork* Body { get; }

    /// <summary>Another member of the room drives it.</summary>
    public abstract bool IsRemote { get; }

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

    /// <summary>Takes a blow; answers whether it did harm. On a remote body it is only seen.</summary>
    public abstract bool Suffer(Fighter from, Harm harm);

    public void CountFrame()
    {
        if (!IsPresent || Stat != Stat.Dead && Ailments.Hold) return;
        Shared->m_frame++;
        Shared->m_subFrame++;
    }

    /// <param name="detail">Goes to the other members with the state: the spell that is being cast.</param>
    public void Enter(Stat stat, int part = 0, int detail = 0)
    {
        Begin(stat, part);
        Core.Client.Call(FuncLOIII.OnChangeStat, Handle, (int)stat, part, detail);
    }

    /// <summary>Is somewhere else at once; hair and cloth do not fly after it.</summary>
    public void Warp(Vector3 place)
    {
        Position = place;
        Core.Client.Call(FuncVOP.ObjectSetPosition, Handle, ref place);
        var still = new ResetDynamicsExParam();
        Core.Client.Call(FuncVOP.ObjectResetDynamicsEX, Handle, ref still);
    }

    /// <summary>Does what it does on the device of the member who drives it.</summary>
    public abstract void Follow(Stat stat, int part, int detail);

    /// <summary>Takes the hit points that it has there.</summary>
    public virtual void FollowHealth(int now, int most)
    {
        if (now < Health && most == MostHealth) Flash();
        Body->m_hpMax = (ushort)most;
        Health = (ushort)now;
        ShowHealth();
    }

    protected void Begin(Stat stat, int part = 0)
    {
        Shared->m_stat = (short)stat;
        Shared->m_subStat = (short)part;
        Shared->m_frame = Shared->m_subFrame = 0;
    }

    /// <summary>Lowers the hit points and shows it.</summary>
    protected void Lose(Fighter from, int amount)
    {
        SetHealth(from, Math.Max(Health - amount, 0));
        Flash();
    }

    /// <summary>In a room the change is told to the others.</summary>
    protected void SetHealth(Fighter from, int points)
    {
        Core.Client.Call(FuncLOOOIII.OnUpdateHp, Handle, from.Handle, 0, points - Health, points, MostHealth);
        Health = (ushort)points;
        Shared->m_nowHP = Health;
    }

    /// <summary>Lets the others ask for place and hit points, and asks for them if another member drives it.</summary>
    protected void JoinRoom()
    {
        if (Core.Remote.IsAlone) return;
        Core.Client.Call(FuncVO.NotifyPositionInitialized, Handle);
        Core.Client.Call(FuncVO.NotifyHpSynchronizable, Handle);
        if (IsRemote) Core.Client.Call(FuncVO.RequestHp, Handle);
    }

    /// <summary>The client writes the place of a remote body into the record, and its heading beside it.</summary>
    protected void FollowHeading()
    {
        const float Most = 4 * Flat.HalfTurn;

        // The client leads the body after its owner's no faster than this; without a speed it would jump from sample to sample.
        const float Pursuit = 5;
        Shared->m_speed = Pursuit;
        if (MathF.Abs(Shared->m_dstrot.Y) <= Most) Heading = Flat.Wrap(Shared->m_dstrot.Y);
    }

    protected void ShowHealth()
    {
        Shared->m_nowHP = Health;
        Shared->m_maxHP = MostHealth;
        Shared->m_flash = Math.Max(Shared->m_flash - FlashFading, 0);
    }

    /// <summary>Whether a point lies before it, within a reach and an angle to each side.</summary>
    public bool Faces(Vector3 point, float reach, float angle)
    {
        var way = point - Position;
        return Flat.Length(way) <= reach && Flat.Off(Flat.Heading(way), Heading) <= angle;
    }

    void Flash()
    {
        Shared->m_flash = 1;
        Shared->m_bitFlags |= SharedParamFlagMask.IsHpChangeFlagMask;
    }
}
