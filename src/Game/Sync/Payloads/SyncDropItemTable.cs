/*
 * Pairs a monster's id with its item numbers; items may be null.
 */
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>What one monster drops.</summary>
public sealed class SyncDropItemTable
{
    public const int ItemCount = 4;

    [NeverAbsent] public ObjUID monster = new();
    public int[]? items;
}
