using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Scenarios.Lobby;

namespace Velmor.Scenarios;

public sealed class FriendScreenTests
{
    const string Screen = "ui/friend:FriendUI";

    int closings;

    [Fact]
    public void Without_lists_the_screen_says_so_and_closes()
    {
        using var run = new GameRun();
        var screen = run.Open<FriendUI>(Screen);
        run.Do(_ => screen.Show(null, null, () => closings++));
        run.Answer(SystemText.A13, MenuText.Close);
        run.Play("wait 15\nexpect focus=null");
        Assert.Equal(1, closings);
    }

    [Fact]
    public void Only_a_failure_of_the_service_closes_the_screen_and_a_full_list_sends_nothing()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        var mishaps = company.Services.Mishaps;
        run.Play("start village_0 veteran\nsignin Ash");
        var screen = run.Open<FriendUI>(Screen);
        var lists = Load(run);

        Show(run, screen, lists, follows: FriendUI.FOLLOW_MAX);
        run.Play("until friends.ready=true 60\npress R");
        for (var line = 0; line < 8; line++) run.Play("press Down");
        // Only a row that the cursor has scrolled into view can be clicked.
        run.Play("expect friends.selection=11\ntap Row11\nuntil focus=DialogBoxController 30\nwait 15\npress Back");
        FollowBack(run);
        run.Answer(FriendText.MaxFriendInfo, FriendText.Close);
        Assert.Equal(0, mishaps.Count("/friend/application"));
        run.Do(_ => screen.Owner.Active = false);
        Assert.Equal(1, closings);

        Show(run, screen, lists, follows: FriendUI.FOLLOW_MAX - 1);
        mishaps.Plan("/friend/application", new() { Refusal = "1402" });
        FollowBack(run);
        run.Play("until friends.ready=true 900");
        Assert.Equal(1, mishaps.Count("/friend/application"));

