using System.Collections.Frozen;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Net.Client.Core;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Hud;

/// <summary>One member's score, as all in the room know it. Each member makes its own, and the others get copies.</summary>
public sealed partial class BonusSynchronizer : QuorlBehaviour
{
    const int OrvelNoKey = -751096008;
    const int MostPointsAtOnce = 100;

    static readonly FrozenDictionary<BonusSynchronizerRpc, string> RpcMethods = RegisterRpcMethods<BonusSynchronizerRpc>();

    /// <summary>The core's number of the member; 0 until it is known.</summary>
    int orvelNo;

    MultiScoreData? score;

    /// <summary>Where it stands under its seat.</summary>
    ScoreSynchronizer? filedWith;

    bool hasFinalScore, awaitsScore;
    OpenQuestion question;

    public enum BonusSynchronizerRpc
    {
        [HandledBy(nameof(OnRequestInitScore))] RequestInitScore,
        [HandledBy(nameof(OnRequestGetterItem))] RequestGetterItem,
        [HandledBy(nameof(OnResponseGetterItem))] ResponseGetterItem,
        [HandledBy(nameof(OnUpdateScore))] SendUpdateScore,
        [HandledBy(nameof(OnSyncScore))] SendSyncScore,
        [HandledBy(nameof(OnNextOrderId))] SendNextOrder,
        [HandledBy(nameof(OnOpenArtifactWindow))] SendOpenArtifactWindow,
    }

    /// <summary>The counters have changed since the core was told.</summary>
    public bool IsUpdate { get; private set; }

    public bool IsLocal { get; private set; }

    /// <summary>The seat; -1 until it is known.</summary>
    public int PlayerId => SeatOf(orvelNo);

    /// <summary>The stage is over for this member, and its counters change no more.</summary>
    public bool IsFixed
    {
        get => hasFinalScore && score is { active: true };
        set => hasFinalScore = value;
    }

    static bool IsOwner => RoomManager.IsHost;

    public void SetOrvelNo(int orvelNo)
    {
        this.orvelNo = orvelNo;
        IsLocal = true;
    }

    public void RegisterScoreObject(MultiScoreData score)
    {
        this.score = score;
        score.active = true;
        IsUpdate = true;
        IsFixed = false;
    }

    public int GetBonusId() => score?.bonusId ?? 0;

    public int GetTotalBonus() => score?.GetTotalBonus() ?? 0;

    public int GetTotalBonus2() => score?.GetTotalBonus2() ?? 0;

    /// <summary>The own core has seen this member do something that counts.</summary>
    public void NotificationUpdateScore(BcalcType bcalc, int up, int down)
    {
        var (counts, tells) = ScoreRoutes.Of(bcalc, up, down, IsOwner, IsLocal);
        var call = RpcMethods[BonusSynchronizerRpc.SendUpdateScore];
        // A guest's counters go out as he counts. A host who still waits for them would count an event that came behind them twice.
        if (tells && !IsOwner) RpcToRoomOwner(call, (int)bcalc, up, down);
        if (counts) Count(bcalc, up, down);
        if (tells && IsOwner) Rpc(call, (int)bcalc, up, down);
    }

    /// <summary>Hands the counters to the own core if they have changed.</summary>
    public bool SyncUpdateScore(ref CBonusCounter counter)
    {
        if (!IsUpdate || score is not { property: var now }) return false;
        SyncScoreMessage.Send(now.m_cntKillMonster, now.m_cntGetItem, now.m_cntDie, now.m_cntBonusUp, now.m_cntBonusDown, orvelNo);
        IsUpdate = false;
        return true;
    }

    public bool SyncUpdateScoreDebug(ref CBonusCounter counter)
    {
        Take(counter);
        return SyncUpdateScore(ref counter);
    }

    public void SyncScoreFix()
    {
        IsFixed = true;
        if (score is not null) RpcToOtherMembers(RpcMethods[BonusSynchronizerRpc.SendSyncScore], score.property, true);
    }

