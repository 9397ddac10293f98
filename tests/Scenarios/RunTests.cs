using System.Globalization;
using System.Text.RegularExpressions;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Game.Save;

namespace Velmor.Scenarios;

/// <summary>Plays every file in Runs. Those of one class follow one another, so the files are dealt out to several classes.</summary>
public abstract class RunTests
{
    const int Shares = 3;

    /// <summary>It is as long as a share, and has a class of its own.</summary>
    const string Longest = "journey.drive";

    /// <summary>What is measured asks for no memory, but small things may still be used for the first time in it.</summary>
    const int MostBytesPerFrame = 10;

    /// <summary>With another minus and other capitals. No text, file or name of the game may follow the machine's region.</summary>
    static readonly CultureInfo FarRegion = new("tr-TR") { NumberFormat = { NegativeSign = "\u2212" } };

    static readonly string Folder = Path.Combine(new Options().ContentFolder, "../../tests/Scenarios/Runs");

    static TheoryData<string> Share(int share) =>
    [
        .. Directory.GetFiles(Folder, "*.drive").Select(file => Path.GetFileName(file))
            .Where(name => name != Longest && name.Count(letter => letter == '.') == 1)
            .Order(StringComparer.Ordinal).Where((_, index) => index % Shares == share),
    ];

    static void Play(string file)
    {
        CultureInfo.CurrentCulture = FarRegion;
        using var run = new GameRun();
        run.Play(File.ReadAllText(Path.Combine(Folder, file)), file);
        foreach (Match measured in Regex.Matches(run.Output, "\"bytesPerFrame\":([0-9]+)"))
            Assert.InRange(int.Parse(measured.Groups[1].Value, CultureInfo.InvariantCulture), 0, MostBytesPerFrame);
    }

    /// <summary>NAME.1.drive, NAME.2.drive and so on are clients of the same services.</summary>
    static TheoryData<string> Companies(int share) =>
    [
        .. Directory.GetFiles(Folder, "*.1.drive").Select(file => Path.GetFileName(file).Split('.')[0])
            .Order(StringComparer.Ordinal).Where((_, index) => index % Shares == share),
    ];

    static void PlayTogether(string name)
    {
        var files = Directory.GetFiles(Folder, name + ".?.drive").Order(StringComparer.Ordinal);
        using var company = new Company();
        using var output = new StringWriter();
        var options = new Options { Headless = true, Language = LanguageType.US };
        Assert.True(
            company.Play(options, [.. files.Select(file => (Path.GetFileName(file), File.ReadAllLines(file)))], output), $"{output}");
    }

    public class TogetherFirst
    {
        public static TheoryData<string> Names => Companies(0);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Names))]
        public void Plays(string name) => PlayTogether(name);
    }

    public class TogetherSecond
    {
        public static TheoryData<string> Names => Companies(1);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Names))]
        public void Plays(string name) => PlayTogether(name);
    }

    public class TogetherThird
    {
        public static TheoryData<string> Names => Companies(2);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Names))]
        public void Plays(string name) => PlayTogether(name);
    }

    public class Journey
    {
        [Fact]
        public void Plays() => Play(Longest);
    }

    public class First
    {
        public static TheoryData<string> Files => Share(0);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Files))]
        public void Plays(string file) => Play(file);
    }

    public class Second
    {
        public static TheoryData<string> Files => Share(1);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Files))]
        public void Plays(string file) => Play(file);
    }

    public class Third
    {
        public static TheoryData<string> Files => Share(2);

        [Theory(SkipTestWithoutData = true), MemberData(nameof(Files))]
        public void Plays(string file) => Play(file);
    }
}
