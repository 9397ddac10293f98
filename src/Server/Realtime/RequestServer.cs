using System.Net;
using System.Security.Cryptography;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Logging;
using Velmor.Net.Messages;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Server.Realtime;

/// <summary>Lets clients log in and gives each of their requests exactly one answer, on a loop of its own.</summary>
abstract class RequestServer : IServerMessageChannelListener, IDisposable
{
    static readonly Logger Logger = Logger.GetLogger(nameof(RequestServer));

    readonly Dictionary<Type, Action<ClientConnection, DefaultRequestMessage>> handlers = [];
    readonly Admission admission;
    readonly string applicationId;
    IServerSocketChannel? listener;
    ClientConnection? speaker;
    long lastClientId;
    bool isClosed;

    protected RequestServer(RealtimeServerOptions options, TimeSpan silenceLimit)
    {
        applicationId = options.ApplicationId;
        Limits = options.Limits;
        Serialization = new RelayingSerializationManager { MaxValues = Limits.MaxRequestValues };
        admission = new Admission(Limits, silenceLimit);
        HeavyWork = new TrafficAllowance(Limits.TrafficPerSecond);
        On<LoginMessage>(Login);
        Loop.Post(DropOverdueClients);
    }

    public ServerLoop Loop { get; } = new();

    public ServerLimits Limits { get; }

    /// <summary>Reads what clients send, and leaves what is only passed on as it is.</summary>
    public RelayingSerializationManager Serialization { get; }

    /// <summary>What all clients together may spend on unusually costly requests, however many connections they open.</summary>
    public TrafficAllowance HeavyWork { get; }

    /// <summary>The port at which the server listens.</summary>
    public int Port => listener?.LocalAddress.Port ?? 0;

    /// <summary>Whether clients can still connect.</summary>
    public bool IsListening => listener is { IsOpen: true };

    public IReadOnlySet<ClientConnection> Clients => admission.Clients;

    /// <summary>How much longer each message takes, there and back.</summary>
    public TimeSpan Delay { get; set; }

    public bool BearsSilence { get; set; }

    public void Listen(IPEndPoint address, ISocketProcessor transport, BacklogBudget budget)
    {
        var config = new ServerSocketChannelConfig(address)
        {
            Limits = new ChannelLimits { MaxFrameSize = Limits.MaxFrameSize, MaxBacklog = Limits.MaxBacklog, Budget = budget },
            Dispatch = Loop.Post,
        };
        var processor = new DefaultMessageChannelProcessor(transport);
        listener = processor.Listen(config, this, Serialization);
    }

    /// <summary>Sets what is done with requests of this class: answer them, or throw a <see cref="RefusalException"/>.</summary>
    public void On<T>(Action<ClientConnection, T> handler)
        where T : DefaultRequestMessage =>
        handlers[typeof(T)] = (client, request) => handler(client, (T)request);

    /// <summary>Writes a message now, since what it speaks of may change. Whoever's request is being handled pays for it.</summary>
    public RawValue Pack(object message)
    {
        var packed = Serialization.Pack(message);
        speaker?.Charge(packed.Bytes.Length);
        return packed;
    }

    public void Receive(ClientConnection client, object message)
    {
        // A message may come in behind the end of its connection; nobody would ever take its sender out of a room again.
        if (message is not DefaultRequestMessage request || !Clients.Contains(client)) return;
        speaker = client;
        if (Handle(client, request) is { } errorCode) client.Refuse(request, errorCode);
        speaker = null;
    }

    public void OnCome(ClientConnection client)
    {
        admission.Add(client);
        if (isClosed) client.Drop();
    }

    /// <summary>A connection has ended.</summary>
    public virtual void OnGone(ClientConnection client) => admission.Remove(client);

    public void DropClients()
    {
        foreach (var client in Clients) client.Drop();
    }

    public void Dispose()
    {
        listener?.Close();
        Loop.Post(() =>
        {
            isClosed = true;
            DropClients();
        });
        Loop.Dispose();
    }

    IMessageChannelListener IServerMessageChannelListener.CreateMessageChannelListener(IMessageChannel channel) =>
        new ClientConnection(channel, this);

    void IServerMessageChannelListener.OnServerError(IServerSocketChannel server, Exception exception) =>
        Logger.Error($"Accepting connections at {server.LocalAddress} failed. {exception.Message}");

    /// <summary>Players have their accounts at the web service. Here they come with the application id, and with nothing else.</summary>
    static AuthErrorCode? RefusalOfOtherLogins(DefaultRequestMessage request) => request switch
    {
        RegisterMessage => AuthErrorCode.RegisterFailed,
        SessionChallengeMessage or RestoreSessionMessage => AuthErrorCode.AuthorizationNotEnabled,
        _ => null,
    };

    /// <summary>The error code, if the request is refused.</summary>
    int? Handle(ClientConnection client, DefaultRequestMessage request)
    {
        if (RefusalOfOtherLogins(request) is { } refused) return (int)refused;
        if (client.Uid == null && request is not LoginMessage) return (int)StandardErrorCode.PermissionDenied;
        if (!handlers.TryGetValue(request.GetType(), out var handler)) return (int)StandardErrorCode.IncorrectMessageType;
        try
        {
            handler(client, request);
            return null;
        }
        catch (RefusalException refusal)
        {
            return refusal.ErrorCode;
        }
        catch (SerializationException)
        {
            return (int)StandardErrorCode.InvalidPropertySetting;
        }
        catch (Exception e)
        {
            Logger.Error($"{request.GetType().Name} failed " + e);
            return (int)StandardErrorCode.InternalError;
        }
    }

    void Login(ClientConnection client, LoginMessage message)
    {
        if (SmallValue.Read(message.credentials) is not ApplicationIdCredentials credentials)
            throw new RefusalException(AuthErrorCode.InvalidCredentialsType);
        if (credentials.version != ApplicationIdCredentials.LibraryVersion)
            throw new RefusalException(AuthErrorCode.UnsupportedLibraryVersion);
        var expected = ApplicationIdCredentials.MakeToken(applicationId, credentials.clientId);
        if (!CryptographicOperations.FixedTimeEquals(expected, credentials.token))
            throw new RefusalException(AuthErrorCode.InvalidApplicationIdToken);
        client.LogIn(client.Uid ?? new SharedUID { id = ++lastClientId });
        admission.OnLoggedIn(client);
        client.Answer(message, new LoginResponse { uid = client.Uid });
    }

    void DropOverdueClients()
    {
        Loop.Schedule(admission.CheckInterval, DropOverdueClients);
        if (!BearsSilence) admission.DropOverdue();
    }
}
