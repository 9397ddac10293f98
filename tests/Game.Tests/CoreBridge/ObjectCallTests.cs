using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.Actors;
using static Velmor.Game.Actors.CharacterFactory.ModelType;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class ObjectCallTests : ActorTest
{
    const int Handle = 125;
    const int Monster = 0x401;
    const int LongEnough = 40;

    public ObjectCallTests()
    {
        PackModel<Enemy>("m001");
        PackClips("m001", Clip("stand", 1), Clip("run", 2));
    }

    static ObjectAdapter? Mirror => NativeObjDatabase.Instance.Find(Handle);

    [Fact]
    public void An_object_gets_its_model_where_it_stands_by_then_and_loses_it_when_it_is_released()
    {
        long id = 0;
        var creation = Request(&id, "stand", "", "run");
        var place = new Vector3(3, 4, 5);
        ObjectProxy.SetPosition(Handle, (nint)(&place));
        Assert.Equal(0, SystemProxy.IsAsyncLoadModelCompleted(creation));

        Frames(LongEnough);
        Assert.Equal(1, SystemProxy.IsAsyncLoadModelCompleted(creation));
        Assert.Equal(0x100000000 + Mirror!.Owner.Id, id);
        Assert.Equal(new Vector3(-3, 4, 5), Mirror.Transform.Position);
        Assert.Equal((1, 2), (Mirror.GetAnimationDuration(0), Mirror.GetAnimationDuration(2)));
        Assert.Same(Mirror, NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_MONOBJ, 101));

        long again = 0;
        var request = new LoadModelParam { objHandle = Handle, idAddress = (nint)(&again) };
        Assert.Equal((-1, id), (ObjectProxy.LoadModelAsync((nint)(&request)), again));

        ObjectProxy.ReleaseObject(Handle);
        Frames(1);
        Assert.Null(World.FindFirst<Enemy>(includeInactive: false));
        Assert.Equal(0, ObjectProxy.LoadModelAsync((nint)(&request)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void An_object_that_is_released_before_its_model_has_come_never_gets_it()
    {
        long id = 0;
        Request(&id, "stand");
        ObjectProxy.ReleaseObject(Handle);
        Frames(LongEnough);

        Assert.Equal(0, id);
        Assert.Null(Mirror);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_bones_matrix_carries_points_as_the_core_sees_them()
    {
        Appear();
        var head = Mirror!.actor!.GetBone("head")!;
        head.Position = new(1, 2, 3);
        head.Rotation = Quaternion.CreateFromYawPitchRoll(0.3f, 0.5f, 0.7f);
        var bone = new GetBoneMatrixParam { boneIndex = Mirror.GetBoneIndex("head"), mode = GetBoneMatrixMode.WorldMatrix };
        ObjectProxy.GetBoneMatrix(Handle, (nint)(&bone));

        var inCore = Vector3.Transform(new Vector3(-4, 5, 6), Matrix4x4.Transpose(bone.matrix));
        var here = head.TransformPoint(new(4, 5, 6));
        Assert.True(Vector3.Distance(here with { X = -here.X }, inCore) < 0.001f);
        Assert.Equal(new Vector3(-1, 2, 3), bone.position);
    }

    [Theory]
    [InlineData("head", "head")]
    [InlineData("c100_root", "root")]
    [InlineData("tail", "tail")]
    public void Any_name_of_a_root_finds_the_root(string asked, string found)
    {
        Appear();
        var bone = new GetBoneIndexParam();
        FixedText.Write(bone.name, asked);
        Assert.Equal(Mirror!.GetBoneIndex(found), ObjectProxy.GetBoneIndex(Handle, (nint)(&bone)));
    }

    [Theory]
    [InlineData("c012/m34/walk", 34)]
    [InlineData("walk", 7)]
    [InlineData("mx/walk", 7)]
    [InlineData("/walk", 7)]
    public void A_clips_path_can_name_another_model(string path, int model) =>
        Assert.Equal(("walk", model), ObjectProxy.SplitClipPath(path, 7));

    [Theory]
    [InlineData(101, true)]
    [InlineData(102, false)]
    public void A_suffix_has_at_most_101_characters(int length, bool isAppended)
    {
        Appear();
        fixed (byte* text = (byte[])[.. Enumerable.Repeat((byte)'x', length), 0])
            ObjectProxy.AppendSuffix(Handle, (nint)text);
        Assert.Equal(isAppended, Mirror!.Owner.Name.EndsWith('x'));
    }

    [Fact]
    public void A_touchable_object_is_hit_where_it_has_moved_to()
    {
        Appear();
        Mirror!.Owner.Name = "Wagon_7";
        Mirror.Owner.GetInChildren<MeshRenderer>(includeInactive: true)!.Mesh = new Mesh { Bounds = new(-Vector3.One, Vector3.One) };
        Mirror.Transform.Position = new(50, 0, 0);
        ObjectProxy.AddTouchCollider(Handle, 0);
        var space = CollisionSpace.Of(World);
        space.AutoSyncTransforms = true;
        Mirror.Transform.Position = new(80, 0, 0);

        Assert.True(space.RayCast(new(80, 10, 0), -Vector3.UnitY, 20, 1 << WorldmapTouchObjectManager.Layer, out var hit));
        Assert.Equal(7, Driver.GetTouchObjectId(hit.Collider));
    }

    static void Appear()
    {
        ObjectProxy.CreateObject(Handle, 0x201);
        ObjectProxy.LoadModel(Handle, (int)MODEL_MON, 1, 0);
    }

    static long Request(long* id, params string[] clips)
    {
        ObjectProxy.CreateObject(Handle, Monster);
        ObjectProxy.OnConstruct(Handle, Monster, 101, 0);
        var rows = stackalloc LoadModelParam[clips.Length];
        for (var i = 0; i < clips.Length; i++)
        {
            var row = (LoadAnimParam*)(rows + i);
            *row = new() { index = i, type = -1, modelNumber = -1 };
            FixedText.Write(row->name, clips[i]);
        }
        var request = new LoadModelParam
        {
            objHandle = Handle, idAddress = (nint)id, type = (int)MODEL_MON, characterId = 1,
            animCount = clips.Length, animPtr = (nint)rows,
        };
        return ObjectProxy.LoadModelAsync((nint)(&request));
    }
}
