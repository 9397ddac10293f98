/*
 * Fills the block, friend and match history caches with made-up users and compares what they give
 * back; one test does the same for platform tags. Lists go straight into a cache and can be read
 * again at once, without a frame passing. Where a request matters, SignIn comes first, and then
 * the noted body or a planned answer shows how cache and service meet.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Web;
using static Velmor.Game.Web.FriendUiData;
using static Velmor.Game.Web.UpdatableFriendUiData;

namespace Velmor.Game.Tests.Web;

public sealed class CacheTests : WebRun
{
    static IEnumerable<int> NewestFirst(int count) => Enumerable.Range(1, count).Reverse();

    [Fact]
    public void The_newest_hundred_blocks_and_followers_are_kept()
    {
        // Three digits keep the order of the strings equal to that of the numbers: "099" stands
        // below "102".
        Caches.Block.ReloadBlockList(NewestFirst(102).Select(n => new BlockUserData { id = Id(n), updated_at = $"{n:000}" }));
        // User 50 is already listed, so the call returns false. Its time "200" is not taken over
        // either, or the request below would send it as last_time.
        Assert.False(Caches.Block.AddBlockUser(new() { id = Id(50), updated_at = "200" }));
        Assert.True(Caches.Block.AddBlockUser(new() { id = Id(103), updated_at = "103" }));
        // Of 103 users the three oldest are gone. The rest come oldest first, though they were
        // loaded newest first.
        Assert.Equal(Enumerable.Range(4, 100).Select(Id), Caches.Block.GetBlockUsers());
        Assert.True(Caches.Block.UnBlockUser(Id(103)));
        SignIn();
        Api.Block.Listup.Send();
        Assert.Equal("{'last_time':'102'}", Service.Requests[0].Body);

        Caches.Friend.ReloadFollowerList(NewestFirst(101).Select(n => new FollowerUserData { id = Id(n), updated_at = $"{n:000}" }));
        Assert.Equal(Enumerable.Range(2, 100).Select(Id), Caches.Friend.GetFollowerList().Select(user => user.id));
    }

    [Fact]
    public void A_relation_is_new_until_it_has_been_seen_and_moves_with_its_status()
    {
        var friends = Caches.Friend;
        friends.ReloadFollowerList([new() { id = Id(1), updated_at = "2" }]);
        friends.ReloadFriendList([new() { id = Id(1), status = 1, updated_at = "1" }]);
        Assert.Equal((true, false, true), (friends.IsNewFriend, friends.IsNewFollow, friends.IsNewFollower));
        friends.AlreadyRead();
        // The time is the one already read, so loading the list again makes nothing new.
        friends.ReloadFollowerList([new() { id = Id(1), updated_at = "2" }]);
        Assert.Equal((false, FriendStatus.Friend, false), State());

        // Status 0 takes the user from Friend to Follow, and the later time makes the relation new
        // again.
        friends.Follow(new() { id = Id(1), status = 0, updated_at = "3" });
        Assert.Equal((true, FriendStatus.Follow, true), State());
        friends.FollowViewed();
        // The follower entry is still there, so the status falls back to Follower.
        friends.UnFollow(Id(1));
        Assert.Equal((false, FriendStatus.Follower, false), State());

        (bool, FriendStatus, bool) State() => (friends.IsNewData, friends.CreateUiData(Id(1))!.Status, friends.CreateUiData(Id(1))!.IsNew);
    }

    [Theory]
    [InlineData(0, FriendStatus.Follow)]
    [InlineData(1, FriendStatus.Friend)]
    public void Following_lifts_a_block_and_refreshes_only_the_row_of_that_user(int status, FriendStatus expected)
    {
        SignIn();
        Caches.Block.AddBlockUser(new() { id = Id(1) });
        Service.Plan("/friend/application", FakeService.Success(
            $"'friend':{{'id':'{Id(1)}','status':{status},'updated_at':'1'}},'user':{{'user_id':'{Id(1)}','name':'Ash','attribute':2}}"));
        Api.Friend.Application.Send();
        Frames(2);
        Assert.Equal((false, expected), (Caches.Block.IsBlocking(Id(1)), Caches.Friend.CreateUiData(Id(1))!.Status));

        // The row starts as blocked with a Follow message pending. The copy for user 2 differs
        // only in its id, so its refusal below comes from the id alone.
        var row = new UpdatableFriendUiData(new FriendUserData { id = Id(1) }, FriendStatus.Block) { Message = SendData.Follow };
        var other = new FriendUiData(row) { UserId = Id(2) };
        Assert.Equal(ErrorCode.WebFriendNotFound, other.Refresh(Api.Friend.Application.Response!));
        Assert.Equal(ErrorCode.None, row.Refresh(Api.Friend.Application.Response!));
        Assert.Equal((FriendStatus.Block, ""), (other.Status, other.PlayerName));
        // The refreshed row follows the user now, so a block is refused and the former message
        // stays.
        Assert.Equal((ErrorCode.WebBlockNeedToUnfollow, SendData.Follow), (row.SetMessage(SendData.Block), row.Message));
        var copy = new FriendUiData(row);
        Assert.Equal((expected, "Ash", "1", true, false), (copy.Status, copy.PlayerName, copy.UpdatedAt, copy.IsNew, copy.IsOffline));
    }

    [Fact]
    public void A_tag_names_its_platform_only_with_the_id_it_was_made_from()
    {
        var tag = PlatformManager.GetHash(Id(42));
        var (own, foreign) = (new PlatformManager.PlatformType(42, tag), new PlatformManager.PlatformType("42", tag));
        Assert.Equal((1, -1), ((int)own.Platform, (int)foreign.Platform));
        // Platform 1 gets 2, the hex digit at place 1 counted from zero at the right; platform -1
        // gets 7, the topmost digit.
        PlatformManager.Mask = 0x7000_0020;
        Assert.Equal((2, 7), (own.GetMask(), foreign.GetMask()));
    }

    [Fact]
    public void The_hundred_players_met_last_are_listed_and_those_without_a_profile_wait()
    {
        SignIn();
        var history = Caches.User.MatchingHistory;
        // User 500 is the oldest but has no profile: he is missing from the list below, yet still
        // exported as the 101st entry.
        history.Save.Import([new(500, 1)]);
        foreach (var n in Enumerable.Range(101, 120))
            history.Client.Update([new UserProperty { user_id = n }, new() { user_id = 42 }, new(), null], (long)n << 32);
        Assert.Equal(Enumerable.Range(121, 100).Reverse().Select(Id), history.GetHistory().Select(user => user.user_id));
        List<MatchUserHistory> kept = [];
        history.Save.Export(kept);
        Assert.Equal(101, kept.Count);
    }
}
