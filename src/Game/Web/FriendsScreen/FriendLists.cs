using Velmor.Game.Save;
using static Velmor.Game.Web.FriendUI;
using static Velmor.Game.Web.FriendUiData;

namespace Velmor.Game.Web;

/// <summary>The three lists of the friends screen, in the order of their loading. They share their rows with the loader.</summary>
public sealed class FriendLists
{
    public List<FriendUiData> friendList { get; init; } = [];

    public List<FriendUiData> followList { get; init; } = [];

    public List<FriendUiData> followerList { get; init; } = [];

    public bool IsFull => friendList.Count + followList.Count >= FOLLOW_MAX;

    public static FriendLists Of(FriendLoadSequencer loader) =>
        new() { friendList = [.. loader.FriendList], followList = [.. loader.FollowList], followerList = [.. loader.FollowerList] };

    /// <summary>The character's or the player's name, as chosen in the options.</summary>
    public static string NameOf(FriendUiData row) =>
        ApplicationController.Instance?.Get_OptBattleName() == 1 ? row.CharacterName : row.PlayerName;

    public List<FriendUiData> Sorted(TabType tab, SortType order)
    {
        var rows = tab switch
        {
            TabType.Friend => friendList,
            TabType.Follow => followList,
            _ => followerList,
        };
        return order switch
        {
            SortType.Newer => [.. rows.OrderByDescending(row => row.UpdatedAt, StringComparer.Ordinal)],
            SortType.Spell => [.. rows.OrderBy(NameOf, StringComparer.CurrentCultureIgnoreCase)],
            SortType.Login => [.. rows.OrderBy(row => row.IsOffline).ThenBy(row => row.IsPlaying)
                .ThenByDescending(row => row.LoginedAt, StringComparer.Ordinal)],
            _ => [.. rows],
        };
    }

    /// <summary>Moves a player whom the service has let the user follow to the front of his new list.</summary>
    public void Follow(FriendUiData row, FriendApplicationResponse answer)
    {
        Remove(followerList, row);
        row.Refresh(answer);
        if (row.Status is not (FriendStatus.Follow or FriendStatus.Friend)) return;
        Unfollow(row);
        (row.Status == FriendStatus.Friend ? friendList : followList).Insert(0, row);
    }

    public void Unfollow(FriendUiData row)
    {
        Remove(friendList, row);
        Remove(followList, row);
    }

    static void Remove(List<FriendUiData> rows, FriendUiData row) => rows.RemoveAll(other => other.UserId == row.UserId);
}
