using Velmor.Game.Sync;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Which rooms one quick match takes, and in which order it tries them.</summary>
/// <param name="Stages">Those that can be played today, in this match's order of liking.</param>
/// <param name="Levels">The player's dungeon level of each stage that he can reach.</param>
sealed record QuickMatchTaste(UserProperty Me, List<long> Friends, List<int> Stages, IReadOnlyDictionary<int, int> Levels)
{
    /// <summary>Rooms that have begun within the same five minutes count as equally fresh.</summary>
    const int AgeStepSeconds = 300;

    /// <summary>The order of the stages is left to chance, so that no stage draws all players.</summary>
    public static QuickMatchTaste OfThisPlayer()
    {
        var reachable = new StageManager.ReachableStage(bMulti: true);
        List<int> stages = [.. reachable.Listup.Where(stage => reachable.EnabledStage(stage, isInvited: false)).Shuffle()];
        var levels = stages.ToDictionary(static stage => stage, MatchingManager.GetStageLevel);
        return new(OwnProfile.Make(), NetworkManager.Database!.Friend.GetFriendUserIds(), stages, levels);
    }

    // A room that has gone on to a stage by night tells the number of its stars, which can be above all levels.
    public bool Accepts(RoomInfoAdapter room) =>
        Levels.TryGetValue(room.StageId, out var level) && level >= Math.Min(room.StageLevel, RoomManager.TopLevel)
            && room.Admits(Me) && room.IsAllowFriend(Me.user_id, Friends);

    public List<RoomInfoAdapter> Rank(IEnumerable<RoomInfoAdapter> rooms, long now) =>
    [
        .. rooms.OrderBy(room => (
            Stages.IndexOf(room.StageId),
            Distance(room.MoralRate, Me.moral_rate),
            Distance(room.StageLevel, Levels[room.StageId]),
            Math.Floor(Distance(room.OpenRoomTime, now) / AgeStepSeconds),
            room.MemberCount,
            Distance(room.Year, Me.year))),
    ];

    static double Distance(double one, double other) => Math.Abs(one - other);
}
