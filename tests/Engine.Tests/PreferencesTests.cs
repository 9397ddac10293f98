/*
 * Checks that Preferences survive a round trip through their file, read values written by hand,
 * and leave an unreadable file untouched. Each test works in its own temporary folder, which
 * Dispose deletes.
 */
namespace Velmor.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// The folder "deeper" does not exist at first, so Save has to create it.
    /// </summary>
    string FileName => Path.Combine(folder, "deeper", "preferences.json");

    [Fact]
    public void Values_come_back_whatever_the_machines_language()
    {
        var first = new Preferences(FileName, new Log());
        first.Set("volume", 0.5f);
        first.Set("name", "パン \"&");
        first.Save();
        var second = new Preferences(FileName, new Log());
        Assert.Equal(0.5f, second.Get("volume", 1f));
        Assert.Equal("パン \"&", second.Get("name"));
        Assert.Equal(7, second.Get("missing", 7));
    }

    [Fact]
    public void Numbers_and_truth_values_written_by_hand_are_read_and_kept()
    {
        Write("""{"lines": 1080, "scale": 1.5, "offline": true, "quoted": "540", "list": [1], "nothing": null}""");
        // Loading and saving without a change shows that values nobody asked for are written back
        // too.
        new Preferences(FileName, new Log()).Save();
        var read = new Preferences(FileName, new Log());
        Assert.Equal(
            (1080, 1.5f, true, 540), (read.Get("lines", 0), read.Get("scale", 0f), read.Get("offline", false), read.Get("quoted", 0)));
        // A list or a null is no number, so the fallback of 7 comes back.
        Assert.Equal((7, 7), (read.Get("list", 7), read.Get("nothing", 7)));
        Assert.Contains("\"lines\": 1080", File.ReadAllText(FileName));
    }

    /// <summary>
    /// The cases are a text cut short, two roots that are no object, a name used twice, and half a
    /// surrogate pair in a value and in a name.
    /// </summary>
    [Theory]
    [InlineData("{ \"volume\": ")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("""{"volume": 1, "volume": 2}""")]
    [InlineData("""{"volume": 1, "name": "\ud800"}""")]
    [InlineData("""{"volume": 1, "\ud800": 2}""")]
    public void A_file_that_cannot_be_read_is_told_once_and_never_overwritten(string text)
    {
        Write(text);
        var log = new Log();
        var lines = new List<string>();
        log.Written += (_, line) => lines.Add(line);
        var preferences = new Preferences(FileName, log);
        // One bad entry discards the whole content, even a readable volume beside it.
        Assert.False(preferences.Has("volume"));
        preferences.Set("volume", 1);
        Assert.False(preferences.Save());
        // Checked after Save, so the refused save must not add a second line to the log.
        Assert.Contains(FileName, Assert.Single(lines));
        Assert.Equal(text, File.ReadAllText(FileName));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileName)!);
        File.WriteAllText(FileName, text);
    }
}
