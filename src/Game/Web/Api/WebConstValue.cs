using Velmor.Net.Services;

namespace Velmor.Game.Web;

/// <summary>The lengths of the service's identifiers, in characters, and the versions that it is told.</summary>
public static class WebConstValue
{
    public const int AccountTokenLength = 180;
    public const int SessionTokenLength = 128;
    public const int UserIdLength = 12;
    public const int UserNameLength = 7;
    public const int FriendIdLength = 6;

    /// <summary>What a record means that names no version.</summary>
    public const string FirstVersion = "1.0.0";

    public const string ApplicationVersion = GameVersion.Current;
}
