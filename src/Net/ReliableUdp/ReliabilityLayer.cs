using System.Buffers.Binary;
using System.Net.Sockets;
using Velmor.Net.Logging;

namespace Velmor.Net.ReliableUdp;

/// <summary>
/// Makes a connection of datagrams: numbers messages, sends them again until they are acknowledged, asks for missing
/// ones, delivers what arrives once and in the agreed order, and notices when the peer is gone.
/// </summary>
sealed class ReliabilityLayer
{
    /// <summary>No datagram of any network is larger.</summary>
    const int LargestSendable = 65507;

    /// <summary>A client that is this far ahead of its server is slowed down. A server has others to serve, and never waits.</summary>
    const int ManyUnacknowledged = 200;

    const long Never = long.MaxValue;

    static readonly Logger Logger = Logger.GetLogger(nameof(ReliabilityLayer));

    readonly RUDPSocketChannelMode mode;
    readonly IDatagramChannel channel;
    readonly ReliabilityLayerConfig config;
    readonly TimeProvider time;
    readonly long start;
    readonly Timeout timer;
    readonly Lock thisLock = new();
    readonly SentPackets sent = new();
    readonly ReceivedPackets received = new();
    readonly byte[] scratch = new byte[PacketFormat.CONTROL_FIELD_SIZE + (2 * (2 + PacketFormat.MAX_EACKS_IN_PACKET))];
    SequenceNumbers numbers;
    byte[] syn = [];
    int peerInitialNumber;
    int currentSendSeqNumber = Random.Shared.Next(256);
    int currentReceivedAckNumber;
    long lastEackSendTime = -ushort.MaxValue;
    long lastResendOfAll = long.MinValue;
    long armedFor = Never;
    long ackDue = Never;
    long eackDue = Never;
    long signOfLifeDue = Never;
    long silenceEnds = Never;
    long synDue = Never;
    long connectEnds = Never;
    bool closed;
    bool hasSkipped;

    public ReliabilityLayer(ReliabilityLayerConfig config, RUDPSocketChannelMode mode, IDatagramChannel channel, TimeProvider? time = null)
    {
        this.mode = mode;
        this.channel = channel;

        // The client takes over the server's settings, which must not reach its other connections.
        this.config = config with { };
        this.time = time ?? TimeProvider.System;
        start = this.time.GetTimestamp();
        numbers = new SequenceNumbers(config.SequenceCounterType);
        timer = new Timeout(OnTimer, int.MaxValue, time);
    }

    /// <summary>Whether both ends have agreed on the connection, and it still stands.</summary>
    public bool IsSynced { get; private set; }

    /// <summary>The memory that messages take which aren't acknowledged yet, or wait behind a gap.</summary>
    public int HeldSize => sent.Size + received.Size;

    /// <summary>However often the peer asks, a packet that was sent again since then isn't sent once more.</summary>
    long JustNow => Now - (config.ResendDelay / 2);

    long Now => (long)time.GetElapsedTime(start).TotalMilliseconds;

    /// <summary>Asks the server for a connection, again and again until it answers or the time is up.</summary>
    public void Connect(int patience)
    {
        lock (thisLock)
        {
            syn = PacketFormat.SynPacket(config, mode, currentSendSeqNumber, 0);
            connectEnds = patience > 0 ? Now + patience : Never;
            SendSyn();
            Arm();
        }
    }

    /// <summary>Sends one message as a frame of its own. False when there is no connection or no datagram can hold it.</summary>
    public bool Send(ReadOnlySpan<byte> body)
    {
        if (mode == RUDPSocketChannelMode.CLIENT && sent.Count > ManyUnacknowledged) Thread.Sleep(1);
        lock (thisLock)
        {
            var header = config.IsReliable ? PacketFormat.GetHeaderSize(numbers) : 1;
            if (!IsSynced || header + sizeof(int) + body.Length > LargestSendable) return false;
            var packet = Datagram.Rent(header + sizeof(int) + body.Length);
            packet.Span[0] = PacketFormat.FLAG_ACK;
            BinaryPrimitives.WriteInt32BigEndian(packet.Span[header..], body.Length);
            body.CopyTo(packet.Span[(header + sizeof(int))..]);
            if (config.IsReliable)
            {
                currentSendSeqNumber = numbers.Next(currentSendSeqNumber);
                PacketFormat.WriteHeader(packet.Span, PacketFormat.FLAG_ACK, numbers, currentSendSeqNumber, Acknowledge());
            }
            signOfLifeDue = signOfLifeDue == Never ? Never : Now + config.KeepAliveDelay;
            channel.SendBuffer(packet.Span);
            if (config.IsReliable) sent.Add(currentSendSeqNumber, packet, config.MaxResends > 0 ? Now + config.ResendDelay : Never);
            else packet.Return();
            Arm();
            return true;
        }
    }

