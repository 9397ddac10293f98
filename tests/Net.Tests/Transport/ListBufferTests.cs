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
                buffer.Commit(written.Length);
            }
            var read = new byte[random.Next(buffer.ReadableSize + 1)];
            if (round % 3 == 0)
            {
                buffer.GetReadRawBuffers(segments);
                read = [.. segments.SelectMany(segment => segment).Take(read.Length)];
                buffer.Skip(read.Length);
            }
            else
            {
                buffer.Read(read);
            }
            Assert.True(read.All(value => value == expected.Dequeue()));
        }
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
