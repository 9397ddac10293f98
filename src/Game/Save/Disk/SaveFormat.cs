using System.Security.Cryptography;
using MessagePack;

namespace Velmor.Game.Save;

/// <summary>
/// The bytes of save data. The payload is MessagePack, each record an array of its fields; a transfer carries it bare.
/// The body of a file is the payload, a marker and the payload's SHA-1.
/// </summary>
public static class SaveFormat
{
    /// <summary>The bytes of marker and digest.</summary>
    public const int TrailerSize = 4 + SHA1.HashSizeInBytes;

    // Save data also arrive by download.
    static readonly MessagePackSerializerOptions Options =
        MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    static ReadOnlySpan<byte> checksumMarkerBytes => [0xFF, 0xFF, 0xFF, 0xFF];

    public static byte[] Encode(SaveData data) => MessagePackSerializer.Serialize(data, Options);

    /// <summary>Reads the first value of the bytes. Null when that is no save record.</summary>
    public static SaveData? Decode(ReadOnlyMemory<byte> payload)
    {
        try
        {
            return MessagePackSerializer.Deserialize<SaveData?>(payload, Options);
        }
        catch (MessagePackSerializationException)
        {
            return null;
        }
    }

    public static byte[] AppendChecksum(ReadOnlySpan<byte> payload) => [.. payload, .. checksumMarkerBytes, .. SHA1.HashData(payload)];

    public static bool VerifyChecksum(ReadOnlySpan<byte> body) =>
        body.Length >= TrailerSize
        && body[^TrailerSize..].StartsWith(checksumMarkerBytes)
        && body.EndsWith(SHA1.HashData(body[..^TrailerSize]));

    /// <summary>The body of a file; null when the data cannot be encoded.</summary>
    public static byte[]? SerializeProc(SaveData data)
    {
        try
        {
            return AppendChecksum(Encode(data));
        }
        catch (MessagePackSerializationException)
        {
            return null;
        }
    }

    /// <summary>The data in the body of a file; null when it is damaged.</summary>
    public static SaveData? DeserializeProc(byte[] body) => VerifyChecksum(body) ? Decode(body) : null;
}
