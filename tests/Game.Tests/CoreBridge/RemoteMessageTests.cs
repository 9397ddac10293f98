/*
 * Checks the queue that carries messages to the core once a frame. Send registers a message, and
 * the engine lays the waiting records one after another into a buffer and calls Read, which stands
 * in for the core, notes what it sees in frames and writes a result into each header. A nonzero
 * result ends the message, which its Push notes in ended, while 0 keeps it for the next frame.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class RemoteMessageTests : CoreTest
{
    readonly List<int> ended = [];
    readonly List<string> frames = [];
    /// <summary>
    /// The answer Read gives for a message type; tests replace it to refuse messages or to take
    /// them with another value.
    /// </summary>
    Func<int, byte> mark = _ => 1;

    public RemoteMessageTests()
    {
        AddDriver();
        Core.ReadMessages = Read;
    }

    [Fact]
    public void What_the_core_did_not_take_comes_first_in_the_next_frame()
    {
        // Type 2 is refused for two frames, so it moves to the front: offset 16 in the first
        // frame, after the 16 bytes of message 1, then offset 0, with message 4 behind its 24
        // bytes.
        mark = type => (byte)(type == 2 ? 0 : 1);
        Send(1, 16);
        Send(2, 24);
        Send(3, 48);
        Frames(1);
        Send(4, 16);
        Frames(1);
        // A result of 2 must end the message just as 1 does.
        mark = _ => 2;
        Frames(2);

        Assert.Equal(["1 at 0, 2 at 16, 3 at 40", "2 at 0, 4 at 24", "2 at 0", ""], frames);
        Assert.Equal([1, 3, 4, 2], ended);
    }

    [Fact]
    public void A_message_that_the_hand_over_brings_waits_for_the_next()
    {
        Core.ReadMessages = (count, buffer) =>
        {
            // The new message is sent while the buffer is being handed over, so it may neither
            // join this frame's records nor be lost with them.
            Read(count, buffer);
            if (frames.Count == 1)
                Send(7, 16);
        };
        Send(1, 16);
        Frames(3);
        Assert.Equal(["1 at 0", "7 at 0", ""], frames);
        Assert.Equal([1, 7], ended);
    }

    [Fact]
    public void Many_messages_find_room()
    {
        for (int i = 0; i < 250; i++)
            Send(i, 48);
        Frames(2);
        // 249 records of 48 bytes lie before the last one, so it starts at 249 * 48 = 11952.
        Assert.EndsWith("249 at 11952", frames[0]);
        Assert.Equal(250, ended.Count);
    }

    [Fact]
    public void Alone_only_messages_for_everybody_reach_the_core()
    {
        // Outside a room this message ends at once without reaching the core. The next one waits
        // for a frame, and ResetStatus ends it before that frame comes.
        OrvelEngine.RegisterMessage(new Message(1, 16, ended) { ForRoomsOnly = true });
        Assert.Equal([1], ended);
        Send(2, 16);
        OrvelEngine.Instance!.ResetStatus();
        Assert.Equal([1, 2], ended);
        Frames(1);
        Assert.Equal([""], frames);
    }

    void Send(int type, int size) => OrvelEngine.RegisterMessage(new Message(type, size, ended));

    void Read(int count, byte* buffer)
    {
        // Headers are read in place through a pointer, so the buffer has to start on a multiple of
        // 8.
        Assert.Equal(0, (nint)buffer % 8);
        var seen = new List<string>();
        int at = 0;
        for (int i = 0; i < count; i++)
        {
            var header = (RemoteMessageHeader*)(buffer + at);
            Assert.Equal(0, header->result);
            seen.Add($"{header->messageType} at {at}");
            header->result = mark(header->messageType);
            // Records have no fixed length; the size in the header is the only way to the next
            // one.
            at += header->size;
        }
        frames.Add(string.Join(", ", seen));
    }

    sealed class Message : MessageBase
    {
        readonly byte[] record;
        readonly List<int> ended;

        public Message(int type, int size, List<int> ended)
        {
            record = new byte[size];
            this.ended = ended;
            Header.size = size;
            Header.messageType = (ushort)type;
        }

        public bool ForRoomsOnly { get; init; }

        public override Span<byte> Record => record;

        public override void Push() => ended.Add(Header.messageType);

        public override bool NetworkOnly() => ForRoomsOnly;
    }
}
