/*
 * Tests ReliabilityLayer through a LossyLink, where time passes by calls of Advance and loss is
 * set per test. Most tests start from Connected, which finishes the handshake on a lossless link,
 * and then change Loses or Late. Sent holds what an end tried to send, even if it was lost, so
 * tests can check bytes or hand packets over themselves; Received and Events show what came out at
 * the other side.
 */
using System.Buffers.Binary;
using Velmor.Net.ReliableUdp;

namespace Velmor.Net.Tests.ReliableUdp;

public class ReliabilityLayerTests
{
    [Fact]
    public void The_first_packets_and_a_message_have_their_fixed_bytes()
    {
        var link = Connected(new ReliabilityLayerConfig());
        // The first numbers are read from the packets themselves, so the check holds whatever
        // number a side starts with.
        var client = link.Client.Sent[0];
        var server = link.Server.Sent[0];
        const string settings = "010000FA2710001400 1400C800140004";
        Assert.Equal($"011702{client[3]:X2}00{settings.Replace(" ", "")}", Convert.ToHexString(client));
        Assert.Equal($"01170200{server[4]:X2}00{client[3]:X2}{settings.Replace(" ", "")}", Convert.ToHexString(server));

        link.Client.Layer.Send(new byte[10]);
        var message = link.Client.Sent[^1];
        // Twenty hex digits are ten bytes: six of header, with the sender's next number and the
        // last one received, and four of length, 0000000A for ten bytes of content.
        Assert.Equal($"0206{client[3] + 1:X4}00{server[4]:X2}0000000A", Convert.ToHexString(message)[..20]);
        Assert.Equal(20, message.Length);
    }

    /// <summary>
    /// 2000 messages pass the 256 values of a one-byte number several times, and 66000 pass the
    /// 65536 of a two-byte one. A harm of 0.2 loses a fifth of the datagrams on average, in both
    /// directions, and delays as many of the rest.
    /// </summary>
    [Theory]
    [InlineData(RUDPSequenceCounterType.ONE_BYTE, 2000, 0)]
    [InlineData(RUDPSequenceCounterType.TWO_BYTES, 2000, 0.2)]
    [InlineData(RUDPSequenceCounterType.TWO_BYTES, 66000, 0)]
    public void Messages_arrive_complete_and_in_order_through_loss_reordering_and_the_wrap_of_numbers(
        RUDPSequenceCounterType width, int count, double harm)
    {
        var link = Connected(new ReliabilityLayerConfig { IsInOrder = true, SequenceCounterType = width });
        link.Loses = (_, _) => link.Chance(harm);
        link.Late = harm;
        var body = new byte[4];
        for (var i = 0; i < count; i++)
        {
            BinaryPrimitives.WriteInt32BigEndian(body, i);
            Assert.True(link.Client.Layer.Send(body));
            link.Deliver();
            if (i % 10 == 0) link.Advance(harm > 0 ? 20 : 1);
        }
        // Leaves time for the last lost packets to be sent again, since no later message reveals
        // their absence.
        link.Advance(3000);
        Assert.Equal(Enumerable.Range(0, count), link.Server.Received.Select(m => BinaryPrimitives.ReadInt32BigEndian(m)));
    }

    [Theory]
    [InlineData("2 3 1", "2 3")] // A small gap is given up.
    [InlineData("6 1 2 3 4 5", "1 2 3 4 5 6")] // A large one is waited for.
    [InlineData("6 4 7", "4 6 7")] // A jump over a held-back packet takes it along.
    public void Packets_ahead_of_a_gap_are_delivered_once(string arriving, string delivered)
    {
        // Without IsInOrder a gap may be skipped. One missing packet (2 before 1) or three (4
        // before 1 to 3) are given up, and 1 is dropped when it comes late; five missing ones make
        // 6 wait until 5 has arrived.
        var link = Connected(new ReliabilityLayerConfig());
        link.Loses = static (_, _) => true;
        for (byte i = 1; i <= 7; i++) link.Client.Layer.Send([i]);
        // A one-byte message makes a packet of 11 bytes: six of header, four of length and one of
        // content. The clock stands still here, so no timer adds repeats.
        byte[][] packets = [.. link.Client.Sent.Where(p => p.Length == 11)];
        foreach (var number in arriving.Split(' ')) link.Server.Take(packets[int.Parse(number) - 1]);
        Assert.Equal(delivered, string.Join(' ', link.Server.Received.Select(m => m[0])));
    }

    [Fact]
    public void Missing_packets_are_asked_for_by_number()
    {
        var link = Connected(new ReliabilityLayerConfig { IsInOrder = true, SequenceCounterType = RUDPSequenceCounterType.ONE_BYTE });
        link.Loses = static (_, _) => true;
        for (byte i = 1; i <= 3; i++) link.Client.Layer.Send([i]);
        link.Loses = static (_, _) => false;
        link.Client.Layer.Send([4]);
        link.Advance(25);

        var request = Assert.Single(link.Server.Sent, packet => packet[0] == PacketFormat.FLAG_EACK);
        var last = link.Client.Sent[0][3];
        // The request carries the last number received in order and then the three missing ones.
        // The casts to byte let the numbers wrap, as they do on the wire with ONE_BYTE.
        Assert.Equal([4, 7, link.Server.Sent[0][3], last, (byte)(last + 1), (byte)(last + 2), (byte)(last + 3)], request);
        Assert.Equal([1, 2, 3, 4], link.Server.Received.Select(message => message[0]));
    }

