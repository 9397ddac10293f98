/*
 * Loads the game's assembly, then packs, writes, loads and unloads one sample of each component
 * and data asset among the known types outside this test assembly. Types of other kinds are passed
 * over. A failure is noted with the type's name and the loop goes on, so one run tells about
 * several bad types.
 */
using System.Reflection;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public class ComponentSettingsTests
{
    /// <summary>A setting of a type that packages can't hold would show only when a template uses it.</summary>
    [Fact]
    public void Every_component_and_data_asset_can_be_packed_and_read()
    {
        // No type of the game is named in this code, so its assembly is loaded by name before the
        // types are listed.
        Assembly.Load("Velmor.Game");
        var folder = Directory.CreateTempSubdirectory("velmor").FullName;
        var failed = new List<string>();
        using (var world = new World(new FrameTime()))
        {
            var bundles = world.Add(new Bundles(world, folder));
            foreach (var type in KnownTypes.All().Where(t => t.Assembly != typeof(ComponentSettingsTests).Assembly))
                try
                {
                    var packer = new BundlePacker("one");
                    if (typeof(Component).IsAssignableFrom(type)) packer.Add("one", new Template(world.AddTemplate("one").Add(type).Owner));
                    else if (typeof(DataAsset).IsAssignableFrom(type)) packer.Add("one", (Asset)Activator.CreateInstance(type)!);
                    else continue;
                    packer.Write(bundles.PathOf("one"));
                    var read = bundles.Load("one").Load("one", null).Single();
                    if (read is Template template) Assert.Contains(template.Root.Components, type.IsInstanceOfType);
                    // The next type uses the name "one" again, for the file and for the bundle.
                    bundles.Unload(bundles.Find("one")!);
                }
                catch (Exception e)
                {
                    failed.Add($"{type.Name}: {e.Message}");
                }
        }
        Directory.Delete(folder, recursive: true);
        Assert.Empty(failed);
    }
}
