using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Web;

namespace Velmor.Game.Debug;

/// <summary>Tries the web service and the rooms by hand, without the game's screens.</summary>
public sealed partial class TestNetwork : GuiPanel
{
    const float BurstInterval = 0.3f;
    const int BurstLength = 100;

    /// <summary>It stays while a member is on the stage.</summary>
    [Setting] bool onGUI;

    Tags layout = Tags.Friend;
    string inputText = "汎用入力枠";
    bool disable;

    public enum Tags
    {
        Local = 0,
        Friend = 1,
        QuorlRoom = 2,
        Max = 3,
    }

    /// <summary>This client is in a room.</summary>
    public static ref bool quorlRoom => ref Run.Current.Get<Session>().IsInRoom;

    protected override void OnGui(Gui gui)
    {
        if (!onGUI && Player.GetMyPlayer() is not null) return;
        var tab = layout;
        if (tab != Tags.Local && gui.Button("戻る")) layout = Tags.Local;
        if (tab != Tags.Friend && gui.Button("ネットワーク テストGUI")) disable = !disable;
        if (disable) return;
        if (tab == Tags.Local) ShowStart(gui);
        else if (tab == Tags.Friend && NetworkManager.WebApi is { } web) ShowWeb(gui, web);
        else if (tab == Tags.QuorlRoom) ShowRooms(gui);
    }

    static void Send<TRequest, TResponse>(Gui gui, string path, IWebApiRequestManager<TRequest, TResponse> action, Action<TRequest> fill)
        where TResponse : class
    {
        if (!gui.Button(path)) return;
        fill(action.Message);
        action.Send();
    }

    void ShowStart(Gui gui)
    {
        if (gui.Button("WebAPI テスト")) layout = Tags.Friend;
        if (NetworkManager.GameConnection is not null && gui.Button("Quorl テスト")) (layout, quorlRoomCollection) = (Tags.QuorlRoom, null);
    }

    void ShowWeb(Gui gui, IApiController web)
    {
        gui.Label(NetworkManager.UserId ?? "");
        if (gui.Button(DebugApiController.DebugLoginAction))
        {
            NetworkManager.CheckNetwork();
            web.Debug.SendLogin(inputText);
        }
        inputText = gui.Field("Input", inputText);
        if (web.IsLogined)
        {
            ShowActions(gui, web);
        }
        else if (gui.Button("/auth/start"))
        {
            NetworkManager.CheckNetwork();
            NetworkManager.Sequencer?.Login(NetworkManager.AccountToken);
        }
    }

    void ShowActions(Gui gui, IApiController web)
    {
        Send(gui, "/auth/refresh", web.Auth.Refresh, _ => { });
        if (inputText.Length == WebConstValue.UserIdLength && long.TryParse(inputText, out _))
        {
            Send(gui, "/block/add", web.Block.Add, body => body.user = inputText);
            Send(gui, "/friend/application", web.Friend.Application, body => body.user = inputText);
            Send(gui, "/friend/cancel", web.Friend.Cancel, body => body.user = inputText);
            Send(gui, "/user/profile", web.User.Profile, body => body.ids = [inputText]);
        }
        if (gui.Button("LoadFriend")) NetworkManager.Sequencer?.LoadFriendLists(true);
        if (gui.Button("friend/application[100]")) StartRoutine(FollowTestUsers(web));
        if (NetworkManager.Database is not { } caches) return;
        gui.Label($"profile {caches.User.Find(inputText)?.name}");
        gui.Label($"friends {caches.Friend.GetFriendList().Count}, follows {caches.Friend.GetFollowList().Count}");
    }

    IEnumerator FollowTestUsers(IApiController web)
    {
        foreach (var user in DebugApiController.TestUsers.Take(BurstLength))
        {
            web.Friend.Application.Message.user = user;
            web.Friend.Application.Send();
            yield return Wait.Seconds(World.Clock, BurstInterval);
        }
    }

    sealed class Session
    {
        internal bool IsInRoom;
    }
}
