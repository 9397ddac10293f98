/*
 * Checks the reflection that an actor casts in a mirroring floor. The constructor lays a floor at
 * the origin and puts a member with an ActorMirror at its edge, and each test changes the model
 * and runs frames. The mirror then builds, updates or removes a separate object,
 * synchronizationObject, whose nodes repeat those of the model.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public class MirrorTests : ActorTest
{
    readonly ActorMirrorArea floor;
    readonly Actor member;
    readonly ActorMirror mirror;

    public MirrorTests()
    {
        floor = Area();
        member = Spawn<Actor>("c100");
        mirror = member.Owner.Add<ActorMirror>();
        mirror.Enabled = false;
        // The floor's box is 10 wide, so it reaches to x = 5 and the member stands just inside. At
        // 5.1 it is outside.
        member.Transform.Position = new Vector3(5, 1, 0);
    }

    [Fact]
    public void The_reflection_hangs_below_the_first_floor_and_goes_when_the_model_leaves()
    {
        Area().Transform.Position = new Vector3(0, 3, 0);
        member.GetBone("head")!.LocalPosition = new Vector3(1, 2, 3);
        Frames(2);
        var reflection = mirror.synchronizationObject!;
        // The head is at (6, 3, 3) in the world, and reflected at height 0 it comes to (6, -3, 3).
        // The second floor, at height 3, would leave it at 3.
        Assert.Equal(0, Vector3.Distance(new(6, -3, 3), reflection.Find("root/head")!.Transform.Position), 0.001f);
        Assert.Equal((floor, 0), (mirror.targetActorMirrorArea, reflection.Components.Count));

        member.Transform.Position = new Vector3(5.1f, 1, 0);
        Frames(1);
        Assert.True(reflection.IsDestroyed);
    }

    [Fact]
    public void The_reflection_follows_what_is_shown_and_what_is_held()
    {
        // The model is hidden during the first frame, so the reflection has to catch up with both
        // the later show and the sword added afterwards.
        member.UpdateDrawStatus(false);
        Frames(1);
        var sword = member.GetBone("r_item")!.Owner.AddChild("sword");
        member.UpdateDrawStatus(true);
        Frames(1);
        var skin = mirror.synchronizationObject!.Find("obj0")!.Get<Renderer>()!;
        Assert.Equal((true, MaterialOf(member)), (skin.IsRunning, skin.Materials[0]));
        Assert.NotNull(mirror.synchronizationObject.Find("root/r_item/sword"));

        sword.DestroyNow();
        Frames(1);
        Assert.Null(mirror.synchronizationObject.Find("root/r_item/sword"));
        // The reflection must not hang below the member itself, whose own children stay two in
        // number.
        Assert.Equal(2, member.Owner.Children.Count);
    }

    [Fact]
    public void A_model_whose_bones_swell_alone_is_never_reflected()
    {
        // One such bone is enough: the mirror destroys itself and logs a single complaint.
        member.GetBone("root")!.Owner.Add<IndepentChildScale>();
        Frames(2);
        Assert.True(mirror.IsDestroyed);
        Assert.Contains("ActorMirror", Complaints.Single());
    }

    ActorMirrorArea Area()
    {
        var node = World.AddObject("floor");
        node.Add<BoxCollider>().Size = new Vector3(10);
        return node.Add<ActorMirrorArea>();
    }
}
