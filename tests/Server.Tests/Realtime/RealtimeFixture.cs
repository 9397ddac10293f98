using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Strategies;
using Velmor.Server.Realtime;

namespace Velmor.Server.Tests.Realtime;

/// <summary>A realtime service on free ports, and clients whose frames run while something is waited for.</summary>
public class RealtimeFixture : IDisposable
{
    protected const string ApplicationId = "9d3f6c1e-52b8-4a07-8e6d-0c41f7a2b935";

    readonly List<ScalableNetworkStrategy> clients = [];

    protected RealtimeServer Server { get; set; } = Start();

    public void Dispose()
    {
        clients.ForEach(client => client.Destroy());
        Server.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static RealtimeServer Start(Func<RealtimeServerOptions, RealtimeServerOptions>? change = null)
    {
        var options = new RealtimeServerOptions { ApplicationId = ApplicationId, MasterPort = 0 };
        return new RealtimeServer(change == null ? options : change(options));
    }

    /// <summary>A client that has logged in to the master server.</summary>
    protected ScalableNetworkStrategy Login()
    {
        var client = MakeClient();
        Do((done, failed) => client.ConnectMasterServer("127.0.0.1", Server.MasterPort, done, failed));
        return client;
    }

    protected ScalableNetworkStrategy MakeClient(string applicationId = ApplicationId)
    {
        var client = new ScalableNetworkStrategy();
        client.masterSession.applicationId = applicationId;
        client.roomSession.applicationId = applicationId;
        clients.Add(client);
        return client;
    }

    /// <summary>Stops running a client's frames, as if it hung.</summary>
    protected void Freeze(ScalableNetworkStrategy client) => clients.Remove(client);

    protected ScalableNetworkStrategy CreateRoom(RoomProperties? properties = null)
    {
        var client = Login();
        var member = new RoomMemberProperties { name = "owner" };
        Do((done, failed) => client.CreateRoom(properties ?? new RoomProperties(), member, done, failed));
        return client;
    }

    protected ScalableNetworkStrategy JoinRoomOf(ScalableNetworkStrategy owner)
    {
        var client = Login();
        var known = owner.roomSession.roomClient.RoomMembers.Count;
        Do((done, failed) => client.JoinRoom(JoinArgs(owner), done, failed));
        WaitFor(() => owner.roomSession.roomClient.RoomMembers.Count == known + 1);
        return client;
    }

    protected RoomJoinArgs JoinArgs(ScalableNetworkStrategy member) => new()
    {
        host = "127.0.0.1",
        port = Server.RoomPort,
        roomId = member.roomSession.room!.primaryKey,
        memberProperties = new RoomMemberProperties { name = "guest" },
    };

    protected List<RoomInfo> Search(ScalableNetworkStrategy client, Velmor.Net.Client.Search.ICondition? condition = null)
    {
        return Ask<List<RoomInfo>>((answer, failed) => client.SearchRoom(condition, null, 100, 0, answer, failed));
    }

    /// <summary>Makes a request that must be granted, and gives what it brings.</summary>
    protected T Ask<T>(Action<Action<T>, Action<Exception>> request)
    {
        T? brought = default;
        Do((done, failed) => request(
            answer =>
            {
                brought = answer;
                done();
            },
            failed));
        return brought!;
    }

    /// <summary>Makes a request that must be granted.</summary>
    protected void Do(Action<Action, Action<Exception>> request) => Assert.Null(Outcome(request));

    /// <summary>Makes a request that must be refused, and gives the error code.</summary>
    protected int Refusal(Action<Action, Action<Exception>> request) =>
        Assert.IsType<ErrorCodeException>(Outcome(request)).errorCode;

    protected void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            clients.ForEach(client => client.Process());
            return condition();
        },
        TimeSpan.FromSeconds(30)));

    Exception? Outcome(Action<Action, Action<Exception>> request)
    {
        var calls = 0;
        Exception? failure = null;
        request(() => calls++, cause =>
        {
            calls++;
            failure = cause;
        });
        WaitFor(() => calls > 0);
        Assert.Equal(1, calls);
        return failure;
    }
}
