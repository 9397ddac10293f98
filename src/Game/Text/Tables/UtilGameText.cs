using System.Globalization;
using Velmor.Game.Web;

namespace Velmor.Game.Text;

/// <summary>The comments that rooms and players choose from, and how long ago a friend was seen.</summary>
public static class UtilGameText
{
    const int MostDays = 999;

    // The web service stores a comment as its position in these lists.
    static readonly MultiMatchingText[] RoomComments =
    [
        MultiMatchingText.MakeRoom_Comment00,
        MultiMatchingText.MakeRoom_Comment01,
        MultiMatchingText.MakeRoom_Comment02,
        MultiMatchingText.MakeRoom_Comment03,
        MultiMatchingText.MakeRoom_Comment04,
        MultiMatchingText.MakeRoom_Comment05,
        MultiMatchingText.MakeRoom_Comment06,
        MultiMatchingText.MakeRoom_Comment07,
        MultiMatchingText.MakeRoom_Comment08,
        MultiMatchingText.MakeRoom_Comment09,
        MultiMatchingText.MakeRoom_Comment10,
    ];

    static readonly FriendText[] FriendComments =
    [
        FriendText.Comment_2,
        FriendText.Comment_0,
        FriendText.Comment_1,
        FriendText.Comment_3,
        FriendText.Comment_5,
        FriendText.Comment_6,
        FriendText.Comment_7,
        FriendText.Comment_8,
    ];

    public static IReadOnlyList<MultiMatchingText> GetRoomCommentTypes() => RoomComments;

    public static List<string> GetRoomCommentList() => [.. RoomComments.Select(id => GameTextManager.GetText(id))];

    public static string GetRoomComment(int id) => (uint)id < RoomComments.Length ? GameTextManager.GetText(RoomComments[id]) : "";

    public static IReadOnlyList<FriendText> GetFriendCommentListTypes() => FriendComments;

    public static List<string> GetFriendCommentList() => [.. FriendComments.Select(id => GameTextManager.GetText(id))];

    public static string GetFriendComment(int id) => (uint)id < FriendComments.Length ? GameTextManager.GetText(FriendComments[id]) : "";

    /// <summary>Empty for who is here now.</summary>
    public static string GetLastLoginTime(FriendUiData data)
    {
        if (!data.IsOffline || !DateTime.TryParseExact(
            data.LoginedAt, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var login))
            return "";
        var span = NetworkManager.ServerTime - login;
        // A clock that is a little behind the service's must not show a time to come.
        if (span.TotalHours < 1) return GameTextManager.GetText(FriendText.List_LastMinutes, Math.Max((int)span.TotalMinutes, 0));
        if (span.TotalDays < 1) return GameTextManager.GetText(FriendText.List_LastHours, (int)span.TotalHours);
        return GameTextManager.GetText(FriendText.List_LastDays, Math.Min(span.Days, MostDays));
    }
}
