using System.Text;
using System.Text.RegularExpressions;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.Content.Places;

/// <summary>The list of stages with their maps. A stage's row has its number; numbers without a stage have an empty row.</summary>
static partial class StageList
{
    /// <summary>The empty map counts as no stage.</summary>
    const int Nowhere = 999;

    [Files]
    static void Write(FileMaker files)
    {
        var maps = files.FilesIn("maps").Select(f => MapFile().Match(f)).Where(m => m.Success)
            .Select(m => (Stage: int.Parse(m.Groups[1].Value), Zone: int.Parse(m.Groups[2].Value)))
            .Where(m => m.Stage != Nowhere).ToLookup(m => m.Stage, m => m.Zone);
        var rows = Enumerable.Range(0, maps.Max(m => m.Key) + 1)
            .Select(stage => new MapListAsset.MapData { stage = $"stg{stage:D3}", mapCount = maps[stage].Append(-1).Max() + 1 });
        files.Write("develop/maplist.json", Encoding.UTF8.GetBytes(JsonRecords.Write(new MapListAsset.MapDataRoot { data = [.. rows] })));
    }

    [GeneratedRegex(@"stg(\d{3})map(\d{3})\.")]
    private static partial Regex MapFile();
}