    /// <summary>
    /// Handles one datagram. What is to be delivered now is added to the list, in order; the caller returns it. A message that
    /// the caller can't take counts as lost, so the peer sends it again.
    /// </summary>
    public void Receive(ReadOnlySpan<byte> packet, List<Datagram> deliveries, bool takesMessages = true)
    {
        var synchronized = false;
        var ended = false;
        lock (thisLock)
        {
            if (closed || packet.IsEmpty) return;
            silenceEnds = silenceEnds == Never ? Never : Now + config.KeepAliveTimeout;
            var flags = packet[0];
            if ((flags & PacketFormat.FLAG_RST) != 0) ended = true;
            else if ((flags & PacketFormat.FLAG_NUL) != 0) ResendUnacknowledged();
            else if ((flags & PacketFormat.FLAG_SYN) != 0) ended = !TrySynchronize(packet, out synchronized);
            else if (flags == 0) Skip();
            else if (IsSynced) HandleNumbered(flags, packet, deliveries, takesMessages);
            Arm();
        }

        // Outside the lock, since listeners may hold locks of their own while they send.
        if (ended) channel.Close(IsSynced ? null : new SocketException((int)SocketError.ConnectionReset));
        else if (synchronized) channel.OnSynchronize();
    }

    /// <summary>Ends all sending and waiting.</summary>
    public void Close()
    {
        lock (thisLock)
        {
            if (closed) return;
            closed = true;
            IsSynced = false;
            timer.Cancel();
            sent.Clear();
            received.Clear();
        }
    }

    /// <summary>Said once: a stranger could fill the log with it.</summary>
    void Skip()
    {
        if (!hasSkipped) Logger.Warning($"{mode} skip wrong message");
        hasSkipped = true;
    }

    /// <summary>False when the packet is no valid beginning of a connection.</summary>
    bool TrySynchronize(ReadOnlySpan<byte> packet, out bool synchronized)
    {
        synchronized = false;
        if (packet.Length < 21) return IsSynced;
        if (mode == RUDPSocketChannelMode.SERVER)
        {
            if (IsSynced)
            {
                // The answer got lost, so the client asked again.
                if (packet[3] == peerInitialNumber) channel.SendBuffer(syn);
                return true;
            }
            peerInitialNumber = packet[3];
            received.CurrentProcessedSeqNumber = peerInitialNumber;
            currentReceivedAckNumber = numbers.Previous(currentSendSeqNumber);
            syn = PacketFormat.SynPacket(config, mode, currentSendSeqNumber, received.CurrentProcessedSeqNumber);
            channel.SendBuffer(syn);
        }
        else
        {
            if (IsSynced) return true;
            if (packet[2] != 1 && packet.Length < 23) return false;
            received.CurrentProcessedSeqNumber = PacketFormat.ReadServerSyn(packet, config);
            numbers = new SequenceNumbers(config.SequenceCounterType);
            currentReceivedAckNumber = currentSendSeqNumber;
            synDue = connectEnds = Never;
            ScheduleAck();
        }
        IsSynced = synchronized = true;
        if (config is { KeepAliveDelay: > 0, KeepAliveTimeout: > 0 })
        {
            signOfLifeDue = Now + config.KeepAliveDelay;
            silenceEnds = Now + config.KeepAliveTimeout;
        }
        return true;
    }

    void HandleNumbered(byte flags, ReadOnlySpan<byte> packet, List<Datagram> deliveries, bool takesMessages)
    {
        var isMessage = takesMessages && (flags & PacketFormat.FLAG_ACK) != 0;
        if (!config.IsReliable)
        {
            if (isMessage) deliveries.Add(Datagram.Copy(packet[1..]));
            return;
        }
        var header = PacketFormat.GetHeaderSize(numbers);
        if (packet.Length < header) return;
        var sequence = numbers.Read(packet[PacketFormat.CONTROL_FIELD_SIZE..]);
        var content = packet[header..];
        if (config.HandleStandardMessageHook?.Invoke(content, sequence) == true) return;
        ApplyAcknowledgement(numbers.Read(packet[(PacketFormat.CONTROL_FIELD_SIZE + numbers.Width)..]));
        if ((flags & PacketFormat.FLAG_EACK) != 0)
        {
            var listed = Math.Min(content.Length / numbers.Width, PacketFormat.MAX_EACKS_IN_PACKET);
            for (var i = 0; i < listed; i++) ResendOnRequest(numbers.Read(content[(i * numbers.Width)..]));
        }
        else if (isMessage && !content.IsEmpty)
        {
            HandleData(sequence, content, deliveries);
        }
    }

