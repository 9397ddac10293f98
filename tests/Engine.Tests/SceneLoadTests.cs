/*
 * Checks how scenes load, replace each other, join and leave, with real bundles packed into a
 * temporary folder. The constructor packs two bundles and sends scene events and log lines into
 * one list, in the order they happen. A test then asks for a load, steps a known number of frames
 * and compares that list. xUnit makes a new instance for each test, so folder, world and list
 * start fresh.
 */
namespace Velmor.Engine.Tests;

public sealed class SceneLoadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;
    readonly World world = new(new FrameTime(), framesWaitForWork: true);
    readonly List<string> events = [];
    readonly Bundles bundles;
    readonly SceneLoads scenes;

    public SceneLoadTests()
    {
        bundles = world.Add(new Bundles(world, folder));
        scenes = world.Add(new SceneLoads(world, bundles));
        world.SceneLoaded += (scene, additive) => events.Add($"{scene.Name} {(additive ? "joined" : "loaded")}");
        world.SceneUnloaded += scene => events.Add($"{scene.Name} gone");
        // Log lines share the list with the scene events, so a test that compares the whole list
        // also fails on an unexpected log line.
        world.Log.Written += (_, text) => events.Add(text);
        Pack("scenes/title", "Title");
        Pack("stg001map001", "stg001map001");
    }

    public void Dispose()
    {
        // The world goes first: a bundle file still held open could keep the folder from being
        // deleted on Windows.
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_load_waits_at_nine_tenths_until_it_may_replace_the_old_scenes()
    {
        var load = scenes.Load("Title", additive: false);
        load.AllowActivation = false;
        Assert.Equal(0, load.Progress);
        Frames(3);
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        Assert.Equal("Start", world.ActiveScene.Name);
        load.AllowActivation = true;
        Frames(1);
        Assert.True(load.IsDone);
        Assert.Equal(["Start gone", "Title loaded"], events);
        Assert.Same(load.Scene, world.ActiveScene);
        Assert.NotNull(world.Find("/Title").OrNull()?.Get<Neighbours>());
        Assert.Equal(2, world.Find("/Title")!.Get<Neighbours>()!.Roots);
    }

    [Fact]
    public void Code_can_build_a_scene_whenever_it_is_loaded()
    {
        scenes.Offer("Made", _ =>
        {
            world.AddObject("first");
            throw new InvalidOperationException("nothing more comes");
        });
        var load = scenes.Load("Made", additive: false);
        Assert.Equal("Start", world.ActiveScene.Name);
        Frames(2);
        Assert.True(load.IsDone);
        Assert.Equal("first", load.Scene!.Roots.Single().Name);
        // The builder throws after its first object, yet the load completes with what was built.
        // The exception's message may reach the list through the log, so entries with it are left
        // out.
        Assert.Equal(["Start gone", "Made loaded"], events.Where(e => !e.Contains("nothing more comes")));
    }

    [Fact]
    public void Scenes_of_loaded_bundles_join_and_leave()
    {
        bundles.Load("stg001map001");
        var load = scenes.Load("stg001map001", additive: true);
        Frames(2);
        Assert.Equal(["Start", "stg001map001"], world.Scenes.Select(s => s.Name));
        scenes.Unload(load.Scene!);
        Frames(2);
        Assert.Equal(["stg001map001 joined", "stg001map001 gone"], events);
    }

    [Fact]
    public void A_scene_that_is_not_there_ends_its_load_with_an_error()
    {
        var load = scenes.Load("Nowhere", additive: false);
        Frames(2);
        Assert.True(load.IsDone);
        Assert.Null(load.Scene);
        // The error is the only entry, so the start scene was not unloaded for a load that failed.
        Assert.Equal(["The scene Nowhere can't be loaded: no bundle has it"], events);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) world.StepFrame(draw: false);
    }

    void Pack(string bundle, string scene)
    {
        var roots = new[] { world.AddTemplate(scene), world.AddTemplate("Other") };
        roots[0].Add<Neighbours>();
        var packer = new BundlePacker(bundle);
        packer.Add(scene, new SceneContent(roots));
        packer.Write(bundles.PathOf(bundle));
    }

    sealed class Neighbours : Component
    {
        public int Roots { get; private set; }

        /// <summary>
        /// Reads the count while the object is being created. The 2 expected of a packed scene
        /// shows that both roots have joined it by then.
        /// </summary>
        protected override void OnCreated() => Roots = Owner.Scene!.Roots.Count;
    }
}
