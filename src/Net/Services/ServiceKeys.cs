using System.Text.Json;

namespace Velmor.Net.Services;

/// <summary>
/// What the services and all their clients must agree on. It comes with the game, in the file services.json, so it tells
/// this game from others and protects nothing.
/// </summary>
/// <param name="ApplicationId">Names the game to the realtime service.</param>
/// <param name="TitleCode">Names the game to the account service: eight digits.</param>
/// <param name="PlatformKeys">One for each of the four platforms; they make the tags by which players' platforms are known.</param>
/// <param name="DefaultUserId">Stands in a tag for the id of somebody who has none yet.</param>
public sealed record ServiceKeys(
    string ApplicationId, string TitleCode, string[] PlatformKeys, string DefaultUserId, AccountKeys Production, AccountKeys Staging)
{
    /// <summary>Reads the file beside the program.</summary>
    public static ServiceKeys Read() =>
        JsonSerializer.Deserialize<ServiceKeys>(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "services.json")))
        ?? throw new InvalidDataException("services.json holds no keys");
}

/// <summary>What one environment of the account service expects.</summary>
/// <param name="Authorization">The whole value of the header.</param>
/// <param name="DigestKey">Ends the input of every digest.</param>
public sealed record AccountKeys(string Authorization, string DigestKey);