    [Fact]
    public void A_lost_last_acknowledgement_is_sent_again()
    {
        var link = Connected(new ReliabilityLayerConfig());
        // The message arrives but every answer is lost, so the client must keep it, and HeldSize
        // stays above zero. Once answers get through it falls to zero, and repeats must not
        // deliver the message twice.
        link.Loses = (from, _) => from == link.Server;
        link.Client.Layer.Send([1]);
        link.Advance(100);
        Assert.NotEqual(0, link.Client.Layer.HeldSize);

        link.Loses = static (_, _) => false;
        link.Advance(200);
        Assert.Equal(0, link.Client.Layer.HeldSize);
        Assert.Single(link.Server.Received);
    }

    [Fact]
    public void A_peer_who_keeps_asking_gets_a_packet_again_only_once()
    {
        var link = Connected(new ReliabilityLayerConfig());
        link.Loses = static (_, _) => true;
        link.Server.Layer.Send(new byte[1000]);
        for (var i = 0; i < 50; i++) link.Server.Take([PacketFormat.FLAG_NUL]);
        // The first sending and one repeat make two, although 50 requests came in; the clock has
        // not moved between them. The size tells the message from small control packets.
        Assert.Equal(2, link.Server.Sent.Count(packet => packet.Length > 1000));
    }

    [Fact]
    public void What_the_hook_takes_away_counts_as_lost()
    {
        List<int> seen = [];
        var link = Connected(new ReliabilityLayerConfig
        {
            HandleStandardMessageHook = (content, _) =>
            {
                if (!content.IsEmpty) seen.Add(content[^1]);
                // True takes the packet away. That holds while one content has been seen, so the
                // first sending of 7 vanishes and the second, which raises the count to 2, passes.
                return seen.Count == 1;
            },
        });
        link.Client.Layer.Send([7]);
        link.Advance(150);
        Assert.Empty(link.Server.Received);
        link.Advance(100);
        Assert.Single(link.Server.Received);
        Assert.Equal([7, 7], seen);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_lost_first_packet_or_answer_still_ends_in_a_connection(int lost)
    {
        var link = new LossyLink(new ReliabilityLayerConfig());
        var seen = 0;
        // The count rises for SYN packets alone, as the flag is tested first: number 1 is the
        // client's opening packet and number 2 the server's answer.
        link.Loses = (_, packet) => packet[0] == PacketFormat.FLAG_SYN && ++seen == lost;
        link.Client.Layer.Connect(5000);
        link.Advance(300);
        Assert.Equal(["open"], link.Client.Events);
        Assert.Equal(["open"], link.Server.Events);
        link.Client.Layer.Send([1]);
        link.Advance(10);
        Assert.Single(link.Server.Received);
    }

    [Fact]
    public void Silence_ends_the_attempt_to_connect_and_later_the_connection()
    {
        var unanswered = new LossyLink(new ReliabilityLayerConfig()) { Loses = static (_, _) => true };
        unanswered.Client.Layer.Connect(1000);
        // The attempt is still alive after 999 ms and has failed by 1001, which pins the limit of
        // 1000 given to Connect.
        unanswered.Advance(999);
        Assert.Empty(unanswered.Client.Events);
        unanswered.Advance(2);
        Assert.Equal(["SocketException"], unanswered.Client.Events);

        var link = Connected(new ReliabilityLayerConfig());
        link.Loses = static (_, _) => true;
        // An open connection survives 9.9 seconds of silence and is gone by 10.1. It ends with
        // "closed", so Close got no error, unlike the failed attempt above.
        link.Advance(9900);
        Assert.Equal(["open"], link.Client.Events);
        link.Advance(200);
        Assert.Equal(["open", "closed"], link.Client.Events);
        Assert.False(link.Client.Layer.Send([1]));
    }

    [Fact]
    public void A_message_too_large_for_a_datagram_is_refused_and_leaves_no_gap()
    {
        // In-order delivery would reveal a number spent on the refused message: the server would
        // hold back the next one and wait for the gap.
        var link = Connected(new ReliabilityLayerConfig { IsInOrder = true });
        Assert.False(link.Client.Layer.Send(new byte[65600]));
        Assert.True(link.Client.Layer.Send([1]));
        link.Advance(1);
        Assert.Single(link.Server.Received);
    }

    static LossyLink Connected(ReliabilityLayerConfig server)
    {
        var link = new LossyLink(server);
        link.Client.Layer.Connect(5000);
        // One step is enough for the whole handshake, because on a link without delay Deliver goes
        // on until no answer is left.
        link.Advance(1);
        Assert.True(link.Client.Layer.IsSynced && link.Server.Layer.IsSynced);
        return link;
    }
}
