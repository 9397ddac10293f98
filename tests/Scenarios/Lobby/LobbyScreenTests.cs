using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Session.RoomInfoAdapter;
using static Velmor.Game.WorldMap.WorldMapMenuSubMenuState;
using static Velmor.Scenarios.Lobby.LobbyRun;

namespace Velmor.Scenarios.Lobby;

/// <summary>The screens before an opener that only notes what it is told.</summary>
public sealed class LobbyScreenTests : IDisposable
{
    const string Confirm = "wait 12\ntap Decide\nwait 15";

    readonly GameRun run = new();
    readonly List<string> heard = [];

    public LobbyScreenTests()
    {
        run.Play("start village_0 veteran");
        run.Do(_ => UIController.SetInMenu(true));
        run.SetWord(GlobalWord.Completed, 0);
        run.SetWord(GlobalWord.CometOpen, 0);
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(1, "")]
    [InlineData(0, "\nuntil screens~DungeonTutorial 90\nwait 15\npress R\nwait 15\npress R\nwait 15\npress A")]
    public unsafe void Without_services_the_top_menu_says_so_after_what_has_to_be_explained_and_leads_back(int dungeonsWon, string lesson)
    {
        var menu = Open<MultiMatchingSelectMenuUI>("SelectMenu");
        run.Do(_ =>
        {
            GameProxy.gameWork->m_clear_top[0] = dungeonsWon;
            ApplicationController.Instance!.SetOpenedTutorialFlag((int)TutorialController.TutorialKind.MULTI_PLAY, 0);
        });
        run.Do(_ => menu.Show(choice => heard.Add($"{choice}"), false, () => heard.Add("ready")));
        run.Play("until screens~TogetherTutorial 90\nwait 15\npress R\nwait 15\npress R\nwait 15\npress A" + lesson);
        run.Answer(SystemText.A13, MenuText.Close);
        run.Play("press A\npress B");
        Assert.Equal(["Cancel"], heard);
    }

