/*
 * Packs real bundle files into the run's temporary folder and checks how AssetBundleManager, and
 * PermanentAssetLoader with it, load, share and unload what is in them. A test packs first, then
 * asks through Load or LoadLevel, steps frames so that pending work can finish, and finally looks
 * at the request, Bundles.Loaded and Complaints. The manager is reached through static members, so
 * the tests rely on the run that the base class has made current. Some checks stand before the
 * first frame on purpose, because they tell what is answered at once from what has to wait.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public class AssetBundleManagerTests : TestContent
{
    [Fact]
    public void Two_requests_in_a_frame_read_the_file_once_and_a_later_one_needs_no_frame()
    {
        PackText("f001");
        // Load lowers the case of the asset name only, so the manager receives "F001" and "f001"
        // as bundle names and has to treat them as one bundle.
        var (first, second) = (Load("F001", "A"), Load("f001", "A"));
        Assert.False(first.IsDone);
        Frames(3);
        Assert.True(first.IsDone && second.IsDone);
        Assert.Same(first.GetAsset<DataFile>(), second.GetAsset<DataFile>());
        var later = Load("f001", "A");
        // No frame is stepped since the request, so an asset that is already held must be handed
        // out at once.
        Assert.True(later.IsDone);
        Assert.Same(first.GetAsset<DataFile>(), later.GetAsset<DataFile>());
        Assert.False(AssetBundleManager.IsLoading);
    }

    [Fact]
    public void An_asset_with_others_that_belong_to_it_is_the_same_each_time()
    {
        var model = World.AddTemplate("f001");
        // The mesh becomes an asset of its own beside the template, so this one packed template
        // yields the 2 assets counted below. Its single triangle uses vertex 0 three times, which
        // is enough for a valid index.
        model.Add<MeshRenderer>().Mesh = new Mesh { Name = "body", Positions = [default], Submeshes = [[0, 0, 0]] };
        Pack("f001", ("f001", new Template(model)));
        var first = AssetBundleManager.LoadAssetAsync("f001", "f001", null);
        Frames(3);
        var later = AssetBundleManager.LoadAssetAsync("f001", "f001", null);
        Assert.Equal(2, first.GetAssets().Count);
        Assert.NotNull(first.GetAsset<Template>());
        Assert.Same(first.GetAsset<Template>(), later.GetAsset<Template>());
        Assert.Same(first.GetAsset<Mesh>("body"), later.GetAsset<Mesh>("body"));
    }

    [Fact]
    public void A_bundle_belongs_to_the_key_that_loaded_it()
    {
        PackText("f001");
        Load("f001", "A");
        Frames(3);
        // The bundle is already loaded under "A", so this request does not make "B" its owner.
        // Unloading "B" therefore removes f002 alone, and f001 stays until "A" is unloaded.
        Load("f001", "B");
        PackText("f002");
        Load("f002", "B");
        Frames(3);
        AssetBundleManager.UnloadAssets("B", isImmediate: true);
        Assert.Equal(["f001"], Bundles.Loaded.Select(b => b.Name));
        AssetBundleManager.UnloadAssets("A", isImmediate: true);
        Assert.Empty(Bundles.Loaded);
    }

    [Fact]
    public void What_is_asked_for_while_its_bundle_goes_is_loaded_anew()
    {
        PackText("f001");
        var before = Load("f001", "A");
        Frames(3);
        // Without isImmediate the unloading is still under way when the next request comes. That
        // request must not be answered with the asset that is about to go, hence IsDone is false
        // and the later asset is another object.
        AssetBundleManager.UnloadAssets("A", isImmediate: false);
        var after = Load("f001", "A");
        Assert.False(after.IsDone);
        Frames(10);
        Assert.NotNull(after.GetAsset<DataFile>());
        Assert.NotSame(before.GetAsset<DataFile>(), after.GetAsset<DataFile>());
        Assert.False(AssetBundleManager.IsLoading || AssetBundleManager.IsUnloading);
        Assert.Equal(["f001"], Bundles.Loaded.Select(b => b.Name));
    }

    [Fact]
    public void What_is_being_read_while_its_bundle_goes_is_loaded_anew()
    {
        PackText("f001");
        Bundles.Load("f001");
        var request = Load("f001", "A");
        // No frame lies between the request and the forced unload, so the request is still pending
        // when its bundle is taken away. It has to recover by itself and end with an asset,
        // without an error or a warning in the log.
        AssetBundleManager.UnloadAssetBundleForce("f001");
        Frames(10);
        Assert.NotNull(request.GetAsset<DataFile>());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_missing_or_damaged_bundle_ends_every_wait()
    {
        PackText("broken");
        // The file has to exist and be unreadable as a bundle, because the two failures end
        // differently: a missing bundle finishes its request at once, a damaged one only after
        // some frames.
        Damage("broken");
        var missing = Load("missing", "A");
        Assert.True(missing.IsDone);
        var broken = Load("broken", "A");
        var level = LoadLevel("broken");
        Frames(3);
        Assert.True(broken.IsDone && level.IsDone);
        Assert.Null(broken.GetAsset<DataFile>());
        // The error carries the full path of the file, not the bundle name, and the cast pins the
        // numeric value of the code.
        Assert.Equal((20098, $"filepath: {Bundles.PathOf("broken")}"), ((int)broken.Error!.code, broken.Error.Message));
        Assert.False(AssetBundleManager.IsLoading || AssetBundleManager.IsSceneLoading);
        // An asset request and a scene request both wait for the same damaged bundle, yet the
        // failure is logged once.
        Assert.Single(Complaints, c => c.StartsWith("Failed downloading bundle broken"));
        // The blocking call reports the same failure by returning null instead of throwing.
        Assert.Null(AssetBundleManager.LoadAssetBlock("broken", "broken", typeof(DataFile)));
    }

    [Fact]
    public void A_scene_that_its_bundle_lacks_ends_the_wait_with_an_error()
    {
        // The bundle itself is sound but holds "another", while LoadLevel asks for "stg001map001".
        // The failure thus comes from the scene step, and SceneLoader must be free again
        // afterwards.
        PackScene("map", "another");
        var level = LoadLevel("map");
        Frames(6);
        Assert.True(level.IsDone);
        Assert.Equal(ErrorCode.AssetBundleLoadError, level.Error?.code);
        Assert.False(SceneLoader.Instance.IsLoading);
    }

    /// <summary>
    /// With no preference "sky.hd" becomes "sky.sd", which the manifest lists first. In the second
    /// case "huge" matches no variant, so the next preference, "hd", decides. "text.fr" has no
    /// variants in the manifest and is taken as asked, although "hd" is preferred.
    /// </summary>
    [Theory]
    [InlineData("sky.hd", new string[0], "sky.sd")]
    [InlineData("sky", new[] { "huge", "hd", "sd" }, "sky.hd")]
    [InlineData("text.fr", new[] { "hd" }, "text.fr")]
    public void A_bundle_with_variants_is_loaded_in_the_preferred_one(string asked, string[] preferred, string loaded)
    {
        // This replaces the empty manifest that the base constructor packed, so it has to be
        // written before Initialize reads it. The frames after Initialize let the manifest arrive
        // before a variant is chosen.
        Pack(Bundles.Platform, ("AssetBundleManifest", new BundleManifest([], ["sky.sd", "sky.hd"])));
        PackText(loaded);
        AssetBundleManager.Initialize();
        Frames(3);
        AssetBundleManager.ActiveVariants = preferred;
        Assert.Equal(loaded, Load(asked, "A").GetBundleName());
    }

    [Fact]
    public void Bundles_that_differ_only_in_their_folder_are_two()
    {
        // Both assets are called "x" and only the folder differs, so the first byte shows which
        // file was read. A cache keyed by the last part of the path would give 1 twice.
        Pack("a/x", ("x", new DataFile([1])));
        Pack("b/x", ("x", new DataFile([2])));
        var (a, b) = (Load("a/x", "A"), Load("b/x", "A"));
        Frames(3);
        Assert.Equal((1, 2), (a.GetAsset<DataFile>()!.Bytes[0], b.GetAsset<DataFile>()!.Bytes[0]));
        Assert.Equal(2, ((DataFile)AssetBundleManager.LoadAssetBlock("b/x", "x", typeof(DataFile))!).Bytes[0]);
    }

    [Fact]
    public void A_cancelled_scene_is_not_waited_for_and_goes_when_it_arrives()
    {
        PackScene("stg001map001", "stg001map001");
        // A list rather than a flag, so that the check covers the number of calls too: the
        // callback comes once, with isCancelled true.
        var cancelled = new List<bool>();
        var level = LoadLevel("stg001map001", (_, _, _, isCancelled) => cancelled.Add(isCancelled));
        while (!SceneLoader.Instance.IsInnerLoading) Frames(1);
        // The loop has waited until the inner load is running. The event ends the wait at once,
        // but the scene still arrives in a later frame and must then be removed, which leaves only
        // "Start".
        OrvelEngine.AnnounceChangeScript();
        Assert.True(level.IsDone);
        Frames(5);
        Assert.Equal([true], cancelled);
        Assert.Equal(["Start"], World.Scenes.Select(s => s.Name));
    }

    [Fact]
    public void Permanent_assets_are_complete_only_with_the_last_model_whatever_fails()
    {
        Pack("shared_actor_0", ("shaders", new ShaderList(["Standard"])));
        PackText("eff_default");
        foreach (var model in new[] { "n915", "f008", "f018", "f034", "f039", "f043", "f051", "f061", "f073" })
            Pack(model, (model, new Template(World.AddTemplate(model))));
        var cache = World.AddObject("cache");
        // The cached copies are placed under this object, so its children show which models
        // arrived and in which order.
        cache.Add<ActorCacheManager>().categoryRoots = [cache];
        Damage("f008");
        AssetBundleManager.Initialize();
        Frames(3);
        Assert.NotNull(AssetBundleManager.AssetBundleManifestObject);
        PermanentAssetLoader.Load();
        // Eleven bundles are packed but the count is 2, so RestCount does not stand for each model
        // still to come. Use IsCompleted to learn that the last one is there.
        Assert.Equal(2, PermanentAssetLoader.RestCount);
        // The limit of 20 frames turns a loader that never completes into a failed assertion
        // instead of an endless loop.
        for (var i = 0; i < 20 && !PermanentAssetLoader.IsCompleted; i++) Frames(1);
        Assert.True(PermanentAssetLoader.IsCompleted);
        // The damaged f008 is skipped and the eight others keep their order, so one failure
        // neither stops the chain nor blocks completion.
        Assert.Equal(["n915", "f018", "f034", "f039", "f043", "f051", "f061", "f073"], cache.Children.Select(copy => copy.Name));
        Assert.Contains("f008", Complaints.Single());
        Assert.Equal("f018", PermanentAssetLoader.GetAsset("f018", "f018", typeof(Template))?.Name);
        Assert.Null(PermanentAssetLoader.GetAsset("f008", "f008", typeof(Template)));
    }

    /// <summary>
    /// The asset name is the last part of the path in lower case, for example "x" for "a/x". The
    /// bundle name is passed on unchanged, so that tests can vary its case and folder.
    /// </summary>
    static AssetBundleLoadAssetOperation Load(string bundle, string key) =>
        AssetBundleManager.LoadAssetAsync(bundle, bundle.ToLowerInvariant().Split('/')[^1], typeof(DataFile), key);

    /// <summary>
    /// The scene name is fixed, so a bundle succeeds here only if it holds a scene called
    /// "stg001map001".
    /// </summary>
    static AssetBundleLoadLevelOperation LoadLevel(string bundle, AssetBundleLoadLevelOperation.LevelLoaded? onDone = null) =>
        AssetBundleManager.LoadLevelAsync(bundle, "stg001map001", cancellable: true, isAdditive: true, willActiveScene: true, onDone);
}
