using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>An item that lies in the field.</summary>
sealed class FieldItem(Core core, int index) : WorldObject(core, OrvelObjectType.PUBLIC_ITEMOBJ, index, FirstHandle + index)
{
    const int FirstHandle = 189;

    public int Item { get; set; }

    public int Money { get; set; }

    /// <summary>The same on all cores of a room, whichever slot it has there.</summary>
    public int UniqueId { get; set; }

    /// <summary>Frames before it is asked for again; a room may leave a request unanswered.</summary>
    public int Patience { get; set; }

    /// <summary>The frame in which the player laid it down as the host; null for all else.</summary>
    public int? LaidAt { get; set; }

    /// <summary>What the script says of it; null for what was dropped.</summary>
    public Placement? Placement { get; set; }

    public PartyMember? Carrier { get; set; }

    /// <summary>The way it flies in each frame until it touches the ground.</summary>
    public unsafe Vector3 Flight
    {
        get;
        set
        {
            field = value;
            Shared->m_stat = (short)(value == Vector3.Zero ? ItemStat.Resting : ItemStat.Flying);
        }
    }

    /// <summary>What kind of burden it is; none for what goes into the bag.</summary>
    public CarryItemType CarryKind { get; set; }

    public bool IsBurden => CarryKind != CarryItemType.CARRY_NULL;

    protected override void Arrived()
    {
        if (!Core.Remote.IsAlone) Core.Client.Call(FuncVO.NotifyPositionInitialized, Handle);
        if (CarryKind == CarryItemType.CARRY_XTAL && Core.Stage.Zone is { HasBadAir: true })
            Core.Effects.Start(CoreEffect.SafeSphere, this);
        else if (!IsBurden && Caravan.Bag.IsArtifact(Item)) Core.Effects.Start(CoreEffect.Gleam, this);
    }
}
