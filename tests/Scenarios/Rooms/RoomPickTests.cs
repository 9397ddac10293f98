using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Rooms;

public class RoomPickTests
{
    readonly int[] ends = new int[3];

    /// <summary>In the slots 0 to 3: artifacts that nobody owns yet.</summary>
    int[] finds = [];

    [Fact]
    public void Members_pick_by_rank_and_nobody_can_pick_for_them()
    {
        using var party = OpenResult(kills: [1, 3, 2]);
        int[] everybody = [0, 1, 2];
        foreach (var player in everybody)
            Assert.Equal([(1, 2), (3, 0), (2, 1)], party[player].Ask(() => everybody.Select(PointsAndRank).ToList()));

        // The points go by themselves. Then come requests out of turn, for no slot, and in the name of the one whose turn it is.
        party[1].Play($"until selected~Slot {Party.Patience}");
        party[2].Play("until screens~Dialog 300");
        var first = party[1].Ask(() => RoomManager.MyPartyInfo!.quorlId);
        party[2].Do(_ =>
        {
            OwnScore.RequestGetterItem(0, 0);
            OwnScore.RequestGetterItem(-1, 0);
            OwnScore.ForcedItemGet(0, 0);
            OwnScore.ForcedItemGet(0, 1);
            OwnScore.RpcToRoomOwner("OnRequestGetterItem", first, 0, 0);
            OwnScore.RpcToOtherMembers("OnResponseGetterItem", 0, first, 0);
            OwnScore.NotificationNextOrderId(3);
        });
        party[1].Do(_ => OwnScore.RequestGetterItem(9, 0));
        party.Step(30);
        Assert.All(everybody, player => Assert.Equal((0, ""), (Turn(party[player]), Taken(party[player]))));

        party[1].Play("tap Slot0\ntap Slot0\ntap ArtifactPick/Next");
        party.Until(() => everybody.All(player => Turn(party[player]) == 1));
        Assert.All(everybody, player => Assert.Equal("0", Taken(party[player])));

        // The second asks for the same slot, is refused, and lets his time run out.
        List<bool> answers = [];
        party[2].Do(_ => MultiScoreController.Instance!.RequestArtifact(0, answers.Add));
        party.Until(() => answers.Count > 0);
        Assert.Equal([false], answers);
        party.Skip(27);
        party.Until(() => everybody.All(player => Turn(party[player]) == 2));
        party.Until(() => everybody.All(player => Taken(party[player]).Length == 2));
        Assert.Equal(Taken(party[0]), Taken(party[2]));
        Assert.Equal([false, true, false], everybody.Select(player => Owns(party[player], finds[0])));

        // The host takes nothing, and closes the page for all.
        party[0].Play("until screens!~Dialog 60\npress B\nwait 3\npress A\nuntil screens~Dialog 30\nwait 20\ntap Accept");
        party.Until(() => party[0].Find<BonusArtifacts>().mode == BonusArtifacts.Mode.CLOSE_WAIT);
        party[0].Play("tap ArtifactPick/Next");
        party.Until(() => ends.All(count => count > 0));
        party.Step(10);
        Assert.Equal([1, 1, 1], ends);
    }

    [Fact]
    public void The_others_finish_when_the_host_goes_in_his_turn()
    {
        using var party = OpenResult(kills: [3, 2, 1]);
        party[0].Play($"until selected~Slot {Party.Patience}");
        party[1].Play("until screens~Dialog 300");
        party[0].Play("cut");
        party[1].Play($"until room.members=2 {Party.Patience}");
        party.Until(() => RecoveryTests.NewsOf(party[1]).Contains(" has left"));
        party[0].Play($"until screens!~ArtifactPick {Party.Patience}");
        party.Until(() => Turn(party[1]) == 1, frames: 150);

        // Only the host has heard that the last slot is taken. Who is refused chooses again.
        party[1].Do(_ => MultiScoreController.Instance!.OnGetterItem(3, granted: true, isLocal: false, turn: 3));
        Pick(player: 1, slot: 1);
        Pick(player: 2, slot: 3);
        party.Step(30);
        Pick(player: 2, slot: 2);
        party.Until(() => ends[1] == 1 && ends[2] == 1);
        Assert.True(Owns(party[1], finds[1]) && Owns(party[2], finds[2]));
        party[0].Play($"until screens~Dialog {Party.Patience}\nwait 15\ntap Accept\nuntil script=world {Party.Patience}");

        void Pick(int player, int slot)
        {
            party.Until(() => Turn(party[player]) == player);
            party[player].Play($"until screens!~Dialog 60\ntap Slot{slot}\ntap Slot{slot}\ntap ArtifactPick/Next");
        }
    }

