using System.Security.Cryptography;

namespace Velmor.Server.Common;

/// <summary>
/// What is made of a password, slowly: a proof, which is kept to know the password again, and a key, which is never kept and locks
/// what belongs to the password.
/// </summary>
sealed class PasswordKey
{
    const int SaltLength = 16;
    const int ProofLength = 32;
    const int Rounds = 210_000;
    const int NonceLength = 12;
    const int TagLength = 16;

    readonly byte[] salt;
    readonly byte[] hash;

    /// <summary>Of a new password.</summary>
    public PasswordKey(string password) : this(password, RandomNumberGenerator.GetBytes(SaltLength))
    {
    }

    PasswordKey(string password, byte[] salt)
    {
        this.salt = salt;
        hash = Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, SHA512.HashSizeInBytes);
    }

    public byte[] Proof => [.. salt, .. hash[..ProofLength]];

    byte[] Key => hash[ProofLength..];

    /// <summary>Null when the proof is that of another password.</summary>
    public static PasswordKey? Find(string password, byte[] proof)
    {
        var key = new PasswordKey(password, proof[..SaltLength]);
        var expected = proof.AsSpan(SaltLength);
        return CryptographicOperations.FixedTimeEquals(expected, key.hash.AsSpan(0, expected.Length)) ? key : null;
    }

    /// <summary>An upload of a former server has a longer proof, and lies there open until it is fetched or a month old.</summary>
    public static bool LocksWith(byte[] proof) => proof.Length == SaltLength + ProofLength;

    public byte[] Lock(byte[] data)
    {
        var locked = new byte[NonceLength + TagLength + data.Length];
        var (nonce, tag, content) = Parts(locked);
        RandomNumberGenerator.Fill(nonce.Span);
        using var cipher = new AesGcm(Key, TagLength);
        cipher.Encrypt(nonce.Span, data, content.Span, tag.Span);
        return locked;
    }

    public byte[] Unlock(byte[] locked)
    {
        var (nonce, tag, content) = Parts(locked);
        var data = new byte[content.Length];
        using var cipher = new AesGcm(Key, TagLength);
        cipher.Decrypt(nonce.Span, content.Span, tag.Span, data);
        return data;
    }

    static (Memory<byte> Nonce, Memory<byte> Tag, Memory<byte> Content) Parts(byte[] locked) =>
        (locked.AsMemory(0, NonceLength), locked.AsMemory(NonceLength, TagLength), locked.AsMemory(NonceLength + TagLength));
}
