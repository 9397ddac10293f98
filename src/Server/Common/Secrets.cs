using System.Security.Cryptography;
using System.Text;

namespace Velmor.Server.Common;

/// <summary>Makes secrets, and the hashes that are kept in their place.</summary>
static class Secrets
{
    public static string NewToken(int length) => RandomNumberGenerator.GetHexString(length, lowercase: true);

    /// <summary>A number with exactly so many digits.</summary>
    public static string NewDigits(int count) =>
        RandomNumberGenerator.GetString("123456789", 1) + RandomNumberGenerator.GetString("0123456789", count - 1);

    /// <summary>Enough for what is too long to be guessed.</summary>
    public static byte[] HashToken(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    public static bool AreEqual(string? given, string expected) =>
        given is not null && CryptographicOperations.FixedTimeEquals(HashToken(given), HashToken(expected));

    /// <summary>The digest that both protocols prescribe. It shows damage on the way and keeps nothing secret.</summary>
    public static string Md5(string before, ReadOnlySpan<byte> bytes = default, string after = "")
    {
        if (bytes.IsEmpty) return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(before + after)));
        using var md5 = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        md5.AppendData(Encoding.UTF8.GetBytes(before));
        md5.AppendData(bytes);
        md5.AppendData(Encoding.UTF8.GetBytes(after));
        return Convert.ToHexStringLower(md5.GetHashAndReset());
    }
}
