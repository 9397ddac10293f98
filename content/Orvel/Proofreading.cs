using Velmor.ContentBuilder;
using Velmor.Game.Save;
using Velmor.Game.Shop;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;
using CoreError = Velmor.Orvel.Scripts.SourceError;
using SourceError = Velmor.ContentBuilder.SourceError;

/// <summary>Reads the packed tables and scripts as the game will, so that a mistake in them is told by the build.</summary>
static class Proofreading
{
    internal static void Check(FileMaker files)
    {
        // After a change of the readers all is read anew.
        files.StateOf($"assembly:{typeof(GameTables).Assembly.GetName().Name}");
        foreach (var language in TextTable.Languages.OrderBy(language => language != "us")) Check(files, language);
    }

    static void Check(FileMaker files, string language)
    {
        var number = (int)Enum.Parse<LanguageType>(language, ignoreCase: true);
        try
        {
            var tables = GameTables.Read(number, File("param.cfd"), File("c_system.cfd"), File("mail_tbl.cfd"), File("newbattle.cfd"));
            WordReader.ReadMessages(Outline.Read("diary.cfd", File("diary.cfd")), tables.Pages, number);
            foreach (var script in files.FilesIn("Orvel/scripts"))
            {
                ScriptReader.Read(Path.GetFileNameWithoutExtension(script), files.ReadBytes(script), tables);
                CheckNumbers(Outline.Read(Path.GetFileName(script), files.ReadBytes(script)), tables);
            }
        }
        catch (CoreError error)
        {
            var isScript = error.File.EndsWith(".cft");
            var folder = isScript ? "scripts" : error.File is "param.cfd" or "newbattle.cfd" ? "all" : language;
            // What a script that is sound in English names, another language may lack.
            var what = isScript && language != "us" ? $"{error.What} in Orvel/{language}" : error.What;
            throw new SourceError($"Orvel/{folder}/{error.File}", error.Line, what);
        }

        byte[] File(string name) => files.Files[$"orvel/{language}/{name}"];
    }

    /// <summary>Tells of numbers that the world passes on without asking what they stand for; nothing would happen in the game.</summary>
    static void CheckNumbers(Line line, GameTables tables)
    {
        var missing = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
        {
            ["shop", var shop, "sells", ..] when !ShopItemData.HasCounter(int.Parse(shop)) => $"no shop {shop} sells anything",
            ["shop", var shop, "forges", ..] when !RecipeItemData.HasSmith(int.Parse(shop)) => $"no shop {shop} forges anything",
            ["letter", var letter] when !tables.Post.ContainsKey(int.Parse(letter)) => $"there is no letter {letter}",
            _ => null,
        };
        if (missing is not null) throw line.Error(missing);
        foreach (var below in line.Below) CheckNumbers(below, tables);
    }
}
