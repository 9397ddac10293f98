/*
 * Gives derived tests a temporary bundle folder, the world services that read from it, and helpers
 * that write good, scene or damaged bundles. The base constructor has run first, so World exists
 * when Bundles and SceneLoads are added. Helpers write their files at once, so a test must pack
 * before it asks for a bundle.
 */
using Velmor.Engine;

namespace Velmor.Game.Tests.Foundation;

/// <summary>A run with a folder of bundles, which the tests pack themselves.</summary>
public class TestContent : TestRun
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;

    protected TestContent()
    {
        Bundles = World.Add(new Bundles(World, folder));
        World.Add(new SceneLoads(World, Bundles));
        // An empty manifest is present from the start; a test that needs variants packs its own
        // over it.
        Pack(Bundles.Platform, ("AssetBundleManifest", new BundleManifest([], [])));
    }

    protected Bundles Bundles { get; }

    public override void Dispose()
    {
        // The run has to end first, so that it no longer uses the folder when the folder is
        // deleted.
        base.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Pack(string bundle, params (string Name, Asset Asset)[] assets)
    {
        var packer = new BundlePacker(bundle);
        foreach (var (name, asset) in assets) packer.Add(name, asset);
        packer.Write(Bundles.PathOf(bundle));
    }

    /// <summary>A bundle with one text of the same name.</summary>
    protected void PackText(string bundle) => Pack(bundle, (bundle, new DataFile([1, 2, 3])));

    protected void PackScene(string bundle, string name, Action<SceneObject>? fill = null)
    {
        // The root is named after the scene, so tests can find it, for example "First" as
        // "/First_root".
        var root = World.AddTemplate(name + "_root");
        fill?.Invoke(root);
        Pack(bundle, (name, new SceneContent([root])));
    }

    /// <summary>
    /// Overwrites the whole file, so a bundle must be damaged after it is packed.
    /// </summary>
    protected void Damage(string bundle) => File.WriteAllText(Bundles.PathOf(bundle), "no bundle");
}
