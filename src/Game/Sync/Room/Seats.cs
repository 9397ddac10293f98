using Velmor.Game.Session;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Sync;

/// <summary>Reads the room's table of seats with numbers that other members may have made up.</summary>
static class Seats
{
    public const int Most = RoomManager.PLAYER_NUM;

    /// <summary>Empty outside a room; null for an empty seat.</summary>
    public static ReadOnlySpan<RoomManager.UserInfo?> All => RoomManager.MemberInfos;

    public static bool IsNumber(int partyId) => partyId is >= 0 and < Most;

    /// <summary>This room has such a seat.</summary>
    public static bool Exists(int partyId) => IsNumber(partyId) && partyId < All.Length;

    public static RoomManager.UserInfo? At(int partyId) => Exists(partyId) ? All[partyId] : null;

    /// <summary>-1 for a member without a seat.</summary>
    public static int Of(UID? member)
    {
        for (var partyId = 0; partyId < Most; partyId++)
            if (member is not null && member.Equals(At(partyId)?.quorlId)) return partyId;
        return -1;
    }

    /// <summary>Nobody else sits as this user, and the member sits as no other.</summary>
    public static bool IsFreeFor(UID member, long userId)
    {
        foreach (var seat in All)
            if (seat is not null && (seat.userId == userId) != member.Equals(seat.quorlId)) return false;
        return true;
    }

    /// <summary>The room has a seat for each entry, and each names the one in whose place it stands.</summary>
    public static bool Fit(RoomManager.UserInfo?[] entries) =>
        entries.Index().All(entry => Exists(entry.Index) && (entry.Item is null || entry.Item.partyId == entry.Index));
}
