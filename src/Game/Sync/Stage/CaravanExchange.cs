using Velmor.Game.CoreBridge;
using Velmor.Game.Web;
using static Velmor.Game.Sync.StageManager;

namespace Velmor.Game.Sync;

/// <summary>Fetches the characters of all seats.</summary>
sealed class CaravanExchange
{
    readonly CaravanSeat[] seats = [.. Enumerable.Range(0, Seats.Most).Select(partyId => new CaravanSeat(partyId))];

    public SyncCaravanParam?[] Summaries => Array.ConvertAll(seats, seat => seat.Summary);

    public CaravanSeat? At(int partyId) => Seats.IsNumber(partyId) ? seats[partyId] : null;

    /// <summary>Asks for those that are wanted, once the scene stands in which they will appear.</summary>
    public void SendRequests(UniqueDataSynchronizer room)
    {
        foreach (var seat in seats)
        {
            if (!seat.IsTaken || !seat.IsDue(room.World.Clock.RealTime)) continue;
            if (!GameScene.IsLoaded) return;
            if (seat.IsOwn) seat.LogInOwn();
            else seat.Ask(room, ifUndelivered: OrvelSyncState.Request);
        }
    }

    /// <summary>Gives the core those that it lacks, in the order of the seats; false while an answer is awaited.</summary>
    /// <param name="retryThrough">Asks once more for the one that is awaited.</param>
    public bool SyncCaravanWorkAll(UniqueDataSynchronizer? retryThrough)
    {
        foreach (var seat in seats)
        {
            if (seat.IsLoggedIn) continue;
            if (seat.Status is OrvelSyncState.Sending or OrvelSyncState.Wait)
            {
                if (seat.Status == OrvelSyncState.Wait && retryThrough is not null)
                    seat.Ask(retryThrough, ifUndelivered: OrvelSyncState.Wait);
                return false;
            }
            seat.SetCaravanWorkToOrvel();
        }
        return true;
    }
}
