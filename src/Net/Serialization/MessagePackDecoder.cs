using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Unicode;

namespace Velmor.Net.Serialization;

/// <summary>Reads the parts of a value from one frame. What it reads comes from strangers: no count and no nesting is believed.</summary>
public sealed class MessagePackDecoder
{
    /// <summary>One byte can stand for a value that takes over a hundred in memory, so the size of a frame is no limit by itself.</summary>
    public const int DefaultMaxValues = 100_000;

    const int MaxDepth = 100;

    readonly byte[] bytes;
    int position;
    int end;
    int depth;
    int valuesLeft;

    /// <summary>Reads a frame that consists of this many values at most. Simple fields and arrays of numbers don't count.</summary>
    public MessagePackDecoder(ReadOnlyMemory<byte> frame, int maxValues = DefaultMaxValues)
    {
        var segment = MemoryMarshal.TryGetArray(frame, out var inPlace) ? inPlace : frame.ToArray();
        bytes = segment.Array!;
        position = segment.Offset;
        end = segment.Offset + segment.Count;
        valuesLeft = maxValues;
    }

    /// <summary>Whether the next value is there and comes without a header.</summary>
    internal bool IsNextBare => PeekTag() is not (0xC0 or (>= 0xC7 and <= 0xC9) or (>= 0xD4 and <= 0xD8));

    /// <summary>Whether reading is kept within one value, by <see cref="EncloseValue"/>.</summary>
    internal bool IsEnclosed { get; private set; }

    int Remaining => end - position;

    /// <summary>The format of the next value, which stays unread.</summary>
    public Format GetNextFormat() => PeekTag() switch
    {
        <= 0x7F or >= 0xE0 or 0xD2 => Format.Int,
        <= 0x8F or 0xDE or 0xDF => Format.Map,
        <= 0x9F or 0xDC or 0xDD => Format.Array,
        <= 0xBF or 0xD9 or 0xDA or 0xDB => Format.String,
        0xC0 => Format.Null,
        0xC2 or 0xC3 => Format.Boolean,
        0xC4 or 0xC5 or 0xC6 => Format.Binary,
        0xCA => Format.Float,
        0xCB => Format.Double,
        0xCC => Format.Ubyte,
        0xCD => Format.Ushort,
        0xCE => Format.Uint,
        0xCF => Format.Ulong,
        0xD0 => Format.Byte,
        0xD1 => Format.Short,
        0xD3 => Format.Long,
        0xC1 => throw Unexpected("value"),
        _ => Format.Object,
    };

    /// <summary>Counts a value inside a value; too many fail.</summary>
    public void EnterValue()
    {
        if (++depth > MaxDepth) throw new SerializationException($"values are nested deeper than {MaxDepth}");
        CountValues(1);
    }

    /// <summary>Counts values that are about to be made; too many in one frame fail.</summary>
    public void CountValues(int count)
    {
        valuesLeft -= count;
        if (valuesLeft < 0) throw new SerializationException("the message has too many values");
    }

    /// <summary>Ends what <see cref="EnterValue"/> began.</summary>
    public void LeaveValue() => depth--;

    /// <summary>Passes over an absent value and says whether there was one.</summary>
    public bool TryReadNull()
    {
        if (PeekTag() != 0xC0) return false;
        position++;
        return true;
    }

    public bool ReadBoolean() => PeekTag() switch
    {
        0xC2 or 0xC3 => TakeByte() == 0xC3,
        _ => throw Unexpected("truth value"),
    };

    public byte ReadByte() => (byte)ReadInteger(byte.MinValue, byte.MaxValue);

    public short ReadShort() => (short)ReadInteger(short.MinValue, short.MaxValue);

    public int ReadInt() => (int)ReadInteger(int.MinValue, int.MaxValue);

    public long ReadLong() => ReadInteger(long.MinValue, long.MaxValue);

    /// <summary>Reads a 32-bit floating-point number from any form of number.</summary>
    public float ReadFloat() => (float)ReadDouble();

