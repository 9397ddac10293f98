using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using static Velmor.Game.Foundation.InitStatus;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Sync;

// Who sits where, how far each member has come, and whom each has brought along.
partial class UniqueDataSynchronizer
{
    /// <summary>Tells the others the own seat's record, which the caller has changed already.</summary>
    public void SendChangeUserStatus(RoomManager.UserInfo info)
    {
        if (RoomManager.IsHost) RpcToOtherMembers(GetRpcMethod(Kind.SendUpdateUserStatus), info);
        else RpcToRoomOwner(GetRpcMethod(Kind.RequestUpdateUserStatus), info);
    }

    /// <summary>Asks a seat's member for its character; false when nobody can be asked. The handlers tell of the delivery.</summary>
    public bool RequestCaravanWork(int partyId, Action<int> success, Action<int> failure)
    {
        if (Seats.At(partyId) is not { quorlId: { } member } seat || seat.partyId != partyId) return false;
        Rpc(member, GetRpcMethod(Kind.RequestCaravanWork), _ => success(partyId), _ => failure(partyId), this.MyUID());
        return true;
    }

    void AskForSeat(int capacity)
    {
        roomManager.InitializeMember(capacity);
        seating = Progress.Request;
        seatQuestion = new(World.Clock.RealTime);
        var userId = long.TryParse(NetworkManager.UserId, out var id) ? id : 0;
        if (!RoomManager.IsHost)
        {
            RpcToRoomOwner(GetRpcMethod(Kind.SendJoinPartyMember), this.MyUID(), userId);
            return;
        }
        roomManager.SetMyPartyId(roomManager.JoinMember(this.MyUID()!, userId, true));
        seating = Progress.Success;
    }

    [QuorlRpc]
    void OnJoinPartyMember(UID memberId, long userId, QuorlRpcContext caller)
    {
        if (!caller.Is(memberId) || !RoomManager.IsHost || !InitializedSync || !Seats.IsFreeFor(memberId, userId)) return;
        // Who asks again keeps the seat that he has, and how far he has come.
        if (Seats.Of(memberId) < 0)
        {
            var partyId = roomManager.JoinMember(memberId, userId, false);
            if (partyId < 0) return;
            StageManager.ResetSyncCaravanWork(partyId, force: true);
            StageManager.RequestSyncCaravanWork(partyId, force: true);
        }
        RpcToOtherMembers(GetRpcMethod(Kind.SendUpdatePartyMember), new SyncPartyInfos { partyInfos = RoomManager.MemberInfos });
    }

    [QuorlRpc]
    void OnUpdatePartyMember(SyncPartyInfos? table, QuorlRpcContext caller)
    {
        if (!caller.IsHost() || table?.partyInfos is not { } entries || !Seats.Fit(entries)) return;
        for (var partyId = 0; partyId < entries.Length; partyId++) TakeSeat(partyId, entries[partyId]);
        seating = Progress.Success;
    }

    void TakeSeat(int partyId, RoomManager.UserInfo? entry)
    {
        var isNewcomer = entry is not null && !Equals(entry.quorlId, Seats.At(partyId)?.quorlId);
        roomManager.SetPartyInfo(partyId, entry is null ? null : Newest(entry));
        if ((isNewcomer || entry is not { isInGame: true }) && partyId != RoomManager.MyPartyId)
            StageManager.ResetSyncCaravanWork(partyId, force: false);
        StageManager.RequestSyncCaravanWork(partyId, force: isNewcomer);
        if (RoomManager.MyPartyId < 0 && entry is not null && Equals(entry.quorlId, this.MyUID())) roomManager.SetMyPartyId(partyId);
    }

    [QuorlRpc]
    void OnChangeUserStatus(RoomManager.UserInfo? info, QuorlRpcContext caller)
    {
        if (!RoomManager.IsHost || info is not { isHost: false } || Seats.At(info.partyId) is not { } seat) return;
        if (!caller.Is(seat.quorlId) || !caller.Is(info.quorlId) || info.userId != seat.userId) return;
        RpcToOtherMembers(GetRpcMethod(Kind.SendUpdateUserStatus), info);
        Update(info);
    }

    [QuorlRpc]
    void OnUpdateUserStatus(RoomManager.UserInfo? info, QuorlRpcContext caller)
    {
        if (caller.IsHost() && info is not null && Seats.Exists(info.partyId)) Update(Newest(info));
    }

    void Update(RoomManager.UserInfo member)
    {
        StageManager.NoteStatus(member);
        roomManager.UpdateMemberInfo(member, false);
        StageManager.ContinueWhenAllRestart();
    }

    /// <summary>The own record comes back from the host too, but by then it may have changed here.</summary>
    static RoomManager.UserInfo Newest(RoomManager.UserInfo heard) =>
        Seats.At(RoomManager.MyPartyId) is { } own && own.partyId == heard.partyId && Equals(own.quorlId, heard.quorlId) ? own : heard;

    [QuorlRpc]
    void OnRequestCaravanWork(UID requester, QuorlRpcContext caller)
    {
        if (!caller.Is(requester)) return;
        var summary = NetworkManager.Sequencer?.UserUpdate.CurrentSyncCaravanParam;
        summary?.slotId = RoomManager.MyPartyId;
        Rpc(requester, GetRpcMethod(Kind.SendCaravanWork), RoomManager.MyPartyId, summary);
    }

    [QuorlRpc]
    void OnSetCaravanWork(int partyId, SyncCaravanParam? summary, QuorlRpcContext caller)
    {
        if (caller.Is(Seats.At(partyId)?.quorlId)) StageManager.UpdateSyncCaravanWork(partyId, summary, force: false);
    }
}
