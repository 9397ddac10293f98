/*
 * Runs rounds of search and join until a room admits the player, a penalty forbids it or the time
 * is up. Match starts when MatchingData is set, and Attempt makes one round: Search collects pages
 * of started rooms, taste ranks them, and Join tries one after another. OnJoined is called from
 * Join, OnJoinFailed at the end of Match. IsSuccess and isUnderPenalty, set by the answers to
 * Join, steer both loops.
 */
using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Puts the player into a room whose stage has begun: the most fitting one that takes him, asking ever less of it.</summary>
public sealed class QuickMatchingSequencer : Component, IJoinRandomRoomSequencer
{
    const float MatchingTimeoutSecond = 8;
    const int SearchStartedRoomLimit = 50;
    const int SearchStartedRoomNearCount = 100;

    Action? onJoined;
    Action<int>? onJoinFailed;
    QuickMatchTaste? taste;
    bool isUnderPenalty;

    /// <summary>By how much each round widens the range of moral rates. The web service tells it at the sign-in.</summary>
    public static int MoralrateRange
    {
        get => Run.Current.Get<Widening>().Range;
        set => Run.Current.Get<Widening>().Range = value;
    }

    /// <summary>Only its stage filters count.</summary>
    public MatchingManager? MatchingData { get; set; }

    public int LastErrorCode { get; private set; } = (int)ErrorCode.Unknown;

    public bool IsSuccess { get; private set; }

    public bool IsFailed { get; private set; }

    public RoomInfoAdapter? Barred { get; private set; }

    public Action? OnJoined
    {
        get => onJoined;
        set => onJoined = value;
    }

    public Action<int>? OnJoinFailed
    {
        get => onJoinFailed;
        set => onJoinFailed = value;
    }

    protected override void OnStarted() => StartRoutine(Match());

    IEnumerator Match()
    {
        // Only polled at the end of a round: a round under way isn't cut short, so a match can
        // outlast the eight seconds.
        var patience = Wait.RealSeconds(World.Clock, MatchingTimeoutSecond);
        while (MatchingData is null) yield return null;
        for (var round = 0; ; round++)
        {
            // With a range of 10 and a moral rate of 50, the rounds look for 50, then 40 to 60,
            // then 30 to 70.
            yield return Attempt(MatchingData, round * MoralrateRange);
            if (IsSuccess || isUnderPenalty || patience.IsDone) break;
            yield return null;
        }
        Enabled = false;
        if (IsSuccess) yield break;
        IsFailed = true;
        LastErrorCode = (int)(isUnderPenalty ? ErrorCode.MatchingPenaltyError : ErrorCode.MatchingNotFoundError);
        OneShot.Take(ref onJoinFailed)?.Invoke(LastErrorCode);
    }

    IEnumerator Attempt(MatchingManager settings, int moralRange)
    {
        yield return MasterConnectSequencer.Await();
        if (!MasterConnectSequencer.IsConnected) yield break;
        // Made once per match, so the shuffled order of stages stays the same in each round.
        taste ??= QuickMatchTaste.OfThisPlayer();

        List<RoomInfoAdapter> rooms = [];
        yield return Search(settings, moralRange, rooms);
        foreach (var room in taste.Rank(rooms, UnixTime.Now))
        {
            yield return Join(room);
            if (IsSuccess || isUnderPenalty) yield break;
            // The connection to the last room ends first.
            yield return null;
        }
    }

    IEnumerator Search(MatchingManager settings, int moralRange, List<RoomInfoAdapter> kept)
    {
        var moralRate = taste!.Me.moral_rate;
        var condition = settings.RoomSearchCondition(MatchingManager.MatchType.StartedRoom, moralRate - moralRange, moralRate + moralRange);
        var edition = GameEdition.Own;
        // Has to follow RoomSearchCondition, which sets StageId to the number of filters; with
        // none, the player's own stages become the filter.
        if (settings.StageId < 1) condition.And(RoomManager.RoomFields.StageId).InCollection(taste.Stages.Select(static s => (double)s));
        // Only fitting rooms count towards the hundred. With 99 kept another page of 50 is read,
        // so up to 149 can be ranked.
        for (var offset = 0; kept.Count < SearchStartedRoomNearCount; offset += SearchStartedRoomLimit)
        {
            var page = new RoomSearch(this, condition, SearchStartedRoomLimit, offset);
            yield return page;
            if (page.Found is not [_, ..]) break;
            var fitting = page.Views(RoomInfoAdapter.Atribute.Other).Where(taste.Accepts).ToLookup(room => room.Edition == edition);
            kept.AddRange(fitting[true]);
            // Settled by the first page that offers one: a fitting room of another edition, or
            // else one that already has this player in it.
            Barred ??= fitting[false].FirstOrDefault() ?? fitting[true].FirstOrDefault(static room => room.HasThisPlayer);
        }
    }

    IEnumerator Join(RoomInfoAdapter room)
    {
        var hasFailed = false;
        NetworkManager.GameConnection!.JoinRoom(room.QuorlRoom, MatchingManager.MatchMode.QuickMatch, OnAdmitted, OnRefused, config: null);
        yield return Wait.Until(() => IsSuccess || hasFailed);

        void OnAdmitted()
        {
            IsSuccess = true;
            // The answer may come after the component is destroyed; the callback is then left out.
            if (this.Exists()) OneShot.Take(ref onJoined)?.Invoke();
        }

        void OnRefused(int errorCode)
        {
            hasFailed = true;
            LastErrorCode = errorCode;
            // Ends the rounds at once, where another code only moves on to the next room.
            isUnderPenalty = errorCode == (int)ErrorCode.WebRoomUnderPenalty;
        }
    }

    sealed class Widening
    {
        internal int Range = 10;
    }
}
