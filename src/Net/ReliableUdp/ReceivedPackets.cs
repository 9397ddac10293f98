namespace Velmor.Net.ReliableUdp;

/// <summary>How far the peer's messages have been delivered, and those that are held back behind a gap.</summary>
sealed class ReceivedPackets
{
    readonly Dictionary<int, Datagram> futurePackets = [];

    /// <summary>The number of the last message that was delivered, or given up.</summary>
    public int CurrentProcessedSeqNumber { get; set; }

    public bool HasGap => futurePackets.Count > 0;

    /// <summary>The memory that the messages held back take.</summary>
    public int Size { get; private set; }

    /// <summary>
    /// Takes a message that is new. It is delivered, and what waited for it; or, behind a gap of more messages than may be
    /// given up, held back. Then this is false.
    /// </summary>
    public bool TryDeliver(int sequence, ReadOnlySpan<byte> content, SequenceNumbers numbers, int largestJump, List<Datagram> deliveries)
    {
        if (numbers.Distance(CurrentProcessedSeqNumber, sequence) > largestJump)
        {
            if (!futurePackets.ContainsKey(sequence)) Hold(sequence, Datagram.Copy(content));
            return false;
        }

        // A gap that is given up still has its messages that did arrive.
        for (var next = numbers.Next(CurrentProcessedSeqNumber); next != sequence; next = numbers.Next(next)) DeliverHeld(next, deliveries);
        if (TryTake(sequence, out var copy)) copy.Return();
        deliveries.Add(Datagram.Copy(content));
        CurrentProcessedSeqNumber = sequence;
        while (DeliverHeld(numbers.Next(CurrentProcessedSeqNumber), deliveries))
            CurrentProcessedSeqNumber = numbers.Next(CurrentProcessedSeqNumber);
        return true;
    }

    /// <summary>Writes the numbers that are missing before those held back, as many as there is room for, and gives their count.</summary>
    public int ListMissing(Span<byte> list, SequenceNumbers numbers)
    {
        var listed = 0;
        var number = CurrentProcessedSeqNumber;
        for (var found = 0; found < futurePackets.Count && (listed + 1) * numbers.Width <= list.Length;)
        {
            number = numbers.Next(number);
            if (futurePackets.ContainsKey(number)) found++;
            else numbers.Write(list[(listed++ * numbers.Width)..], number);
        }
        return listed;
    }

    public void Clear()
    {
        foreach (var held in futurePackets.Values) held.Return();
        futurePackets.Clear();
        Size = 0;
    }

    void Hold(int number, Datagram message)
    {
        futurePackets.Add(number, message);
        Size += message.Footprint;
    }

    bool TryTake(int number, out Datagram held)
    {
        if (!futurePackets.Remove(number, out held)) return false;
        Size -= held.Footprint;
        return true;
    }

    bool DeliverHeld(int number, List<Datagram> deliveries)
    {
        if (!TryTake(number, out var held)) return false;
        deliveries.Add(held);
        return true;
    }
}
