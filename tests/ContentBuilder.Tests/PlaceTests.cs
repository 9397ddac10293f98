using System.Numerics;
using Velmor.ContentBuilder.Places;

namespace Velmor.ContentBuilder.Tests;

public sealed class PlaceTests
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    public static TheoryData<string> Scripts => [.. Directory.GetFiles(Path.Combine(Content, "scripts")).Select(f => Path.GetFileName(f)!)];

    /// <summary>Nobody starts, stands or lies in a cliff, in deep water or outside of the land.</summary>
    [Theory, MemberData(nameof(Scripts))]
    public void What_scripts_place_stands_on_open_ground(string script)
    {
        var lines = SourceLine.Parse(script, File.ReadAllText(Path.Combine(Content, "scripts", script)));
        foreach (var zone in lines.Where(l => l.Text.StartsWith("zone ")))
        {
            var map = zone.Children.Select(l => l.Text.Split(' ')).Single(w => w[0] == "map");
            var file = $"maps/stg{int.Parse(map[1]):000}map{int.Parse(map[2]):000}.layout";
            var layout = Layout.Parse(file, File.ReadAllText(Path.Combine(Content, file)));
            var terrain = new Terrain(layout);
            foreach (var line in zone.Children.Concat(zone.Children.SelectMany(l => l.Children)))
            {
                if (line.Text.Split(' ') is not ["start" or "at", var x, _, var z, ..]) continue;
                var at = new Vector2(float.Parse(x), float.Parse(z));
                Assert.True(layout.Holds(at) && !terrain.At(at).Ground.Closed, line.Error($"nobody can stand there in {file}").Message);
            }
        }
    }
}
