/*
 * Loads the list of bundles, the permanent assets and two scenes from the built content, each in a
 * World of its own. The loads advance only as the test steps frames, so each loop has a limit and
 * the assertion after it tells whether the limit was enough.
 */
using Velmor.Boundary;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Scenarios;

public class ContentTests
{
    [Fact]
    public void The_list_of_bundles_and_the_permanent_assets_arrive()
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        using var world = run.Put(new World(new FrameTime(), framesWaitForWork: true));
        world.Add(new Bundles(world, new Options().ContentFolder));
        var errors = new List<string>();
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };

        // The list of bundles comes first and is stepped to its end before the permanent assets
        // are asked for.
        var manifest = AssetBundleManager.Initialize();
        for (var frame = 0; frame < 10 && !manifest.IsDone; frame++) world.StepFrame(draw: false);
        Assert.Contains("n915", AssetBundleManager.AssetBundleManifestObject!.Bundles);

        PermanentAssetLoader.Load();
        for (var frame = 0; frame < 100 && !PermanentAssetLoader.IsCompleted; frame++) world.StepFrame(draw: false);
        Assert.True(PermanentAssetLoader.IsCompleted);
        // No frame is stepped between the request and GetAsset, so the mascot must be at hand as
        // soon as the permanent assets are complete.
        var mascot = AssetBundleManager.LoadAssetAsync("n915", "n915", typeof(Template));
        Assert.Equal("n915_root", mascot.GetAsset<Template>()!.Root.Children[0].Name);
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("Game")]
    [InlineData("stg999map000")]
    public void The_scenes_of_the_program_are_found_by_name(string name)
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        using var world = run.Put(new World(new FrameTime(), framesWaitForWork: true));
        world.Add(new SceneLoads(world, world.Add(new Bundles(world, new Options().ContentFolder))));
        // The handle is polled for at most ten frames; a slower load leaves another scene active
        // and fails on its name.
        var load = SceneLoader.Instance.LoadSceneAsync(name, null, LoadSceneMode.Single, force: false)!;
        for (var frame = 0; frame < 10 && !load.IsDone; frame++) world.StepFrame(draw: false);
        Assert.Equal(name, world.ActiveScene.Name);
        Assert.NotNull(Current.MainCamera);
    }
}
