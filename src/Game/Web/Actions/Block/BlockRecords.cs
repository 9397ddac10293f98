/*
 * Bodies of the two block actions: a block is requested by the player's id alone, while the
 * answers bring full records for the cache.
 */
namespace Velmor.Game.Web;

public sealed class BlockAddRequest : ApiRequestData
{
    public string user = "";
}

public sealed class BlockAddResponse : ResponseHeader
{
    public BlockUserData user = new();
}

public sealed class BlockListupRequest : ApiRequestData
{
    /// <summary>Only blocks after this time are asked for.</summary>
    public string last_time = "";
}

public sealed class BlockListupResponse : ResponseHeader
{
    public BlockUserData[] blocks = [];
}
