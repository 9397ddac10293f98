using System.Globalization;
using System.Reflection;
using Velmor.Desktop.Online;
using Velmor.Game.Save;
using Velmor.Net.Services;

namespace Velmor.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    const string ForPlayers = "A player has --data DIR, --language jp|us|fr|gr|it|sp, --seed N, --server ADDRESS#THUMBPRINT and --verbose.";

    static readonly string PlayersDataFolder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Velmor");

    static readonly string? BuiltContent =
        typeof(Options).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().SingleOrDefault(a => a.Key == "ContentFolder")?.Value;

    /// <summary>Plays the game from these files, a client for each, then ends.</summary>
    public string[] DriveFiles { get; init; } = [];

    /// <summary>Gives a single driven client fresh services, as several always have.</summary>
    public bool Online { get; init; }

    /// <summary>The fresh services have invented users and rooms.</summary>
    public bool Samples { get; init; }

    /// <summary>The services of a driven client; without them it plays as if they were closed.</summary>
    public ServiceEndpoints? Services { get; init; }

    /// <summary>The server to use from now on; see <see cref="ServerAddress"/>.</summary>
    public string? Server { get; init; }

    /// <summary>No window: all but the drawing runs, as fast as it can.</summary>
    public bool Headless { get; init; }

    /// <summary>Plays a file with a player's clock, pace, drawing and sound, to measure what he sees.</summary>
    public bool Live { get; init; }

    /// <summary>Stands in for the clock as the game's seed.</summary>
    public int? Seed { get; init; }

    /// <summary>The language of the texts, whatever the machine's is.</summary>
    public LanguageType? Language { get; init; }

    /// <summary>Shows every line of the log, not only what went wrong.</summary>
    public bool Verbose { get; init; }

    /// <summary>Holds saves and settings; several clients on one machine each have their own.</summary>
    public string DataFolder { get; init; } = PlayersDataFolder;

    public bool NamesDataFolder => DataFolder != PlayersDataFolder;

    /// <summary>A folder that was made to be handed on; else the program lies where it was built.</summary>
    public static bool IsPublished => BuiltContent is null;

    /// <summary>Holds the content packages: where the build has put them, or beside a published program.</summary>
    public string ContentFolder { get; init; } = BuiltContent ?? Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Where the pictures of a drive file go, unless their names are whole paths.</summary>
    public string PictureFolder => Path.Combine(ContentFolder, "..", "pictures", PictureSubfolder);

    /// <summary>Keeps the pictures of clients that play together apart.</summary>
    public string PictureSubfolder { get; init; } = "";

    /// <exception cref="ArgumentException">The message tells what is wrong.</exception>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        var isDriven = arguments.Contains("--drive");
        for (var i = 0; i < arguments.Length; i++)
        {
            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} lacks its value");
            options = arguments[i] switch
            {
                "--drive" => options,
                var file when isDriven && !file.StartsWith('-') => options with { DriveFiles = [.. options.DriveFiles, file] },
                "--online" => options with { Online = true },
                "--samples" => options with { Online = true, Samples = true },
                "--server" => options with { Server = ReadServer(Value()) },
                "--headless" => options with { Headless = true },
                "--live" => options with { Live = true },
                "--seed" when int.TryParse(Value(), CultureInfo.InvariantCulture, out var seed) => options with { Seed = seed },
                "--seed" => throw new ArgumentException($"--seed wants a whole number, not '{arguments[i]}'"),
                "--language" => options with { Language = ReadLanguage(Value()) },
                "--verbose" => options with { Verbose = true },
                "--data" when Value() is { Length: > 0 } folder => options with { DataFolder = folder },
                "--data" => throw new ArgumentException("--data wants the name of a folder"),
                var unknown => throw new ArgumentException($"There is no option '{unknown}'. {ForPlayers}"),
            };
        }
        return isDriven && options.DriveFiles.Length == 0 ? throw new ArgumentException("--drive lacks its file") : options;
    }

    static string ReadServer(string text) =>
        text == ServerAddress.Own || ServerAddress.Read(text) is not null
            ? text
            : throw new ArgumentException($"--server wants the HOST:PORT#THUMBPRINT that the server has printed, or own, not '{text}'");

    static LanguageType ReadLanguage(string code) =>
        code is "jp" or "us" or "fr" or "gr" or "it" or "sp"
            ? Enum.Parse<LanguageType>(code, ignoreCase: true)
            : throw new ArgumentException($"--language wants jp, us, fr, gr, it or sp, not '{code}'");
}
