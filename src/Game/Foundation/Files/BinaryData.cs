using System.Buffers.Binary;

namespace Velmor.Game.Foundation;

/// <summary>Reads little-endian values one after another.</summary>
public sealed class BinaryData(byte[] buf)
{
    int m_now;

    /// <summary>Starts over with other bytes.</summary>
    public void SetBuf(byte[] data)
    {
        buf = data;
        m_now = 0;
    }

    public int GetSize() => buf.Length;

    public int GetCurrentIndex() => m_now;

    public byte[] GetBuf() => buf;

    public byte GetByte() => Take(1)[0];

    /// <summary>A byte as a character.</summary>
    public char GetChar() => (char)GetByte();

    public short Get2Short() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));

    public ushort Get2UShort() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public int Get4Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public uint Get4UInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public float Get4Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    /// <summary>Bytes as hexadecimal pairs, such as "41-42".</summary>
    public string GetString(int size) => BitConverter.ToString(Take(size).ToArray());

    public string Get4String() => GetString(4);

    public void SetDataIndex(int index) => m_now = index;

    public void AddDataIndex(int addIndex) => m_now += addIndex;

    /// <summary>Moves on to the next multiple of a power of two.</summary>
    public void offsetPadding(int alignment) => m_now = (m_now + alignment - 1) & -alignment;

    ReadOnlySpan<byte> Take(int count)
    {
        var taken = buf.AsSpan(m_now, count);
        m_now += count;
        return taken;
    }
}
