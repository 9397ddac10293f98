using R3;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Foundation.InitStatus;

namespace Velmor.Game.Sync;

/// <summary>
/// Carries all that belongs to the room and not to one actor. The host makes it with the room, every member gets a copy, and each
/// copy lasts as long as its member stays.
/// </summary>
public sealed partial class UniqueDataSynchronizer : QuorlBehaviour
{
    /// <summary>What the host makes to keep the scores.</summary>
    [Setting] Template? syncScoreObject;

    RoomManager roomManager = null!;
    SyncTimeManager syncTimeManager = null!;
    CustomizableMatchRoomClient? roomClient;

    /// <summary>Set when the member has a seat and all is ready for stages.</summary>
    StageManager? stageManager;

    Progress seating = Progress.None;
    OpenQuestion seatQuestion;

    /// <summary>Null outside a room.</summary>
    public static UniqueDataSynchronizer? uniqueDataSynchronizer => Run.Current.Get<Slot>().Synchronizer.OrNull();

    /// <summary>The member id of the host.</summary>
    public ReadOnlyReactiveProperty<UID?> HostUid => hostUid;

    /// <summary>The host has taken its seat, or a guest has heard who sits where.</summary>
    public bool InitializedSync => seating == Progress.Success;

    internal ReactiveProperty<UID?> hostUid { get; } = new();

    static QuorlNetwork Network => QuorlNetwork.instance;

    bool IsDuplicate => !ReferenceEquals(Run.Current.Get<Slot>().Synchronizer, this);

    protected override void OnCreated()
    {
        if (uniqueDataSynchronizer is not null) return;
        Run.Current.Get<Slot>().Synchronizer = this;
        Owner.KeepAcrossScenes();
        roomManager = RoomManager.GetOrCreate();
        RoomManager.OnChangeHost += OnChangeHost;
        syncTimeManager = SyncTimeManager.Instance();
        syncTimeManager.OnRequestHostTime += UpdateSyncTime;
        syncTimeManager.OnRequestHostTime += Debug.DebugPing.UpdateDisplay;
        roomClient = QuorlNetwork.isInitialized ? Network.roomSession.roomClient : null;
        roomClient?.RoomOwnerChanged += OnRoomOwnerChanged;
        hostUid.Value = roomClient?.Room?.ownerUid;
    }

    // With two of them nobody knows whose word counts.
    protected override void OnStarted()
    {
        if (IsDuplicate) NetworkManager.GameConnection?.GiveUpRoom();
    }

    protected override void OnFrame()
    {
        if (!Network.roomSession.IsConnected || Network.room is not { } room) Owner.Destroy();
        else if (IsDuplicate) return;
        else if (stageManager is null) InitializeRoom(room);
        else
        {
            syncTimeManager.Update();
            stageManager.Update(this);
            AskAgain();
            if (RoomManager.IsHost) TakeOverAsHost();
        }
    }

    protected override void OnDestroyed()
    {
        if (IsDuplicate) return;
        Run.Current.Get<Slot>().Synchronizer = null;
        if (stageManager is not null) OrvelEngine.Instance?.OnOrvelLoad -= InitializeStageInfo;
        syncTimeManager.OnRequestHostTime -= UpdateSyncTime;
        syncTimeManager.OnRequestHostTime -= Debug.DebugPing.UpdateDisplay;
        roomClient?.RoomOwnerChanged -= OnRoomOwnerChanged;
        RoomManager.OnChangeHost -= OnChangeHost;
        CancelParmanentAnswer();
    }

    static void InitializeStageInfo(bool shouldWait)
    {
        if (StageManager.IsFirstLogin) ScoreSynchronizer.Instance?.Clear();
        StageManager.StartStage(shouldWait);
    }

    void InitializeRoom(CustomizableMatchRoom room)
    {
        if (!this.IsReady()) return;
        // A guest who becomes the host before he has a seat can't carry the room on.
        var mayAsk = seating == Progress.None || !RoomManager.IsHost;
        if (RoomManager.MyPartyId < 0 && mayAsk && seatQuestion.IsDue(World.Clock.RealTime)) AskForSeat(room.capacity);
        if (OrvelEngine.Instance is not { } engine) return;
        if (RoomManager.MyPartyId < 0)
        {
            if (RoomManager.IsHost) NetworkManager.GameConnection?.LeaveForWorld();
            return;
        }

        engine.OnOrvelLoad += InitializeStageInfo;
        stageManager = StageManager.GetOrCreate();
        StageManager.RequestSyncCaravanWork(RoomManager.MyPartyId, force: false);
        if (!RoomManager.IsHost) return;
        ScoreSynchronizer.Instance?.Owner.Destroy();
        if (syncScoreObject.Exists()) World.Copy(syncScoreObject.Root).KeepAcrossScenes();
        ResetSyncOrvelRandSeed();
        syncTimeManager.SetHostTime(0);
    }

    void TakeOverAsHost()
    {
        if (RoomManager.MyPartyInfo is not { isHost: false } own) return;
        own.isHost = true;
        SendChangeUserStatus(own);
        roomManager.UpdateMemberInfo(own, true);
        QuendPluginIF.Orvel_ChangeHostUser();
    }

    void OnRoomOwnerChanged(CustomizableMatchRoomMember? former, CustomizableMatchRoomMember? owner)
    {
        hostUid.Value = Network.room?.ownerUid;
        seatQuestion = default;
    }

    // What the former host was asked will never be answered, and what he was told last he may not have passed on.
    void OnChangeHost(RoomManager.UserInfo host)
    {
        if (!RoomManager.IsHost && RoomManager.MyPartyInfo is { } own) SendChangeUserStatus(own);
        ForgetTimeRequest();
        parmanentQuestion = default;
        for (var kind = 0; kind < dropQuestions.Length; kind++)
            if (dropQuestions[kind] is not null) dropQuestions[kind] = default(OpenQuestion);
    }

    void AskAgain()
    {
        var now = World.Clock.RealTime;
        if (parmanentAnswer is not null && parmanentQuestion.IsDue(now)) RequestOrvelParmanent();
        for (var kind = 0; kind < dropQuestions.Length; kind++)
            if (dropQuestions[kind]?.IsDue(now) == true) RequestDropItemTables(kind);
    }

    sealed class Slot
    {
        internal UniqueDataSynchronizer? Synchronizer;
    }
}
