/*
 * Carries the host's decisions to the other members and writes what arrives into
 * MultiScoreController, which keeps the values. Bonus conditions, artifacts and the total travel
 * as synchronized properties; finds, ranks and rewards go as calls to the other members, so the
 * sender has to apply them to itself. Each frame the host asks whether all scores are final, and
 * then decides the result. The object outlasts scene changes and destroys itself once there is no
 * room.
 */
using System.Collections.Frozen;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Net;
using Velmor.Game.Session;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Sync;

/// <summary>
/// The host's word on the scores: each seat's bonus condition, the artifacts that were found, the room's total, and at the end the
/// ranks and rewards. A member's own counters travel in its <see cref="BonusSynchronizer"/>.
/// </summary>
public sealed class ScoreSynchronizer : QuorlBehaviour
{
    const int SyncFieldTotalScore = 40944630;

    /// <summary>The kind of gain by which a core hears that another member has found an artifact.</summary>
    const int FoundArtifact = 1;

    static readonly FrozenDictionary<ScoreSynchronizerRpc, string> RpcMethods = RegisterRpcMethods<ScoreSynchronizerRpc>();

    /// <summary>
    /// By seat; null where no replica has been set.
    /// </summary>
    readonly BonusSynchronizer?[] scores = new BonusSynchronizer?[Seats.Most];

    /// <summary>By seat: the core has to be told the bonus condition.</summary>
    readonly bool[] isUpdateOrvelBonusId = new bool[Seats.Most];

    [Setting] Template syncBonusObject = null!;

    public enum ScoreSynchronizerRpc
    {
        [HandledBy(nameof(OnSyncArtifactCounter))] SendSyncArtifactCounter,
        [HandledBy(nameof(OnSyncScoreRanks))] SendSyncScoreRanks,
        [HandledBy(nameof(OnSyncResultArtifacts))] SendSyncResultArtifacts,
    }

    /// <summary>Null outside a room.</summary>
    public static ScoreSynchronizer? Instance => Run.Current.Get<Slot>().Synchronizer.OrNull();

    /// <summary>
    /// Property keys by seat. Sender and receiver find a value by the same key, so a change here
    /// must reach all clients at once.
    /// </summary>
    static ReadOnlySpan<int> SyncFields => [-1169784695, 224084365, -730004864, 1667285892];

    /// <summary>
    /// Keys by place in the artifact container, not by seat, though the loops that use them run to
    /// Seats.Most.
    /// </summary>
    static ReadOnlySpan<int> SyncArtifactFields => [1400566078, -462999494, 1027699511, -1973636557];

    /// <summary>For one to four members: a small party's points weigh more.</summary>
    static ReadOnlySpan<float> PartyBonusRate => [1.75f, 1.45f, 1.15f, 1];

    static MultiScoreController? scoreController => MultiScoreController.Instance;

    /// <summary>
    /// A seat without a replica counts as final, so nobody waits for it. Outside a room the answer
    /// is false.
    /// </summary>
    public static bool CheckMemberFixedScore() =>
        Instance is { } room && Array.TrueForAll(room.scores, static score => score is not { IsFixed: false });

    public static void ResetMemberFixedScore()
    {
        foreach (var score in Instance?.scores ?? []) score?.IsFixed = false;
    }

    /// <summary>
    /// Without a controller no copy is made at all; if a bonus is registered already, the
    /// controller destroys the new copy.
    /// </summary>
    public void CreateBonus(int orvelNo) => scoreController?.RegisterSyncBonus(World.Copy(syncBonusObject.Root), orvelNo);

    public BonusSynchronizer? GetScore(int slot) => Seats.IsNumber(slot) ? scores[slot] : null;

    /// <summary>
    /// The slot must be a valid seat, as it is not checked here. Null empties the seat.
    /// </summary>
    public void SetScore(int slot, BonusSynchronizer? replica)
    {
        scores[slot] = replica;
        if (scoreController?.GetScoreData(slot) is { } score) replica?.RegisterScoreObject(score);
    }

    public void UpdateScore(int slot, int bcalc, int up, int down) => GetScore(slot)?.NotificationUpdateScore((BcalcType)bcalc, up, down);

    /// <summary>
    /// Guests skip this and get the total through OnQuorlDeserialize. Each gain is rounded by
    /// itself: for two members, two gains of 1 add 1 each, but one gain of 2 adds 3 (2.9 rounded).
    /// </summary>
    public void UpdateTotalScore(int diff)
    {
        if (RoomManager.IsHost && scoreController is { } room)
            room.SetTotalScore(room.GetTotalScore() + Weigh(diff, RoomManager.GetParser().MemberCount));
    }

    public void Clear()
    {
        if (isLocal) scoreController?.SetTotalScore(0);
    }

    /// <summary>
    /// A guest's call does nothing; its value comes from the host and enters through UpdateBonusId.
    /// </summary>
    public void SetBonusId(int slot, int bonusId)
    {
        if (RoomManager.IsHost) UpdateBonusId(slot, bonusId);
    }

    /// <summary>
    /// An id of 0 is stored but does not raise the flag, nor does it lower one raised before.
    /// </summary>
    public void UpdateBonusId(int slot, int bonusId)
    {
        if (scoreController?.GetScoreData(slot) is not { } score) return;
        score.bonusId = bonusId;
        if (bonusId != 0) SetUpdateFlag(slot, true);
    }

