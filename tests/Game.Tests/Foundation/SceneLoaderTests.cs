/*
 * Checks how SceneLoader replaces the main scene, refuses or queues a second load, and goes on
 * after a failure. Scenes are packed as bundles and loaded over several frames, with Note as the
 * callback that writes each finished scene into the loaded list. That list gives the order of
 * completion, and Complaints shows what was refused or failed.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public class SceneLoaderTests : TestContent
{
    readonly List<string> loaded = [];

    static SceneLoader Loader => SceneLoader.Instance;

    [Fact]
    public void A_new_main_scene_takes_over_behind_blank_cameras()
    {
        var main = Controller.AddChild("camera");
        main.Tag = "MainCamera";
        var camera = main.Add<Camera>();
        camera.CullingMask = 6;
        PackScene("scenes/first", "First", root => root.Add<MeshRenderer>());
        PackScene("scenes/second", "Second", root =>
        {
            root.Add<SceneBoot>();
            root.AddChild("own camera").Add<Camera>();
        });
        PackText("f001");
        Load("First");
        Frames(4);
        // This puts an asset bundle in place before the scene changes, so that the empty
        // Bundles.Loaded below proves that the change unloads it.
        AssetBundleManager.LoadAssetAsync("f001", "f001", typeof(DataFile));
        Frames(4);
        var old = World.Find("/First_root")!.Get<MeshRenderer>()!;

        var load = Load("Second")!;
        // The camera is blanked inside the call, before any frame. Its mask of 6 comes back only
        // some frames after the load is done.
        Assert.Equal(0, camera.CullingMask);
        Assert.True(Loader.IsSingleLoading);
        while (old.Enabled) Frames(1);
        // The old renderer has just been switched off, and the load is held at 0.9 until the new
        // scene takes over.
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        while (!load.IsDone) Frames(1);
        Assert.Equal(["First", "Second"], loaded);
        Assert.Empty(Bundles.Loaded);
        Frames(3);
        Assert.Equal(6, camera.CullingMask);
        // The camera that the new scene brought along is removed, and the one on the controller
        // serves again.
        Assert.Null(World.Find("own camera"));
        Assert.Equal(["Second"], World.Scenes.Select(s => s.Name));
    }

    [Fact]
    public void A_second_load_is_refused_or_waits_its_turn()
    {
        PackScene("scenes/title", "Title");
        PackScene("scenes/game", "Game");
        Load("Title");
        // No frame has passed, so "Title" is still loading. A direct call is then refused with
        // null and a complaint, while a registered one waits and runs afterwards.
        Assert.Null(Load("Game"));
        Assert.StartsWith("読み込み中に別のシーン Game を読み込めません", Complaints.Single());
        SceneLoader.RegisterChangeSceneAsync("Game", Note, LoadSceneMode.Additive);
        Frames(10);
        Assert.Equal(["Title", "Game"], loaded);

        // The scene is already there, so nothing is loaded and null is returned, yet the callback
        // runs at once. Null therefore does not always mean a refusal.
        Assert.Null(Load("Title"));
        Assert.Equal(["Title", "Game", "Title"], loaded);
        var there = World.Scenes[0];
        // With force the scene is loaded anew although it is there, and Single mode removes "Game"
        // as well.
        Assert.NotNull(Loader.LoadSceneAsync("Title", Note, LoadSceneMode.Single, force: true));
        Frames(10);
        Assert.Equal(["Title"], World.Scenes.Select(s => s.Name));
        Assert.NotSame(there, World.Scenes[0]);
    }

    [Fact]
    public void A_scene_that_fails_to_load_does_not_keep_the_next_one_out()
    {
        PackScene("scenes/game", "Game");
        // No bundle holds "Nowhere", so this load fails while the next one is already queued
        // behind it.
        Load("Nowhere");
        SceneLoader.RegisterChangeSceneAsync("Game", Note, LoadSceneMode.Single);
        Frames(10);
        Assert.Equal(["Game"], loaded);
        Assert.False(Loader.IsLoading);
    }

    [Fact]
    public void A_callback_that_fails_leaves_no_load_behind()
    {
        PackScene("scenes/game", "Game");
        // The first callback throws before anything is noted, so the single "Game" in the list
        // comes from the second load. The exception ends up in the log.
        SceneLoader.RegisterChangeSceneAsync("Game", (_, _) => throw new InvalidOperationException("broken"), LoadSceneMode.Single);
        SceneLoader.RegisterChangeSceneAsync("Game", Note, LoadSceneMode.Additive);
        Frames(10);
        Assert.Equal(["Game"], loaded);
        Assert.Contains("broken", Complaints.Single());
    }

    SceneLoad? Load(string name) => Loader.LoadSceneAsync(name, Note, LoadSceneMode.Single, force: false);

    void Note(Scene scene, LoadSceneMode mode) => loaded.Add(scene.Name);
}
