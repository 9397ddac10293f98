using System.Text.RegularExpressions;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Tests;

public class ContentTests
{
    static readonly string Root = Path.Combine(AppContext.BaseDirectory, "content");

    public static TheoryData<int, string> Languages => new()
    {
        { 1, "jp" }, { 2, "us" }, { 4, "fr" }, { 5, "gr" }, { 6, "it" }, { 7, "sp" },
    };

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_language_says_the_same_things(int number, string folder)
    {
        GameTables tables = Read(number, folder), english = Read(2, "us");

        Assert.Empty(Differences("message", english.Messages.Keys, tables.Messages.Keys));
        Assert.Empty(Differences("letter", english.Letters.Keys, tables.Letters.Keys));
        Assert.Empty(Differences("item", Enumerable.Range(1, 1074), tables.Names.Items.Keys));
        Assert.Empty(Differences("monster", english.Monsters.Keys, tables.Names.Monsters.Keys));
        Assert.Empty(Differences("person", english.People.Keys, tables.Names.People.Keys));
        Assert.Empty(Differences("place", english.Names.Places.Keys, tables.Names.Places.Keys));

        IEnumerable<string> Differences(string kind, IEnumerable<int> wanted, IEnumerable<int> found) =>
            wanted.Except(found).Select(id => $"{folder} lacks {kind} {id}")
                .Concat(found.Except(wanted).Select(id => $"only {folder} has {kind} {id}"));
    }

    [Fact]
    public void Every_script_can_be_read()
    {
        var tables = Read(2, "us");
        foreach (var file in Directory.GetFiles(Path.Combine(Root, "scripts"), "*.cft"))
            ScriptReader.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file), tables);
    }

    [Fact]
    public void Every_way_leads_to_a_script()
    {
        var scripts = Directory.GetFiles(Path.Combine(Root, "scripts"), "*.cft");
        var named = scripts.SelectMany(
            file => Regex.Matches(File.ReadAllText(file), @"^ +(?:script|finish \d+ then) (\w+)", RegexOptions.Multiline));
        Assert.Empty(named.Select(match => match.Groups[1].Value).Except(scripts.Select(file => Path.GetFileNameWithoutExtension(file))));
    }

    static GameTables Read(int language, string folder) => GameTables.Read(language, Bytes("all", "param.cfd"),
        Bytes(folder, "c_system.cfd"), Bytes(folder, "mail_tbl.cfd"), Bytes("all", "newbattle.cfd"));

    static byte[] Bytes(string folder, string file) => File.ReadAllBytes(Path.Combine(Root, folder, file));
}
