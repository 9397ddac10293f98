using Velmor.Boundary;
using Velmor.Game.CoreBridge;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Sync;

namespace Velmor.Game.Session;

// Where the party may go next. Each member tells the others how far he has come, in four words.
partial class RoomManager
{
    public const int FLG_NUM = 4;
    public const int XTAL_SP_FLG_BIT = 30;
    public const int GAME_CLEAR_BIT = 31;

    /// <summary>The highest dungeon level that a room knows.</summary>
    internal const int TopLevel = 2;

    const int WordBits = 32;
    const int LastStage = 61;
    const int FirstOwnerLedStage = 16;
    const int SkyStage = 31;
    const int FirstSecondCycleStage = 36;
    const int SkyDungeon = 13;
    const int LastDungeon = 14;

    /// <summary>Dungeons 13 and 14, and 16 to 28 of the second cycle.</summary>
    const long ClearedWithTheEnd = 0x1FFF_6000;

    /// <summary>By dungeon id.</summary>
    static ReadOnlySpan<int> StageOfDungeon =>
        [23, 24, 3, 16, 25, 26, 15, 28, 27, 29, 14, 2, 30, 31, 32, 50, 41, 42, 37, 40, 43, 44, 39, 46, 45, 47, 38, 36, 48, 49];

    static StageProgress Own => Run.Current.Get<PartyProgress>().Own;

    static StageProgress[] Players => Run.Current.Get<PartyProgress>().Players;

    public static int StageFileNo_2_DungionID(int stage) => StageOfDungeon.IndexOf(stage);

    public static int StageDungionID_2_FileNo(int dungeon) =>
        dungeon >= 0 && dungeon < StageOfDungeon.Length ? StageOfDungeon[dungeon] : None;

    public static void SetReachableStageFLG(IEnumerable<int> stages)
    {
        Own.Reachable = stages.Where(static stage => stage is >= 0 and <= LastStage)
            .Aggregate(0L, static (bits, stage) => bits | 1L << stage);
        if (StageManager.ReachableStage.HasXtalSPChanged()) Own.Reachable |= 1L << WordBits + XTAL_SP_FLG_BIT;
        if (StageManager.ReachableStage.IsGameClear()) Own.Reachable |= 1L << WordBits + GAME_CLEAR_BIT;
    }

    public static void SetClearStageFLG()
    {
        Own.Cleared = CountClears(SkyDungeon) != 0 || CountClears(LastDungeon) != 0 ? ClearedWithTheEnd : 0;
        for (var dungeon = 0; dungeon < SkyDungeon; dungeon++)
            if (CountClears(dungeon) != 0) Own.Cleared |= 1L << dungeon;
    }

    public static int GetReachableStageFLG(bool low) => Word(Own.Reachable, low);

    public static int GetClearStageFLG(bool low) => Word(Own.Cleared, low);

    public static bool ChkReachableStageFLG(int stage) => stage <= LastStage && HasBit(Own.Reachable, stage);

    public static bool ChkClearStageFLG(int dungeon) => HasBit(Own.Cleared, dungeon);

    /// <summary>Forgets what the members have told; in a room only by force.</summary>
    public static void InitPlayerStageFLG(bool force)
    {
        if (IsConnection && !force) return;
        for (var seat = 0; seat < PLAYER_NUM; seat++) Players[seat] = new();
    }

    public static void SetPlayerReachableFLG(int partyId, bool low, int word)
    {
        if (Players.ElementAtOrDefault(partyId) is not { } player) return;
        player.Reachable = WithWord(player.Reachable, low, word);
        player.WordsReceived++;
    }

    public static void SetPlayerClearFLG(int partyId, bool low, int word)
    {
        if (Players.ElementAtOrDefault(partyId) is not { } player) return;
        player.Cleared = WithWord(player.Cleared, low, word);
        player.WordsReceived++;
    }

    /// <summary>All words of that member have arrived.</summary>
    public static bool ChkPlayerStandBy(int partyId) => Players.ElementAtOrDefault(partyId)?.WordsReceived >= FLG_NUM;

    /// <summary>Whether a member may enter a stage.</summary>
    public static bool CheckPlayerDungion(int partyId, int stage)
    {
        if (stage < FirstOwnerLedStage ? CheckPlayerDungion_STD(partyId, stage) : CheckPlayerDungion_EX(partyId, stage)) return true;
        if (GetParser().ReserveUsers is not { Count: > 0 } invited) return false;
        return Instance?.GetPartyInfo(partyId) is not { } seat || (invited.Contains(seat.userId) && Players[partyId].MayFollowInto(stage));
    }

