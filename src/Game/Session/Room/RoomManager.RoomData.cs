using Velmor.Game.CoreBridge;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

partial class RoomManager
{
    /// <summary>Reads a room that a search has found, or else the connected one.</summary>
    public sealed class RoomData : IRoomParse
    {
        readonly LastRead<UserProperty> owner = new();
        readonly LastRead<UserHistory> seats = new();
        CustomizableMatchRoom? found;

        public int MemberCount => (int)Number(RoomFields.MemberCount);

        public int Capacity => (int)Number(RoomFields.Capacity);

        public int SearchId => (int)Number(RoomFields.SearchId);

        public string StageName => OrvelEngine.Instance?.GetName(OrvelEngine.NameType.PlaceName, StageIndex) ?? "";

        public int StageLevel => (int)Number(RoomFields.StageLevel);

        public int StageId => (int)Number(RoomFields.StageId);

        public string ScriptName => Room?.stringKey ?? "";

        public int ScriptId => (int)Number(RoomFields.ScriptId);

        public float StartBattleTime => (float)Number(RoomFields.StartBattleTime);

        public bool IsStarted => Number(RoomFields.JoinMode) == (double)JoinMode.Manual;

        public int MoralRate => (int)Number(RoomFields.MoralRate);

        public int TotalMember => (int)Number(RoomFields.TotalMember);

        public long RoomId => Value(RoomFields.RoomId) as long? ?? (long)Number(RoomFields.RoomId);

        public int StageIndex => (int)Number(RoomFields.StageIndex);

        public int CommentId => (int)Number(RoomFields.CommentId);

        public UserProperty? Owner => owner.Read(Value(RoomFields.RoomOwner));

        public int ReserveTime => (int)Number(RoomFields.ReserveTime);

        public float StartBossBattleTime => (float)Number(RoomFields.StartBossBattleTime);

        public List<long>? ReserveUsers => RoomJson.ReadIds(Value(RoomFields.ReserveUsers));

        public List<long>? BlockList => RoomJson.ReadIds(Value(RoomFields.BlockList));

        public UserHistory? CurrentMember => seats.Read(Value(RoomFields.CurrentMember));

        public int PlatFormMask => (int)Number(RoomFields.PlatformMask);

        public bool ClosedPlatform => Number(RoomFields.ClosedPlatform) != 0;

        public long OpenRoomTime => (long)Number(RoomFields.OpenRoomTime);

        public RoomLog? RoomLogs => RoomJson.Read<RoomLog>(Value(RoomFields.RoomLogs));

        public JoinType RoomType => (JoinType)Number(RoomFields.JoinType);

        public bool EasyCreation => Number(RoomFields.EasyCreation) != 0;

        public int LockFlag => (int)Number(RoomFields.RoomLock);

        public int HostId => (int)Number(RoomFields.HostId);

        CustomizableMatchRoom? Room => found ?? ConnectedRoom;

        public IRoomParse GetRoom(RoomInfo? record = null)
        {
            found = record is null ? null : AsRoom(record);
            return this;
        }

        double Number(RoomFields field) => ReadNumber(Room, field);

        object? Value(RoomFields field) => GetRoomParameter(Room, field);

        /// <summary>The HUD asks in every frame: a text is read again only when it is another one.</summary>
        sealed class LastRead<T> where T : class
        {
            object? text;
            T? record;

            public T? Read(object? value)
            {
                if (!ReferenceEquals(value, text)) (text, record) = (value, RoomJson.Read<T>(value));
                return record;
            }
        }
    }
}
