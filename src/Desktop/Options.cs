using System.Globalization;
using System.Reflection;

namespace Velmor.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    /// <summary>Plays the game from this file, then ends.</summary>
    public string? DriveFile { get; init; }

    /// <summary>No window: all but the drawing runs, as fast as it can.</summary>
    public bool Headless { get; init; }

    /// <summary>Stands in for the clock as the game's seed.</summary>
    public int? Seed { get; init; }

    /// <summary>Holds saves and settings; several clients on one machine each have their own.</summary>
    public string DataFolder { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Velmor");

    /// <summary>Holds the content packages: where the build has put them, or else beside the program.</summary>
    public string ContentFolder { get; init; } =
        typeof(Options).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(a => a.Key == "ContentFolder").Value is { } built && Directory.Exists(built)
            ? built
            : Path.Combine(AppContext.BaseDirectory, "content");

    /// <exception cref="ArgumentException">The message tells what is wrong.</exception>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} lacks its value");
            options = arguments[i] switch
            {
                "--drive" => options with { DriveFile = Value() },
                "--headless" => options with { Headless = true },
                "--seed" when int.TryParse(Value(), CultureInfo.InvariantCulture, out var seed) => options with { Seed = seed },
                "--seed" => throw new ArgumentException($"--seed wants a whole number, not '{arguments[i]}'"),
                "--data" => options with { DataFolder = Value() },
                var unknown => throw new ArgumentException($"There is no option '{unknown}'. README.md lists them."),
            };
        }
        return options;
    }
}
