namespace Velmor.Game.Sync;

/// <summary>What all members of a room know an object of the core by.</summary>
// WAITS: ObjUID (its other operations, and how it travels)
public sealed class ObjUID
{
    public short orvelNo;

    /// <summary>-1 for none.</summary>
    public long uniqueId = -1;

    public static long GetUniqueId(int category, int number) => (long)category << 32 | (uint)number;
}
