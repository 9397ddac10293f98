namespace Velmor.Net.Transport;

/// <summary>Lets whatever writes a stream write a buffer.</summary>
public sealed class BufferOutputStream(ListBuffer buffer) : Stream
{
    public override bool CanRead => false;

    public override bool CanSeek => false;

    public override bool CanWrite => true;

    /// <summary>The number of bytes that can be written before the buffer has to grow.</summary>
    public override long Length => buffer.GetWritableSize();

    /// <summary>Counts from the mark of the buffer's writing. Setting it does nothing where there is no room yet.</summary>
    public override long Position
    {
        get => buffer.GetWritePosition();
        set => buffer.SetWritePosition((int)Math.Clamp(value, -1, int.MaxValue));
    }

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

    public override void Write(ReadOnlySpan<byte> data) => buffer.Write(data);

    public override void Flush()
    {
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
