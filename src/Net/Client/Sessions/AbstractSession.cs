using System.Security.Cryptography;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Login;
using Velmor.Net.Logging;
using Velmor.Net.Messages;
using Velmor.Net.ReliableUdp;
using Velmor.Net.Transport;

namespace Velmor.Net.Client.Sessions;

/// <summary>
/// The logged-in connection to one server. Whatever the server says is heard during <see cref="Process"/>, on the
/// thread that calls it.
/// </summary>
public abstract class AbstractSession : IMessageChannelListener
{
    readonly List<(Action? Connected, Action<Exception>? Failed)> connecting = [];
    IMessageChannelProcessor? processor;
    IMessageChannel? channel;
    DefaultRequestMessage? lastLogin;

    private protected AbstractSession(TimeProvider time)
    {
        Logger = Logger.GetLogger(GetType().Name);
        requestDispatcher = new RequestDispatcher(Send, time);
        authClient = new AuthClient(requestDispatcher);
        sessionClient = new SessionClient(requestDispatcher);
    }

    /// <summary>The session has logged in, also on a connection that was opened anew unnoticed.</summary>
    public event QuorlNetworkConnectEventHandler? Connected;

    /// <summary>Connecting or logging in failed.</summary>
    public event QuorlNetworkConnectFailedEventHandler? ConnectFailed;

    /// <summary>The connection ended. What the session knows of its room is forgotten right after.</summary>
    public event QuorlNetworkCloseEventHandler? Closed;

    /// <summary>Something failed on a connection that stood.</summary>
    public event QuorlNetworkErrorEventHandler? ErrorThrown;

    /// <summary>Identifies the game to the servers.</summary>
    public string applicationId { get; set; } = "";

    /// <summary>The name that the server gave this client. It stays after the connection has ended.</summary>
    public UID? uid => authClient.Uid;

    /// <summary>Logs in.</summary>
    public AuthClient authClient { get; }

    /// <summary>Takes up a session in place of a login.</summary>
    public SessionClient sessionClient { get; }

    /// <summary>Sends the requests of all clients of this session, and of any that is made for it.</summary>
    public RequestDispatcher requestDispatcher { get; }

    /// <summary>Hands on what the server says unasked, for which others may listen too: one handler for each class.</summary>
    public MessageDispatcher messageDispatcher { get; } = new();

    /// <summary>The channel of the last connection, or null.</summary>
    public IMessageChannel? messageChannel => channel;

    /// <summary>Whether the connection stands.</summary>
    public bool IsConnected => channel is { IsOpen: true };

    /// <summary>The host last connected to.</summary>
    public string host { get; private set; } = "";

    /// <summary>The port last connected to.</summary>
    public int port { get; private set; }

    /// <summary>The transport last used: "TCP" or "UDP".</summary>
    public string protocol { get; private set; } = "TCP";

    private protected bool IsLoggedIn { get; private set; }

    private protected Logger Logger { get; }

    /// <summary>
    /// Connects and logs in, unless that has happened. Exactly one of the handlers is called, once. A connection to
    /// another server is given up without a word.
    /// </summary>
    public void Connect(string host, int port, string protocol, Action? connected, Action<Exception>? failed, int timeout)
    {
        Logger.Info($"Connect {host}:{port} {protocol}");
        var isSameServer = host == this.host && port == this.port;
        if (isSameServer && IsConnected && IsLoggedIn)
        {
            connected?.Invoke();
            return;
        }
        var isUnderWay = connecting.Count > 0;
        if (!isSameServer || (!isUnderWay && !IsConnected))
        {
            Abandon();
            (this.host, this.port, this.protocol) = (host, port, protocol);
            connecting.Add((connected, failed));
            processor = new DefaultMessageChannelProcessor(protocol == "UDP" ? new RUDPSocketProcessor() : new DefaultSocketProcessor());
            channel = Open(processor, new MessageChannelConfig { Host = host, Port = port, Timeout = timeout, EventQueue = true });
            return;
        }
        connecting.Add((connected, failed));
        if (!isUnderWay)
        {
            // Refused before; the application id may be another now.
            Login();
        }
    }

    /// <summary>
    /// Closes the connection; <see cref="Closed"/> follows with the next <see cref="Process"/>. One that doesn't
    /// stand yet is given up.
    /// </summary>
    public void Disconnect()
    {
        if (connecting.Count > 0 && !IsConnected) Abandon();
        else channel?.Close();
    }

    /// <summary>Closes the connection, and lets nothing more be heard of it.</summary>
    public void Destroy()
    {
        TakeConnecting();
        processor?.Stop();
        var last = channel;
        channel = null;
        last?.Close();
    }

    /// <summary>Sends a message that nobody answers; false when that isn't possible.</summary>
    public bool Send(object message) => channel != null && channel.Send(message);

