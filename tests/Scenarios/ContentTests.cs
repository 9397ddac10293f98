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

        var manifest = AssetBundleManager.Initialize();
        for (var frame = 0; frame < 10 && !manifest.IsDone; frame++) world.StepFrame(draw: false);
        Assert.Contains("n915", AssetBundleManager.AssetBundleManifestObject!.Bundles);

        PermanentAssetLoader.Load();
        for (var frame = 0; frame < 100 && !PermanentAssetLoader.IsCompleted; frame++) world.StepFrame(draw: false);
        Assert.True(PermanentAssetLoader.IsCompleted);
        var mascot = AssetBundleManager.LoadAssetAsync("n915", "n915", typeof(Template));
        Assert.Equal("n915_root", mascot.GetAsset<Template>()!.Root.Children[0].Name);
        Assert.Empty(errors);
    }
}