    /// <summary>Tells the core a seat's bonus condition; false while the host has named none.</summary>
    public bool SyncBonusId(int slot)
    {
        // The flag stays up after the core has been told, until SetUpdateFlag lowers it.
        if (!IsUpdateForOrvel(slot) || scoreController?.GetScoreData(slot) is not { } score) return false;
        QuendPluginIF.Orvel_SetBonusCondition(slot, score.bonusId);
        return true;
    }

    public void SetUpdateFlag(int slot, bool flag) => isUpdateOrvelBonusId[slot] = flag;

    public bool IsUpdateForOrvel(int slot) => Seats.IsNumber(slot) && isUpdateOrvelBonusId[slot];

    /// <summary>
    /// The host records the item at once. A guest only reports it: the host records it in
    /// OnSyncArtifactCounter, and the container then comes back as synchronized properties.
    /// </summary>
    public void AddArtifact(int item, int caravanNo)
    {
        if (RoomManager.IsHost) scoreController?.SetArtifact(item);
        RpcToOtherMembers(RpcMethods[ScoreSynchronizerRpc.SendSyncArtifactCounter], item, caravanNo);
    }

    public void SendSyncScoreRanks(int[] ranks) => SendList(ScoreSynchronizerRpc.SendSyncScoreRanks, ranks);

    public void SendSyncResultArtifacts(int[] results) => SendList(ScoreSynchronizerRpc.SendSyncResultArtifacts, results);

    public override void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        if (scoreController is not { } room) return;
        for (var i = 0; i < Seats.Most; i++)
        {
            properties.Set(SyncFields[i], room.GetScoreData(i)!.bonusId);
            properties.Set(SyncArtifactFields[i], room.GetArtifactContainer()[i]);
        }
        properties.Set(SyncFieldTotalScore, room.GetTotalScore());
    }

    // Only what has changed arrives.
    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        if (scoreController is not { } room) return;
        for (var i = 0; i < Seats.Most; i++)
        {
            // Goes through UpdateBonusId rather than the field, so that the flag for the core is
            // raised too.
            if (properties.Get(SyncFields[i], out int bonusId)) UpdateBonusId(i, bonusId);
            if (properties.Get(SyncArtifactFields[i], out int item)) room.GetArtifactContainer()[i] = item;
        }
        // A NaN or infinite total would survive every later addition, so the last good one is
        // kept.
        if (properties.Get(SyncFieldTotalScore, out float total) && float.IsFinite(total)) room.SetTotalScore(total);
    }

    /// <summary>Halves are rounded to the even number.</summary>
    internal static float Weigh(int diff, int members) => MathF.Round(PartyBonusRate[Math.Clamp(members, 1, Seats.Most) - 1] * diff);

    protected override void OnCreated()
    {
        Run.Current.Get<Slot>().Synchronizer = this;
        Owner.KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        // DecideResult sets both ranks and rewards, which makes CheckSyncResultStart false, so it
        // does not run again until the controller is cleared.
        if (!this.HasRoom()) Owner.Destroy();
        else if (RoomManager.IsHost && scoreController is { } room && room.CheckSyncResultStart()) DecideResult(room);
    }

    /// <summary>
    /// A host who took over after the ranks had arrived, but not the rewards, sends those same
    /// ranks again and draws only the rewards.
    /// </summary>
    void DecideResult(MultiScoreController room)
    {
        room.CalculateScores(out var ranks);
        SendSyncScoreRanks(ranks);
        room.SetupArtifacts(out var rewards);
        SendSyncResultArtifacts(rewards);
    }

    void SendList(ScoreSynchronizerRpc kind, int[] numbers) =>
        RpcToOtherMembers(RpcMethods[kind], new SerializableIntList { collections = [.. numbers] });

    /// <summary>
    /// A member may report only finds of its own seat, the host those of any: from seat 2, a find
    /// for seat 1 is dropped unless seat 2 is the host. Guests pass the find on as a message and
    /// leave the container to the synchronized properties.
    /// </summary>
    [QuorlRpc]
    void OnSyncArtifactCounter(int item, int caravanNo, QuorlRpcContext caller)
    {
        var isFinder = Seats.Of(caller.senderUid) == caravanNo;
        if (!RewardList.IsArtifact(item) || !Seats.IsNumber(caravanNo) || !(isFinder || caller.IsHost())) return;
        if (RoomManager.IsHost) scoreController?.SetArtifact(item);
        OnGetItemMessage.Send(caravanNo, item, 0, FoundArtifact);
    }

    /// <summary>
    /// Taken from the host alone. UpdateRanks limits each rank to the seats' range and ignores
    /// surplus entries.
    /// </summary>
    [QuorlRpc]
    void OnSyncScoreRanks(SerializableIntList? ranks, QuorlRpcContext caller)
    {
        if (caller.IsHost() && ranks?.collections is { } list) scoreController?.UpdateRanks(list);
    }

    /// <summary>
    /// Also the host's alone. Entries beyond the reward slots are ignored, and a shorter list
    /// leaves the remaining slots as they were.
    /// </summary>
    [QuorlRpc]
    void OnSyncResultArtifacts(SerializableIntList? results, QuorlRpcContext caller)
    {
        if (caller.IsHost() && results?.collections is { } list) scoreController?.UpdateResultArtifacts(list);
    }

    sealed class Slot
    {
        internal ScoreSynchronizer? Synchronizer;
    }
}