    [Fact]
    public void Who_is_through_is_told_that_the_result_waits_for_the_others()
    {
        using var party = new Party(2).InRoom();
        int[] seats = [0, 1];
        party.Until(() => seats.All(
            player => party[player].Ask(() => seats.All(seat => ScoreSynchronizer.Instance?.GetScore(seat) is not null))));
        party[0].Do(_ => GameProxy.SendSyncResults());
        party.Step(10);
        Assert.Equal([true, false], seats.Select(player => IsTold(party[player])));
        party[1].Do(_ => GameProxy.SendSyncResults());
        party.Until(() => !seats.Any(player => IsTold(party[player])));
    }

    static bool IsTold(GameRun game) => game.Find<GatheringNotice>().Owner.Find("Notice")!.Get<HudPanel>()!.Displayed;

    static BonusSynchronizer OwnScore => ScoreSynchronizer.Instance!.GetScore(RoomManager.MyPartyId)!;

    static (int, int) PointsAndRank(int seat) => MultiScoreController.Instance!.GetScoreData(seat) is { } score
        ? (score.totalBonus, score.property.padding2)
        : default;

    static int Turn(GameRun game) => game.Ask(() => MultiScoreController.Instance!.GetCurrentOrderId());

    static bool Owns(GameRun game, int artifact) => game.Ask(() =>
    {
        var items = new short[RewardList.ItemEntries];
        Player.GetMyPlayer()!.GetFullItemArray(items);
        return !RewardList.IsAvailable(artifact, items, _ => false);
    });

    /// <summary>The numbers of the slots that are marked as taken.</summary>
    static string Taken(GameRun game)
    {
        List<BonusArtifactSlot> slots = [];
        game.Find<BonusArtifacts>().Owner.Collect(slots);
        return string.Concat(slots.Where(slot => !slot.IsGettable()).Select(slot => slot.Owner.Name[^1]).Order());
    }

    /// <summary>Opens the result while the party still stands at the start, where no monster comes.</summary>
    Party OpenResult(int[] kills)
    {
        var party = new Party(kills.Length).InRoom();
        var games = kills.Select((_, player) => party[player]).ToList();
        party.Until(() => games.All(game => game.Ask(() => Enumerable.Range(0, kills.Length).All(
            seat => ScoreSynchronizer.Instance?.GetScore(seat) is not null && UIController.players[seat].Exists()))));
        finds = [.. Enumerable.Range(400, 38).Where(artifact => !Owns(party[0], artifact)).Take(4)];
        foreach (var (player, game) in games.Index())
            game.Do(world =>
            {
                world.Log.Least = LogLevel.Info;
                world.Log.Written += (_, text) => ends[player] += text == "End Bonus" ? 1 : 0;
                for (var kill = 0; kill < kills[player]; kill++) OwnScore.NotificationUpdateScore(BcalcType.BCALC_KILL_MONSTER, 0, 0);
                if (player == 1) Array.ForEach(finds, item => GameProxy.AddArtifact(item, player));
                PlayersUI.Instance!.SetBonusPlayerBossFlgs();
                GameProxy.SendSyncResults();
            });
        party.Until(() => games.All(game => game.Ask(() =>
            MultiScoreController.Instance!.GetArtifactContainer().SequenceEqual(finds)
            && Enumerable.Range(0, kills.Length).Any(seat => PointsAndRank(seat).Item2 == kills.Length - 1))));
        games.ForEach(game => game.Do(_ =>
        {
            PlayersUI.Instance!.CloseStandByUI();
            UIController.toggleHUD!.Hide();
            BonusMenuProxy.OpenBonusMenu();
        }));
        return party;
    }
}
