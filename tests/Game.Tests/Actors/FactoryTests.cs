/*
 * Checks how models are requested, loaded, cached, cancelled and delivered by the character
 * factory. The constructor packs the model m001 and its clip, Request registers an order whose
 * callback adds the finished model to delivered, and Frames lets the loading advance. Tests then
 * compare delivered with the factory's own account, the cache, the loaded bundles and the logged
 * complaints. Loading is spread over frames, so a result may be read only after enough of them
 * have run.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Actors.CharacterFactory;
using static Velmor.Game.Actors.CharacterFactory.ModelType;

namespace Velmor.Game.Tests.Actors;

public class FactoryTests : ActorTest
{
    /// <summary>
    /// Frames within which the requests made here are finished. Tests also wait this long to see
    /// that a cancelled request brings nothing late.
    /// </summary>
    const int LongEnough = 40;

    /// <summary>
    /// Filled by the callbacks in order of delivery. The test framework makes a new instance for
    /// each test, so it starts empty.
    /// </summary>
    readonly List<SceneObject> delivered = [];

    public FactoryTests()
    {
        PackModel<Enemy>("m001");
        PackClips("m001", Clip("stand", 1));
    }

    [Fact]
    public void Requests_are_numbered_and_complete_only_after_their_callbacks()
    {
        long[] ids = [Request("m001"), Request("m001"), Request("m001")];
        Assert.Equal([1, 2, 3], ids);
        for (var frame = 0; frame < LongEnough; frame++)
        {
            // Checked before each frame: a request that counted as complete ahead of its callback,
            // or a callback ahead of completion, would make the two numbers differ.
            Assert.Equal(delivered.Count, ids.Count(Factory.IsCreateCharacterCompleted));
            Frames(1);
        }
        Assert.Equal(["m001(Clone)_1_1_0_0", "m001(Clone)_1_1_0_1", "m001(Clone)_1_1_0_2"], delivered.Select(model => model.Name));
        // A duration of 1 in slot 0 shows that the clip "stand" was already in place when the
        // model was handed over.
        Assert.All(delivered, model => Assert.Equal((true, 1f), (model.IsActive, model.Get<ObjectAdapter>()!.GetAnimationDuration(0))));
        Assert.True(Factory.IsAllCreateCharacterCompleted());
        Assert.True(Factory.Create(MODEL_MON, 1, 0).IsActive);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_request_that_is_cancelled_at_any_moment_leaves_no_model()
    {
        // The ways are by request number, by the handle 7 that Request sets, by a change of script
        // and by loading the world map. The last three ignore the number.
        Action<long>[] ways =
        [
            Factory.CancelCreate,
            _ => Factory.CancelCreationByHandle(7),
            _ => OrvelEngine.AnnounceChangeScript(),
            _ => OrvelEngine.AnnounceLoadWorldmap(),
        ];
        var moments = 0;
        // Each round cancels one frame later than the round before, until a model arrives before
        // its cancellation. That ends the loop.
        for (; delivered.Count == 0; moments++)
        {
            // Its tribe's clips are found only while the slots are filled.
            var model = $"c{moments + 1}01";
            // Each round uses a new tribe, such as c101 and then c201, so that nothing loaded
            // earlier shortens the path.
            PackModel<Player>(model);
            PackClips($"c{moments + 1}00", Clip("stand", 1));
            var id = Request(model);
            Frames(moments);
            ways[moments % ways.Length](id);
            Frames(LongEnough);
            Assert.True(Factory.IsCreateCharacterCompleted(id));
            // A cancelled request counts as completed, but it may leave no actor below the holder.
            Assert.Equal(delivered.Count, Holder.Children.Count(child => child.Get<Actor>() is not null));
        }
        // The last round delivers, so at least five rounds mean that each of the four ways
        // cancelled in time once. At most nine keep the tribe number to one digit.
        Assert.InRange(moments, ways.Length + 1, 9);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_missing_model_is_told_and_gets_the_placeholder()
    {
        Request("m099");
        Frames(LongEnough);
        // The placeholder still carries the name that was asked for.
        Assert.Equal("m099", delivered.Single().Get<Actor>()!.ModelName);
        Assert.StartsWith("dummy", Factory.Create(MODEL_WEAPON, 99, 0).Name);
        Assert.Contains("GetObject: m099 is not found in m099 asset. DummyTempraを利用します", Complaints);
        Assert.Contains("GetObject: w099 is not found in w099 asset", Complaints);

        Factory.useIgnoreList = true;
        // The list sends w099 to m001, which is packed, so the placeholder is not needed.
        Factory.ignoreListAsset = new() { ignores = [new() { altModel = "m001", replaceModel = ["w099"] }] };
        Assert.StartsWith("m001", Factory.Create(MODEL_WEAPON, 99, 0).Name);
    }

    [Fact]
    public void A_request_that_fails_holds_up_none_of_the_others()
    {
        // Without a placeholder the order for m099 can deliver nothing. It must still count as
        // completed, and m001 behind it must arrive.
        Factory.tempraDummy = null!;
        long[] ids = [Request("m099"), Request("m001")];
        Frames(LongEnough);
        Assert.True(Array.TrueForAll(ids, Factory.IsCreateCharacterCompleted));
        Assert.Equal("m001", delivered.Single().Get<Actor>()!.ModelName);
    }

    [Fact]
    public void Another_texture_is_another_template_with_the_clips_of_the_first()
    {
        PackModel<Enemy>("m001b");
        Request("m001", texture: 1);
        Frames(LongEnough);
        Assert.StartsWith("m001b(Clone)", delivered.Single().Name);
        // Clips are packed for m001 only, so this duration proves that m001b took them from there.
        Assert.Equal(1, delivered[0].Get<ObjectAdapter>()!.GetAnimationDuration(0));
    }

    [Fact]
    public void A_request_outlasts_the_cache_that_it_began_with()
    {
        Cache.RegisterCache(MODEL_MON, Asleep(Model<Enemy>("m001")), "m001");
        Request("m001");
        Frames(1);
        // The release falls between the request and its delivery, so the template must remain
        // usable for an order already under way.
        Cache.ReleaseTemporaryCache();
        Frames(LongEnough);
        Assert.Single(delivered.Single().Get<Enemy>()!.rendererGroups);
    }

    [Fact]
    public void More_models_can_be_named_ahead_than_one_call_of_the_core_holds()
    {
        PackClips("n910", Clip("stand", 1));
        Factory.RequestLoad(MODEL_MON, 1);
        // None of these 128 models is packed. They push the last request past what one call holds,
        // and n910_anim among the bundles shows that it was still handled.
        for (var model = 0; model < 128; model++) Factory.RequestLoad(MODEL_FA, model);
        Factory.RequestLoad(MODEL_NPC, 913);
        Assert.True(Factory.IsLoading);
        Frames(LongEnough);
        Assert.False(Factory.IsLoading);
        Assert.Equal(["m001", "m001_anim", "n910_anim"], Bundles.Loaded.Select(bundle => bundle.Name).Order());
        // Naming a model ahead loads its bundles but creates no object.
        Assert.Empty(Holder.Children);
    }

    [Theory]
    [InlineData("c101", true, true)]
    [InlineData("m001", true, false)]
    [InlineData("n915", true, true)]
    [InlineData("n101", false, false)]
    [InlineData("f008", true, true)]
    [InlineData("f002", false, false)]
    [InlineData("w001", false, false)]
    public void The_cache_keeps_some_models_and_fewer_beyond_a_scene(string model, bool kept, bool keptBeyond)
    {
        var type = GetModelType(model);
        Cache.RegisterCache(type, Asleep(Model<Actor>(model)), model);
        // The order matters: the additive load drops only some models, and the full change of
        // scene that follows drops more.
        World.ReportLoaded(World.ActiveScene, additive: true);
        Assert.Equal(kept, Cache.Find(type, model) is not null);
        World.ReportLoaded(World.ActiveScene, additive: false);
        Assert.Equal(keptBeyond, Cache.Find(type, model) is not null);
    }

    /// <summary>
    /// Twelve members stay loaded, and a thirteenth makes ClearPlayer release them all, not just
    /// the surplus one.
    /// </summary>
    [Theory]
    [InlineData(12, 12)]
    [InlineData(13, 0)]
    public void Too_many_members_are_unloaded_while_their_models_stay_whole(int members, int left)
    {
        PackClips("c300", Clip("stand", 1));
        for (var i = 1; i <= members; i++)
        {
            PackModel<Player>($"c3{i:D2}");
            Request($"c3{i:D2}");
        }
        Frames(LongEnough * 3);
        Cache.ClearPlayer();
        // Model bundles have names of four letters, like c301, so the longer name c300_anim is not
        // counted.
        Assert.Equal(left, Bundles.Loaded.Count(bundle => bundle.Name.Length == 4));
        Assert.Equal(left > 0, Cache.Find(MODEL_PC, "c301") is not null);

        // The delivered copy must still play its clip and show its part after its bundle may have
        // been unloaded.
        var (actor, start) = (delivered[0].Get<Player>()!, new StartAnimationParam());
        start.Init(0);
        actor.ObjAdapter.StartAnimation(ref start);
        Play(actor, 4);
        Assert.Equal(3, actor.GetBone("root")!.LocalPosition.X, 1e-3);
        Assert.Equal([true], Shown(actor));
    }

    static SceneObject Asleep(SceneObject template)
    {
        // A template in the cache is only copied, so it is kept inactive.
        template.Active = false;
        return template;
    }

    /// <summary>
    /// Reads type and number from the name, so "m001" becomes MODEL_MON and 1. The single row asks
    /// for "stand" and therefore fills slot 0.
    /// </summary>
    long Request(string model, int texture = 0)
    {
        var row = new LoadAnimParam { type = -1, modelNumber = -1 };
        FixedText.Write(row.name, "stand");
        var wanted = new LoadModelParam { type = (int)GetModelType(model), characterId = GetModelId(model), textureId = texture };
        wanted.objHandle = 7;
        return Factory.RegistCreateCharacter(wanted, [row], (made, _) => delivered.Add(made));
    }
}
