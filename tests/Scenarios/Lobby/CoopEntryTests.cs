using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Orvel.Entries;
using static Velmor.Game.Session.RoomInfoAdapter;
using static Velmor.Scenarios.Lobby.LobbyRun;

namespace Velmor.Scenarios.Lobby;

/// <summary>From the world map's menu and its invitation towards a room, before real services.</summary>
public sealed class CoopMenuTests
{
    [Fact]
    public void An_invitation_leads_straight_to_the_rooms_in_their_order()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Play("start world veteran\nuntil screens~Information 1800\nwait 30\ntap Close\nuntil world.step=WAIT 300");
        run.SkipTutorials();
        var menu = run.Find<WorldMapMenuController>();
        for (var frame = 0; frame < 900 && !menu.NoticeInviteFlag; frame++) run.Play("wait 1");
        // The bar has waited for the notice to close.
        run.Play("wait 15\ntap InvitationBar\nuntil lobby.ready=MultiMatchingSelectRoom 1800");

        const int Friend = 900_002, Followed = 900_003;
        var order = run.Ask(() => WorldMapMenuSubMenuState.FilterAndSortRooms(
        [
            Room(7), Room(8), Room(6, isStarted: true), Room(5, owner: Followed), Room(4, owner: Friend), Room(3, why: Atribute.Invite),
            Room(2, why: Atribute.Invite, owner: Friend), Room(1, owner: OwnProfile.UserId),
        ]));
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], order.Select(room => room.RoomId));

        run.Play("press B\nuntil lobby.ready=MultiMatchingSelectMenu 30\npress B\nuntil world.step=SELECT 120\nwait 30");
        run.Play("expect world.step=SELECT\nexpect focus=null");
    }

    [Fact]
    public void An_invitation_is_noticed_also_when_the_services_come_after_the_game()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Play("outage\nstart world veteran\nuntil world.step=WAIT 900");
        Until(() => NetworkManager.IsClosed);
        run.Play("recovery");
        Until(() => UIController.worldMapMenuController!.NoticeInviteFlag);

        void Until(Func<bool> holds)
        {
            for (var frame = 0; !run.Ask(holds); frame++)
            {
                Assert.True(frame < 1800);
                run.Play("wait 1");
            }
        }
    }

    [Fact]
    public unsafe void Who_loads_a_game_and_goes_straight_on_together_brings_home_what_its_leader_earns()
    {
        const int Before = 0, Loaded = 1;
        using var company = new Company();
        using var run = new GameRun(company);
        run.Arrive();

        // The saved game lacks the member who leads on the map as it is loaded.
        CaravanWork leader = default;
        run.Do(_ =>
        {
            leader = *QuendPluginIF.Orvel_GetCaravanWorkPtr(Before);
            *QuendPluginIF.Orvel_GetCaravanWorkPtr(Before) = default;
            CharaData.Chosen = Loaded;
        });
        run.Complete(() => SavedGameTests.SaveTo(0));
        run.Do(_ =>
        {
            *QuendPluginIF.Orvel_GetCaravanWorkPtr(Before) = leader;
            CharaData.Chosen = Before;
        });
        run.Play("press B\nuntil world.step=SELECT 60\nwait 32");
        run.Do(_ => UIController.worldMapMenuController!.CarouselCtr.SetPos((int)WorldMapMenuController.MenuKind.SAVE_LOAD));
        run.Play("press A\nuntil screens~SaveOrLoad 120\nwait 12\ntap Load");
        run.Answer(MenuText.Load_Notice, MenuText.Load_Close);
        run.Play("wait 50\ntap Panel1");
        run.Answer(MenuText.Load_LoadConfirm, MenuText.Yes);
        run.Answer(MenuText.Load_LoadEnd, MenuText.Close);
        run.Play("until world.step=SELECT 200\nwait 90");
        run.Do(_ => UIController.worldMapMenuController!.CarouselCtr.SetPos((int)WorldMapMenuController.MenuKind.MULTIPLAYER));
        run.Play("press A\nuntil lobby.ready=MultiMatchingSelectMenu 900");
        run.Play("tap Make\nuntil lobby.ready=MultiMatchingMakeRoom 900\ntap Item6\nuntil room.host=true 1800\nuntil loading=false 900");

        var money = SavedMoney();
        money[Loaded] += 100;
        run.Do(_ => Run.Current.Get<Border.Seat>().Core!.Roster.OwnBag.AddMoney(100));
        run.Complete(() => CoopSaveTests.Save(isFirst: false));
        Assert.Equal(money, SavedMoney());

        int[] SavedMoney()
        {
            var autoSave = run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![SaveDataConst.RESUME_SLOT_NO]!);
            return [.. autoSave.caravan!.Select(member => member!.Wuz)];
        }
    }

    [Fact]
    public void A_failed_save_or_search_leaves_the_menu_usable_and_a_penalty_closes_it()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Arrive();
        run.OpenTopMenu();
        var disk = new FailingDisk { Error = new IOException() };
        run.Do(world => world.Get<SaveFolder>().Disk = disk);
        run.Play("tap Make");
        run.Read(SystemText.AutoSave_ERROR, MenuText.No);
        run.Read(SystemText.AutoSave_CANCEL, MenuText.Close);
        run.Play("until lobby.ready=MultiMatchingSelectMenu 30\nexpect screens!~MultiMatchingMakeRoom");

        disk.Error = null;
        run.Play("tap Quick\nuntil lobby.ready=MultiMatchingQuickMatching 900\ntap Decide");
        run.Read(MultiMatchingText.QuickMatch_Nobody, FriendText.Close);

        company.Services.Mishaps.Plan("/room/create", new() { Refusal = "1705" });
        run.Play("tap Make\nuntil lobby.ready=MultiMatchingMakeRoom 900\ntap Item6");
        run.Read(MultiMatchingText.RoomErrorPenalty, FriendText.Close);
        run.Play("until world.step=WAIT 300\nexpect lobby=null\nexpect room=null\nwait 60");
        run.OpenTopMenu();

        run.Do(_ => ApiController.Instance!.ForcedUpdateClient = true);
        run.Do(_ => UIController.multiMatchingSelectMenu!.Show(_ => { }, false, () => Assert.Fail()));
        run.Answer(SystemText.A15, MenuText.Close);
    }
}

