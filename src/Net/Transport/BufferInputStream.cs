namespace Velmor.Net.Transport;

/// <summary>Lets whatever reads a stream read a buffer. It ends where nothing more is waiting.</summary>
public sealed class BufferInputStream(ListBuffer buffer) : Stream
{
    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => false;

    /// <summary>The number of bytes waiting.</summary>
    public override long Length => buffer.GetReadableSize();

    /// <summary>Counts from the mark of the buffer's reading. Setting it does nothing where that position can't be read.</summary>
    public override long Position
    {
        get => buffer.GetReadPosition();
        set => buffer.SetReadPosition((int)Math.Clamp(value, -1, int.MaxValue));
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> destination) => buffer.Read(destination);

    public override void Flush()
    {
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
