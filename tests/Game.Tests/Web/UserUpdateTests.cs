/*
 * Checks when the user update sequencer sends to /user/set and what each body holds. The
 * constructor brings up the engine and takes the sequencer from the hub; a test then changes a
 * name, comment, status or caravan member, lets frames pass and looks at the requests that the
 * fake service kept. SignIn empties that list, so the tests that use it count from after the
 * login.
 */
using Velmor.Boundary;
using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Web;
using Velmor.Orvel;
using static Velmor.Game.Web.UserManager;

namespace Velmor.Game.Tests.Web;

public sealed class UserUpdateTests : WebRun
{
    const string Set = "/user/set";

    readonly IUserUpdateSequencer update;

    public UserUpdateTests()
    {
        Run.Current.Get<NativeLibraries>().Register(OrvelLibrary.Name, OrvelLibrary.Find);
        Controller.Add<OrvelEngine>();
        Frames(1);
        update = Hub.UserUpdate;
    }

    [Fact]
    public unsafe void What_changed_before_the_sign_in_goes_out_after_it_and_later_only_changes_do()
    {
        // The body is derived from these fields: model 1207 splits into rom_id 12 and tex_id 7,
        // m_str becomes attack 11, and the name stops at the zero byte, so "old" is not sent.
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(2);
        member->m_base.m_model = 1207;
        member->m_base.m_str = 11;
        "Ash\0old"u8.CopyTo(member->m_name_array);
        GameProxy.gameWork->m_player_top[0] = 2;
        update.UpdateCaravanParam(2, 3);
        update.ClosedPlatform = true;
        Seconds(1);
        Assert.Empty(Service.Requests);

        Hub.Login(null);
        Seconds(1);
        Read();
        Assert.Equal(
            "{'name':'','chara_name':'Ash','game_status':1,'net_status':4,'comment_id':0,'imitation_id':0,'rom_id':12,'tex_id':7,"
            + "'attack':11,'magic':0,'defense':0,'year':3}",
            Assert.Single(Service.To(Set)).Body);
        Assert.Equal(
            (2, 12, 2), (update.CurrentSyncCaravanParam!.slotId, update.CurrentSyncCaravanParam.romId, update.ActiveCaravanSlotId));
        update.ChangeComment(5);
        Read();
        Assert.Contains("'comment_id':5", Service.Requests[^1].Body);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void In_game_is_always_sent_and_any_status_again_every_three_minutes(bool isInRoom)
    {
        SignIn();
        if (isInRoom) FakeRoom.Join(Controller, seat: 1);
        update.ChangeGameStatus(GameStatus.InGame);
        Frames(3);
        update.ChangeGameStatus(GameStatus.InGame);
        Seconds(400);
        // Two calls with the same status give two sends, and 400 seconds add the repeats at 180
        // and 360, which makes four.
        Assert.Equal(4, Service.Requests.Count);
        AssertApart(180, Service.Requests[1..]);

        Read();
        Seconds(200);
        Assert.Equal(6, Service.Requests.Count);
        Assert.All(Service.Requests[4..], request => Assert.Contains("'game_status':1,", request.Body));
    }

    [Theory]
    [InlineData(null, "Ash Ash ")]
    [InlineData("Birch", "Ash Birch ")]
    public void A_name_goes_with_every_send_until_it_is_accepted_or_replaced(string? newer, string sent)
    {
        SignIn();
        Service.Plan(Set, -11);
        update.ChangeUserName("Ash");
        Read();
        if (newer is not null) update.ChangeUserName(newer);
        Seconds(11);
        Read();
        update.ChangeGameStatus(GameStatus.InGame);
        Frames(3);
        // The first send is answered with -11 and leaves the name pending, the second carries it
        // or its replacement, and the third has an empty name, hence the trailing space.
        Assert.Equal(sent, string.Join(' ', Service.Requests.Select(request => request.Data["name"])));
    }

    [Fact]
    public void A_new_comment_outlives_the_sign_in_that_its_own_send_causes()
    {
        SignIn();
        Service.Plan(Set, 1102);
        update.ChangeComment(5);
        Read();
        Seconds(1);
        update.ChangeGameStatus(GameStatus.InGame);
        Frames(3);

        // SignIn cleared its own login from the list, so this one follows from the answer 1102.
        Assert.Single(Service.To("/auth/login"));
        Assert.All(Service.To(Set), request => Assert.Contains("'comment_id':5", request.Body));
    }

    /// <summary>
    /// Reports slot 2 with year 0, then gives the sequencer three frames to act before a test looks
    /// at the requests.
    /// </summary>
    void Read()
    {
        update.UpdateCaravanParam(2, 0);
        Frames(3);
    }
}
