/*
 * Keeps the cached block list in step with the service: Add puts the one player from its answer
 * into the cache, and Listup hands over the answer's whole array. Without a database both answers
 * leave the cache untouched.
 */
namespace Velmor.Game.Web;

/// <summary>The actions that block a player, and list those who are blocked.</summary>
public sealed class BlockApiController(ApiController client)
{
    public IWebApiRequestManager<BlockAddRequest, BlockAddResponse> Add { get; } =
        new WebApiRequestManager<BlockAddRequest, BlockAddResponse>(client, "/block/add")
        {
            Take = answer => NetworkManager.Database?.Block.AddBlockUser(answer.user),
        };

    /// <summary>
    /// The request carries the cache's own LastAccessTime, or an empty text when there is no
    /// database.
    /// </summary>
    public IWebApiRequestManager<BlockListupRequest, BlockListupResponse> Listup { get; } =
        new WebApiRequestManager<BlockListupRequest, BlockListupResponse>(client, "/block/listup")
        {
            SingleRequest = SingleRequestType.LockNoneError,
            Fill = body => body.last_time = NetworkManager.Database?.Block.LastAccessTime ?? "",
            Take = answer => NetworkManager.Database?.Block.ReloadBlockList(answer.blocks),
        };
}
