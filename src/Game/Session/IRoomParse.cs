namespace Velmor.Game.Session;

/// <summary>The fields of a room, read by their types.</summary>
// WAITS: IRoomParse (the other fields)
public interface IRoomParse
{
    UserProperty? Owner { get; }

    /// <summary>The number by which players find the room.</summary>
    int SearchId { get; }

    int Capacity { get; }

    int MemberCount { get; }

    bool EasyCreation { get; }

    /// <summary>By the room's clock; 1 or less until the battle has begun.</summary>
    float StartBattleTime { get; }

    UserHistory? CurrentMember { get; }

    RoomLog? RoomLogs { get; }
}
