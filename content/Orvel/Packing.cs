using System.Globalization;
using System.Text;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.Debug;

/// <summary>Lays out tables and scripts as the game reads them.</summary>
static class Packing
{
    // Numbers are the same in all languages; the game still looks for them beside the words. Scripts lie with the English ones.
    [Files]
    static void Pack(FileMaker files)
    {
        var airs = Encoding.UTF8.GetBytes(Airs(files));
        foreach (var language in (string[])["jp", "us", "fr", "gr", "it", "sp"])
        {
            files.Write($"orvel/{language}/param.cfd", [.. files.ReadBytes("Orvel/all/param.cfd"), .. airs]);
            files.Write($"orvel/{language}/newbattle.cfd", files.ReadBytes("Orvel/all/newbattle.cfd"));
            foreach (var file in files.FilesIn($"Orvel/{language}"))
            {
                var text = files.ReadText(file);
                var names = Math.Max(text.IndexOf("\nmessages\n"), 0);
                text = Typesetting.SetName(text[..names]) + Typesetting.Set(text[names..], language);
                // The diary's table reaches the world without its length, so a zero ends it.
                if (file.EndsWith("/diary.cfd")) text += '\0';
                files.Write($"orvel/{language}/{Path.GetFileName(file)}", Encoding.UTF8.GetBytes(text));
            }
        }
        foreach (var file in files.FilesIn("Orvel/scripts")) files.Write($"orvel/us/{Path.GetFileName(file)}", files.ReadBytes(file));
        PackMemories(files);
        files.Write("orvel/world.id", Encoding.UTF8.GetBytes(Fingerprint(files)));
        Proofreading.Check(files);
    }

    /// <summary>Tells apart worlds that can't share a room: by all that stands and happens in them, whatever the language.</summary>
    static string Fingerprint(FileMaker files)
    {
        string[] shared = [.. files.FilesIn("Orvel/all"), .. files.FilesIn("Orvel/scripts"), .. files.FilesIn("maps")];
        // Lines end differently from system to system.
        var texts = shared.Select(file => $"{file}\n{files.ReadText(file).ReplaceLineEndings("\n")}\n");
        return Fingerprints.Of(Encoding.UTF8.GetBytes(string.Concat(texts)));
    }

    /// <summary>What the diary and the event viewer may ask for and nobody has written plays the memory that fits all.</summary>
    static void PackMemories(FileMaker files)
    {
        var written = files.FilesIn("Orvel/scripts").Select(file => Path.GetFileNameWithoutExtension(file)).ToHashSet();
        var asked = DiaryController.DiaryEventPairs.Values.Select(memory => memory.cftFile).Concat(EventTables.Scripts);
        foreach (var name in asked.Except(written))
        {
            // One story with two names: the diary's and the viewer's.
            var twin = name.Replace("kai_sma", "kai_brm");
            var source = written.Contains(twin) ? twin : "memory";
            files.Write($"orvel/us/{name}.cft", files.ReadBytes($"Orvel/scripts/{source}.cft"));
        }
    }

    /// <summary>Light and mist are drawn with the maps; the world brings them when it opens one.</summary>
    static string Airs(FileMaker files)
    {
        var table = new StringBuilder("\nair\n");
        foreach (var file in files.FilesIn("maps"))
        {
            // maps/stg001map002.layout
            var numbers = Path.GetFileNameWithoutExtension(file)[3..].Split("map");
            var air = Layout.Parse(file, files.ReadText(file)).Air;
            table.Append(CultureInfo.InvariantCulture,
                $"    {int.Parse(numbers[0])} {int.Parse(numbers[1])} ambient {Words((Color32)air.Ambient)} "
                + $"sky {Words((Color32)air.Sky)} fog {air.Fog.X} {air.Fog.Y}\n");
        }
        return table.ToString();
    }

    static string Words(Color32 colour) => $"{colour.R} {colour.G} {colour.B}";
}
