namespace Velmor.Game.Sync;

/// <summary>The items that lie in the host's stage.</summary>
public sealed class ItemSyncRequestParam
{
    /// <summary>How many entries count.</summary>
    public int num;

    public int[]? itemId;
    public int[]? uniqueId;
}
