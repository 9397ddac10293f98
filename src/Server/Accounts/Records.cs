using System.Buffers.Binary;
using System.Text;

namespace Velmor.Server.Accounts;

/// <summary>A body of the account service: keys of up to 255 characters with values of any bytes, one after the other.</summary>
public sealed class Records
{
    /// <summary>No message has nearly this many; a body of nothing but empty ones would cost far more than its size.</summary>
    const int MostRecords = 64;

    readonly OrderedDictionary<string, byte[]> values = [];

    /// <summary>Null when the body ends inside a record, or a length is impossible.</summary>
    public static Records? Read(ReadOnlySpan<byte> body)
    {
        var records = new Records();
        for (var count = 0; !body.IsEmpty; count++)
        {
            var valueStart = 1 + body[0] + sizeof(int);
            if (count == MostRecords || body.Length < valueStart) return null;
            var length = BinaryPrimitives.ReadInt32LittleEndian(body[(valueStart - sizeof(int))..]);
            if (length < 0 || length > body.Length - valueStart) return null;
            records.With(Encoding.ASCII.GetString(body.Slice(1, body[0])), body.Slice(valueStart, length).ToArray());
            body = body[(valueStart + length)..];
        }
        return records;
    }

    /// <summary>Empty when there is no such record.</summary>
    public byte[] Bytes(string key) => values.GetValueOrDefault(key, []);

    public string Text(string key) => Encoding.ASCII.GetString(Bytes(key));

    public Records With(string key, string text) => With(key, Encoding.ASCII.GetBytes(text));

    public Records With(string key, byte[] value)
    {
        values[key] = value;
        return this;
    }

    public byte[] ToBytes()
    {
        var body = new MemoryStream();
        using var writer = new BinaryWriter(body);
        foreach (var (key, value) in values)
        {
            writer.Write((byte)key.Length);
            writer.Write(Encoding.ASCII.GetBytes(key));
            writer.Write(value.Length);
            writer.Write(value);
        }
        return body.ToArray();
    }
}
