/*
 * Checks that the built content can be loaded by the engine: the start of the program with its
 * permanent assets, the characters in the packed fonts, and scenes by name. Each test builds its
 * own World and adds Bundles on the content folder. Where scenes are loaded, SceneLoads is added
 * on top of the bundles, and the test steps frames without drawing until the load is done or a
 * limit is reached.
 */
using Velmor.Boundary;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Net.Services;

namespace Velmor.Scenarios;

public class ContentTests
{
    [Fact]
    public void The_first_scene_opens_while_the_permanent_assets_arrive()
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        using var world = run.Put(new World(new FrameTime(), framesWaitForWork: true));
        var scenes = world.Add(new SceneLoads(world, world.Add(new Bundles(world, new Options().ContentFolder))));
        var errors = new List<string>();
        // Listens from before the first load, so that errors from any later step reach the last
        // assertion.
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };
        world.PersistentScene.Add("AppController").Add<ApplicationController>();
        // Saves and preferences go to a temporary folder, which is deleted before the assertions
        // so that a failed one doesn't leave it behind.
        var data = Directory.CreateTempSubdirectory("velmor");
        world.Add(new SaveFolder(data.FullName));
        world.Add(new Device(new Preferences(Path.Combine(data.FullName, "preferences.json"), world.Log), world.Log));
        var restAtOpening = 0;
        // Notes how many assets are still to come at the moment Logo opens; more than 0 proves
        // that the scene didn't wait for them.
        scenes.Offer("Logo", _ => restAtOpening = PermanentAssetLoader.RestCount);

        SceneLoader.Instance.LoadSceneAsync("Boot", null, LoadSceneMode.Single, force: false);
        var mostRest = 0;
        // Completion counts only after some rest has been seen, so the loop can't end before the
        // loading has begun. A hundred frames are the limit.
        for (var frame = 0; frame < 100 && (mostRest == 0 || !PermanentAssetLoader.IsCompleted); frame++)
        {
            world.StepFrame(draw: false);
            mostRest = Math.Max(mostRest, PermanentAssetLoader.RestCount);
        }
        data.Delete(recursive: true);
        Assert.Equal("Logo", world.ActiveScene.Name);
        Assert.True(restAtOpening > 0);
        Assert.InRange(mostRest, 10, 12);
        Assert.True(PermanentAssetLoader.IsCompleted);
        Assert.Contains("n915", AssetBundleManager.AssetBundleManifestObject!.Bundles);
        var mascot = AssetBundleManager.LoadAssetAsync("n915", "n915", typeof(Template));
        Assert.Equal("n915_root", mascot.GetAsset<Template>()!.Root.Children[0].Name);
        Assert.Empty(errors);
    }

    [Fact]
    public void The_packed_fonts_have_what_can_be_typed()
    {
        using var world = new World(new FrameTime());
        var fonts = world.Add(new Bundles(world, new Options().ContentFolder)).Load("fonts");
        // Tries each code from 32 to 65534 and keeps those that Clean leaves unchanged. The query
        // is lazy and runs again for each font.
        var shownInNames = Enumerable.Range(' ', char.MaxValue - ' ').Select(code => (char)code)
            .Where(letter => WrittenName.Clean($"{letter}") == $"{letter}");
        foreach (var name in new[] { "Main", "Strong", "Names" })
        {
            var font = fonts.Load<Font>(name)!;
            Assert.DoesNotContain("AzÉßœŁ¿あァヴＡｚＺ１！ｱｶﾟ★♪→".EnumerateRunes(), letter => !font.TryFind(letter.Value, out _, out _));
            Assert.DoesNotContain(shownInNames, letter => !font.TryFind(letter, out _, out _));
        }
    }

    /// <summary>
    /// Ten frames must be enough. The main camera shows that the scene came with its contents and
    /// not just its name.
    /// </summary>
    [Theory]
    [InlineData("Game")]
    [InlineData("stg999map000")]
    public void The_scenes_of_the_program_are_found_by_name(string name)
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        using var world = run.Put(new World(new FrameTime(), framesWaitForWork: true));
        world.Add(new SceneLoads(world, world.Add(new Bundles(world, new Options().ContentFolder))));
        var load = SceneLoader.Instance.LoadSceneAsync(name, null, LoadSceneMode.Single, force: false)!;
        for (var frame = 0; frame < 10 && !load.IsDone; frame++) world.StepFrame(draw: false);
        Assert.Equal(name, world.ActiveScene.Name);
        Assert.NotNull(Current.MainCamera);
    }
}