    public static bool CheckPlayerDungion_STD(int partyId, int stage) =>
        Players[partyId].Reaches(stage) || Players[partyId].HasCleared(stage);

    /// <summary>While the room's owner is there, he must have come as far; and where he has cleared a stage, all may follow.</summary>
    public static bool CheckPlayerDungion_EX(int partyId, int stage)
    {
        if (Players.ElementAtOrDefault(GetRoomOwnerID()) is not { } owner) return CheckPlayerDungion_STD(partyId, stage);
        return (owner.Reaches(stage) && Players[partyId].Reaches(stage)) || owner.HasCleared(stage);
    }

    /// <summary>Whether this client may play a stage in the connected room.</summary>
    public static bool IsStagePlayPossible(int stage) =>
        GetParser() is { RoomType: JoinType.FriendOnly, ReserveUsers: { } invited } && invited.Contains(OwnProfile.UserId)
            ? Own.MayFollowInto(stage)
            : ChkReachableStageFLG(stage) || Own.HasCleared(stage);

    /// <summary>The stages that all members may enter, in the order of the dungeons. Without the owner only the room's own.</summary>
    public static List<int> GetStageID_List()
    {
        if (GetRoomOwnerID() == None) return GetParser().StageId is not 0 and var current ? [current] : [];
        int[] heard = [.. Enumerable.Range(0, MemberInfos!.Length)
            .Where(seat => MemberInfos[seat] is not null && Players[seat].WordsReceived > 0)];
        return SortStageDungionID(Enumerable.Range(1, LastStage).Where(stage => heard.All(seat => CheckPlayerDungion(seat, stage))));
    }

    /// <summary>Stages that are no dungeons are dropped.</summary>
    public static List<int> SortStageDungionID(IEnumerable<int> stages) =>
        [.. stages.Where(static stage => StageFileNo_2_DungionID(stage) != None).OrderBy(StageFileNo_2_DungionID)];

    public static int GetDungionLevel_Orvel(int stage) => MultiMatchingMakeRoomUI.GetModStageRank(stage) is > 0 and var rank
        ? rank - 1
        : Math.Min(TopLevel, CountClears(StageFileNo_2_DungionID(stage)));

    /// <summary>What a member has told, for developers.</summary>
    public static string GetTestInfo_PINFO(int partyId)
    {
        var player = Players[partyId];
        return $"P{partyId} [ ({player.WordsReceived}) {Show(player.Reachable)} _ {Show(player.Cleared)} ] ";

        static string Show(long bits) => $"0x{Word(bits, low: true):X8} / 0x{Word(bits, low: false):X8}";
    }

    static unsafe int CountClears(int dungeon)
    {
        if (GameProxy.gameWork is null) return 0;
        ReadOnlySpan<int> clears = GameProxy.gameWork->m_clear_top;
        return dungeon >= 0 && dungeon < clears.Length ? clears[dungeon] : 0;
    }

    static bool HasBit(long bits, int bit) => bit is >= 0 and < 2 * WordBits && (bits >> bit & 1) != 0;

    static int Word(long bits, bool low) => (int)(low ? bits : bits >> WordBits);

    static long WithWord(long bits, bool low, int word) =>
        low ? bits & ~(long)uint.MaxValue | (uint)word : (uint)bits | (long)word << WordBits;

    /// <summary>How far one player has come.</summary>
    sealed class StageProgress
    {
        /// <summary>A bit for each stage number, and the two marks of the story on top.</summary>
        internal long Reachable;

        /// <summary>A bit for each dungeon id.</summary>
        internal long Cleared;

        internal int WordsReceived;

        internal bool Reaches(int stage) => HasBit(Reachable, stage);

        internal bool HasCleared(int stage) => HasBit(Cleared, StageFileNo_2_DungionID(stage));

        /// <summary>An invited friend comes along anywhere, except where that would give the story away.</summary>
        internal bool MayFollowInto(int stage) => stage switch
        {
            SkyStage => HasBit(Reachable, WordBits + XTAL_SP_FLG_BIT),
            >= FirstSecondCycleStage => HasBit(Reachable, WordBits + GAME_CLEAR_BIT),
            _ => true,
        };
    }

    sealed class PartyProgress
    {
        internal StageProgress Own { get; } = new();

        internal StageProgress[] Players { get; } = [new(), new(), new(), new()];
    }
}
