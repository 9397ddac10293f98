using Velmor.Game.Web;

namespace Velmor.Game.Sync;

// The characters that the members have brought.
partial class StageManager
{
    /// <summary>By seat; null where none has come.</summary>
    public static IReadOnlyList<SyncCaravanParam?>? CaravanWorks => Instance?.caravans.Summaries;

    /// <summary>The core has this seat's character.</summary>
    public static bool IsSyncCaravanWork(int partyId) =>
        Instance is not { } manager || manager.caravans.At(partyId) is { IsLoggedIn: true };

    /// <summary>Forgets a character; unless forced, only one that the core does not have yet.</summary>
    public static void ResetSyncCaravanWork(int partyId, bool force) => Instance?.caravans.At(partyId)?.Reset(force);

    /// <summary>Has the seat's member asked for its character; unless forced, only when it is not here.</summary>
    public static void RequestSyncCaravanWork(int partyId, bool force) => Instance?.caravans.At(partyId)?.Want(force);

    /// <summary>Takes a member's answer. Before the stage is ready it is only kept, unless forced.</summary>
    public static bool UpdateSyncCaravanWork(int partyId, SyncCaravanParam? param, bool force)
    {
        if (Instance is not { } manager || manager.caravans.At(partyId) is not { } seat || !seat.Receive(param)) return false;
        if (force || (manager.State is StageState.Ready or StageState.Start && !seat.IsOwn)) seat.SetCaravanWorkToOrvel();
        return true;
    }

    public static void LeavePlayer(int partyId)
    {
        if (Instance?.caravans.At(partyId) is not { } seat) return;
        if (seat.Mirror is { isLocal: false } leaver)
        {
            NetConnectionMessage.Send(leaver.orvelObjNo, connected: false);
            if (leaver.CarryObjId is not null)
                CarryActionMessage.Send(leaver.orvelObjNo, target: 0, near: 0, (int)CarryMode.PutDown, isFast: 1);
        }
        seat.Vacate();
        ContinueWhenAllRestart();
    }
}
