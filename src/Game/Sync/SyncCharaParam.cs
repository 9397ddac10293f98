namespace Velmor.Game.Sync;

/// <summary>A change of an object's life or state, as it is told in a room.</summary>
// WAITS: SyncCharaParam (its other fields, and how it travels)
public sealed class SyncCharaParam
{
    public int param1;
}