    /// <summary>Delivers what has arrived, and fails requests that waited too long. To be called once a frame.</summary>
    public virtual void Process()
    {
        processor?.Process();
        requestDispatcher.CheckTimeout();
    }

    void IMessageChannelListener.OnConnect(IMessageChannel channel)
    {
        Logger.Debug(() => $"OnConnect {channel.SocketChannel?.RemoteAddress}");
        Login();
    }

    void IMessageChannelListener.OnMessage(IMessageChannel channel, object message, int byteSize)
    {
        if (channel != this.channel) return;
        OnHeard();
        if (Logger.IsLogEnabled(Level.TRACE)) Logger.Trace("OnMessage " + message.GetType().Name);
        var isAnswer = requestDispatcher.Dispatch(message);
        var isNotification = messageDispatcher.Dispatch(message);
        if (!isAnswer && !isNotification) Logger.Debug(() => "Message dispatch failed for " + message.GetType().Name);
    }

    void IMessageChannelListener.OnClose(IMessageChannel channel)
    {
        if (channel != this.channel) return;
        Logger.Info($"Connection closed. {host}:{port}");
        IsLoggedIn = false;
        try
        {
            Closed?.Invoke(new QuorlNetworkCloseEventArgs(this));
        }
        finally
        {
            // Unless a listener has connected anew already.
            if (channel == this.channel) GiveUp();
        }
    }

    void IMessageChannelListener.OnError(IMessageChannel channel, Exception exception) => Fail(exception, isLogin: false);

    /// <summary>Opens the channel to the server.</summary>
    private protected virtual IMessageChannel? Open(IMessageChannelProcessor processor, MessageChannelConfig config) =>
        processor.Connect(config, this);

    /// <summary>Forgets what only held on the last connection.</summary>
    private protected virtual void ResetData()
    {
    }

    /// <summary>The server has said something.</summary>
    private protected virtual void OnHeard()
    {
    }

    /// <summary>Tells the server who this is.</summary>
    private protected virtual void Login()
    {
        var login = new LoginMessage { credentials = ApplicationIdCredentials.Create(applicationId, RandomNumberGenerator.GetBytes(64)) };
        authClient.Login(login, OnLoggedIn, AwaitLogin(login));
    }

    /// <summary>Makes a request the login that counts, and gives the handler for its failure.</summary>
    private protected Action<Exception> AwaitLogin(DefaultRequestMessage login)
    {
        lastLogin = login;
        return cause =>
        {
            // The answer to an earlier one may have been lost with its connection; only its time-out still comes.
            if (login == lastLogin) OnLoginFailed(cause);
        };
    }

    private protected virtual void OnLoggedIn(UID? uid)
    {
        Logger.Info($"Connection established. {host}:{port}");
        authClient.Uid = uid;
        IsLoggedIn = true;
        var waiting = TakeConnecting();
        Connected?.Invoke(new QuorlNetworkConnectEventArgs(this));
        foreach (var (connected, _) in waiting) connected?.Invoke();
    }

    private protected virtual void OnLoginFailed(Exception exception)
    {
        Logger.Warning("Login failed. " + exception.Message);
        authClient.ResetData();
        IsLoggedIn = false;
        Fail(exception, isLogin: true);
    }

    void Fail(Exception cause, bool isLogin)
    {
        Logger.Info($"{(IsLoggedIn ? "Connection error." : "Connection failed.")} {host}:{port} {cause.Message}");
        var waiting = TakeConnecting();
        requestDispatcher.Clear();
        if (isLogin || waiting.Length > 0) TellConnectFailed(waiting, cause);
        else ErrorThrown?.Invoke(new QuorlNetworkErrorEventArgs(this, cause));
    }

    void TellConnectFailed((Action? Connected, Action<Exception>? Failed)[] waiting, Exception cause)
    {
        ConnectFailed?.Invoke(new QuorlNetworkConnectFailedEventArgs(this, cause));
        foreach (var (_, failed) in waiting) failed?.Invoke(cause);
    }

    void Abandon()
    {
        // This may happen while the processor delivers; the rest is about a connection that is no longer this session's.
        processor?.Stop();
        var abandoned = channel;
        channel = null;
        abandoned?.Close();
        IsLoggedIn = false;
        GiveUp();
    }

    /// <summary>Fails whatever still waits for the server, and forgets the rest.</summary>
    void GiveUp()
    {
        var waiting = TakeConnecting();
        requestDispatcher.Clear();
        ResetData();
        if (waiting.Length > 0) TellConnectFailed(waiting, new ErrorCodeException((int)StandardErrorCode.ConnectionError));
    }

    /// <summary>Those who wait for the connection. They are told last, since any of them may connect anew at once.</summary>
    (Action? Connected, Action<Exception>? Failed)[] TakeConnecting()
    {
        var taken = connecting.ToArray();
        connecting.Clear();

        // What becomes of the login is told with them.
        lastLogin = null;
        return taken;
    }
}