    [Theory]
    [InlineData("", "23 4 False 5 0 ")]
    [InlineData("press R\npress R\npress A\nwait 12\npress Up\npress A\nwait 15", "24 4 False 5 10 ")]
    [InlineData("press Down\npress Left\npress Up\npress Down\npress A", "23 3 False 5 0 ")]
    [InlineData("tap Item5\nwait 12\npress A\npress Up\npress A\npress Start\npress A\nwait 15", "23 4 True 0 0 late")]
    [InlineData("tap Item5\nwait 12\npress Y\npress A\ntap Row1\ntap Decide\nwait 15", "23 4 True 5 0 early")]
    [InlineData("tap Item5\nwait 12\ntap Row0\ntap Open\npress B\nwait 15", "23 4 False 5 0 ")]
    [InlineData("tap Item5\nwait 12\ntap Open\ntap Row0\ntap Decide\nwait 15\n" +
        "tap Item5\nwait 12\ntap Open\ntap Row0\npress B\nwait 15", "23 4 True 0 0 late")]
    public void A_new_room_gets_the_settings_that_were_chosen(string lines, string expected)
    {
        var screen = Open<MultiMatchingMakeRoomUI>("MakeRoom");
        run.Do(world => screen.Show([23, -1, 24], TwoFriends(world), _ => heard.Add(string.Join(' ', screen.GetStageId(),
            screen.GetPlayerMax(), screen.isFriendOnly(), screen.GetReserveTime(), screen.GetCommentID(),
            string.Concat(screen.GetReserveUsers())))));
        run.Play($"press B\nwait 12\n{lines}\ntap Item6\npress A\npress B");
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void A_room_for_friends_that_nobody_sees_is_asked_about()
    {
        var screen = Open<MultiMatchingMakeRoomUI>("MakeRoom");
        run.Do(world => screen.Show([23], TwoFriends(world), isMakeRoom => heard.Add($"{isMakeRoom} {screen.isFriendOnly()}")));
        run.Play("wait 12\ntap Item5\nwait 20\ntap Decide\nwait 15\ntap Item6\nwait 15\npress Back\nwait 15");
        Assert.Empty(heard);
        run.Play("tap Item6");
        run.Answer(MultiMatchingText.MakeRoom_NoFriends, MenuText.Yes);
        Assert.Equal(["True True"], heard);
    }

    [Fact]
    public void A_quick_match_needs_a_stage_and_never_takes_a_locked_one()
    {
        var screen = Open<MultiMatchingQuickMatchingUI>("QuickMatching");
        var stages = run.Ask(GetStageIds);
        List<SE> sounds = [];
        List<List<int>> answers = [];
        stages.Listup.RemoveAt(1);
        run.Do(_ => screen.Show(stages, answers.Add, () => heard.Add("back")));
        run.Do(_ => AudioManager.Instance!.Asked += sounds.Add);
        run.Play("wait 12\ntap All\npress Start\npress A\ntap Row1");
        Assert.Equal([SE.DECISION, SE.CURSOR, SE.BEEP], sounds);

        run.Play("tap All\ntap Decide\npress A\npress B\nwait 15");
        Assert.Equal([stages.Listup], answers);
        Assert.Empty(heard);
    }

    [Fact]
    public void Filters_narrow_the_list_but_never_hide_an_invitation()
    {
        var list = ShowList(() => [Room(1, why: Atribute.Invite), Room(2), Room(3, isStarted: true), Room(4, stage: 2)]);
        (string Lines, int[] Rooms)[] steps =
        [
            ("tap Standby", [1, 3]),
            ("tap Started", [1]),
            ("tap Standby\ntap Filter\nwait 12\ntap All\npress B\nwait 15", [1, 2, 4]),
            ("tap Filter\nwait 12\ntap All\ntap Row0\ntap Decide\npress A\nwait 15", [1, 4]),
        ];
        foreach (var (lines, rooms) in steps)
        {
            run.Play(lines);
            Assert.Equal(rooms, list.curViewRoomInfos.Select(room => room.RoomId));
        }
    }

    [Fact]
    public void A_room_whose_owner_has_left_is_listed_with_the_name_and_values_of_who_leads_it()
    {
        UserProperty owner = new() { user_id = 1, player_name = "Ina", year = 9, end_time = 1 };
        UserProperty guest = new() { user_id = 2, player_name = "Tam", year = 3 };
        var list = ShowList(() => [new(new RoomInfo
        {
            capacity = 4,
            memberCount = 1,
            key4 = 23,
            properties = new()
            {
                [RoomManager.RoomFields.RoomOwner.Key] = JsonRecords.Write(owner),
                [RoomManager.RoomFields.CurrentMember.Key] = JsonRecords.Write(new UserHistory { members = [owner, guest] }),
                [RoomManager.RoomFields.HostId.Key] = 1,
            },
        }, Atribute.Other)]);
        Assert.Equal(["Tam", "3"], new[] { "Name", "Values/Year" }.Select(part => run.Ask(() =>
            list.Owner.Find($"Contents/Sheet/Body/List/View/Rows/Row0/{part}")!.Get<Label>()!.Text)));
    }

    [Fact]
    public void A_room_is_handed_over_only_when_it_is_open_confirmed_and_still_there()
    {
        var list = ShowList(() => [Room(1), Room(2, members: 4), Room(3, stage: 41, why: Atribute.Invite)]);
        run.Play("tap Row1");
        run.Answer(MultiMatchingText.MatchingError2, FriendText.Close);
        run.Play("tap Row2");
        run.Answer(MultiMatchingText.SelRoom_DontGoDialog, FriendText.Close);
        run.Play("tap Row1\nwait 15");
        run.TakeDialog();
        run.Play("wait 15\ntap Accept\nwait 15\ntap Row0\nwait 12\npress A\nwait 15");
        Assert.Empty(heard);

        run.Play($"tap Row0\n{Confirm}");
        Refresh(5);
        run.Answer(MultiMatchingText.SelectRoom_UpdatedRoomInfo, FriendText.Close);

        // This time the search fails; the next one is the player's own, and joins nothing.
        run.Play($"wait 16\ntap Row0\n{Confirm}");
        run.Do(_ => list.EnableInput());
        run.Play("tap Update");
        Refresh(5);
        run.Play($"tap Row0\n{Confirm}");
        Refresh(5);

        // A room that was just being made has got its number since.
        Refresh(0);
        run.Play($"tap Row0\n{Confirm}");
        Refresh(6);
        Assert.Equal(["search", "search", "search", "search", "join 5", "search", "join 6"], heard);

        void Refresh(int number) => run.Do(_ =>
        {
            list.EnableInput();
            list.UpdateRoomInfo([Room(number)]);
        });
    }

    // The first digits go into the field, the last one comes while the keypad opens, and enter takes what stands there.
    [Theory]
    [InlineData("type 01234\ntap Input\ntype 5\nwait 20\npress A")]
    [InlineData("type 012345\nwait 2\ntap Decide")]
    public void A_number_that_cannot_be_looked_up_ends_the_list(string find)
    {
        ShowList(() => []);
        run.Play($"press X\nwait 12\n{find}");
        run.Read(SystemText.A12, FriendText.Close);
        run.Play("until screens!~NumberDialog 15");
        Assert.Equal(["error"], heard);
    }

    [Fact]
    public void The_end_of_the_story_opens_further_stages()
    {
        Assert.DoesNotContain(run.Ask(GetStageIds).ListupBase, stage => stage is 31 or >= 36);
        run.SetWord(GlobalWord.Completed);
        var stages = run.Ask(GetStageIds);
        Assert.Contains(41, stages.ListupBase);
        Assert.DoesNotContain(stages.ListupBase, stage => stage is 31 or >= 49);
        Assert.Subset(stages.ListupBase.ToHashSet(), stages.Listup.ToHashSet());

        Assert.Equal([49], Listed());
        run.SetWord(GlobalWord.CometOpen);
        Assert.Equal([31, 49], Listed());

        List<int> Listed() => run.Ask(() => FilterAndSortRooms(
            [Room(1, stage: 31, why: Atribute.Invite), Room(2, stage: 49, why: Atribute.Invite), Room(3, stage: 49)])
            .ConvertAll(room => room.StageId));
    }

    [Theory]
    [InlineData(250, RoomManager.JoinMode.Manual, 134)]
    [InlineData(325, RoomManager.JoinMode.Auto, 127)]
    [InlineData(-1, RoomManager.JoinMode.Auto, 0)]
    public void The_music_of_a_joined_room_waits_for_the_map(int stageValue, RoomManager.JoinMode mode, int expected)
    {
        run.Do(_ => PrepareBgm(stageValue, mode, pendingPlay: true));
        Assert.Equal(expected, run.Ask(() => AudioManager.Instance!.GetCurrentBgmNo()));
        Assert.NotNull(run.Ask(() => Game.CoreBridge.OrvelEngine.Instance!.pendingBgmPlay));
    }

    static FriendLoadSequencer TwoFriends(World world)
    {
        var friends = world.AddObject("Friends").Add<FriendLoadSequencer>();
        friends.Enabled = false;
        friends.FriendList.AddRange(Friend("early", "2020-01-01 10:00:00"), Friend("late", "2020-01-02 09:00:00"));
        return friends;

        static FriendUiData Friend(string id, string login) =>
            new(new UserProfileData { user_id = id, last_login_date = login }, FriendUiData.FriendStatus.Friend);
    }

    T Open<T>(string name) where T : class => run.Open<T>($"ui/multimatching:MultiMatching{name}");

    MultiMatchingRoomSelectUI ShowList(Func<List<RoomInfoAdapter>> rooms)
    {
        var list = Open<MultiMatchingRoomSelectUI>("SelectRoom");
        run.Do(_ => list.Show(
            rooms(), GetStageIds(), room => heard.Add($"join {room?.RoomId}"), () => heard.Add("search"), () => heard.Add("error")));
        run.Play("wait 12");
        return list;
    }
}
