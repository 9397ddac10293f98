using System.Collections.Frozen;
using System.Globalization;

namespace Velmor.Game.Web;

/// <summary>How users are named towards the web service, and what the status bits of their profiles mean.</summary>
public static class UserManager
{
    public const int NETWORK_SHIFT = 0;
    public const int STATUS_SHIFT = 8;

    public enum NetworkStatus
    {
        Offline,
        Online,

        /// <summary>Plays with nobody on another platform.</summary>
        Closed,
    }

    public enum GameStatus
    {
        OutGame,
        InGame,
        Standby,
        Leave,
    }

    public enum UserFields
    {
        UserId,
        UserName,
        UserAccount,
        Platform,
        Year,
        RomId,
        TexId,
        MoralRate,
        BlockList,
    }

    /// <summary>The keys of a room member's properties.</summary>
    public static FrozenDictionary<UserFields, string> UserPropertieFields { get; } = new Dictionary<UserFields, string>
    {
        [UserFields.UserId] = "user_id",
        [UserFields.UserName] = "user_name",
        [UserFields.UserAccount] = "user_account",
        [UserFields.Platform] = "platform",
        [UserFields.Year] = "year",
        [UserFields.RomId] = "rom_id",
        [UserFields.TexId] = "tex_id",
        [UserFields.MoralRate] = "moral_rate",
        [UserFields.BlockList] = "block_list",
    }.ToFrozenDictionary();

    /// <summary>The look that stands in for each of the four slots.</summary>
    static ReadOnlySpan<int> DefaultRomIds => [2, 3, 5, 8];

    public static string IdFormat(long userId) => userId.ToString("000000000000", CultureInfo.InvariantCulture);

    /// <summary>0, which is nobody, for a text that is no id.</summary>
    public static long IdNumber(string? userId) => long.TryParse(userId, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static int ConvertNetworkStatus(NetworkStatus _status) => 1 << (NETWORK_SHIFT + (int)_status);

    public static int ConvertGameStatus(GameStatus _status) => 1 << (STATUS_SHIFT + (int)_status);

    /// <summary>A set of bits, not one status.</summary>
    public static int GetNetworkStatus(int attribute) => (attribute >> NETWORK_SHIFT) & byte.MaxValue;

    /// <inheritdoc cref="GetNetworkStatus"/>
    public static int GetGameStatus(int attribute) => (attribute >> STATUS_SHIFT) & byte.MaxValue;

    public static bool IsOffline(int attribute) =>
        (attribute & ConvertNetworkStatus(NetworkStatus.Online)) == 0 || (attribute & ConvertGameStatus(GameStatus.Leave)) != 0;

    public static int DefaultRomId(int slot) => slot >= 0 && slot < DefaultRomIds.Length ? DefaultRomIds[slot] : 1;

    public static int DefaultSlotId(int romId) => Math.Max(DefaultRomIds.IndexOf(romId), 0);
}
