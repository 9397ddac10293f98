using System.Net;
using System.Security.Cryptography;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Logging;
using Velmor.Net.Messages;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Server.Realtime;

/// <summary>Lets clients log in and gives each of their requests exactly one answer.</summary>
abstract class RequestServer
{
    static readonly Logger Logger = Logger.GetLogger(nameof(RequestServer));

    readonly Dictionary<Type, Action<ClientConnection, DefaultRequestMessage>> handlers = [];
    readonly ServerLoop loop;
    readonly string applicationId;
    IServerSocketChannel? listener;
    long lastClientId;

    protected RequestServer(ServerLoop loop, string applicationId)
    {
        this.loop = loop;
        this.applicationId = applicationId;
        On<LoginMessage>(Login);
    }

    /// <summary>The port at which the server listens.</summary>
    public int Port => listener?.LocalAddress.Port ?? 0;

    public HashSet<ClientConnection> Clients { get; } = [];

    /// <summary>How much longer each message takes, there and back.</summary>
    public TimeSpan Delay { get; set; }

    public void Listen(IPEndPoint address, ISocketProcessor transport) => listener = new DefaultMessageChannelProcessor(transport).Listen(
        address, channel => new ClientConnection(channel, this, loop), new RelayingSerializationManager());

    /// <summary>Sets what is done with requests of this class: answer them, or throw a <see cref="RefusalException"/>.</summary>
    public void On<T>(Action<ClientConnection, T> handler)
        where T : DefaultRequestMessage =>
        handlers[typeof(T)] = (client, request) => handler(client, (T)request);

    public void Receive(ClientConnection client, object message)
    {
        // A message may come in behind the end of its connection; nobody would ever take its sender out of a room again.
        if (message is not DefaultRequestMessage request || !Clients.Contains(client)) return;
        try
        {
            if (client.Uid == null && request is not LoginMessage) throw new RefusalException(StandardErrorCode.PermissionDenied);
            if (!handlers.TryGetValue(request.GetType(), out var handler))
                throw new RefusalException(StandardErrorCode.IncorrectMessageType);
            handler(client, request);
        }
        catch (RefusalException refusal)
        {
            client.Refuse(request, refusal.ErrorCode);
        }
        catch (SerializationException)
        {
            client.Refuse(request, (int)StandardErrorCode.InvalidPropertySetting);
        }
        catch (Exception e)
        {
            Logger.Error($"{request.GetType().Name} failed " + e);
            client.Refuse(request, (int)StandardErrorCode.InternalError);
        }
    }

    /// <summary>A connection has ended.</summary>
    public virtual void OnGone(ClientConnection client)
    {
    }

    public void Close()
    {
        listener?.Close();
        foreach (var client in Clients) client.Close();
    }

    void Login(ClientConnection client, LoginMessage message)
    {
        if ((message.credentials as RawValue)?.Decode() is not ApplicationIdCredentials credentials)
            throw new RefusalException(AuthErrorCode.InvalidCredentialsType);
        if (credentials.version != ApplicationIdCredentials.LibraryVersion)
            throw new RefusalException(AuthErrorCode.UnsupportedLibraryVersion);
        var expected = ApplicationIdCredentials.MakeToken(applicationId, credentials.clientId);
        if (!CryptographicOperations.FixedTimeEquals(expected, credentials.token))
            throw new RefusalException(AuthErrorCode.InvalidApplicationIdToken);
        client.Uid ??= new SharedUID { id = ++lastClientId };
        client.Answer(message, new LoginResponse { uid = client.Uid });
    }
}
