/*
 * Checks rules of the lobby screens that need no running world: where the direction keys lead,
 * which platform badge is shown and which typed text counts as a room number. The key tests share
 * one form: Moves asks a neighbour function for all four directions and joins the answers into a
 * row to compare.
 */
using Velmor.Engine;
using Velmor.Game.MultiplayerUi;
using static Velmor.Game.MultiplayerUi.PlatformIdPartsController;
using Platform = Velmor.Game.Web.PlatformManager.Type;

namespace Velmor.Game.Tests.MultiplayerUi;

/// <summary>A row of a table of moves says where left, right, up and down lead; "." is nowhere.</summary>
public sealed class LobbyRuleTests
{
    /// <summary>
    /// Rooms stand in two columns from index 0, and negative numbers are the places above them.
    /// With three rooms, down from 1 finds no room 3 and goes to the last one, 2. With four it
    /// reaches 3. Without rooms, down from -4 leads nowhere.
    /// </summary>
    [Theory]
    [InlineData(3, -5, ". . . -1")]
    [InlineData(0, -4, ". -3 -5 .")]
    [InlineData(3, -4, ". -3 -5 0")]
    [InlineData(1, -3, "-4 -2 -5 0")]
    [InlineData(3, -1, "-2 . -5 1")]
    [InlineData(1, 0, ". . -4 .")]
    [InlineData(3, 1, "0 . -3 2")]
    [InlineData(4, 1, "0 . -3 3")]
    [InlineData(4, 2, ". 3 0 .")]
    public void Keys_move_through_the_room_list(int rooms, int from, string expected) =>
        Assert.Equal(expected, Moves(MultiMatchingRoomSelectUI.Neighbour, from, rooms));

    /// <summary>
    /// The index equal to the number of stages is one more place below the toggles: 5 with five
    /// stages, 4 with four. Up from it leads to the first toggle of the last row.
    /// </summary>
    [Theory]
    [InlineData(5, -1, ". . . 0")]
    [InlineData(5, 1, "0 . -1 3")]
    [InlineData(5, 2, ". 3 0 4")]
    [InlineData(5, 3, "2 . 1 5")]
    [InlineData(5, 4, ". . 2 5")]
    [InlineData(5, 5, ". . 4 .")]
    [InlineData(4, 4, ". . 2 .")]
    [InlineData(0, 0, ". . -1 .")]
    public void Keys_move_through_the_stage_toggles(int stages, int from, string expected) =>
        Assert.Equal(expected, Moves(StageToggles.Neighbour, from, stages));

    /// <summary>
    /// Here too the index equal to the count is a place below the list, so without friends, down
    /// from -1 goes straight to 0.
    /// </summary>
    [Theory]
    [InlineData(0, -1, ". . . 0")]
    [InlineData(3, 1, "0 . -1 2")]
    [InlineData(3, 2, ". . 0 3")]
    [InlineData(4, 2, ". 3 0 4")]
    public void Keys_move_through_the_friends_to_invite(int friends, int from, string expected) =>
        Assert.Equal(expected, Moves(MultiMatchingInviteFriendDialog.Neighbour, from, friends));

    [Theory]
    [InlineData(0, 0, ". . . .")]
    [InlineData(5, 0, ". 1 . 2")]
    [InlineData(5, 3, "2 . 1 4")]
    [InlineData(5, 4, ". . 2 .")]
    public void Keys_move_through_the_partners(int partners, int from, string expected) =>
        Assert.Equal(expected, Moves(PairedRows.Neighbour, from, partners));

    /// <summary>
    /// The viewer comes first. The same Switch player gets a different icon on a Switch than for a
    /// viewer of type None, and no badge on Android.
    /// </summary>
    [Theory]
    [InlineData(Platform.Android, Platform.Switch, Badge.None)]
    [InlineData(Platform.iOS, Platform.PS4, Badge.None)]
    [InlineData(Platform.Switch, Platform.Switch, Badge.SwitchIconSW)]
    [InlineData(Platform.Switch, Platform.iOS, Badge.None)]
    [InlineData(Platform.PS4, Platform.Android, Badge.MobileIcon)]
    [InlineData(Platform.None, Platform.Switch, Badge.SwitchIconCS)]
    [InlineData(Platform.PS4, Platform.None, Badge.AccountName)]
    public void A_badge_depends_on_both_platforms(Platform viewer, Platform other, Badge expected) =>
        Assert.Equal(expected, Decide(viewer, other));

    /// <summary>
    /// Leading zeros are kept, but six zeros are refused although they are six digits.
    /// </summary>
    [Theory]
    [InlineData("012345", true)]
    [InlineData("000000", false)]
    [InlineData("12345", false)]
    public void Only_six_digits_are_searched_for(string typed, bool expected) =>
        Assert.Equal(expected, MultiMatchingRoomSelectSearchIDDialog.IsRoomNumber(typed));

    static string Moves(Func<int, MoveDirection?, int, int?> neighbour, int from, int count)
    {
        MoveDirection[] directions = [MoveDirection.Left, MoveDirection.Right, MoveDirection.Up, MoveDirection.Down];
        // The pattern tests for null and not for zero, since 0 is a real target.
        return string.Join(' ', directions.Select(direction => neighbour(from, direction, count) is { } to ? $"{to}" : "."));
    }
}