    public override void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        if (this.IsReady()) properties.Set(OrvelNoKey, orvelNo);
    }

    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        if (orvelNo == 0 && properties.Get(OrvelNoKey, out int number) && Seats.IsNumber(SeatOf(number))) orvelNo = number;
    }

    protected override void OnCreated() => Owner.KeepAcrossScenes();

    protected override void OnFrame()
    {
        if (!this.HasRoom()) Owner.Destroy();
        else FileIfDue();
        if (awaitsScore && question.IsDue(World.Clock.RealTime)) AskForScore();
    }

    protected override void OnDestroyed()
    {
        if (ScoreSynchronizer.Instance is { } scores && scores.GetScore(PlayerId) == this)
        {
            score?.active = false;
            scores.SetScore(PlayerId, null);
        }
        orvelNo = 0;
    }

    static int SeatOf(int orvelNo) => (byte)orvelNo - 1;

    static bool IsOfOneEvent(int points) => points is >= -MostPointsAtOnce and <= MostPointsAtOnce;

    void FileIfDue()
    {
        if (this.IsReady() && ScoreSynchronizer.Instance is { } scores && scores != filedWith) File(scores);
    }

    void File(ScoreSynchronizer scores)
    {
        // A copy counts only for the seat in which its owner sits.
        if (!Seats.IsNumber(PlayerId) || (!IsLocal && Seats.Of(this.OwnerUID()) != PlayerId)) return;
        if (scores.GetScore(PlayerId) is { isLocal: true })
            World.Log.Error($"BonusSynchronizer.Initialize DeplicateKeyException, playerId={PlayerId}");
        filedWith = scores;
        scores.SetScore(PlayerId, this);
        if (!IsLocal) Settle(Seats.At(PlayerId)!.userId);
    }

    /// <summary>Who returns after a lost link counts from nothing, but the host has kept what he had.</summary>
    void Settle(long userId)
    {
        if (score is null) return;
        var isBack = score.userId == userId;
        score.userId = userId;
        if (!isBack) score.Clear();
        awaitsScore = !IsOwner || !isBack;
        if (!awaitsScore) Rpc(RpcMethods[BonusSynchronizerRpc.SendSyncScore], score.property, false);
    }

    void AskForScore()
    {
        question = new(World.Clock.RealTime);
        Rpc(RpcMethods[BonusSynchronizerRpc.RequestInitScore], this.MyUID());
    }

    void Count(BcalcType bcalc, int up, int down)
    {
        if (score is null || IsFixed) return;
        var change = score.UpdateScore(bcalc, up, down);
        IsUpdate |= score.IsUpdate || change != 0;
        if (change == 0) return;
        ScoreSynchronizer.Instance?.UpdateTotalScore(change);
        // Whoever becomes the host must have it, for when this member loses his link and returns.
        if (IsLocal) RpcToOtherMembers(RpcMethods[BonusSynchronizerRpc.SendSyncScore], score.property, false);
    }

    void Take(CBonusCounter counter)
    {
        score?.SyncScore(counter);
        IsUpdate |= score is { IsUpdate: true };
    }

    [QuorlRpc]
    void OnRequestInitScore(UID sender, QuorlRpcContext caller)
    {
        if (IsLocal && caller.Is(sender) && score is not null)
            Rpc(sender, RpcMethods[BonusSynchronizerRpc.SendSyncScore], score.property, IsFixed);
    }

    [QuorlRpc]
    void OnUpdateScore(int bcalc, int up, int down, QuorlRpcContext caller)
    {
        var isEntitled = ScoreRoutes.CounterOf((BcalcType)bcalc, up, down) switch
        {
            ScoreRoutes.Counter.Member => IsOwner && caller.Is(this.OwnerUID()),
            ScoreRoutes.Counter.Host => IsLocal && caller.IsHost(),
            _ => false,
        };
        if (isEntitled && IsOfOneEvent(up) && IsOfOneEvent(down)) Count((BcalcType)bcalc, up, down);
    }

    [QuorlRpc]
    void OnSyncScore(CBonusCounter counter, bool isFixed, QuorlRpcContext caller)
    {
        if (IsFixed) return;
        if (IsLocal && caller.IsHost())
        {
            // In a long frame, as while a stage loads, the host's word comes before the next step.
            FileIfDue();
            Take(counter);
            RpcToOtherMembers(RpcMethods[BonusSynchronizerRpc.SendSyncScore], counter, false);
        }
        else if (caller.Is(this.OwnerUID()))
        {
            // The host has counted the same by itself, or is about to.
            if (IsOwner && !awaitsScore && !isFixed) return;
            awaitsScore = false;
            Take(counter);
            IsFixed = isFixed;
        }
    }
}
