using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Velmor.Net.Serialization;

/// <summary>Writes the parts of a value in the binary form that all peers agree on.</summary>
/// <remarks>Signed numbers never take the unsigned forms: 128 has the same bytes in a 16-bit and a 64-bit field.</remarks>
public sealed class MessagePackEncoder(IBufferWriter<byte> output)
{
    /// <summary>Writes an absent value.</summary>
    public void WriteNull() => WriteTag(0xC0);

    public void WriteBool(bool value) => WriteTag(value ? (byte)0xC3 : (byte)0xC2);

    /// <summary>Writes eight bits, whatever their sign.</summary>
    public void WriteByte(byte value)
    {
        if (value > 0x7F) WriteTag(0xCC);
        WriteTag(value);
    }

    public void WriteShort(short value) => WriteLong(value);

    public void WriteInt(int value) => WriteLong(value);

    /// <summary>Writes a whole number of any width.</summary>
    public void WriteLong(long value)
    {
        switch (value)
        {
            case >= -32 and <= 127:
                WriteTag((byte)value);
                break;
            case >= sbyte.MinValue and < -32:
                WriteTag(0xD0);
                WriteTag((byte)value);
                break;
            case >= short.MinValue and <= short.MaxValue:
                BinaryPrimitives.WriteInt16BigEndian(Tagged(0xD1, sizeof(short)), (short)value);
                break;
            case >= int.MinValue and <= int.MaxValue:
                BinaryPrimitives.WriteInt32BigEndian(Tagged(0xD2, sizeof(int)), (int)value);
                break;
            default:
                BinaryPrimitives.WriteInt64BigEndian(Tagged(0xD3, sizeof(long)), value);
                break;
        }
    }

    public void WriteFloat(float value) => BinaryPrimitives.WriteSingleBigEndian(Tagged(0xCA, sizeof(float)), value);

    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleBigEndian(Tagged(0xCB, sizeof(double)), value);

    public void WriteString(string value)
    {
        var size = Encoding.UTF8.GetByteCount(value);
        if (size < 32) WriteTag((byte)(0xA0 | size));
        else WriteSize(size, 0xD9, 0xDA, 0xDB);
        Encoding.UTF8.GetBytes(value, output.GetSpan(size));
        output.Advance(size);
    }

    /// <summary>Writes bytes.</summary>
    public void WriteBinary(ReadOnlySpan<byte> value)
    {
        WriteSize(value.Length, 0xC4, 0xC5, 0xC6);
        output.Write(value);
    }

    /// <summary>Begins a sequence of that many values.</summary>
    public void WriteArrayBegin(int count) => WriteCount(count, 0x90, 0xDC);

    /// <summary>Begins a map of that many pairs of key and value.</summary>
    public void WriteMapBegin(int count) => WriteCount(count, 0x80, 0xDE);

    /// <summary>
    /// Announces a value whose type the reader can't know: its format, and for an object its class and the number of
    /// its fields.
    /// </summary>
    public void WriteObjectBegin(Type type, int fieldCount) => WriteObjectBegin(type, FormatHelper.GetFormatFromClass(type), fieldCount);

    /// <summary>Writes a value that is encoded already.</summary>
    public void WriteRaw(ReadOnlySpan<byte> encoded) => output.Write(encoded);

    internal void WriteObjectBegin(Type type, Format format, int fieldCount)
    {
        switch (format)
        {
            case Format.Object:
                WriteClassId(format, ObjectFactory.Instance.Find(type).ClassId);
                break;
            case Format.GenericObject:
                var ids = TypeArguments.IdsOf(type);
                WriteClassId(format, ids[0]);
                WriteArrayBegin(ids.Length - 1);
                foreach (var id in ids.AsSpan(1)) WriteInt(id);
                break;
            default:
                var header = Tagged(0xD4, 2);
                header[0] = (byte)format;
                header[1] = 0;
                return;
        }
        WriteArrayBegin(fieldCount);
    }

    void WriteClassId(Format format, int classId)
    {
        var header = Tagged(0xD6, 1 + sizeof(int));
        header[0] = (byte)format;
        BinaryPrimitives.WriteInt32BigEndian(header[1..], classId);
    }

    void WriteCount(int count, byte shortTag, byte tag16)
    {
        if (count < 16) WriteTag((byte)(shortTag | count));
        else WriteSize(count, null, tag16, (byte)(tag16 + 1));
    }

    void WriteSize(int size, byte? tag8, byte tag16, byte tag32)
    {
        if (tag8 is { } tag && size <= byte.MaxValue) Tagged(tag, 1)[0] = (byte)size;
        else if (size <= ushort.MaxValue) BinaryPrimitives.WriteUInt16BigEndian(Tagged(tag16, sizeof(ushort)), (ushort)size);
        else BinaryPrimitives.WriteInt32BigEndian(Tagged(tag32, sizeof(int)), size);
    }

    void WriteTag(byte tag)
    {
        output.GetSpan(1)[0] = tag;
        output.Advance(1);
    }

    /// <summary>Writes a tag and gives the bytes that follow it, for the caller to fill.</summary>
    Span<byte> Tagged(byte tag, int size)
    {
        var space = output.GetSpan(1 + size)[..(1 + size)];
        space[0] = tag;
        output.Advance(1 + size);
        return space[1..];
    }
}
