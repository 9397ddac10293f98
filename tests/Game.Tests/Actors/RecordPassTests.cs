/*
 * Checks how an actor takes over the core's shared record on each pass: place, alpha, shaders, the
 * turn of the head and, at the end of its life, the snapshot for a reload. The tests write to
 * record, which the ActorTest base holds, and then run Passes or Play. Afterwards they compare the
 * transforms, materials or database entries. Several flags in the record are requests that a pass
 * consumes, so a test sets them again for each pass that should see them.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using static Velmor.Boundary.Core.SharedParamFlagMask;

namespace Velmor.Game.Tests.Actors;

public class RecordPassTests : ActorTest
{
    /// <summary>
    /// The nine numbers are three rows, and the length of each row is the scale of one axis: (0, 0,
    /// 2), (0, 3, 0) and (-4, 0, 0) give 2, 3 and 4. A row of length 0.00001 shrinks the whole
    /// model to 0.0001.
    /// </summary>
    public static TheoryData<float[], Vector3, Vector3> Matrices => new()
    {
        // A quarter turn around y, around x and around z; then one around y that is stretched.
        { [0, 0, 1, 0, 1, 0, -1, 0, 0], new(0, 90, 0), Vector3.One },
        { [1, 0, 0, 0, 0, -1, 0, 1, 0], new(-90, 0, 0), Vector3.One },
        { [0, -1, 0, 1, 0, 0, 0, 0, 1], new(0, 0, 90), Vector3.One },
        { [0, 0, 2, 0, 3, 0, -4, 0, 0], new(0, 90, 0), new(2, 3, 4) },
        // Too thin to be drawn; no matrix at all, for which the record's angle and scale stand in.
        { [1, 0, 0, 0, 0.00001f, 0, 0, 0, 1], default, new(0.0001f) },
        { [0, 0, 0, 0, 0, 0, 0, 0, 0], new(0, 180, 0), new(5) },
    };

    [Theory]
    [MemberData(nameof(Matrices))]
    public void The_model_stands_in_the_mirror_image_of_the_cores_matrix(float[] m, Vector3 angles, Vector3 scale)
    {
        var actor = Spawn<Npc>();
        // The place stands in the fourth column. Mirroring changes the sign of x, so 10, 20, 30
        // becomes -10, 20, 30.
        record.m_mtx = new(m[0], m[1], m[2], 10, m[3], m[4], m[5], 20, m[6], m[7], m[8], 30, 0, 0, 0, 1);
        (record.m_rot.Y, record.m_scale, record.m_bitFlags) = (MathF.PI, new(5), IsDirtyMatrixFlagMask);
        Passes(actor);
        Assert.Equal((new Vector3(-10, 20, 30), scale), (actor.Transform.Position, actor.Transform.LocalScale));
        // A quaternion and its negative are the same turn, so the absolute value is compared.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(Rotations.FromEuler(angles), actor.Transform.Rotation)), 1e-5);
        // The pass clears the dirty flag; otherwise the same matrix would be taken as new again.
        Assert.Equal(default, record.m_bitFlags);
    }

    [Fact]
    public void Below_another_parent_the_place_counts_in_the_world_and_a_far_object_stays_behind()
    {
        var actor = Spawn<Npc>();
        var cart = World.AddObject("cart");
        // If the place counted relative to the cart, the actor would end up at x = 100.
        cart.Transform.Position = new(100, 0, 0);
        actor.Owner.SetParent(cart);
        (record.m_no, record.m_mtx.M34) = (0x201, 7);
        Play(actor, 1);
        (record.m_mtx.M34, record.m_bitFlags) = (9, IsFarDistanceFlagMask | IsDirtyMatrixFlagMask);
        // The far flag keeps the new matrix from being applied: z stays 7 although the record says
        // 9.
        Play(actor, 1);
        Assert.Equal((new Vector3(0, 0, 7), true), (actor.Transform.Position, actor.isFarDistanceFLG));
    }

    [Fact]
    public void Beyond_the_far_limit_an_object_fades_at_its_own_speed_and_returns_when_near()
    {
        var camera = World.AddObject("camera");
        camera.Tag = "MainCamera";
        camera.Add<Camera>();
        var actor = Spawn<Npc>();
        // 751 lies just beyond the limit, and 749 further down just within it.
        record.m_mtx.M34 = 751;
        // The first pass only tells what it is.
        Play(actor, 4);
        // Three passes of fading at 0.1 each leave 0.7.
        Assert.Equal(0.7f, actor.AlphaRatio, 1e-5);
        Assert.Equal(($"{Solid}_Translucent", ShadowCasting.Off),
            (MaterialOf(actor).Shader, actor.rendererGroups[0].rendererGroup[0].ShadowCasting));
        // Eight more steps would go below 0, so the fade has ended and the object is no longer
        // drawn.
        Play(actor, 8);
        Assert.Equal((false, false), (record.IsDraw, actor.IsDrawing));

        record.m_mtx.M34 = 749;
        Play(actor, 15);
        Assert.Equal((1, true, Solid), (actor.AlphaRatio, actor.IsDrawing, MaterialOf(actor).Shader));
    }

    /// <summary>
    /// The limit is 0.95: from there on the model is drawn solid with alpha 1. The model m021
    /// receives its alpha but keeps its solid shader.
    /// </summary>
    [Theory]
    [InlineData("m001", 0.94f, 0.94f, Solid + "_Translucent")]
    [InlineData("m001", 0.95f, 1, Solid)]
    [InlineData("m021", 0.5f, 0.5f, Solid)]
    public void A_forced_alpha_is_translucent_below_the_limit_unless_the_model_never_is(string model, float alpha, float drawn,
        string shader)
    {
        var actor = Spawn<Enemy>(model);
        record.m_update |= UpdateStatus.UPDATE_FORCE_ALPHA1;
        (record.m_alphaWork, record.m_flash) = (alpha, 0.5f);
        Play(actor, 2);
        var material = MaterialOf(actor);
        Assert.Equal((drawn, shader), (material.GetFloat(ShaderProperty.Id("_AlphaRatio")), material.Shader));
        // A flash of 0.5 in the record arrives at the material as 0.25.
        Assert.Equal(0.25f, material.GetFloat(ShaderProperty.Id("_FlashRatio")));
    }

    [Fact]
    public void The_head_turns_once_as_the_core_says_and_stays_so_in_a_pause()
    {
        PackClips("m001", Clip("stand", 1));
        var actor = Spawn<Npc>();
        actor.ObjAdapter.LoadAnimation(0, "stand", -1, -1, 0);
        actor.ObjAdapter.SetAnimation(0, 0);
        var start = new StartAnimationParam();
        start.Init(0);
        actor.ObjAdapter.StartAnimation(ref start);
        (record.m_lookAt.X, record.m_bitFlags) = (MathF.PI / 2, IsLookAtFlagMask);
        Passes(actor);
        Passes(actor);
        // The head turns by half the 90 degrees asked for. The second pass must start from the
        // clip's pose, as adding to the first turn would give 90.
        Assert.Equal(45, actor.GetBone("head")!.LocalEulerAngles.Y, 0.01);

        World.Clock.Scale = 0;
        for (var i = 0; i < 3; i++)
        {
            Frames(1);
            // With the clock stopped the late step still runs each frame and must hold the angle
            // without adding to it.
            actor.OnLatePausing(true);
        }
        Assert.Equal(45, actor.GetBone("head")!.LocalEulerAngles.Y, 0.01);
    }

    [Fact]
    public void The_passes_allocate_nothing()
    {
        var actor = Spawn<Player>("c100");
        using var member = new LocalMember(actor);
        (record.m_lookAt.X, record.m_bitFlags) = (1, IsLookAtFlagMask);
        // These passes take the one-time allocations of the first runs, so that the count below
        // covers only steady work.
        Play(actor, 3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // The flash changes in each round, so the passes have new values to write and cannot skip
        // the work.
        for (var i = 0; i < 20; i++)
        {
            (record.m_flash, record.m_bitFlags) = (i / 20f, IsLookAtFlagMask | IsDirtyMatrixFlagMask);
            Passes(actor);
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_model_that_is_to_be_reloaded_leaves_a_snapshot(bool reload)
    {
        var (database, mirror) = (NativeObjDatabase.Instance, Spawn<Item>("f010").ObjAdapter);
        mirror.SetHandle(190);
        mirror.SetUniqueId(7);
        mirror.Setup(new LagData { orvelIndex = 0x502, position = new(1, 2, 3) });
        Assert.False(mirror.IsDrawing);
        // The object is entered under its handle and under its type and unique id, because the
        // checks below look it up both ways.
        database.Add(190, mirror);
        database.Add(OrvelObjectType.PUBLIC_ITEMOBJ, 7, new SyncReference(mirror));
        if (reload) mirror.ReloadModel();
        else mirror.Owner.Destroy();
        // Destruction takes effect only as the frame runs, so the database is read after it.
        Frames(1);
        Assert.Null(database.Find(190));
        // After a reload the snapshot still yields the index and the place given to Setup. After a
        // plain destruction there is none, hence -1 and null.
        Assert.Equal(reload ? 0x502 : -1, database.FindObjIndex(OrvelObjectType.PUBLIC_ITEMOBJ, 7));
        Assert.Equal(reload ? new Vector3(1, 2, 3) : null, database.FindLagData(190)?.position);
    }
}
