using R3;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Sync;

// The host's world: its seed, and the flags that outlive a stage.
partial class UniqueDataSynchronizer
{
    const int LowestSeed = 256;
    const int SeedLimit = 0x7FFFBEEF;

    /// <summary>0 until there is one.</summary>
    int orvelRandSeed;

    /// <summary>Takes the next answer, in place of the stage manager. A host that asks itself is answered before anybody listens.</summary>
    internal ReplaySubject<OrvelParmanentParam>? parmanentAnswer { get; private set; }

    OpenQuestion parmanentQuestion;

    /// <summary>On the host, gives the core a new seed.</summary>
    public void ResetSyncOrvelRandSeed()
    {
        if (RoomManager.IsHost) SetSeed(Run.Current.Get<Random>().Next(LowestSeed, SeedLimit));
    }

    /// <summary>Asks the host for its permanent flags and its seed, which both go into the core.</summary>
    public void RequestOrvelParmanent()
    {
        parmanentQuestion = new(World.Clock.RealTime);
        RpcToRoomOwner(GetRpcMethod(Kind.RequestOrvelParmanent), this.MyUID());
    }

    /// <summary>Asks the host for its permanent flags. An earlier request that still waits is cancelled.</summary>
    public Observable<OrvelParmanentParam> RequestOrvelParmanentAsObservable()
    {
        CancelParmanentAnswer();
        var answer = parmanentAnswer = new();
        RequestOrvelParmanent();
        return answer;
    }

    void CancelParmanentAnswer()
    {
        parmanentAnswer?.OnCompleted(new OperationCanceledException());
        parmanentAnswer = null;
    }

    void SetSeed(int seed)
    {
        orvelRandSeed = seed;
        QuendPluginIF.Orvel_SetRandSeed(seed);
    }

    [QuorlRpc]
    void OnRequestOrvelParmanent(UID requester, QuorlRpcContext caller)
    {
        if (!caller.Is(requester) || !RoomManager.IsHost) return;
        if (orvelRandSeed == 0) ResetSyncOrvelRandSeed();
        Rpc(requester, GetRpcMethod(Kind.SendOrvelParmanent), StageManager.GetOrvelParmanentParam(isUpdate: true), orvelRandSeed);
    }

    [QuorlRpc]
    void OnResponseOrvelParmanent(OrvelParmanentParam? param, int seed, QuorlRpcContext caller)
    {
        if (!caller.IsHost() || param is not { } flags) return;
        if (parmanentAnswer is { } answer)
        {
            parmanentAnswer = null;
            answer.OnNext(flags);
            answer.OnCompleted();
            return;
        }
        // A request that was repeated for a new host may be answered twice.
        if (!StageManager.AwaitsHostsWorld) return;
        SetSeed(seed);
        StageManager.SetOrvelParmanentParam(flags);
    }
}