    /// <summary>Reads a 64-bit floating-point number from any form of number.</summary>
    public double ReadDouble()
    {
        switch (PeekTag())
        {
            case 0xCA:
                position++;
                return BinaryPrimitives.ReadSingleBigEndian(Take(sizeof(float)));
            case 0xCB:
                position++;
                return BinaryPrimitives.ReadDoubleBigEndian(Take(sizeof(double)));
            case 0xCF:
                position++;
                return BinaryPrimitives.ReadUInt64BigEndian(Take(sizeof(ulong)));
            default:
                return ReadLong();
        }
    }

    public string ReadString()
    {
        var text = ReadBinary();
        return Utf8.IsValid(text) ? Encoding.UTF8.GetString(text) : throw new SerializationException("a text is not UTF-8");
    }

    /// <summary>Reads bytes; they are only valid as long as the frame.</summary>
    public ReadOnlySpan<byte> ReadBinary()
    {
        var tag = PeekTag();
        if (tag is not ((>= 0xA0 and <= 0xBF) or (>= 0xC4 and <= 0xC6) or (>= 0xD9 and <= 0xDB))) throw Unexpected("text or bytes");
        position++;
        return Take(tag switch
        {
            <= 0xBF => tag & 0x1F,
            0xC4 or 0xD9 => TakeByte(),
            0xC5 or 0xDA => BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort))),
            _ => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int))),
        });
    }

    /// <summary>Begins a sequence; the number of its values.</summary>
    public int ReadArrayBegin() => ReadCount(0x90, 0xDC, "Invalid array header: ", 1);

    /// <summary>Begins a map; the number of its pairs of key and value.</summary>
    public int ReadMapBegin() => ReadCount(0x80, 0xDE, "Invalid map header: ", 2);

    /// <summary>Reads the announcement of a value: its type, or null when it is absent.</summary>
    public Type? ReadObjectBegin()
    {
        var code = ReadExtension(out var body);
        var format = (Format)code;
        if (format is not (Format.Object or Format.GenericObject))
            return FormatHelper.GetClassFromFormat(format) ?? throw new SerializationException("unknown ext type: " + code);
        if (body.Length < sizeof(int)) throw new SerializationException("an object header has no class id");
        var classId = BinaryPrimitives.ReadInt32BigEndian(body);
        if (classId == 0) return null;
        if (format == Format.GenericObject) return ReadGenericClass(classId);
        var found = ObjectFactory.Instance.Find(classId).Clazz;
        return found.IsGenericTypeDefinition ? throw new SerializationException($"{found} comes without type arguments") : found;
    }

    /// <summary>Reads one whole value, headers and all, as the bytes it has; they are only valid as long as the frame.</summary>
    public ReadOnlyMemory<byte> ReadRaw(out int valueCount)
    {
        var start = position;
        valueCount = SkipValue();
        return bytes.AsMemory(start..position);
    }

    /// <summary>Passes over one whole value, however deep it is, and tells how many it consists of.</summary>
    public int SkipValue()
    {
        var skipped = 0;
        for (var left = 1L; left > 0; left--)
        {
            var format = GetNextFormat();
            if (format != Format.Object) skipped++;
            left += SkipItem(format);
        }
        return skipped;
    }

    /// <summary>Keeps reading within the next value. When the answer is disposed it goes on behind it, whatever happened inside.</summary>
    internal Enclosure EncloseValue()
    {
        var enclosure = new Enclosure(this, end, depth);
        var start = position;
        SkipValue();
        end = position;
        position = start;
        IsEnclosed = true;
        return enclosure;
    }

    /// <summary>Passes over one item, and tells how many of those that follow belong to it.</summary>
    int SkipItem(Format format)
    {
        switch (format)
        {
            case Format.Object:
                // The type arguments, if any; then the fields of an object, or the one value that the header is about.
                return (Format)ReadExtension(out _) == Format.GenericObject ? 2 : 1;
            case Format.Array:
                return ReadArrayBegin();
            case Format.Map:
                return ReadMapBegin() * 2;
            case Format.String or Format.Binary:
                ReadBinary();
                return 0;
            case Format.Null or Format.Boolean:
                position++;
                return 0;
            default:
                ReadDouble();
                return 0;
        }
    }

    Type ReadGenericClass(int classId)
    {
        var count = ReadArrayBegin();
        if (count > TypeArguments.MaxCount) throw new SerializationException($"{count} type arguments are too many");
        var ids = new int[1 + count];
        ids[0] = classId;
        for (var i = 1; i <= count; i++) ids[i] = ReadInt();
        return TypeArguments.Close(ids);
    }

    long ReadInteger(long min, long max)
    {
        var tag = PeekTag();
        if (tag is not (<= 0x7F or >= 0xE0 or (>= 0xCA and <= 0xD3))) throw Unexpected("number");
        position++;
        var value = tag switch
        {
            <= 0x7F or >= 0xE0 => (sbyte)tag,
            0xCA => Narrow((Int128)BinaryPrimitives.ReadSingleBigEndian(Take(sizeof(float)))),
            0xCB => Narrow((Int128)BinaryPrimitives.ReadDoubleBigEndian(Take(sizeof(double)))),
            0xCC => TakeByte(),
            0xCD => BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort))),
            0xCE => BinaryPrimitives.ReadUInt32BigEndian(Take(sizeof(uint))),
            0xCF => Narrow(BinaryPrimitives.ReadUInt64BigEndian(Take(sizeof(ulong)))),
            0xD0 => (sbyte)TakeByte(),
            0xD1 => BinaryPrimitives.ReadInt16BigEndian(Take(sizeof(short))),
            0xD2 => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int))),
            _ => BinaryPrimitives.ReadInt64BigEndian(Take(sizeof(long))),
        };
        return value >= min && value <= max ? value : throw OutOfRange(value, min, max);
    }

    static long Narrow(Int128 value) => value == (long)value ? (long)value : throw OutOfRange(value, long.MinValue, long.MaxValue);

    static SerializationException OutOfRange(Int128 value, long min, long max) => new($"{value} is not within {min} to {max}");

    int ReadCount(byte shortTag, byte tag16, string failure, int bytesPerItem)
    {
        var tag = PeekTag();
        if ((tag & 0xF0) != shortTag && tag != tag16 && tag != tag16 + 1) throw new SerializationException(failure + GetNextFormat());
        position++;
        long count = (tag & 0xF0) == shortTag ? tag & 0x0F
            : tag == tag16 ? BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort)))
            : BinaryPrimitives.ReadUInt32BigEndian(Take(sizeof(uint)));
        return count * bytesPerItem <= Remaining
            ? (int)count
            : throw new SerializationException($"{count} items don't fit into {Remaining} bytes");
    }

    int ReadExtension(out ReadOnlySpan<byte> body)
    {
        if (GetNextFormat() != Format.Object) throw Unexpected("header");
        var tag = TakeByte();
        var size = tag switch
        {
            0xC7 => TakeByte(),
            0xC8 => BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort))),
            0xC9 => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int))),
            _ => 1 << (tag - 0xD4),
        };
        int code = TakeByte();
        body = Take(size);
        return code;
    }

    SerializationException Unexpected(string wanted) => new($"a {wanted} was expected, not {PeekTag():X2}");

    byte PeekTag() => Remaining > 0 ? bytes[position] : throw new SerializationException("the message ends too early");

    byte TakeByte() => Take(1)[0];

    ReadOnlySpan<byte> Take(int count)
    {
        if ((uint)count > (uint)Remaining) throw new SerializationException("the message ends too early");
        position += count;
        return bytes.AsSpan(position - count, count);
    }

    internal readonly struct Enclosure(MessagePackDecoder decoder, int outerEnd, int outerDepth) : IDisposable
    {
        public void Dispose()
        {
            decoder.position = decoder.end;
            decoder.end = outerEnd;
            decoder.depth = outerDepth;
            decoder.IsEnclosed = false;
        }
    }
}
