/*
 * Checks the friend screen's rules on plain rows, without a service or a sign-in: where the cursor
 * goes, how rows are sorted and which list a followed player moves to. Neighbour works on numbers
 * alone, while the other tests build FriendLists from Row and compare the names in order. A name
 * serves as user id too, so a row made anew still stands for the same player.
 */
using Velmor.Engine;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Web;
using static Velmor.Game.Web.FriendUI;
using static Velmor.Game.Web.FriendUiData;

namespace Velmor.Game.Tests.Web;

public sealed class FriendListTests : TestRun
{
    const int Search = (int)SelectType.SearchID;

    /// <summary>
    /// Rows lie in two columns, 0 and 1 above 2 and 3, and null means no move. Down from the search
    /// goes to 1, or to 0 if that is the only row. With five rows, down from 3 would reach 5, which
    /// is missing, so it goes to 4.
    /// </summary>
    [Theory]
    [InlineData(0, Search, MoveDirection.Down, null)]
    [InlineData(1, Search, MoveDirection.Down, 0)]
    [InlineData(5, Search, MoveDirection.Down, 1)]
    [InlineData(5, Search, MoveDirection.Right, null)]
    [InlineData(5, 1, MoveDirection.Up, Search)]
    [InlineData(5, 2, MoveDirection.Down, 4)]
    [InlineData(5, 3, MoveDirection.Down, 4)]
    [InlineData(5, 4, MoveDirection.Down, null)]
    [InlineData(5, 4, MoveDirection.Right, null)]
    [InlineData(4, 2, MoveDirection.Down, null)]
    [InlineData(4, 2, MoveDirection.Left, null)]
    [InlineData(4, 3, MoveDirection.Left, 2)]
    public void The_cursor_stays_on_rows_that_exist(int rows, int from, MoveDirection direction, int? to) =>
        Assert.Equal(to, Neighbour(from, direction, rows));

    /// <summary>
    /// Spell ignores case, or "bo" would come last. Login puts idle players first, then Al who is
    /// playing, then Cy who is offline despite the latest login; within a group the later login
    /// leads.
    /// </summary>
    [Theory]
    [InlineData(SortType.Newer, "Cy bo Al Di")]
    [InlineData(SortType.Spell, "Al bo Cy Di")]
    [InlineData(SortType.Login, "Di bo Al Cy")]
    public void Rows_are_sorted(SortType order, string names)
    {
        var lists = new FriendLists
        {
            friendList =
            [
                Row("Di", since: 1, login: 4), Row("Al", since: 2, login: 8, isPlaying: true),
                Row("Cy", since: 4, login: 9, isOffline: true), Row("bo", since: 3, login: 2),
            ],
        };
        Assert.Equal(names, Names(lists.Sorted(TabType.Friend, order)));
    }

    [Theory]
    [InlineData("Al", FriendUserData.Mutual, "Al Di|Cy|")]
    [InlineData("Ed", FriendUserData.OneWay, "Di|Ed Cy|Al")]
    [InlineData("Cy", FriendUserData.Mutual, "Cy Di||Al")]
    public void Who_is_followed_stands_once_at_the_front_of_his_list(string name, int relation, string expected)
    {
        var lists = new FriendLists { friendList = [Row("Di")], followList = [Row("Cy")], followerList = [Row("Al")] };
        // The row passed in is a new object, so the old entry has to be found by its content to
        // leave its former list.
        lists.Follow(Row(name), new() { user = new() { user_id = name, name = name }, friend = new() { status = relation } });
        Assert.Equal(expected, $"{Names(lists.friendList)}|{Names(lists.followList)}|{Names(lists.followerList)}");
    }

    static string Names(List<FriendUiData> rows) => string.Join(' ', rows.Select(row => row.PlayerName));

    /// <summary>
    /// Each number becomes the last digit of a day, so only 1 to 9 give a valid date.
    /// </summary>
    static FriendUiData Row(string name, int since = 1, int login = 1, bool isOffline = false, bool isPlaying = false) =>
        new(new FriendUserData { id = name, updated_at = $"2026-01-0{since} 00:00:00" }, FriendStatus.None)
        {
            PlayerName = name,
            LoginedAt = $"2026-02-0{login} 00:00:00",
            IsOffline = isOffline,
            IsPlaying = isPlaying,
        };
}
