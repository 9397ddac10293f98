using Velmor.Game.Sync;

namespace Velmor.Game.Session;

/// <summary>The fields of a room, read by their types. A number that is missing is 0, a record that can't be read is null.</summary>
public interface IRoomParse
{
    int MemberCount { get; }

    int Capacity { get; }

    /// <summary>The number by which players find the room.</summary>
    int SearchId { get; }

    /// <summary>The name of the place, in this client's language.</summary>
    string StageName { get; }

    int StageLevel { get; }

    int StageId { get; }

    string ScriptName { get; }

    int ScriptId { get; }

    /// <summary>By the room's clock; 1 or less until the battle has begun.</summary>
    float StartBattleTime { get; }

    bool IsStarted { get; }

    int MoralRate { get; }

    int TotalMember { get; }

    /// <summary>At the web service.</summary>
    long RoomId { get; }

    int StageIndex { get; }

    int CommentId { get; }

    /// <summary>Who has made the room. The record is shared: don't change it.</summary>
    UserProperty? Owner { get; }

    int ReserveTime { get; }

    float StartBossBattleTime { get; }

    List<long>? ReserveUsers { get; }

    List<long>? BlockList { get; }

    /// <summary>The record is shared: don't change it.</summary>
    UserHistory? CurrentMember { get; }

    int PlatFormMask { get; }

    bool ClosedPlatform { get; }

    /// <summary>Unix seconds of the stage's start; 0 before.</summary>
    long OpenRoomTime { get; }

    RoomLog? RoomLogs { get; }

    RoomManager.JoinType RoomType { get; }

    bool EasyCreation { get; }

    int LockFlag { get; }

    /// <summary>The result has begun, and nobody comes back to it.</summary>
    bool IsStageOver => ((StageManager.RoomLockFlags)LockFlag).HasFlag(StageManager.RoomLockFlags.Closing);

    int HostId { get; }
}
