/*
 * Compares the names that the tables and scripts lead to with the files in the content folder.
 * ReadTables supplies the rows, BundleOf turns a model into the name of its bundle, and Missing
 * and MissingClips return what can't be found. The tests expect these lists to be empty, so a
 * failure shows all the names at once. PlanTests reads its tables through ReadTables too.
 */
using System.Text;
using Velmor.Boundary;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Scenarios;

/// <summary>The world's tables and scripts name models and maps by number; the client looks for them in the built content.</summary>
public class WorldContentTests
{
    const int English = 2;

    static readonly string content = new Options().ContentFolder;

    [Fact]
    public void Every_model_of_the_tables_exists_and_has_its_motions()
    {
        var tables = ReadTables();
        ModelRow[] models =
        [
            .. tables.People.Values.Select(p => p.Model), .. tables.Things.Values.Select(t => t.Model),
            .. tables.Monsters.Values.Select(m => m.Model),
        ];
        // Checked before the animations, whose bundles bear the same names with "_anim" added.
        Assert.Empty(Missing(models.Select(BundleOf)));
        // Only items that can be equipped and have a model count. The low twelve bits hold the
        // number of the model: 0x1005 gives w005.
        var held = tables.Items.Where(item => item.m_equip != 0 && item.m_model != 0);
        Assert.Empty(Missing(held.Select(item => $"w{item.m_model & 0xFFF:D3}")));

        using var run = new Run();
        using var scope = run.MakeCurrent();
        using var world = run.Put(new World(new FrameTime()));
        var bundles = world.Add(new Bundles(world, content));
        Assert.Empty(models.SelectMany(model => MissingClips(bundles.Load(BundleOf(model) + "_anim"), model.Motions)).Distinct());
        // The party's motions belong to no row of the models above, so they are checked on their
        // own against c100.
        Assert.Empty(MissingClips(bundles.Load("c100_anim"), tables.Motions["party"]));
    }

    [Fact]
    public void Every_map_of_the_scripts_exists()
    {
        var tables = ReadTables();
        var zones = Directory.GetFiles(Path.Combine(content, "orvel", "us"), "*.cft")
            .SelectMany(file => ScriptReader.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file), tables).Zones);
        // A negative stage means that the zone has no map to look for. Stage 4 with zone 12 gives
        // stg004map012.
        Assert.Empty(Missing(zones.Where(zone => zone.MapStage >= 0).Select(zone => $"stg{zone.MapStage:D3}map{zone.MapZone:D3}")));
    }

    /// <summary>
    /// A room starts from the script that bears the stage's name with "_0" added. The name is
    /// passed as the message, so a failure tells which script is lacking.
    /// </summary>
    [Fact]
    public void A_room_can_set_out_for_every_stage_that_is_offered_to_it()
    {
        var stages = ReadTables().Places.Where(place => place.Value.IsForRooms)
            .Select(place => QuendPluginIF.Orvel_GetStageName(place.Key) + "_0.cft");
        Assert.All(stages, script => Assert.True(File.Exists(Path.Combine(content, "orvel", "us", script)), script));
    }

    internal static GameTables ReadTables() =>
        GameTables.Read(English, Table("param"), Table("c_system"), Table("mail_tbl"), Table("newbattle"));

    static byte[] Table(string name) => File.ReadAllBytes(Path.Combine(content, "orvel", "us", name + ".cfd"));

    /// <summary>
    /// The kind picks the letter, so it must lie between 0 and 4; kind 0 with number 7 gives c007.
    /// </summary>
    static string BundleOf(ModelRow model) => $"{"cmnfw"[model.Kind]}{model.Number:D3}";

    static List<string> MissingClips(Bundle bundle, MotionSet motions)
    {
        // Clip names are stored as ASCII bytes and must be decoded before the bundle can be asked
        // for them.
        var missing = new List<string>();
        foreach (var (_, clip) in motions.Clips)
            if (bundle.Load<AnimationClip>(Encoding.ASCII.GetString(clip)) is null)
                missing.Add($"{bundle.Name}: {Encoding.ASCII.GetString(clip)}");
        return missing;
    }

    /// <summary>
    /// Many rows share a model, so each name is looked up and reported only once.
    /// </summary>
    static IEnumerable<string> Missing(IEnumerable<string> bundles) =>
        bundles.Distinct().Where(bundle => !File.Exists(Path.Combine(content, Bundles.Platform, bundle)));
}
