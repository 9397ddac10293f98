using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Web;
using static Velmor.Game.Sync.StageManager;

namespace Velmor.Game.Sync;

/// <summary>The character of one seat, on its way from its member into this client's core.</summary>
sealed class CaravanSeat(int partyId)
{
    OpenQuestion question;

    public OrvelSyncState Status { get; private set; }

    public SyncCaravanParam? Summary { get; private set; }

    /// <summary>The core has the character.</summary>
    public bool IsLoggedIn { get; private set; }

    public bool IsOwn => partyId == RoomManager.MyPartyId;

    public bool IsTaken => Seats.At(partyId) is not null;

    public ObjectAdapter? Mirror => NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, partyId));

    /// <summary>The member is to be asked, for the first time or once more.</summary>
    public bool IsDue(double now) =>
        Status == OrvelSyncState.Request || Status is OrvelSyncState.Sending or OrvelSyncState.Wait && question.IsDue(now);

    public void Want(bool force)
    {
        if (force || Summary is null || Status != OrvelSyncState.Response) Status = OrvelSyncState.Request;
    }

    public void Reset(bool force)
    {
        if (IsLoggedIn && !force) return;
        Vacate();
        Status = OrvelSyncState.None;
    }

    public void Vacate()
    {
        IsLoggedIn = false;
        Summary = null;
    }

    /// <summary>The own character is in the core anyway.</summary>
    public void LogInOwn()
    {
        Status = OrvelSyncState.Response;
        IsLoggedIn = true;
    }

    /// <param name="ifUndelivered">What the seat comes to when the request is lost.</param>
    public void Ask(UniqueDataSynchronizer room, OrvelSyncState ifUndelivered)
    {
        Status = OrvelSyncState.Sending;
        question = new(room.World.Clock.RealTime);
        if (!room.RequestCaravanWork(partyId, _ => EndSending(OrvelSyncState.Wait), _ => EndSending(ifUndelivered)))
            Status = OrvelSyncState.Request;
    }

    /// <summary>False for a second answer, for one that does not fit, and for one without a character, which is asked for again.</summary>
    public bool Receive(SyncCaravanParam? summary)
    {
        // A question that was repeated over a slow link is answered twice.
        if (Status == OrvelSyncState.Response) return false;
        if (summary is null)
        {
            Status = OrvelSyncState.Request;
            return false;
        }
        // Nobody waits for a member who talks nonsense.
        Status = OrvelSyncState.Response;
        if (summary is not { name.Length: SyncCaravanParam.NameLength, equip.Length: SyncCaravanParam.EquipCount }) return false;
        if (summary.slotId != partyId) return false;
        Summary = summary;
        // A body that nobody drives is built anew, with these looks.
        if (Mirror is { Network: null } stale)
        {
            stale.RemoveDatabase();
            stale.Owner.Destroy();
        }
        return true;
    }

    public unsafe void SetCaravanWorkToOrvel()
    {
        if (Summary is null) return;
        var record = ToRecord(Summary);
        QuendPluginIF.Orvel_CaravanInitialize(&record);
        if (IsLoggedIn && Player.GetMyPlayer() is { } player && player.PlayerId == partyId)
        {
            player.ObjAdapter.ReloadModel();
            InitializeAvatarMessage.Send(player.ObjAdapter.orvelObjNo, remote: 0);
        }
        IsLoggedIn = true;
    }

    void EndSending(OrvelSyncState status)
    {
        if (Status is OrvelSyncState.Sending or OrvelSyncState.Wait) Status = status;
    }

    LoadCaravanParam ToRecord(SyncCaravanParam summary)
    {
        var record = new LoadCaravanParam
        {
            m_slotId = (byte)partyId,
            m_firstLogin = (byte)(IsLoggedIn ? 0 : 1),
            m_numMemory = (short)summary.memory,
            m_romId = (byte)summary.romId,
            m_textureId = (byte)summary.textureId,
            m_voice = (byte)summary.voiceId,
            m_monomane = summary.monomane,
        };
        // The last byte stays 0, to end the name whatever has come.
        summary.name.AsSpan(..^1).CopyTo(record.m_name);
        for (var i = 0; i < SyncCaravanParam.EquipCount; i++) record.m_equip[i] = (short)summary.equip[i];
        return record;
    }
}
