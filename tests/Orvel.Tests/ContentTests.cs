/*
 * Checks the shipped tables and scripts against each other without running the game. Read loads
 * the tables of one language from the content folder beside the test binaries, and the tests
 * compare sets of ids, names and script names. Most collect what is wrong and expect an empty
 * list, so a failure shows the ids or names concerned. English serves as the measure for the other
 * languages and as the source for checks that don't depend on one.
 */
using System.Text;
using System.Text.RegularExpressions;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Tests;

public class ContentTests
{
    static readonly string Root = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The number tells the reader which language it is given and the folder where its files lie,
    /// so the two must be changed together.
    /// </summary>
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
        // Here the measure is the item table and not English: an id with a category needs a name,
        // and a name needs an item with a category.
        Assert.Empty(Differences("item", Enumerable.Range(1, 1074).Where(id => tables.Items[id].m_cate != 0), tables.Names.Items.Keys));
        Assert.Empty(Differences("monster", english.Monsters.Keys, tables.Names.Monsters.Keys));
        Assert.Empty(Differences("person", english.People.Keys.Union(english.Names.People.Keys), tables.Names.People.Keys));
        Assert.Empty(Differences("letter of the post", tables.Post.Keys, tables.Letters.Keys));
        Assert.Empty(Differences("page", Pages(2, "us"), Pages(number, folder)));
        Assert.Empty(Differences("place", english.Names.Places.Keys, tables.Names.Places.Keys));

        // Compares both ways. If 1 and 2 are wanted and 2 and 3 are found in "fr", it reports that
        // fr lacks 1 and that only fr has 3.
        IEnumerable<string> Differences(string kind, IEnumerable<int> wanted, IEnumerable<int> found) =>
            wanted.Except(found).Select(id => $"{folder} lacks {kind} {id}")
                .Concat(found.Except(wanted).Select(id => $"only {folder} has {kind} {id}"));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void No_two_items_share_a_name(int number, string folder) => Assert.Empty(Read(number, folder).Names.Items
        .Where(item => item.Key < 1000).GroupBy(item => Convert.ToHexString(item.Value.One), item => item.Key)
        .Where(name => name.Count() > 1).Select(name => string.Join(" and ", name)));

    [Fact]
    public void Weapons_are_named_for_the_tribe_that_wields_them()
    {
        const int Weapon = 1;
        var tables = Read(2, "us");
        // The last word of a name counts as the kind of weapon, and all weapons of one kind must
        // have the same m_equip. Latin1 turns each byte into one character, so bytes outside ASCII
        // can't make the decoding fail.
        var kinds = tables.Names.Items.Where(item => tables.Items[item.Key].m_cate == Weapon)
            .GroupBy(item => Encoding.Latin1.GetString(item.Value.One).Split(' ')[^1], item => tables.Items[item.Key].m_equip);

        Assert.All(kinds, kind => Assert.Single(kind.Distinct()));
    }

    [Fact]
    public void All_that_is_made_dropped_or_given_exists()
    {
        const int Plan = 654;
        var tables = Read(2, "us");
        var named = tables.Monsters.Values.SelectMany(monster => monster.Drops).Concat(tables.Post.Values.Select(post => post.Item))
            .Concat(tables.Rewards.SelectMany(row => row.Items).Select(item => (int)item)).ToList();
        // A plan adds what it names to the list. Its m_ext[3] must be filled, while the others may
        // be 0, which the last check takes as no item.
        foreach (var plan in tables.Items.Where(item => item.m_cate == Plan))
        {
            Assert.NotEqual(0, plan.m_ext[3]);
            named.AddRange([plan.m_se[0], plan.m_se[1], plan.m_se[2], plan.m_se[3], plan.m_ext[3], plan.m_ext[5], plan.m_ext[7]]);
        }

        Assert.DoesNotContain(named, item => item != 0 && tables.Items[item].m_cate == 0);
    }

    // The menus list them all, found or not.
    [Fact]
    public void Every_artifact_and_every_food_can_be_had()
    {
        var tables = Read(2, "us");
        // Matches indented lines only: "    give 339" yields 339. Gifts in scripts, drops and
        // rewards together are what a player can get.
        var gift = new Regex(@"^ +(?:give|holds) (\d+)", RegexOptions.Multiline);
        var found = Directory.GetFiles(Path.Combine(Root, "scripts"), "*.cft")
            .SelectMany(file => gift.Matches(File.ReadAllText(file))).Select(match => int.Parse(match.Groups[1].Value))
            .Concat(tables.Monsters.Values.SelectMany(monster => monster.Drops))
            .Concat(tables.Rewards.SelectMany(row => row.Items).Select(item => (int)item));

        // These are the ids 339 to 433 and 624 to 631, without the gaps that have no category.
        // Items found beyond them are no failure.
        var listed = Enumerable.Range(339, 95).Concat(Enumerable.Range(624, 8)).Where(item => tables.Items[item].m_cate != 0);
        Assert.Empty(listed.Except(found));
    }

    // There, what was found isn't added to the choice.
    [Theory]
    [InlineData(13)]
    [InlineData(29)]
    public void The_comet_offers_what_its_boss_leaves(int place)
    {
        const int Hush = 22;
        var tables = Read(2, "us");
        // Single also fails if the place has no row of rewards or more than one. The offer may
        // hold more than the boss drops, but not less.
        var offered = tables.Rewards.Single(row => row.Place == place).Items.Select(item => (int)item);

        Assert.Empty(tables.Monsters[Hush].Drops.Except(offered));
    }

    [Fact]
    public void Every_script_can_be_read()
    {
        // There is no assertion: a script that can't be read makes the reader throw, and that
        // fails the test.
        var tables = Read(2, "us");
        foreach (var file in Directory.GetFiles(Path.Combine(Root, "scripts"), "*.cft"))
            ScriptReader.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file), tables);
    }

    [Fact]
    public void Every_way_leads_to_a_script()
    {
        var scripts = Directory.GetFiles(Path.Combine(Root, "scripts"), "*.cft");
        // Takes the target of the three commands that change the script: "    level 2 river_0"
        // yields river_0, and "finish 5 then world" in an indented line yields world.
        var way = new Regex(@"^ +(?:script|level \d+|finish \d+ then) (\w+)", RegexOptions.Multiline);
        var named = scripts.SelectMany(file => way.Matches(File.ReadAllText(file)));
        Assert.Empty(named.Select(match => match.Groups[1].Value).Except(scripts.Select(file => Path.GetFileNameWithoutExtension(file))));
    }

    /// <summary>
    /// The parameters and battle data are shared by all languages, while the system texts and
    /// letters come from the language's own folder.
    /// </summary>
    internal static GameTables Read(int language, string folder) => GameTables.Read(language, Bytes("all", "param.cfd"),
        Bytes(folder, "c_system.cfd"), Bytes(folder, "mail_tbl.cfd"), Bytes("all", "newbattle.cfd"));

    static IEnumerable<int> Pages(int language, string folder)
    {
        // ReadMessages fills the dictionary that it is given; only the page numbers are of use
        // here, not the texts.
        Dictionary<int, byte[]> pages = [];
        WordReader.ReadMessages(Outline.Read("diary.cfd", Bytes(folder, "diary.cfd")), pages, language);
        return pages.Keys;
    }

    static byte[] Bytes(string folder, string file) => File.ReadAllBytes(Path.Combine(Root, folder, file));
}
