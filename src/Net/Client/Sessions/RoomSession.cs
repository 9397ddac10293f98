using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Rooms;

namespace Velmor.Net.Client.Sessions;

/// <summary>The connection to the room server that has the joined room. It goes from server to server with the player.</summary>
public sealed class RoomSession : AbstractSession
{
    readonly SilenceWatch silence;
    string authUrl = "";
    Task<string>? sessionToken;

    /// <summary>Makes a session that is not connected yet.</summary>
    public RoomSession(TimeProvider? time = null)
        : base(time ?? TimeProvider.System)
    {
        silence = new SilenceWatch(time ?? TimeProvider.System);
        roomClient = new CustomizableMatchRoomClient(requestDispatcher, messageDispatcher);
        replicaClient = new DefaultReplicaClient(requestDispatcher, messageDispatcher);
        replicaClient.SetRoomEventHandlers(roomClient);
        syncTimeClient = new SyncTimeClient(requestDispatcher, time ?? TimeProvider.System);
    }

    /// <summary>Proves who the player is, for room servers that ask; "" logs in with the application id.</summary>
    public string authorizationAccessToken { get; set; } = "";

    /// <summary>Creates, joins and steers rooms.</summary>
    public CustomizableMatchRoomClient roomClient { get; }

    /// <summary>Creates and steers the replicated objects of the joined room.</summary>
    public DefaultReplicaClient replicaClient { get; }

    /// <summary>Knows the server's time.</summary>
    public SyncTimeClient syncTimeClient { get; }

    /// <summary>The joined room, or null.</summary>
    public CustomizableMatchRoom? room => roomClient.Room;

    /// <summary>All members of the joined room.</summary>
    public IReadOnlyDictionary<UID, CustomizableMatchRoomMember> roomMembers => roomClient.RoomMembers;

    /// <summary>This client's own member record, or null.</summary>
    public CustomizableMatchRoomMember? selfRoomMember => roomClient.SelfMember;

    /// <summary>All replicas of the joined room, by id.</summary>
    public IReadOnlyDictionary<long, Replica> replicaData => replicaClient.ReplicaById;

    /// <summary>Connects to a room server that may exchange access tokens at an address of its own.</summary>
    public void Connect(string host, int port, string protocol, string authUrl, Action? connected, Action<Exception>? failed, int timeout)
    {
        this.authUrl = authUrl;
        Connect(host, port, protocol, connected, failed, timeout);
    }

    public override void Process()
    {
        base.Process();
        if (sessionToken is { IsCompleted: true } finished)
        {
            sessionToken = null;
            RestoreSession(finished);
        }
        if (!IsConnected || !IsLoggedIn) return;
        syncTimeClient.Update();
        if (!silence.IsOver()) return;
        Logger.Info($"The server is silent. {host}:{port}");
        Disconnect();
    }

    private protected override void OnHeard() => silence.Hear();

    private protected override void ResetData()
    {
        sessionToken = null;
        roomClient.ResetData();
        replicaClient.ResetData();
        syncTimeClient.ResetData();
    }

    private protected override void Login()
    {
        if (authorizationAccessToken == "") base.Login();
        else if (authUrl == "") OnLoginFailed(new ErrorCodeException((int)AuthErrorCode.AuthorizationNotEnabled));
        else sessionToken = SessionToken.RequestAsync(authUrl, authorizationAccessToken);
    }

    void RestoreSession(Task<string> token)
    {
        if (!token.IsCompletedSuccessfully)
        {
            OnLoginFailed(token.Exception?.InnerException ?? new TimeoutException(authUrl));
            return;
        }
        var restore = new RestoreSessionMessage { sessionToken = token.Result };
        sessionClient.RestoreSession(restore, OnLoggedIn, AwaitLogin(restore));
    }
}
