/*
 * Compares two encoders on the same payload, as a ratio of time and of memory. Run wraps one Move
 * in the room message for its own encoder and in Envelope for the package, and hands each round
 * trip to Measure as a delegate. Both write into one buffer, so they must run one after the other.
 */
using System.Buffers;
using System.Diagnostics;
using MessagePack;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Net.Bench;

/// <summary>Writes and reads a relayed message of nine fields, side by side with the MessagePack package.</summary>
public static class EncodingBench
{
    const int Rounds = 40;
    const int MessagesPerRound = 100_000;

    public static void Run()
    {
        var buffer = new ArrayBufferWriter<byte>();
        var move = new Move { sentAt = 1_700_000_000_000, motion = "run" };
        var ours = new RoomRelayMessage { roomId = 1234, messageToRelay = move };
        var theirs = new Envelope { roomId = 1234, messageToRelay = move };
        var manager = DefaultSerializationManager.DefaultInstance;

        var own = Measure(() =>
        {
            // Starts the buffer over but keeps its memory, so that growth is paid for only in the
            // early rounds.
            buffer.ResetWrittenCount();
            manager.Serialize(new MessagePackEncoder(buffer), ours);
            return manager.Deserialize(new MessagePackDecoder(buffer.WrittenMemory));
        });
        var package = Measure(() =>
        {
            buffer.ResetWrittenCount();
            MessagePackSerializer.Serialize(buffer, theirs);
            return MessagePackSerializer.Deserialize<Envelope>(buffer.WrittenMemory);
        });
        Console.WriteLine($"own encoding: {own.Nanoseconds:F0} ns, {own.Bytes} bytes allocated");
        Console.WriteLine($"MessagePack:  {package.Nanoseconds:F0} ns, {package.Bytes} bytes allocated");
        // Below 1 means that the own encoding needs less. The cast keeps the division of two longs
        // from dropping the fraction.
        Console.WriteLine($"ratio: {own.Nanoseconds / package.Nanoseconds:F2} in time, {(double)own.Bytes / package.Bytes:F2} in memory");
    }

    /// <summary>The best round counts: the others were still being compiled, or were interrupted.</summary>
    static (double Nanoseconds, long Bytes) Measure(Func<object?> roundTrip) => Enumerable.Range(0, Rounds).Min(_ =>
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        // KeepAlive uses the result, so the round trip can't be optimised away.
        for (var i = 0; i < MessagesPerRound; i++) GC.KeepAlive(roundTrip());
        var time = Stopwatch.GetElapsedTime(start);
        // Min compares the time first, and the bytes only on a tie, so both numbers come from the
        // same round.
        return (time.TotalNanoseconds / MessagesPerRound, (GC.GetAllocatedBytesForCurrentThread() - allocated) / MessagesPerRound);
    });

    [MessagePackObject]
    public sealed class Envelope
    {
        [Key(0)] public int requestId;
        [Key(1)] public long roomId;
        [Key(2)] public Move? messageToRelay;
    }
}
