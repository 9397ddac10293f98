using System.Collections;
using R3;
using Velmor.Boundary.Core;
using Velmor.Game.Sync;

namespace Velmor.Game.CoreBridge;

// In a room the host's core knows what has happened in the world; a guest's core asks for it.
partial class OrvelEngine
{
    /// <summary>The caravan member who leads the party.</summary>
    public static unsafe int GetTrgCaravanNo() => GameProxy.gameWork == null ? -1 : GameProxy.gameWork->m_player_top[0];

    /// <summary>Fetches the host's permanent flags into the core. Answers a task.</summary>
    public long RequestOrvelParmanent(bool withGimmik) =>
        OrvelAsyncTaskController.RegisterOperation(RequestOrvelParmanentYieldo(withGimmik));

    static IEnumerator RequestOrvelParmanentYieldo(bool withGimmik)
    {
        if (UniqueDataSynchronizer.uniqueDataSynchronizer is not { } room) yield break;
        OrvelParmanentParam? answer = null;
        var isOver = false;
        using var request = room.RequestOrvelParmanentAsObservable().Take(1).Subscribe(flags => answer = flags, _ => isOver = true);
        while (!isOver) yield return null;
        if (answer is { } received) StageManager.SetOrvelParmanentParamParts(received, withGimmik);
    }
}
