using System.Diagnostics;
using Velmor.Desktop.Drive;
using Velmor.Game.CoreBridge;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Scenarios.Rooms;

namespace Velmor.Scenarios.Lobby;

/// <summary>The ways into a room, broken off at their last step.</summary>
public sealed class CoopMishapTests
{
    const string BackOnTheMap = "until focus=DialogBoxController 900\nwait 90\ntap Accept\n"
        + "until world.step=WAIT 1800\nuntil loading=false 900\nwait 90\nexpect room=null\nexpect lobby=null";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_room_that_is_lost_while_the_picture_darkens_leads_back_to_the_map(bool isFromMenu)
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Arrive();
        if (isFromMenu) run.OpenTopMenu();
        run.Play(isFromMenu
            ? "tap Make\nuntil lobby.ready=MultiMatchingMakeRoom 900\ntap Item6"
            : "walk 60 60 120\nwalk 90 110 120\nwalk 112 142 120\npress A\nwait 30\ntap Together\ntap Dungeon");
        run.Play($"until room.host=true 900\nwait 5\ncut\n{BackOnTheMap}");
        run.OpenTopMenu();
    }

    [Fact]
    public void A_joined_stage_that_may_not_be_played_leads_back_to_the_map()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        var run = party[1];
        run.Play("until world.step=WAIT 300\nuntil web.saved=true 1200\nwait 60");
        run.SkipTutorials();
        run.OpenTopMenu();
        run.Play("tap Enter\nuntil lobby.ready=MultiMatchingSelectRoom 1800\ntap Row0\nwait 15\ntap Decide");
        party.Until(() => run.Ask(() => RoomManager.IsStartMulti));
        party.Until(() =>
        {
            run.Do(_ => ForgetTheStages());
            return !run.Ask(() => RoomManager.IsStartMulti);
        });
        run.Play(BackOnTheMap);
        run.OpenTopMenu();
    }

    [Fact]
    public void A_room_that_is_lost_at_the_ferry_leaves_nobody_waiting()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Play("start port_0 veteran\nsignin Ash");
        run.AskTheFerryForCompany();
        run.Play("until room.host=true 900\nwait 20\ncut\nuntil focus=DialogBoxController 900\nwait 90\ntap Accept");
        run.Play("until script!=port_0 900\nuntil loading=false 900\nwait 90\nexpect room=null\nexpect focus=null");
    }

    [Fact]
    public void A_room_that_is_lost_while_the_service_registers_it_leaves_nobody_in_the_dark()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Play("start port_0 veteran\nsignin Ash");
        company.Services.Mishaps.Plan("/room/create", new() { Delay = TimeSpan.FromSeconds(1) });
        run.AskTheFerryForCompany();
        StepWhile(() => company.Services.Mishaps.Count("/room/create") == 0);
        company.Services.Realtime.Drop(null, run.Ask(static () => QuorlNetwork.instance.roomSession.uid));
        var time = Stopwatch.StartNew();
        StepWhile(() => time.Elapsed < TimeSpan.FromSeconds(2));
        run.Play("confirm script!=qarn_8 2400\nuntil script!=port_0 2400 press A");

        // Lines would wait for the answer in each of their frames.
        void StepWhile(Func<bool> holds)
        {
            while (holds())
            {
                Thread.Sleep(10);
                run.Client.StepFrame(draw: false);
            }
        }
    }

    static unsafe void ForgetTheStages()
    {
        Span<int> clears = GameProxy.gameWork->m_clear_top;
        clears.Clear();
        RoomManager.SetClearStageFLG();
        RoomManager.SetReachableStageFLG([]);
    }
}

public sealed class PartnerTests
{
    [Fact]
    public void A_partner_is_followed_and_let_go_and_the_limit_has_its_own_words()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Play("start village_0 veteran\nsignin Ash");
        run.Do(_ => UIController.SetInMenu(true));
        var screen = run.Open<MultiMatchingHistoryUI>("ui/multimatching:MultiMatchingHistory");
        var stranger = new FriendUiData(new UserProfileData { user_id = "000000900004" }, FriendUiData.FriendStatus.None);
        run.Do(_ => screen.Show([stranger], _ => { }));

        company.Services.Mishaps.Plan("/friend/application", new() { Refusal = "1404" });
        const string Agree = "wait 20\ntap Follow\nwait 20\ntap Accept\nwait 20";
        run.Play(Agree);
        run.Read(FriendText.MaxFriendInfo, FriendText.Close);
        foreach (var status in (FriendUiData.FriendStatus[])[FriendUiData.FriendStatus.Follow, FriendUiData.FriendStatus.None])
        {
            run.Play(Agree);
            for (var frame = 0; frame < 900 && stranger.Status != status; frame++) run.Play("wait 1");
            Assert.Equal(status, stranger.Status);
        }
        Assert.Equal(1, company.Services.Mishaps.Count("/friend/cancel"));
    }
}
