using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Rooms;

public sealed class ContinueDialogTests : IDisposable
{
    const string Yes = "wait 15\ntap Accept\nwait 15";
    const string NoticeEnds = "until screens~Dialog 30\nuntil screens!~Dialog 160\nwait 3";

    readonly Party party = new Party(2, new NextTuesday()).InRoom();

    public ContinueDialogTests()
    {
        foreach (var game in (GameRun[])[Owner, Guest])
        {
            game.Play($"until hud~Portrait1 {Party.Patience}\nuntil hud~StandBy {Party.Patience}");
            game.Do(_ =>
            {
                StageFlagMessages.Send();
                RoomManager.InitContinueMode();
                // A core that isn't at the end of its stage would go home as soon as the room has gone.
                OrvelEngine.Instance!.SetExecutable(false);
            });
        }
    }

    GameRun Owner => party[0];

    GameRun Guest => party[1];

    public void Dispose() => party.Dispose();

    [Fact]
    public void The_owners_choice_reaches_a_guest_who_comes_late_and_a_follow_question_outlasts_the_room()
    {
        party.Until(() => Owner.Ask(() => RoomManager.ChkPlayerStandBy(0) && RoomManager.ChkPlayerStandBy(1)));
        Open(Owner);
        // The last presses of a lost fight choose nothing.
        Owner.Play("wait 25\npress R\ntap Decide\nwait 3");
        Assert.Equal(Party.River, Stage(Owner));
        Owner.Play("wait 20\ntap Stages/Next\ntap Card1/Picture");
        Assert.Equal(Party.River, Stage(Owner));
        Owner.Play("tap Card3/Picture");
        Owner.Do(world => Assert.NotNull(world.Find("Card2/Picture")!.Get<Image>()!.Sprite));
        var chosen = Stage(Owner);
        Assert.NotEqual(Party.River, chosen);
        party.Until(() => Guest.Ask(RoomManager.GetChangeStageID) == chosen);
        Open(Guest);
        Guest.Do(_ => StageManager.SendOrvelSyncMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_CHANGE_STAGE, 0, Party.River));
        Expect(Guest, ResultText.MultiContinue_SelStg);
        Guest.Play(NoticeEnds);
        Assert.Equal((chosen, chosen), (Stage(Owner), Stage(Guest)));

        party.Until(() => Guest.Find<MultiContinueCharaItem>().IsFollowButton());
        Guest.Play("press Up\nwait 2\npress A\nuntil screens~Dialog 10\nwait 15");
        Guest.TakeDialog();
        Guest.Play($"{Yes}\npress A\nuntil screens~Dialog 10");
        var question = Message(Guest);
        Owner.Play($"tap Cancel\n{Yes}");
        Expect(Owner, ResultText.MultiContinue_Disband_Host_Dialog);
        Guest.Play($"until room=null {Party.Patience}");
        Assert.Equal(question, Message(Guest));
        Guest.Play("wait 15\ntap Decline");
        Expect(Guest, ResultText.MultiContinue_Disband_Dialog);
        CloseWithYes(Guest);
        CloseWithYes(Owner);
        Assert.Equal((-1, -1), (Owner.Ask(RoomManager.GetChangeStageID), Guest.Ask(RoomManager.GetChangeStageID)));
    }

    [Fact]
    public void After_the_end_of_the_story_only_stages_that_are_open_are_offered_and_all_see_how_hard_the_chosen_one_is()
    {
        party.Until(() => Owner.Ask(() => RoomManager.ChkPlayerStandBy(0) && RoomManager.ChkPlayerStandBy(1)));
        Open(Owner);
        Owner.Play("wait 60");
        List<int> offered = [];
        for (; offered.LastOrDefault() != Stage(Owner); Owner.Play("press R\nwait 2")) offered.Add(Stage(Owner));
        Assert.Equal([23, 24, 15, 2, 31, 41, 36], offered);
        party.Until(() => Guest.Ask(RoomManager.GetChangeStageID) == 36);
        Open(Guest);
        Guest.Play("wait 5");
        Assert.Equal((6, 6), (Stars(Owner), Stars(Guest)));
    }

    [Fact]
    public void Without_a_save_nobody_goes_on_and_at_the_end_of_the_time_the_undecided_part()
    {
        Guest.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        Open(Owner);
        party.Skip(10);
        Open(Guest);
        Guest.Play($"until screens~Dialog 60\n{Yes}\n{Yes}");
        Expect(Guest, ResultText.MultiContinue_Exit_Dialog_Check);
        Guest.Play("wait 15\ntap Decline\nwait 15\ntap Decide\nwait 5");
        Assert.NotEqual(RoomManager.RoomStatus.Restart, Guest.Ask(() => RoomManager.MyPartyInfo!.status));

        party.Skip(44);
        Expect(Owner, ResultText.MultiContinue_Disband_Host_Dialog);
        Expect(Guest, ResultText.MultiContinue_Disband_Dialog);
        CloseWithYes(Guest);
        CloseWithYes(Owner);
    }

    [Fact]
    public void A_guest_leaves_alone_and_an_owner_whose_link_is_gone_is_let_out()
    {
        Open(Owner);
        Open(Guest);
        Guest.Play(NoticeEnds);
        party.Until(() => Members(Owner, member => member.IsFollowButton()) == 1);
        Assert.Equal(2, Members(Owner, HasFace));
        Guest.Play($"press B\n{Yes}");
        Expect(Guest, ResultText.MultiContinue_Exit_Dialog);
        CloseWithYes(Guest);

        Owner.Play($"until room.members=1 {Party.Patience}\nwait 2");
        Assert.Equal(1, Members(Owner, HasFace));
        Owner.Play("tap Follow\nuntil screens~Dialog 10\nwait 15\ntap Decline\nwait 15\ncut");
        Expect(Owner, SystemText.A12);
        Owner.TakeDialog();
        CloseWithYes(Owner);

        // Without a room there is only a message. Losing that ends the core's wait too.
        Open(Guest);
        Expect(Guest, SystemText.A12);
        Assert.Equal(1, Guest.Ask(MultiContinueProxy.IsMultiContinueOpen));
        Guest.Do(_ => DialogBoxController.CloseForce());
        Assert.Equal(0, Guest.Ask(MultiContinueProxy.IsMultiContinueOpen));
    }

    static void Open(GameRun game) => game.Do(_ => MultiContinueProxy.OpenMultiContinueUI());

    static int Stage(GameRun game) => game.Find<MultiContinueDialog>().curStageId;

    static int Stars(GameRun game) => game.Client.Ask(world => world.Find("Card2/Ranks")!.Children.Count(star => star.IsActive));

    static bool HasFace(MultiContinueCharaItem member) => member.GetCharIcon().Owner.IsActive;

    static int Members(GameRun game, Func<MultiContinueCharaItem, bool> which) => game.Client.Ask(world =>
    {
        var members = new List<MultiContinueCharaItem>();
        world.FindAll(members);
        return members.Count(which);
    });

    static string Message(GameRun game) => game.Ask(() =>
        DialogBoxController.Instance is { IsShown: true } box ? box.Owner.Find("Background/Content/Message")!.Get<Label>()!.Text : "");

    void Expect(GameRun game, TextId text) => party.Until(() => Message(game) == game.Ask(() => GameTextManager.GetText(text)));

    void CloseWithYes(GameRun game)
    {
        Assert.Equal(1, game.Ask(MultiContinueProxy.IsMultiContinueOpen));
        game.Play(Yes);
        party.Until(() => game.Ask(MultiContinueProxy.IsMultiContinueOpen) == 0);
    }
}
