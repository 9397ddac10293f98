using Velmor.Game.Session;

namespace Velmor.Game.Sync;

/// <summary>Opens a room that is kept for friends to everybody, when its battle has lasted as long as it was reserved.</summary>
sealed class RoomOpening
{
    const int SecondsPerMinute = 60;

    /// <summary>In minutes; null until it is read, 0 when there is nothing to do.</summary>
    int? publicRoomTime;

    /// <summary>When the battle began; 0 until that is known.</summary>
    float publicStartTime;

    public void Restart() => publicStartTime = 0;

    public void Update()
    {
        publicRoomTime ??= RoomManager.GetParser().ReserveTime;
        if (publicRoomTime <= 0) return;
        if (publicStartTime == 0)
        {
            var room = RoomManager.GetParser();
            publicStartTime = room.StartBattleTime;
            if (room.RoomType == RoomManager.JoinType.Anyone) publicRoomTime = 0;
        }
        else if (SyncTimeManager.SyncTime - publicStartTime > publicRoomTime * SecondsPerMinute)
        {
            RoomManager.CurrentJoinType = RoomManager.JoinType.Anyone;
            publicRoomTime = 0;
        }
    }
}
