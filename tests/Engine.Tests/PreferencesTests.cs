namespace Velmor.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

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
    public void A_damaged_file_is_told_and_kept_aside()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileName)!);
        File.WriteAllText(FileName, "{ \"volume\": ");
        var log = new Log();
        var lines = new List<string>();
        log.Written += (_, text) => lines.Add(text);
        var preferences = new Preferences(FileName, log);
        Assert.False(preferences.Has("volume"));
        Assert.Contains(FileName, Assert.Single(lines));
        Assert.True(File.Exists(FileName + ".damaged"));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
