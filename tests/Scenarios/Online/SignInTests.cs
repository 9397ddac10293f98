using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Web;
using Velmor.Server.Common;

namespace Velmor.Scenarios;

/// <summary>The real game before the real services.</summary>
public sealed class SignInTests : IDisposable
{
    const int Patience = 900;

    readonly Company company = new();
    readonly Options kept = new() { DataFolder = Directory.CreateTempSubdirectory("velmor").FullName, Language = LanguageType.US };

    Mishaps Mishaps => company.Services.Mishaps;

    public void Dispose()
    {
        company.Dispose();
        Directory.Delete(kept.DataFolder, recursive: true);
    }

    [Fact]
    public void The_first_launch_makes_and_saves_an_account_with_which_later_ones_sign_in_at_any_server()
    {
        string user;
        using (var first = new GameRun(company, kept))
        {
            first.Boot();
            first.Do(_ => ApplicationController.Instance!.Set_LocalPlayerName("Ash"));
            first.Play($"start world veteran\nuntil web.saved=true {Patience}\nuntil web.name=Ash {Patience}");
            var api = first.Find<ApiController>();
            user = api.UserId!;
            Assert.Equal((180, 128, 12), (api.AccountToken!.Length, api.SessionToken.Length, user.Length));
            Assert.True(first.Client.Ask(_ => PlatformManager.instance!.IsAndroid));
        }

        using (var second = new GameRun(company, kept))
        {
            second.Play($"until web.user={user} {Patience}\nexpect web.saved=true\nexpect web.name=Ash");
            Assert.Equal((1, 2), (Mishaps.Count("/auth/create"), Mishaps.Count("/auth/login")));
        }

        using var elsewhere = new Company();
        using var guest = new GameRun(elsewhere, kept);
        guest.Play($"until web!=null {Patience}\nexpect web.user!={user}");
    }

    [Theory]
    [InlineData(false, SaveLoadErrCode.OK)]
    [InlineData(true, SaveLoadErrCode.SaveDataError)]
    public void The_account_is_saved_into_a_missing_file_but_not_over_a_damaged_one(bool isDamaged, SaveLoadErrCode expected)
    {
        using var game = new GameRun();
        game.Play("start world veteran\nwait 60");
        var file = game.Client.Ask(world => world.Get<SaveFolder>().GetSaveFilePath());
        byte[] damaged = [.. File.ReadAllBytes(file)[..^1], 0, 0];
        damaged[^30]++;
        if (isDamaged) File.WriteAllBytes(file, damaged);
        else File.Delete(file);
        game.Do(_ =>
        {
            ApiController.Instance!.AccountRegister("account");
            NetworkManager.Sequencer!.SetAccountAutoSave();
        });
        var save = game.Find<AccountSaveSequencer>();
        game.Play("wait 30");

        Assert.Equal((expected, !isDamaged, true), (save.LastError, game.Find<ApiSequenceController>().AccountSaved, save.IsDestroyed));
        if (isDamaged) Assert.Equal(damaged, File.ReadAllBytes(file));
        else Assert.Equal("account", game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.AccountToken));
    }

    [Fact]
    public void A_sign_in_on_the_title_saves_no_game()
    {
        using var game = new GameRun();
        game.Play("start world veteran\nwait 60");
        game.Do(_ => OrvelEngine.Instance!.RequestGoToTitle());
        game.Play("until scene=Title 600\nuntil screens~Prompt 300\nwait 60");
        game.Do(_ => NetworkManager.Sequencer!.SetAccountAutoSave());
        game.Play("wait 60");
        Assert.DoesNotContain(game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot!), slot => slot != null);
    }

    [Fact]
    public void Two_players_find_each_other_by_a_code_and_share_the_record_of_a_room()
    {
        using var host = new GameRun(company);
        using var guest = new GameRun(company);
        host.Play("signin Ash");
        guest.Play("signin Birch");
        var code = host.Client.Ask(_ => NetworkManager.Sequencer!.CreateFriendCode());
        Until(host, () => code.IsFinished);
        var search = guest.Client.Ask(_ => NetworkManager.Sequencer!.SearchFriendCode(code.FriendCode!));
        Until(guest, () => search.IsFinished);
        Assert.Equal("Ash", search.UserData!.PlayerName);
        guest.Play($"follow {search.UserData.UserId}\nexpect web.follows=1");
        Mishaps.Plan("/friend/application", new Mishap { Refusal = "1102" });
        host.Play($"follow {guest.Find<ApiController>().UserId}\nexpect web.friends=1");
        Assert.Equal("Birch", host.Find<FriendLoadSequencer>().FriendList[0].PlayerName);

        var room = Send(host, api => api.Room.Create, body => body.capacity = 4);
        Send(guest, api => api.Room.Join, body => body.room_id = room.room_id);
        Assert.Equal(1, Send(guest, api => api.Room.Result, body => body.status = 0).user!.multi_count);
        Assert.Equal(1, guest.Find<WebDataController>().User.MyData.multi_count);
        Send(guest, api => api.Room.Leave, body => body.room_id = room.room_id);
        var close = host.Client.Ask(_ => RoomCloseSequencer.Request(room.id));
        Until(host, () => !close.Enabled);
        Assert.Equal(ErrorCode.None, close.LastError);
    }

    static void Until(GameRun game, Func<bool> holds)
    {
        for (var frame = 0; frame < Patience && !holds(); frame++) game.Play("wait 1");
        Assert.True(holds());
    }

    static TResponse Send<TRequest, TResponse>(
        GameRun game, Func<IApiController, IWebApiRequestManager<TRequest, TResponse>> pick, Action<TRequest> fill)
    {
        var action = pick(game.Find<ApiController>());
        ErrorCode? code = null;
        action.OnResponse += result => code = result.Code;
        game.Do(_ =>
        {
            fill(action.Message);
            action.Send();
        });
        Until(game, () => code is not null);
        Assert.Equal(ErrorCode.None, code);
        return action.Response!;
    }
}
