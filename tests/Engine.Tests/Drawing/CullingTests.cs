/*
 * Checks which renderers each camera is found to see, in what order this is told, that it costs no
 * memory, and which bounds it goes by. Look adds cameras at the origin that look along z; Place
 * adds unit boxes whose AboutToBeDrawn handler notes camera and box in the shared list. StepFrame
 * culls and raises these events even when it does not draw.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class CullingTests
{
    readonly World world = new(new FrameTime());
    readonly List<string> seen = [];

    [Fact]
    public void Exactly_what_each_camera_sees_is_told_once_a_frame_in_the_cameras_order()
    {
        // Added out of turn, so that only Order can put "early" first.
        Look("late", order: 2, mask: -1);
        Look("early", order: 1, mask: 1 << 3);
        Look("blind", order: 3, mask: 0);
        Place("ahead", new Vector3(0, 0, 10));
        Place("layer 3", new Vector3(0, 0, 10)).Owner.Layer = 3;
        // The box reaches from z = -0.6 to 0.4, so part of it is in view although its centre is
        // behind the camera.
        Place("half in", new Vector3(0, 0, -0.1f));
        Place("behind", new Vector3(0, 0, -10));
        Place("beside", new Vector3(30, 0, 10));
        Place("too far", new Vector3(0, 0, 1002));
        Place("off", new Vector3(0, 0, 10)).Enabled = false;

        world.StepFrame(draw: false);
        Assert.Equal(["early: layer 3", "late: ahead", "late: layer 3", "late: half in"], seen);
    }

    [Fact]
    public void Culling_allocates_nothing()
    {
        var count = 0;
        Look("camera", order: 0, mask: -1);
        for (var i = 0; i < 100; i++) Place("box", new Vector3(i % 10, i / 10, 20)).AboutToBeDrawn += _ => count++;
        // Warm-up frames, which count as well: 4 frames of 100 boxes make the 400 below.
        for (var i = 0; i < 3; i++) world.StepFrame(draw: false);
        // At this capacity the handler from Place stops noting names, whose strings would spoil
        // the measurement.
        seen.Capacity = 10000;

        var before = GC.GetAllocatedBytesForCurrentThread();
        world.StepFrame(draw: false);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(400, count);
    }

    [Fact]
    public void Bounds_follow_the_object_the_mesh_and_the_root_bone()
    {
        var box = Place("box", new Vector3(1, 0, 0));
        Assert.Equal(new Bounds(new(0.5f, -0.5f, -0.5f), new(1.5f, 0.5f, 0.5f)), box.WorldBounds);
        box.Transform.LocalScale = new Vector3(-2, 1, 1);
        // The size stays positive although the scale mirrors the box.
        Assert.Equal(new Vector3(2, 1, 1), box.WorldBounds.Size);
        box.Mesh!.Positions = [Vector3.Zero, Vector3.One];
        box.Mesh.FindBounds();
        box.Mesh.Changed();
        // The mesh now spans x from 0 to 1; times -2 and moved by 1, that is -1 to 1.
        Assert.Equal(-1, box.WorldBounds.Min.X);

        var skinned = box.Owner.Add<SkinnedMeshRenderer>();
        var bone = world.AddObject("bone").Transform;
        (skinned.Mesh, skinned.Bones, skinned.RootBone) = (box.Mesh, [bone], bone);
        bone.Position = new Vector3(100, 0, 0);
        // The bounds hang on the root bone at x = 100; placed by the owner, they would begin at
        // -1.
        Assert.Equal(100, skinned.WorldBounds.Min.X);
    }

    void Look(string name, float order, int mask)
    {
        var camera = world.AddObject(name).Add<Camera>();
        (camera.Order, camera.CullingMask) = (order, mask);
    }

    MeshRenderer Place(string name, Vector3 position)
    {
        var renderer = world.AddObject(name).Add<MeshRenderer>();
        // Bounds are enough here, since culling does not look at the corners.
        renderer.Mesh = new Mesh { Bounds = new Bounds(new(-0.5f), new(0.5f)) };
        renderer.Transform.Position = position;
        renderer.AboutToBeDrawn += camera => { if (seen.Capacity < 10000) seen.Add($"{camera.Owner.Name}: {name}"); };
        return renderer;
    }
}