/// <summary>From a dungeon's entrance and from the port into a room of one's own.</summary>
public sealed class CoopEntranceTests
{
    /// <summary>Its special form is closed from Monday to Thursday.</summary>
    const int GateLocation = 7, SpecialGate = 42;

    [Fact]
    public void Playing_together_at_an_entrance_opens_a_room_for_four()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Arrive();
        CloseServices(run);
        run.Play("walk 60 60 120\nwalk 90 110 120\nwalk 112 142 120\npress A\nwait 30\ntap Together\ntap Dungeon");
        run.Play("until script=river_0 1800\nuntil loading=false 900\nexpect room.host=true");
        Assert.Equal((4, RoomManager.JoinType.Anyone), run.Ask(() => (RoomManager.GetParser().Capacity, RoomManager.GetParser().RoomType)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_room_made_there_first_of_all_refuses_the_blocked_and_leads_on_to_all_dungeons(bool isListRefused)
    {
        // The services have this block from an earlier day.
        const int Blocked = 900_008, River = 23, Gate = 24;
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Boot();
        // The search for invitations would load the dungeons.
        run.Do(_ => ApplicationController.Instance!.Set_OptInvitationNotice(0));
        run.Play("start world veteran\nuntil screens~Information 1800\nwait 30\ntap Close\nuntil world.step=WAIT 300");
        CloseServices(run);
        if (isListRefused) company.Services.Mishaps.Plan("/block/listup", new() { Refusal = "1705" });
        run.Do(_ => MultiDungeonEntry.StartMultiDungeonLoading(River, static () => { }, static code => Assert.Fail($"{code}")));
        run.Play("until room.host=true 1800");
        Assert.Equal(isListRefused ? [] : [Blocked], run.Ask(() => RoomManager.GetParser().BlockList!));
        Assert.True(run.Ask(() => RoomManager.ChkReachableStageFLG(Gate)));
    }

    [Fact]
    public void A_special_dungeon_keeps_its_days_by_the_clock_of_the_service()
    {
        using var company = new Company(time: new NextTuesday());
        using var run = new GameRun(company);
        run.Arrive();
        var refusals = 0;
        run.Do(_ => new MultiDungeonEntry().InitStart(GateLocation, isSpecialDungeon: true, () => Assert.Fail(), () => refusals++));
        run.Answer(LevelEntryDialogText.DifferentWeekday, MenuText.Close);
        Assert.Equal(1, refusals);

        run.SetWord(GlobalWord.Completed);
        Assert.DoesNotContain(SpecialGate, run.Ask(WorldMapMenuSubMenuState.GetStageIds).Listup);
        var screen = run.Open<MultiMatchingMakeRoomUI>("ui/multimatching:MultiMatchingMakeRoom");
        run.Do(_ => screen.Show([SpecialGate], null, _ => Assert.Fail()));
        run.Play("wait 12\ntap Item6");
        run.Answer(LevelEntryDialogText.WeekdayErrorDialog, MenuText.Close);
        Assert.False(screen.bBlockInput);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void At_the_port_a_failure_offers_another_try_or_the_stage_alone_and_the_way_home_is_saved(bool again)
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Play("start port_0 veteran\nsignin Ash");
        CloseServices(run);
        company.Services.Mishaps.Plan("/room/create", new() { Refusal = "1705" });
        run.AskTheFerryForCompany();
        run.Read(MultiMatchingText.RoomErrorPenalty, MenuText.Close);
        run.Answer(MultiMatchingText.ContinueRetry, again ? MenuText.Yes : MenuText.No);
        if (!again) run.Play("wait 15\nhold Down 20\nexpect player.z>4\nexpect player.z<20");
        run.Play($"until script=lava_0 1800\nuntil loading=false 900\nexpect {(again ? "room.host=true" : "room=null")}");
        if (again) run.Do(_ => NetworkManager.GameConnection!.ForcedLeaveRoom(false, isFastReturnToWorld: true, shouldChangeScript: true));
        else run.Do(_ => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 0));
        run.Play("until script=world 1800\nuntil loading=false 900");
        Assert.Equal("world", run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.scriptName));
    }

