using System.Security.Cryptography;
using System.Text;
using Velmor.Boundary;
using Velmor.Game.Foundation;
using Velmor.Net.Services;

namespace Velmor.Game.Web;

/// <summary>The platform that a player is on.</summary>
public interface IPlatformType
{
    bool IsIOS { get; }

    bool IsAndroid { get; }

    bool IsSwitch { get; }

    bool IsPS4 { get; }

    bool IsOther { get; }

    PlatformManager.Type Platform { get; }
}

/// <summary>A player's platform travels as a tag: the digest of his id and the platform's key.</summary>
public static class PlatformManager
{
    public enum Type
    {
        None = -1,
        iOS = 0,
        Android = 1,
        Switch = 2,
        PS4 = 3,
        MAX = 4,

        /// <summary>What this client signs in as.</summary>
        Myself = Android,
    }

    /// <summary>Whom the rooms of this client refuse: four bits for each platform.</summary>
    public static int Mask
    {
        get => Run.Current.Get<State>().Mask;
        set => Run.Current.Get<State>().Mask = value;
    }

    /// <summary>The user's own platform; null before the first sign-in.</summary>
    public static PlatformType? instance
    {
        get => Run.Current.Get<State>().Own;
        set => Run.Current.Get<State>().Own = value;
    }

    static ServiceKeys Keys => ServiceSearch.Of(Current.World).Keys;

    /// <summary>This client's tag. Without an id, the one by which it signs in.</summary>
    public static string GetHash(string? _userId = null) =>
        Tag(string.IsNullOrEmpty(_userId) ? Keys.DefaultUserId : _userId, Keys.PlatformKeys[(int)Type.Myself]);

    static string Tag(string? userId, string key) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(userId + key)));

    public sealed class PlatformType : IPlatformType
    {
        const int MaskBits = 4;

        public PlatformType(string? _userId, string? _hash) => SetPlatformType(_userId, _hash);

        public PlatformType(long _userId, string? _hash) : this(UserManager.IdFormat(_userId), _hash)
        {
        }

        public Type Platform { get; private set; }

        public bool IsIOS => Platform == Type.iOS;

        public bool IsAndroid => Platform == Type.Android;

        public bool IsSwitch => Platform == Type.Switch;

        public bool IsPS4 => Platform == Type.PS4;

        public bool IsOther => Platform == Type.None;

        public void SetPlatformType(string? _userId, string? _hash) => Platform = string.IsNullOrEmpty(_hash)
            ? Type.None
            : (Type)Array.FindIndex(Keys.PlatformKeys, key => Tag(_userId, key) == _hash);

        /// <summary>This platform's bits of <see cref="Mask"/>. An unknown platform has the highest four.</summary>
        public int GetMask() => (Mask >> (MaskBits * (int)Platform)) & ((1 << MaskBits) - 1);
    }

    sealed class State
    {
        public int Mask { get; set; }

        public PlatformType? Own { get; set; }
    }
}
