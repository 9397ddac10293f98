/*
 * Checks message channels over real sockets on the loopback address: messages cut apart on the
 * way, closes from either side, bad lengths and connects that fail. Events wait in a queue until
 * the processor's Process runs, so WaitFor calls it until a condition holds, and Settle calls it
 * once after a pause to catch an event too many. EventLog records what is heard, in order.
 * RawServer hands out the bare socket for tests that write the bytes themselves, while EchoServer
 * answers through a channel of its own.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Logging;
using Velmor.Net.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Net.Tests.Messages;

public class TcpMessageChannelTests
{
    readonly DefaultMessageChannelProcessor processor = new();
    readonly EventLog events = new();

    [Fact]
    public void An_object_arrives_equal_and_is_answered()
    {
        // The class must be known before a Parcel can be written or read; both ends share this
        // factory.
        ObjectFactory.Instance.Register(typeof(Parcel));
        using var server = new EchoServer();
        var channel = Connect(server.Port);
        // Covers small, large and negative numbers, a map of mixed values with a null, an enum, a
        // date and a field inherited from the base class.
        var parcel = new Parcel
        {
            sender = "A",
            sizes = [200, 40_000, -1],
            labels = new Dictionary<string, object?> { ["fragile"] = true, ["floor"] = 3, ["none"] = null },
            day = DayOfWeek.Friday,
            sent = new DateTime(2024, 2, 29, 12, 30, 0),
        };

        Assert.True(channel.Send(parcel));
        WaitFor(() => events.Messages.Count == 1);

        var answer = Assert.IsType<Parcel>(events.Messages[0]);
        Assert.Equivalent(parcel, answer);
    }

    [Fact]
    public void A_stream_cut_anywhere_gives_whole_messages_in_order()
    {
        // Every tenth frame has an object of a class that nobody knows.
        byte[] unreadable = [0xD6, 15, 0, 0, 0x12, 0x34, 0x90];
        // Builds 300 frames, of which numbers 5, 15, 25 and so on, 30 in all, are unreadable. The
        // others carry their number as a text of 200 digits, the length that 0xD9 and 200
        // announce.
        byte[] stream = [.. Enumerable.Range(0, 300)
            .SelectMany(i => Frame(i % 10 == 5 ? unreadable : [0xD4, 13, 0, 0xD9, 200, .. Text(i)]))];
        // Set up before the first frame is sent. The id appears in decimal in the log line, as
        // 4660.
        using var log = new ErrorLog($"DefaultMessageChannel Message Deserialize failed ClassInfo not registered for classId : {0x1234}");
        using var listener = new RawServer();
        Connect(listener.Port);
        var peer = listener.Accept();
        // Sends small pieces at once instead of letting the system join them.
        peer.NoDelay = true;
        // The fixed seed makes the cuts the same in each run.
        var random = new Random(11);
        for (var at = 0; at < stream.Length;)
        {
            // About half of the pieces have 1 to 7 bytes and can cut even the four-byte length in
            // two. The others have up to 2999, enough for several frames at once.
            var count = Math.Min(random.Next(1, random.Next(2) == 0 ? 8 : 3000), stream.Length - at);
            peer.Send(stream, at, count, SocketFlags.None);
            at += count;
            processor.Process();
        }
        WaitFor(() => events.Messages.Count == 270);
        Assert.Equal(Enumerable.Range(0, 300).Where(i => i % 10 != 5).Select(i => i.ToString("D200")), events.Messages);
        // An unreadable object costs its own message alone: no error is raised to the listener,
        // and the connection stays open.
        Assert.Equal(["connect"], events.Names);
        Assert.Equal(30, log.Count);

        static byte[] Text(int i) => [.. i.ToString("D200").Select(digit => (byte)digit)];
    }

    [Fact]
    public void Nothing_is_heard_before_Process()
    {
        using var listener = new RawServer();
        // Does not use the Connect helper, because that one calls Process while it waits.
        processor.Connect(Config(listener.Port), events);
        listener.Accept().Send(Frame([0xC3]));
        // Time for the connection and the message to arrive, so that an empty list means they are
        // being held back.
        Thread.Sleep(20);
        Assert.Empty(events.Names);
        WaitFor(() => events.Messages.Count == 1);
        Assert.Equal(["connect"], events.Names);
    }

    [Fact]
    public void A_peers_close_is_one_close_and_no_error()
    {
        using var listener = new RawServer();
        var channel = Connect(listener.Port);
        listener.Accept().Close();
        WaitFor(() => !channel.IsOpen);
        // The peer has already closed the channel, so this must not add a second close.
        channel.Close();
        Settle();
        Assert.Equal(["connect", "close"], events.Names);
        // Sending on a closed channel returns false and does not throw.
        Assert.False(channel.Send("too late"));
    }

    [Fact]
    public void Closing_twice_is_one_close_and_no_error()
    {
        using var listener = new RawServer();
        var channel = Connect(listener.Port);
        channel.Close();
        channel.Close();
        Settle();
        Assert.Equal(["connect", "close"], events.Names);
    }

    /// <summary>
    /// The first length is -1 as a signed number, the second 1,048,577, which is one more than 1
    /// MiB.
    /// </summary>
    [Theory]
    [InlineData("FFFFFFFF")]
    [InlineData("00100001")]
    public void A_length_that_is_negative_or_over_the_limit_ends_the_connection(string length)
    {
        using var listener = new RawServer();
        Connect(listener.Port);
        // A sound frame follows the bad length. It must not be heard, since the place where the
        // next frame starts can no longer be known.
        listener.Accept().Send([.. Convert.FromHexString(length), .. Frame([0xC3])]);
        WaitFor(() => events.Names.Contains("close"));
        Assert.Equal(["connect", "error", "close"], events.Names);
        Assert.Empty(events.Messages);
    }

    [Fact]
    public async Task More_than_the_backlog_holds_arrives_whole_at_a_late_reader_and_before_the_close()
    {
        using var listener = new RawServer();
        Connect(listener.Port);
        var peer = listener.Accept();
        // One message of 983,040 zero bytes, just under the limit; twelve of them make almost 12
        // MB.
        var frame = Frame([0xC6, 0, 0x0F, 0, 0, .. new byte[0xF0000]]);
        // Runs beside the test because Send blocks once the buffers are full, and they empty only
        // if this method goes on to call Process.
        var sending = Task.Run(() =>
        {
            for (var i = 0; i < 12; i++) peer.Send(frame);
            peer.Close();
        });
        // Leaves everything unread for a while, so that the data piles up before the first
        // Process.
        await Task.Delay(200);
        WaitFor(() => events.Names.Contains("close"));
        Assert.Equal(12, events.Messages.Count);
        Assert.Equal(["connect", "close"], events.Names);
        // Brings out an exception that the sending task may have met.
        await sending;
    }

    [Fact]
    public void A_refused_connect_is_one_error_and_no_close()
    {
        int port;
        // Takes a free port and gives it up again, so that nobody listens there when the connect
        // comes.
        using (var listener = new RawServer())
        {
            port = listener.Port;
        }
        var channel = processor.Connect(Config(port), events);
        WaitFor(() => events.Names.Count > 0);
        // The channel never opened, so closing it must not raise a close event.
        channel!.Close();
        Settle();
        Assert.Equal(["error"], events.Names);
    }

    [Fact]
    public void An_unknown_host_is_one_error_that_names_it()
    {
        processor.Connect(new MessageChannelConfig { Host = "no such host", EventQueue = true }, events);
        // Even a failure to find the host waits for Process and is not reported from within
        // Connect.
        Assert.Empty(events.Names);
        WaitFor(() => events.Names.Count > 0);
        Assert.Equal(["error"], events.Names);
        Assert.Equal("Couldn't resolve addresses for given host no such host", events.LastError!.Message);
    }

    [Fact]
    public void A_connect_that_nobody_answers_fails_in_time()
    {
        // A full backlog leaves the next connect without an answer.
        using var silent = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        silent.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        silent.Listen(0);
        var address = (IPEndPoint)silent.LocalEndPoint!;
        TcpClient[] fillers = [new(), new(), new(), new()];
        // Started without waiting, since some of these connects may themselves stay unanswered.
        foreach (var filler in fillers) _ = filler.ConnectAsync(address, TestContext.Current.CancellationToken).AsTask();
        var config = Config(address.Port);
        // Short enough to run out well within the 30 seconds that WaitFor allows.
        config.Timeout = 50;
        processor.Connect(config, events);
        WaitFor(() => events.Names.Count > 0);
        Assert.Equal(["error"], events.Names);
        Array.ForEach(fillers, filler => filler.Dispose());
    }

    [Fact]
    public void A_message_that_cannot_be_written_leaves_the_connection_whole()
    {
        using var server = new EchoServer();
        var channel = Connect(server.Port);
        // The text can be written but the test class, which is not registered, cannot. Nothing of
        // the half-written message may go out, or the next one would arrive garbled.
        Assert.False(channel.Send(new object[] { "half", new TcpMessageChannelTests() }));
        Assert.True(channel.Send("whole"));
        WaitFor(() => events.Messages.Count == 1);
        Assert.Equal("whole", events.Messages[0]);
    }

    static MessageChannelConfig Config(int port) => new() { Port = port, EventQueue = true };

    /// <summary>
    /// Puts the length in front as four bytes, highest first. It counts the body without itself, so
    /// a body of one byte gives 00 00 00 01.
    /// </summary>
    static byte[] Frame(byte[] body)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, body.Length);
        return [.. length, .. body];
    }

    IMessageChannel Connect(int port)
    {
        var channel = processor.Connect(Config(port), events)!;
        WaitFor(() => channel.IsOpen);
        return channel;
    }

    /// <summary>
    /// Runs Process on the calling thread, which is therefore where the listeners are called, and
    /// fails the test after 30 seconds.
    /// </summary>
    void WaitFor(Func<bool> condition)
    {
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                processor.Process();
                return condition();
            },
            TimeSpan.FromSeconds(30)));
    }

    /// <summary>Leaves time for an event that should not come.</summary>
    void Settle()
    {
        Thread.Sleep(20);
        processor.Process();
    }

    /// <summary>
    /// A base class for Parcel, so that an inherited field travels too.
    /// </summary>
    abstract class Envelope
    {
        public string? sender;
    }

    sealed class Parcel : Envelope
    {
        public List<int>? sizes;
        public Dictionary<string, object?>? labels;
        public DayOfWeek day;
        public DateTime sent;
    }

    sealed class EventLog : IMessageChannelListener
    {
        public List<string> Names { get; } = [];

        public List<object> Messages { get; } = [];

        public Exception? LastError { get; private set; }

        public void OnConnect(IMessageChannel channel) => Names.Add("connect");

        public void OnClose(IMessageChannel channel) => Names.Add("close");

        public void OnMessage(IMessageChannel channel, object message, int byteSize) => Messages.Add(message);

        public void OnError(IMessageChannel channel, Exception exception)
        {
            Names.Add("error");
            LastError = exception;
        }
    }

    /// <summary>Counts how often an error is logged. Other tests may log theirs meanwhile.</summary>
    sealed class ErrorLog : IHandler, IDisposable
    {
        /// <summary>
        /// Read before the constructor body installs this object, so it is the handler that was
        /// there before. Dispose puts it back.
        /// </summary>
        readonly IHandler usual = LogManager.Instance.Handler;
        readonly string line;

        public ErrorLog(string message)
        {
            line = "ERROR " + message;
            LogManager.Instance.Handler = this;
        }

        public int Count { get; private set; }

        public void Write(Level level, string message)
        {
            // Compares the whole line, class id included, and passes everything else on to the
            // usual handler, because the log manager is shared with other tests.
            if (message == line) Count++;
            else usual.Write(level, message);
        }

        public void Dispose() => LogManager.Instance.Handler = usual;
    }

    sealed class RawServer : IDisposable
    {
        readonly Socket listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

        public RawServer()
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, 0));
            listener.Listen();
        }

        public int Port => ((IPEndPoint)listener.LocalEndPoint!).Port;

        /// <summary>
        /// Waits for a client. The system completes connects on its own once the socket listens,
        /// which lets a test see its channel open before it calls this.
        /// </summary>
        public Socket Accept() => listener.Accept();

        public void Dispose() => listener.Dispose();
    }

    /// <summary>Sends every message back.</summary>
    sealed class EchoServer : FakeServer
    {
        public override void OnMessage(IMessageChannel channel, object message, int byteSize) => channel.Send(message);
    }
}
