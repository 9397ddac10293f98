/*
 * Checks how an actor finds its bones by name, suffix or index, and how the core turns, queries
 * and scales them. Each test spawns a model through the ActorTest base, works on the actor or on
 * its ObjAdapter, and reads the outcome from the bones' transforms. An index taken from one lookup
 * serves as the key for later calls on the same actor.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public class BoneTests : ActorTest
{
    [Fact]
    public void Bones_are_found_with_their_fallbacks_and_a_known_one_comes_first()
    {
        var actor = Spawn<Item>("f072");
        var left = actor.GetBoneId("l_item");
        Assert.Equal(left, actor.GetBoneIdBySuffix("_item"));
        Assert.Equal("head", actor.GetBoneTransformBySuffix("_head")!.Owner.Name);
        Assert.Equal("r_item", actor.GetBoneTransformContains("r_it")!.Owner.Name);
        // No bone needs to bear the name asked for here: the lookup falls back to the root,
        // whereas an unknown name given to GetBoneId yields -1.
        Assert.Equal("root", actor.GetBone("f072_sk")!.Owner.Name);
        Assert.Equal(-1, actor.GetBoneId("Auto_1"));

        actor.GetBone(left)!.Owner.DestroyNow();
        actor.RefreshBoneCache();
        Assert.Null(actor.GetBone(left));
        Assert.NotNull(actor.GetBone("r_item"));
    }

    [Fact]
    public void The_core_turns_a_bone_and_asks_for_a_point_beside_it()
    {
        var mirror = Spawn<Npc>().ObjAdapter;
        var head = mirror.GetBoneIndex("head");
        mirror.SetBoneLocalRotation(new SetBoneLocalRotationParam { boneIndex = head, axis = 'y', rot = MathF.PI / 2 });
        // A quarter turn around y carries the offset (0, 0, 1) to (1, 0, 0), so the expected point
        // is that offset turned along with the head.
        var point = new GetBoneCoordParam { boneIndex = head, useOffset = 1, offset = Vector3.UnitZ };
        Assert.True(mirror.GetBoneCoord(ref point));
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, point.position), 1e-5);
        point.boneIndex = 99;
        // The tuple is evaluated from left to right, so the position is read after the call. A
        // failed query must clear the point left by the successful one.
        Assert.Equal((false, Vector3.Zero), (mirror.GetBoneCoord(ref point), point.position));
    }

    [Fact]
    public void A_bone_of_independent_scale_swells_without_moving_those_below()
    {
        var template = Model<Enemy>("m053");
        template.Add<AttachIndepentChildScale>();
        var hips = template.Find("m053_root/root")!;
        hips.Find("head")!.Transform.LocalPosition = new(0, 3, 0);
        template.Find("m053_root")!.AddChild("skin").Add<SkinnedMeshRenderer>().Bones = [hips.Find("head")!.Transform];
        var actor = Spawn(template);
        actor.Owner.Find("m053_root/root")!.Transform.LocalScale = new(2);
        Frames(1);
        var head = actor.GetBasicBone(Actor.BasicBoneType.Head)!;
        // An inherited scale of 2 would put the head at (0, 6, 0) and double its size.
        Assert.Equal((new Vector3(0, 3, 0), Vector3.One, new Vector3(2)),
            (head.Position, head.WorldScale, actor.GetBone("root")!.WorldScale));
        Assert.Same(head, actor.Owner.GetInChildren<SkinnedMeshRenderer>()!.Bones[0]);
    }
}
