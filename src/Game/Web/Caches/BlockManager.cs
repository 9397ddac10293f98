namespace Velmor.Game.Web;

/// <summary>The players whom the user has blocked. Beyond the limit the oldest block goes, as it does at the service.</summary>
public sealed class BlockManager
{
    public const int LIMIT_BLOCK = 100;

    /// <summary>Oldest first.</summary>
    readonly OrderedDictionary<string, BlockUserData> blockMap = [];

    /// <summary>The time of the newest block taken in. The next list asks only for later ones.</summary>
    public string LastAccessTime { get; private set; } = "";

    public bool IsBlocking(string userId) => blockMap.ContainsKey(userId);

    /// <summary>A live view of the ids.</summary>
    public IReadOnlyCollection<string> GetBlockUsers() => blockMap.Keys;

    /// <summary>False when the user is blocked already.</summary>
    public bool AddBlockUser(BlockUserData user)
    {
        if (!blockMap.TryAdd(user.id, user)) return false;
        if (blockMap.Count > LIMIT_BLOCK) blockMap.RemoveAt(0);
        LastAccessTime = user.updated_at;
        return true;
    }

    public bool UnBlockUser(string userId)
    {
        if (!blockMap.Remove(userId)) return false;
        if (blockMap.Count > 0) LastAccessTime = blockMap.Values.Select(user => user.updated_at).Aggregate(ServiceTime.Later);
        return true;
    }

    /// <summary>Adds to what is held.</summary>
    public void ReloadBlockList(IEnumerable<BlockUserData> _response)
    {
        foreach (var user in _response.OrderBy(user => user.updated_at, StringComparer.Ordinal)) AddBlockUser(user);
    }

    public void ClearAll()
    {
        blockMap.Clear();
        LastAccessTime = "";
    }
}
