using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public class SwingTests : ActorTest
{
    readonly Actor member;
    readonly DynamicsController dynamics;
    readonly Transform hair;

    public SwingTests()
    {
        var template = Model<Actor>("c100");
        template.Find("c100_root/root/head")!.AddChild("hair");
        DynamicsAsset.Range[] limits =
            [new() { isUsing = true, minValue = -30, maxValue = 20 }, new() { isUsing = true, minValue = -10, maxValue = 40 }];
        template.Add<DynamicsController>().dynAsset = new()
        {
            dynamicsData = [new() { strength = 0.3f, damp = 0.6f, wind = 1, range = limits }],
            boneReferences = [new() { boneName = "hair", boneLength = 4 }, new() { boneName = "head", dataIndex = 7 }],
        };
        member = Spawn(template);
        dynamics = member.Get<DynamicsController>()!;
        hair = member.GetBone("hair")!;
        Frames(1);
    }

    /// <summary>Degrees toward z, and toward y.</summary>
    Vector2 Angles => Vector2.RadiansToDegrees(new(MathF.Atan2(-hair.Right.Z, hair.Right.X), MathF.Atan2(-hair.Right.Y, hair.Right.X)));

    [Theory]
    [InlineData(0, 9, 20, 0)]
    [InlineData(0, -9, -30, 0)]
    [InlineData(9, 0, 0, 40)]
    [InlineData(-9, 0, 0, -10)]
    public void A_storm_holds_the_bone_at_its_limit_and_afterwards_it_settles(float y, float z, float towardZ, float towardY)
    {
        dynamics.SetDynaVector(0, y, z);
        Frames(20);
        Assert.Equal(0, Vector2.Distance(new(towardZ, towardY), Angles), 0.1f);
        dynamics.SetDynaVector(0, 0, 0);
        Frames(60);
        Assert.Equal(Vector2.Zero, Angles);
    }

    [Fact]
    public void It_trails_a_step_keeps_its_place_in_a_pause_and_is_straight_when_switched_off()
    {
        member.Transform.Position = new Vector3(0, 0, 1);
        Frames(1);
        var trailing = Angles.X;
        Assert.Equal(-9.93f, trailing, 0.01f);
        dynamics.OnPaused(state: true, singlePlay: true);
        Frames(5);
        Assert.Equal(trailing, Angles.X, 0.001f);
        dynamics.Enabled = false;
        Assert.Equal(Vector2.Zero, Angles);
    }

    [Fact]
    public void It_does_not_whip_after_a_jump_of_position()
    {
        member.Transform.Position = new Vector3(0, 0, 100);
        member.SetDynaVector(Vector3.Zero, isInitDynamics: true);
        Frames(2);
        Assert.Equal(Vector2.Zero, Angles);
    }

    [Fact]
    public void Channels_that_the_clip_does_not_drive_are_put_to_rest()
    {
        PackClips("c100", Clip("run", 1));
        dynamics.SetIpcAsset(new() { clips = [new() { name = "run", bones = [new() { name = "hair", ty = 1 }] }] });
        dynamics.SetResetDynExParam(0, 90, 0);
        dynamics.SetRenderViewFlg(false);
        dynamics.Enabled = false;
        hair.SetLocal(new Vector3(1, 2, 3), Quaternion.Identity, new Vector3(2));
        dynamics.Enabled = true;
        member.ObjAdapter.LoadAnimation(1, "run", -1, -1, 0);
        member.ObjAdapter.SetAnimation(1, 1);
        var start = new StartAnimationParam();
        start.Init(1);
        member.ObjAdapter.StartAnimation(ref start);
        Frames(1);
        Assert.Equal((new Vector3(0, 2, 0), Vector3.One), (hair.LocalPosition, hair.LocalScale));
        Assert.Equal(90, hair.LocalEulerAngles.Y, 0.01f);
    }
}
