using System.Buffers.Binary;
using System.Text;

namespace Velmor.Net.Serialization;

/// <summary>The hash from which class ids, procedure ids and property keys are made.</summary>
public static class SuperFastHash
{
    /// <summary>The hash of a text's UTF-8 bytes.</summary>
    public static int HashUtf8String(string text)
    {
        var size = Encoding.UTF8.GetByteCount(text);
        var bytes = size <= 512 ? stackalloc byte[size] : new byte[size];
        Encoding.UTF8.GetBytes(text, bytes);
        return Hash(bytes);
    }

    /// <summary>The hash of some bytes.</summary>
    public static int Hash(ReadOnlySpan<byte> data)
    {
        if (data.IsEmpty) return 0;
        var hash = (uint)data.Length;
        for (; data.Length >= 4; data = data[4..])
        {
            hash += BinaryPrimitives.ReadUInt16LittleEndian(data);
            var next = ((uint)BinaryPrimitives.ReadUInt16LittleEndian(data[2..]) << 11) ^ hash;
            hash = (hash << 16) ^ next;
            hash += hash >> 11;
        }
        switch (data.Length)
        {
            case 3:
                hash += BinaryPrimitives.ReadUInt16LittleEndian(data);
                hash ^= hash << 16;
                hash ^= (uint)data[2] << 18;
                hash += hash >> 11;
                break;
            case 2:
                hash += BinaryPrimitives.ReadUInt16LittleEndian(data);
                hash ^= hash << 11;
                hash += hash >> 17;
                break;
            case 1:
                hash += data[0];
                hash ^= hash << 10;
                hash += hash >> 1;
                break;
        }
        hash ^= hash << 3;
        hash += hash >> 5;
        hash ^= hash << 4;
        hash += hash >> 17;
        hash ^= hash << 25;
        hash += hash >> 6;
        return (int)hash;
    }
}