    void HandleData(int sequence, ReadOnlySpan<byte> content, List<Datagram> deliveries)
    {
        var largestJump = config.IsInOrder ? 1 : Math.Max(1, (int)config.MaxPacketsNotInOrder);
        if (numbers.IsAhead(sequence, received.CurrentProcessedSeqNumber)
            && !received.TryDeliver(sequence, content, numbers, largestJump, deliveries))
        {
            if (eackDue == Never) eackDue = Math.Max(Now + config.EackSendDelay, lastEackSendTime + config.ResendDelay);
            return;
        }

        // Also for a duplicate: it comes because the last acknowledgement was lost.
        ScheduleAck();
        if (!received.HasGap) eackDue = Never;
    }

    void ApplyAcknowledgement(int acknowledged)
    {
        if (!numbers.IsAhead(acknowledged, currentReceivedAckNumber)) return;
        while (currentReceivedAckNumber != acknowledged && currentReceivedAckNumber != currentSendSeqNumber)
        {
            currentReceivedAckNumber = numbers.Next(currentReceivedAckNumber);
            sent.Remove(currentReceivedAckNumber);
        }
    }

    void ResendUnacknowledged()
    {
        if (lastResendOfAll > JustNow) return;
        lastResendOfAll = Now;
        for (var number = currentReceivedAckNumber; number != currentSendSeqNumber;)
        {
            number = numbers.Next(number);
            ResendOnRequest(number);
        }
    }

    void ResendOnRequest(int number)
    {
        if (!sent.WasResentAfter(number, JustNow)) Resend(number);
    }

    void Resend(int number)
    {
        if (sent.Find(number) is not { } packet) return;
        PacketFormat.WriteAcknowledged(packet.Span, numbers, received.CurrentProcessedSeqNumber);
        channel.SendBuffer(packet.Span);
        sent.Resent(number, Now, config.ResendDelay, config.MaxResends);
    }

    void ScheduleAck()
    {
        if (ackDue == Never) ackDue = Now + config.AckSendDelay;
    }

    /// <summary>The number to acknowledge; whatever packet carries it stands in for the one that was waiting.</summary>
    int Acknowledge()
    {
        ackDue = Never;
        return received.CurrentProcessedSeqNumber;
    }

    void SendSyn()
    {
        channel.SendBuffer(syn);
        synDue = Now + config.ResendDelay;
    }

    void SendEack()
    {
        var header = PacketFormat.GetHeaderSize(numbers);
        var listSize = PacketFormat.MAX_EACKS_IN_PACKET * numbers.Width;
        var listed = received.ListMissing(scratch.AsSpan(header, listSize), numbers);
        lastEackSendTime = Now;
        eackDue = Never;
        if (listed == 0) return;
        PacketFormat.WriteHeader(scratch, PacketFormat.FLAG_EACK, numbers, currentSendSeqNumber, Acknowledge(), listed);
        channel.SendBuffer(scratch.AsSpan(0, header + (listed * numbers.Width)));
        eackDue = Now + Math.Max(config.EackSendDelay, config.ResendDelay);
    }

    void OnTimer()
    {
        bool silent;
        bool refused;
        lock (thisLock)
        {
            if (closed) return;
            armedFor = Never;
            var now = Now;
            silent = silenceEnds <= now;
            refused = connectEnds <= now;
            if (!silent && !refused)
            {
                SendWhatIsDue(now);
                Arm();
            }
        }
        if (silent || refused) channel.Close(refused ? new SocketException((int)SocketError.TimedOut) : null);
    }

    void SendWhatIsDue(long now)
    {
        if (synDue <= now) SendSyn();
        if (eackDue <= now) SendEack();
        if (ackDue <= now)
        {
            var size = PacketFormat.WriteHeader(scratch, PacketFormat.FLAG_ACK, numbers, currentSendSeqNumber, Acknowledge());
            channel.SendBuffer(scratch.AsSpan(0, size));
        }
        if (signOfLifeDue <= now)
        {
            channel.SendBuffer(PacketFormat.NulPacket);
            signOfLifeDue = now + config.KeepAliveDelay;
        }
        if (sent.NextResend <= now)
        {
            foreach (var number in sent.TakeDue(now)) Resend(number);
            sent.FindNextResend();
        }
    }

    /// <summary>Lets the timer fire at the earliest thing that is due.</summary>
    void Arm()
    {
        var next = Math.Min(Math.Min(ackDue, eackDue), Math.Min(signOfLifeDue, silenceEnds));
        next = Math.Min(next, Math.Min(Math.Min(synDue, connectEnds), sent.NextResend));
        if (next < armedFor && !closed)
        {
            armedFor = next;
            timer.Change((int)Math.Max(1, next - Now));
        }
    }
}
