using System.Security.Cryptography;
using Velmor.Desktop.Start;

namespace Velmor.Scenarios;

public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("packed", true)]
    [InlineData("pecked", false)]
    [InlineData(null, false)]
    public void Only_content_that_is_as_it_was_published_starts(string? found, bool starts)
    {
        File.WriteAllText(Path.Combine(folder, "checksums.txt"), $"{Convert.ToHexString(SHA256.HashData("packed"u8))} a bundle\n");
        if (found is not null) File.WriteAllText(Path.Combine(folder, "a bundle"), found);
        Assert.Equal(starts, Record.Exception(() => ContentCheck.Run(folder)) is not StartFailure);
    }

    [Fact]
    public void A_data_folder_that_cannot_be_made_is_named()
    {
        var file = Path.Combine(folder, "in the way");
        File.WriteAllText(file, "");
        Assert.Contains(file, Assert.Throws<StartFailure>(() => new LogFile(file)).Message);
    }

    [Theory]
    [InlineData("sound.library", "/nowhere/sound.so")]
    [InlineData("core.library", "libc")]
    public void A_library_that_the_preferences_name_in_vain_is_named(string preference, string library)
    {
        using var launch = new Launch();
        launch.Prefer($$"""{"{{preference}}": "{{library}}"}""");
        Assert.Contains($"{library} as {preference}", Assert.Throws<StartFailure>(() => launch.Run).Message);
    }

    [Fact]
    public void A_data_folder_serves_one_game_at_a_time()
    {
        using (new DataFolderLock(folder))
            Assert.Contains("--data", Assert.Throws<StartFailure>(() => new DataFolderLock(folder)).Message);
        new DataFolderLock(folder).Dispose();
    }

    [Fact]
    public void The_log_keeps_its_newest_lines_and_does_not_grow_without_end()
    {
        var log = new LogFile(folder);
        var page = new string('x', LogFile.MostBytes / 10);
        for (var number = 0; number < 50; number++) log.Write($"{page} {number}");
        Assert.InRange(Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length), LogFile.MostBytes, LogFile.MostBytes * 2.3);
        Assert.EndsWith(" 49", File.ReadLines(log.Location).Last());
    }
}