        mishaps.Plan("/friend/application", new() { Refusal = "1301" });
        FollowBack(run);
        run.Answer(TransferText.Error_NetworkError, FriendText.Close);
        run.Play("until friends=null 30");
        Assert.Equal(2, closings);
    }

    [Fact]
    public void The_screen_goes_on_when_a_dialog_of_its_own_is_taken_away()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Play("start village_0 veteran\nsignin Ash");
        var screen = run.Open<FriendUI>(Screen);
        Show(run, screen, Load(run), FriendUI.FOLLOW_MAX);
        foreach (var action in new[] { FriendUI.SelectType.Comment, FriendUI.SelectType.SearchID })
        {
            run.Play("until friends.ready=true 60");
            run.Do(_ => screen.OnSelect((int)action));
            run.Play("wait 15\nexpect friends.ready=false");
            run.Do(world => world.FindFirst<GrowingDialog>()!.Owner.Active = false);
        }
        run.Play("until friends.ready=true 60");
    }

    [Fact]
    public void Who_has_tried_too_many_codes_is_told_to_wait_and_can_go_on()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Play("start village_0 veteran\nsignin Ash");
        var screen = run.Open<FriendUI>(Screen);
        Show(run, screen, Load(run), FriendUI.FOLLOW_MAX);
        run.Play("until friends.ready=true 60");
        run.Do(_ => screen.OnSelect((int)FriendUI.SelectType.SearchID));
        company.Services.Mishaps.Plan("/friend/friendcodeUser", new() { Status = 429 });
        run.Play("wait 15\npress Down\ntype 012345\npress A");
        run.Read(FriendText.TooManySearches, FriendText.Close);
        // The line below the field says it too, and the code can be corrected at once.
        run.Play("press Y\ntype 6\npress A");
        run.Read(FriendText.NotSearch, FriendText.Close);
        List<Label> labels = [];
        run.Do(world => world.FindFirst<FriendInputCodeDialog>()!.Owner.Collect(labels));
        Assert.Contains(labels, static label => label.Text == "012346");
        Assert.Equal((2, 0), (company.Services.Mishaps.Count("/friend/friendcodeUser"), closings));
    }

    [Theory]
    [InlineData("press A", false)]
    [InlineData("press B\npress Right\npress A\npress A", true)]
    [InlineData("press Right\npress B\npress A", false)]
    [InlineData("tap Decide", true)]
    [InlineData("wait 1", false, true)]
    [InlineData("tap Decide", true, true)]
    public void The_question_before_a_block_is_answered_once_when_it_has_closed(string lines, bool expected, bool isTakenAway = false)
    {
        using var run = new GameRun();
        var screen = run.Open<FriendUI>(Screen);
        run.Complete(() => Screens.Load("ui/friend:BlockDialog", screen.Owner, _ => { }));
        var dialog = run.Find<FriendBlockDialog>();
        List<(bool IsYes, bool IsOpen)> answers = [];
        run.Do(_ => dialog.Show(null, "Gorm", "123456789012", null, isYes => answers.Add((isYes, dialog.IsRunning))));
        run.Play($"press A\nwait 15\n{lines}");
        if (isTakenAway) run.Do(_ => dialog.Owner.Active = false);
        run.Play("wait 20");
        Assert.Equal([(expected, false)], answers);
    }

    static FriendLoadSequencer Load(GameRun run)
    {
        run.Do(_ => NetworkManager.Sequencer!.LoadFriendLists(true));
        var lists = run.Client.Ask(_ => NetworkManager.Sequencer!.FriendLoad!);
        for (var frame = 0; frame < 900 && lists.Load != Game.Foundation.InitStatus.Progress.Success; frame++) run.Play("wait 1");
        return lists;
    }

    static void FollowBack(GameRun run)
    {
        run.Play("until friends.ready=true 60\ntap tab2\ntap Row0");
        run.Play("until focus=DialogBoxController 30\nwait 15\ntap Accept\nwait 10");
    }

    /// <param name="follows">So many friends and follows the player has together.</param>
    void Show(GameRun run, FriendUI screen, FriendLoadSequencer lists, int follows) => run.Do(_ =>
    {
        var row = lists.FollowList[0];
        lists.FollowList.Clear();
        lists.FollowList.AddRange(Enumerable.Repeat(row, follows - lists.FriendList.Count));
        if (UIController.friendUI is null) UIController.friendUI = screen;
        ApplicationController.Instance!.SetOpenedTutorialFlag((int)TutorialController.TutorialKind.FRIEND, 1);
        screen.Show(NetworkManager.Database!.User.MyData, lists, () => closings++);
    });
}

/// <summary>The friends in the world map's menu.</summary>
public sealed class FriendEntryTests
{
    [Fact]
    public void Who_newly_follows_is_marked_also_without_notices_of_invitations()
    {
        using var company = new Company(hasSamples: true);
        using var run = new GameRun(company);
        run.Boot();
        run.Do(_ => ApplicationController.Instance!.Set_OptInvitationNotice(0));
        run.Play("start world veteran\nuntil screens~Information 1800\nwait 30\ntap Close\nuntil web.followers=1 1800");
        run.Play("until world.step=WAIT 300\npress B\nuntil world.step=SELECT 60");
        Assert.True(run.Find<WorldMapMenuController>().IsNewFollower);

        run.SkipTutorials();
        OpenFriends(run);
        run.Play("press B\nuntil world.step=SELECT 120");
        Assert.False(run.Find<WorldMapMenuController>().IsNewFollower);
    }

    [Fact]
    public void An_account_that_could_not_be_saved_is_saved_on_the_way_to_them()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        run.Boot();
        var disk = new FailingDisk { Error = FailingDisk.Full };
        run.Do(world => world.Get<SaveFolder>().Disk = disk);
        run.Play("start world veteran\nsignin Ash\nwait 300\nexpect web.saved=false");
        disk.Error = null;
        run.SkipTutorials();
        run.Play("press B\nuntil world.step=SELECT 60");
        OpenFriends(run);
        run.Play("expect web.saved=true");
    }

    static void OpenFriends(GameRun run)
    {
        run.Play("wait 32");
        run.Do(_ => UIController.worldMapMenuController!.CarouselCtr.SetPos((int)WorldMapMenuController.MenuKind.FRIENDS));
        run.Play("press A\nuntil friends.ready=true 900");
    }
}
