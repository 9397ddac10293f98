/*
 * Follows, unfollows, lists and finds players, and carries the results into the caches.
 * Application, Cancel and Listup each have a Take step that updates NetworkManager.Database, and
 * do nothing there when it is null. Code and Search have none, so whoever sends them must read the
 * code or the id from the answer.
 */
namespace Velmor.Game.Web;

/// <summary>The actions between players. Following is one-way; two who follow each other are friends.</summary>
public sealed class FriendApiController(ApiController client)
{
    /// <summary>Follows a user.</summary>
    public IWebApiRequestManager<FriendApplicationRequest, FriendApplicationResponse> Application { get; } =
        new WebApiRequestManager<FriendApplicationRequest, FriendApplicationResponse>(client, "/friend/application") { Take = TakeFollow };

    /// <summary>Stops following a user.</summary>
    public IWebApiRequestManager<FriendCancelRequest, FriendCancelResponse> Cancel { get; } =
        new WebApiRequestManager<FriendCancelRequest, FriendCancelResponse>(client, "/friend/cancel")
        {
            Take = answer => NetworkManager.Database?.Friend.UnFollow(answer.user),
        };

    /// <summary>
    /// Has no Fill step, so last_time stays empty unless the sender sets it.
    /// </summary>
    public IWebApiRequestManager<FriendListupRequest, FriendListupResponse> Listup { get; } =
        new WebApiRequestManager<FriendListupRequest, FriendListupResponse>(client, "/friend/listup")
        {
            SingleRequest = SingleRequestType.LockNoneError,
            Take = TakeLists,
        };

    /// <summary>Issues a one-time code by which others find this user.</summary>
    public IWebApiRequestManager<FriendCodeRequest, FriendCodeResponse> Code { get; } =
        new WebApiRequestManager<FriendCodeRequest, FriendCodeResponse>(client, "/friend/friendcode")
        {
            SingleRequest = SingleRequestType.OverrideNoneError,
        };

    /// <summary>Finds the owner of a one-time code.</summary>
    public IWebApiRequestManager<FriendSearchRequest, FriendSearchResponse> Search { get; } =
        new WebApiRequestManager<FriendSearchRequest, FriendSearchResponse>(client, "/friend/friendcodeUser")
        {
            SingleRequest = SingleRequestType.OverrideNoneError,
        };

    /// <summary>
    /// Following also lifts a block: the followed player's id is removed from the cached block
    /// list, so that nobody is both followed and blocked there. The profile in the answer is passed
    /// on as a list of one.
    /// </summary>
    static void TakeFollow(FriendApplicationResponse answer)
    {
        if (NetworkManager.Database is not { } caches) return;
        caches.Friend.Follow(answer.friend);
        caches.Block.UnBlockUser(answer.friend.id);
        caches.User.UpdateUserProfiles([answer.user]);
    }

    /// <summary>
    /// The follows go into the friend list unfiltered, so it also holds players who don't follow
    /// back.
    /// </summary>
    static void TakeLists(FriendListupResponse answer)
    {
        NetworkManager.Database?.Friend.ReloadFollowerList(answer.followers);
        NetworkManager.Database?.Friend.ReloadFriendList(answer.follows);
    }
}
