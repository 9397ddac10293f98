/*
 * Runs the content build on a temporary copy of the content folder, so that tests can change files
 * freely. The constructor makes the copy, a test edits it through PathOf, Pack builds it and
 * returns the errors, and Dispose deletes the folder.
 */
namespace Velmor.ContentBuilder.Tests;

/// <summary>Packs a copy of the real world, after something in it was changed.</summary>
public sealed class WorldPackingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;

    public WorldPackingTests()
    {
        var sources = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (var file in Directory.GetFiles(sources, "*", SearchOption.AllDirectories))
        {
            var copy = PathOf(Path.GetRelativePath(sources, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Worlds_have_the_same_fingerprint_unless_a_room_would_notice()
    {
        Assert.Empty(Pack());
        var first = Fingerprint();
        // A comment line in a table and other line endings in the scripts leave the fingerprint as
        // it was; the new zone below changes it.
        File.AppendAllText(PathOf("Orvel/fr/mail_tbl.cfd"), "# Bonjour\n");
        foreach (var file in Directory.GetFiles(PathOf("Orvel/scripts")))
            File.WriteAllText(file, File.ReadAllText(file).ReplaceLineEndings("\r\n"));
        Assert.Empty(Pack());
        Assert.Equal(first, Fingerprint());

        File.AppendAllText(PathOf("Orvel/scripts/river_0.cft"), "zone beyond\n    map 23 0\n    start 20 0 220\n");
        Assert.Empty(Pack());
        Assert.NotEqual(first, Fingerprint());
    }

    [Theory]
    [InlineData("all/newbattle.cfd")]
    [InlineData("fr/c_system.cfd")]
    [InlineData("jp/diary.cfd")]
    [InlineData("scripts/river_0.cft")]
    [InlineData("scripts/river_0.cft", "start\n    shop 77 sells")]
    [InlineData("scripts/river_0.cft", "start\n    shop 48 forges")]
    [InlineData("scripts/river_0.cft", "start\n    letter 99")]
    public void What_the_game_could_not_read_or_find_is_told_with_file_and_line(string file, string lines = "dragon")
    {
        var path = PathOf($"Orvel/{file}");
        File.AppendAllText(path, $"{lines}\n");
        // The bad text is appended last, so the file's line count is the line number the error
        // must give. Exactly one error may come of it.
        Assert.StartsWith($"Orvel/{file}:{File.ReadAllLines(path).Length}: ", Assert.Single(Pack()));
    }

    string PathOf(string file) => Path.Combine(folder, "content", file);

    /// <summary>
    /// Reads what the last Pack wrote, so a Pack has to come first.
    /// </summary>
    string Fingerprint() => File.ReadAllText(Path.Combine(folder, "out/orvel/world.id"));

    /// <summary>
    /// Errors come back as a collection, not as an exception, and repeated calls build into the
    /// same output folder.
    /// </summary>
    IReadOnlyCollection<string> Pack() => new ContentBuild(PathOf(""), Path.Combine(folder, "out"), [typeof(Packing)]).Run().Errors;
}
