/*
 * Connects the core to the state of the room: item drops, shared flags, scores and the room's
 * size. Drops and flags go to StageManager, scores to ScoreSynchronizer, and size queries to the
 * room's parser. Room and Scores are null in single mode, so there the size queries answer 1 and
 * score reports are dropped.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using static Velmor.Game.Sync.StageManager.RoomLockFlags;

namespace Velmor.Game.CoreBridge;

// Drops, flags and results that the members of a room share.
unsafe partial class GameProxy
{
    const int TreasureBoxTables = 0;
    const int SwitchSphereTables = 1;

    static IRoomParse? Room => RoomManager.IsSingleMode ? null : RoomManager.GetParser();

    static ScoreSynchronizer? Scores => RoomManager.IsSingleMode ? null : ScoreSynchronizer.Instance;

    /// <summary>
    /// The spread copies the table out of the core's record, so the drop manager gets a collection
    /// of its own.
    /// </summary>
    public static void SetDropItems(nint record) => StageManager.GetDropManager()?.LoadTables([.. ((SetDropItemsParam*)record)->table]);

    public static void SetItemDropTableId(int type, int index, int tableId) => StageManager.SetItemDropTables(type, index, tableId);

    public static void RequestItemDropInfos()
    {
        StageManager.RequestItemDropTables(TreasureBoxTables);
        StageManager.RequestItemDropTables(SwitchSphereTables);
    }

    public static int OnCheckGameOver() => StageManager.IsGameOver() ? 1 : 0;

    public static void OnSetGimmickFlag(int index, int flag) => StageManager.SendGimmickFlag(index, flag);

    public static void OnSetHostFlag(int index, int flag) => StageManager.SendHostFlag(index, flag);

    public static void SetBonusCondition(int partyId, int bonusId) => Scores?.SetBonusId(partyId, bonusId);

    public static void AddArtifact(int item, int caravanNo) => Scores?.AddArtifact(item, caravanNo);

    public static void SendSyncResults()
    {
        // Without a score controller the room is neither locked nor published.
        if (MultiScoreController.Instance is not { } scores) return;
        scores.StartResultSync(true);
        // Replaces the whole lock value, so flags set earlier are lost unless named here. It is
        // set before the status is published.
        RoomManager.Lock = PrivateRoom | OrvelLock | Closing;
        SystemProxy.PublishRoomStatus();
    }

    /// <summary>For how many players the monsters are made strong.</summary>
    public static int GetRoomLevel(int type) => Room is { EasyCreation: false } room ? room.Capacity : 1;

    /// <summary>
    /// Unlike GetRoomLevel this ignores EasyCreation: such a room for 4 has level 1 but capacity 4.
    /// </summary>
    public static int GetRoomCapacity() => Room?.Capacity ?? 1;

    public static int GetRoomMemberCount() => Room?.MemberCount ?? 1;
}
