using Velmor.Net.Serialization;

namespace Velmor.Game.Web;

/// <summary>What a room is told of the caravan member whom a player leads.</summary>
[QuorlClass("velmor.SyncCaravanParam")]
public sealed class SyncCaravanParam
{
    public const int NameLength = 17;
    public const int EquipCount = 4;

    /// <summary>In the core's encoding.</summary>
    public byte[] name = new byte[NameLength];

    public int slotId;
    public int romId;
    public int textureId;
    public int voiceId;
    public int memory;
    public int[] equip = new int[EquipCount];

    /// <summary>The imitated look; 0 for none.</summary>
    public int monomane;
}
