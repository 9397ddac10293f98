/*
 * Feeds a ListBuffer through its different ways in and out and checks that the bytes keep their
 * order. One test mixes copying calls with filling and draining raw segments in place, and
 * compares the result with a plain queue. The other writes a length-prefixed frame behind a write
 * mark and reads it twice under a read mark. Raw access takes two steps: the segments are fetched,
 * then the position is moved by the count really used.
 */
using Velmor.Net.Transport;

namespace Velmor.Net.Tests.Transport;

public class ListBufferTests
{
    [Fact]
    public void Bytes_come_out_in_order_whichever_way_they_go_in_and_out()
    {
        var random = new Random(5);
        var buffer = new ListBuffer();
        var segments = new List<ArraySegment<byte>>();
        var expected = new Queue<byte>();
        for (var round = 0; round < 500; round++)
        {
            var written = new byte[random.Next(5000)];
            random.NextBytes(written);
            Array.ForEach(written, expected.Enqueue);

            if (round % 2 == 0)
            {
                buffer.Write(written);
            }
            else
            {
                buffer.GetWriteRawBuffers(written.Length, segments);
                FillInPlace(segments, written);
                Assert.True(buffer.SetWritePosition(written.Length));
            }
            // Next excludes its upper bound, so the + 1 lets a read take everything, and 0 is
            // possible too. Testing the round by 2 for writes and by 3 for reads brings about all
            // four pairings.
            var read = new byte[random.Next(buffer.GetReadableSize() + 1)];
            if (round % 3 == 0)
            {
                buffer.GetReadRawBuffers(segments);
                read = [.. segments.SelectMany(segment => segment).Take(read.Length)];
                Assert.True(buffer.SetReadPosition(read.Length));
            }
            else
            {
                buffer.Read(read);
            }
            Assert.True(read.All(value => value == expected.Dequeue()));
        }
    }

    [Fact]
    public void A_frame_can_be_read_once_it_is_whole_and_put_back_until_then()
    {
        var buffer = new ListBuffer();
        byte[] body = [.. Enumerable.Range(0, 5000).Select(i => (byte)i)];
        buffer.Write(body);
        buffer.MarkWrite();
        // These four bytes keep room for the length. What follows the mark isn't readable yet, so
        // the size stays 5000 while the write position, counted from the mark, reaches 4 + 5000.
        buffer.WriteInt(0);
        using (var output = new BufferOutputStream(buffer)) output.Write(body);
        Assert.Equal((5000, 5004), (buffer.GetReadableSize(), buffer.GetWritePosition()));

        // Reading everything before it gives chunks back, which must not move the mark.
        Assert.Equal(5000, buffer.Read(new byte[6000]));
        Assert.True(buffer.SetWritePosition(0));
        buffer.WriteInt(0x01020304);
        Assert.True(buffer.SetWritePosition(5004) && buffer.UnmarkWrite());

        for (var i = 0; i < 2; i++)
        {
            buffer.MarkRead();
            Assert.Equal(0x01020304, buffer.ReadInt());
            using var input = new BufferInputStream(buffer);
            Assert.Equal((5000, 4), (input.Length, input.Position));
            var read = new byte[5000];
            input.ReadExactly(read);
            Assert.Equal(body, read);
            Assert.Equal(0, input.Read(read));
            // The first pass goes back to the mark, so the second must find the same frame again;
            // the second drops the mark and leaves the buffer empty.
            Assert.True(i == 0 ? buffer.ResetRead() : buffer.UnmarkRead());
        }
        Assert.False(buffer.IsReadMarked() || buffer.IsWriteMarked() || buffer.ResetRead());
        Assert.False(buffer.SetReadPosition(1) || buffer.SetReadPosition(-1));
    }

    static void FillInPlace(List<ArraySegment<byte>> segments, ReadOnlySpan<byte> data)
    {
        foreach (var segment in segments)
        {
            var count = Math.Min(segment.Count, data.Length);
            data[..count].CopyTo(segment);
            data = data[count..];
        }
    }
}
