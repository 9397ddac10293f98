using System.Security.Cryptography;
using System.Text;

namespace Velmor.Game.Web;

/// <summary>A request as it goes over the wire: its body wrapped with token and sequence id, and a digest of it all.</summary>
public sealed class WebEnvelope(string token, string sequenceId, IApiRequestData? body, string digestKey)
{
    const int DigestKeyLength = 12;

    public byte[] Bytes { get; } =
        Encoding.UTF8.GetBytes($$"""{  "token" :"{{token}}",  "seq_id":"{{sequenceId}}",  "data"  :{{body?.ToJson() ?? "{}"}}}""");

    public KeyValuePair<string, string>[] Headers =>
    [
        new("Content-Type", "application/json"),
        new("Accept", "application/json"),
        new("REQUEST-KEYS", digestKey),
        new("REQUEST-BODY", CreateDigest()),
    ];

    public static string CreateDigestKey() => Guid.NewGuid().ToString("N")[..DigestKeyLength];

    string CreateDigest() => Convert.ToHexStringLower(MD5.HashData([.. Encoding.UTF8.GetBytes(digestKey + sequenceId), .. Bytes]));
}
