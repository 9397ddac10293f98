using System.Security.Cryptography;

namespace Velmor.Game.Foundation;

/// <summary>Digests and ciphers. No key is built in: callers bring theirs from the settings.</summary>
public static class CryptoUtility
{
    /// <summary>The digest as 64 lower-case hexadecimal digits.</summary>
    public static string GetSHA256(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data));

    /// <summary>A CBC cipher with PKCS#7 padding; what is not given is random.</summary>
    public static Aes GetAES(byte[]? iv, byte[]? key)
    {
        var aes = Aes.Create();
        if (!iv.IsNullOrEmpty()) aes.IV = iv;
        if (!key.IsNullOrEmpty()) aes.Key = key;
        return aes;
    }

    /// <summary>Encrypts, and tells the vector and the key that were used.</summary>
    public static byte[] EncryptAES(byte[] inputData, ref byte[]? iv, ref byte[]? key)
    {
        using var aes = GetAES(iv, key);
        iv = aes.IV;
        key = aes.Key;
        return aes.EncryptCbc(inputData, iv);
    }

    public static byte[] DecryptAES(byte[] inputData, byte[] iv, byte[] key)
    {
        using var aes = GetAES(iv, key);
        return aes.DecryptCbc(inputData, aes.IV);
    }
}
