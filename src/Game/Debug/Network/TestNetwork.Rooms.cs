using System.Globalization;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Debug;

// The realtime tab: logging in to the master server, its rooms page by page, and the room that the client is in.
partial class TestNetwork
{
    const int maxItemCount = 5;

    /// <summary>No room can be made for the first of these stages; the second takes its place.</summary>
    const int UnplayableStage = 50;
    const int FirstDungeon = 23;

    /// <summary>After a failure; a server that is gone would otherwise be asked in every frame.</summary>
    const double SecondsToNextSearch = 3;

    List<RoomInfo>? quorlRoomCollection;
    string? host;
    string port = "";
    int page;
    bool quorlWaiting;
    double nextSearch;

    static IGameConnectionManager Connection => NetworkManager.GameConnection!;

    static bool quorlLogin => Connection.IsMatchingConnected;

    protected override void OnStarted() => QuorlNetwork.instance.roomSessionClosed += OnRoomClosed;

    protected override void OnDestroyed()
    {
        if (QuorlNetwork.isInitialized) QuorlNetwork.instance.roomSessionClosed -= OnRoomClosed;
    }

    void ShowRooms(Gui gui)
    {
        if (quorlRoom)
        {
            ShowRoom(gui);
            return;
        }
        if (!quorlLogin)
        {
            ShowLogin(gui);
            return;
        }
        if (gui.Button("ルームの作成")) CreateRoom();
        if (quorlRoomCollection is null && !quorlWaiting && World.Clock.RealTime >= nextSearch) Search(page);
        if (quorlRoomCollection is []) gui.Label("ルームが無い");
        foreach (var room in quorlRoomCollection?.Take(maxItemCount) ?? [])
            if (gui.Button($"{room.id} : {room.name} {room.memberCount}/{room.capacity}[{room.host}:{room.port}", !quorlWaiting))
                Join(room);
        gui.Row(3);
        if (gui.Button("<", !quorlWaiting)) Search(Math.Max(0, page - 1));
        if (gui.Button($"[ {page + 1} ]", !quorlWaiting)) Search(page);
        if (gui.Button(">", !quorlWaiting)) Search(page + 1);
    }

    void ShowLogin(Gui gui)
    {
        var server = NetworkController.Instance!.QuorlUrl;
        var hostList = MasterServers.Others;
        if (host is null)
        {
            (host, port) = (server.host, $"{server.port}");
            Choose(hostList.ElementAtOrDefault(MasterServers.Choice - 1));
        }
        foreach (var (index, entry) in hostList.Index())
            if (gui.Button($"server_{index}")) Choose(entry);
        host = gui.Field("Host", host);
        port = gui.Field("Port", port);
        if (!gui.Button("ロビー ログイン", !quorlWaiting)) return;
        quorlWaiting = true;
        server = server with { host = host, port = int.TryParse(port, CultureInfo.InvariantCulture, out var typed) ? typed : server.port };
        GameConnectionManager.Instance!.Login(() => Answered("Login succeeded"), _ => Answered("Login failed"), server);
    }

    void Choose(string? entry)
    {
        if (entry?.Split(':') is [var name, var number]) (host, port) = (name, number);
    }

    void ShowRoom(Gui gui)
    {
        gui.Label(QuorlNetwork.instance.room?.name ?? "");
        gui.Label($"PING= {SyncTimeManager.Ping}");
        gui.Label(FormattableString.Invariant($"TIME= {SyncTimeManager.SyncTime:0.0}"));
        if (Player.GetMyPlayer() is { } player) gui.Toggle("auto_run", player.AutoRunMode, on => player.AutoRunMode = on);
        if (!gui.Button("ルームから退出", !quorlWaiting)) return;
        quorlWaiting = Connection.LeaveRoom(() => Answered("LobbyScene"), _ => Answered("LobbyScene"), force: false, config: null);
    }

    // Left, put out, or the link is lost: whatever was asked of the room, nothing more comes.
    void OnRoomClosed(QuorlNetworkCloseEventArgs args) => Answered("LobbyScene");

    void Answered(string outcome)
    {
        World.Log.Info(outcome);
        (quorlWaiting, quorlRoomCollection) = (false, null);
    }

    void Search(int wanted)
    {
        (page, quorlWaiting) = (wanted, true);
        QuorlNetwork.instance.SearchRoom(maxItemCount + 1, page * maxItemCount,
            found => (quorlWaiting, quorlRoomCollection) = (false, [.. found.roomInfoCollection]),
            _ => (quorlWaiting, quorlRoomCollection, nextSearch) = (false, null, World.Clock.RealTime + SecondsToNextSearch));
    }

    void CreateRoom()
    {
        var stages = new StageManager.ReachableStage(bMulti: false).Listup.FindAll(stage => stage > 0);
        if (stages.Count == 0) return;
        var stage = stages[Run.Current.Get<Random>().Next(stages.Count)];
        var settings = new MatchingManager { StageId = stage == UnplayableStage ? FirstDungeon : stage };
        Connection.CreateRoom(settings, EnterStage, null, config: null);
    }

    void Join(RoomInfo room) =>
        Connection.JoinRoom(room, MatchingManager.MatchMode.FriendMatch, EnterStage, _ => Search(page), config: null);

    void EnterStage()
    {
        World.Routines.Start(QuickRoom.EnterStage());
        WorldMapMenuSubMenuState.PrepareBgm(RoomManager.StageId, RoomManager.GameStartMode, pendingPlay: false);
    }
}