    [Fact]
    public void At_the_port_who_can_t_have_company_reads_why_and_can_try_again()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Play("start port_0 veteran\nsignin Ash");
        run.AskTheFerry();
        CloseServices(run);
        run.Play("press R");
        run.Answer(SystemText.A13, MenuText.Close);
        run.Play("until selected=Face 60\npress R");

        // Nobody needs them to go alone.
        CloseServices(run);
        run.Play("press L\nwait 5\nexpect focus=WorldMapDialog");
        run.Do(_ => ApiController.Instance!.NetworkService = true);
        run.Play("press R\ntap Dungeon\nuntil room.host=true 900");
    }

    [Theory]
    [InlineData(ErrorCode.MatchingPenaltyError, MultiMatchingText.NetworkErrorPenalty, MultiMatchingText.NetworkErrorPenalty, false)]
    [InlineData(ErrorCode.GameCreateMaxRoomCountReached, MultiMatchingText.ServerBusy, MultiMatchingText.ServerBusy, false)]
    [InlineData(ErrorCode.MatchingNotFoundError, MultiMatchingText.MatchingError, MultiMatchingText.NetworkError, true)]
    [InlineData(ErrorCode.NetworkError, MultiMatchingText.NetworkError, MultiMatchingText.NetworkError, false)]
    public void Menu_and_entrance_have_their_own_words_for_an_error(
        ErrorCode code, MultiMatchingText inMenu, MultiMatchingText atEntrance, bool staysUsable)
    {
        using var run = new GameRun();
        run.Boot();
        Assert.Equal(atEntrance, run.Ask(() => MultiDungeonEntry.MessageOf(code)));
        List<bool> answers = [];
        foreach (var isOpen in (bool[])[true, false])
        {
            run.Do(_ =>
            {
                ApiController.Instance!.NetworkService = isOpen;
                WorldMapMenuSubMenuState.ShowNetworkErrorDialog(null, code, answers.Add);
            });
            run.Answer(isOpen ? inMenu : SystemText.A13, MenuText.Close);
        }
        Assert.Equal([staysUsable, false], answers);
    }

    /// <summary>As a request does that has failed a while ago.</summary>
    static void CloseServices(GameRun run) => run.Do(_ => ApiController.Instance!.NetworkService = false);
}
