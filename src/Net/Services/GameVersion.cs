namespace Velmor.Net.Services;

/// <summary>The version of the game by which the web service knows who can play with whom.</summary>
public static class GameVersion
{
    /// <summary>
    /// To be raised with each change of the code after which games of before and after can't share a room. Changed scripts, tables and
    /// maps tell themselves apart.
    /// </summary>
    public const string Current = "1.4.0";

    /// <summary>Whether a game that names this version can't play with those of today. One that names none isn't judged.</summary>
    public static bool IsOutdated(string version) => Version.TryParse(version, out var given) && given < Version.Parse(Current);
}
