/*
 * Checks what a world's CollisionSpace answers to ray casts, sphere casts, overlaps and
 * penetration against spheres, boxes and the meshes that Ground builds. xUnit makes a new instance
 * for each case, so a test starts with an empty world, whose space the constructor fetches. A test
 * places colliders, asks the space and compares the hit with values worked out by hand. A collider
 * keeps its old pose in the space until SyncTransforms runs, so positions are set before the
 * collider is added or are followed by that call.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class CollisionQueryTests
{
    /// <summary>
    /// With all 32 bits set, the mask shuts out no layer.
    /// </summary>
    const int Everything = -1;

    readonly World world = new(new FrameTime());
    readonly CollisionSpace space;

    public CollisionQueryTests() => space = CollisionSpace.Of(world);

    /// <summary>A sphere of radius 1 flies along x towards a block from (0, 0, 0) to (10, 4, 10).</summary>
    public static TheoryData<string, Vector3, Vector3, float, Vector3> Sweeps => new()
    {
        { "the middle of the wall", new(-5, 2, 5), Vector3.UnitX, 4f, -Vector3.UnitX },
        { "the upper edge, from above it", new(-5, 4.6f, 5), Vector3.UnitX, 4.2f, new(-0.8f, 0.6f, 0) },
        { "the corner", new(-5, 4.5f, -0.5f), Vector3.UnitX, 5 - MathF.Sqrt(0.5f), new(-MathF.Sqrt(0.5f), 0.5f, -0.5f) },
        { "nothing, above the edge", new(-5, 5.01f, 5), Vector3.UnitX, -1, default },
        { "nothing, away from the wall that it touches", new(-1, 2, 5), -Vector3.UnitX, -1, default },
    };

    /// <summary>
    /// The centre stops one radius from what it meets. Over the upper edge it flies 0.6 too high,
    /// so it stops sqrt(1 - 0.36) = 0.8 before x = 0, after 5 - 0.8 = 4.2. At the corner it is 0.5
    /// off in both y and z, which leaves sqrt(0.5). A distance of -1 stands for no hit.
    /// </summary>
    [Theory]
    [MemberData(nameof(Sweeps))]
    public void A_sphere_meets_a_mesh_and_a_box_alike(string what, Vector3 from, Vector3 direction, float distance, Vector3 normal)
    {
        // The second round repeats the sweep 12000 from the origin, where neighbouring floats are
        // about 0.001 apart, so lost precision would show.
        foreach (var far in new[] { Vector3.Zero, new Vector3(12000, 0, -12000) })
        {
            var mesh = new Ground().Box(Vector3.Zero, new(10, 4, 10)).Stand(world, far);
            Check(mesh, far);
            // The mesh has to go at once, or the sweep against the box would meet it too.
            mesh.Owner.DestroyNow();

            var o = world.AddObject("box");
            // The position comes before the collider, since a later move would not count without
            // SyncTransforms.
            o.Transform.Position = far;
            var box = o.Add<BoxCollider>();
            box.Fit(new Bounds(Vector3.Zero, new(10, 4, 10)));
            Check(box, far);
            o.DestroyNow();
        }

        void Check(Collider block, Vector3 far)
        {
            // The direction has length 3 while the expected distance stays the same, so distances
            // count in world units, not in multiples of the direction.
            var met = space.SphereCast(far + from, 1f, direction * 3, 60f, Everything, out var hit);
            Assert.True(met == distance >= 0, what);
            if (!met) return;
            Assert.Same(block, hit.Collider);
            Assert.Equal(distance, hit.Distance, 1e-3f);
            Assert.True(Vector3.Distance(normal, hit.Normal) < 5e-3f, $"{what}: {hit.Normal}");
            // The radius is 1, so the point of contact lies one normal behind the centre.
            Assert.True(Vector3.Distance(far + from + direction * distance - normal, hit.Point) < 5e-3f, $"{what}: {hit.Point}");
        }
    }

    [Fact]
    public void A_ray_names_the_triangle_and_passes_back_faces_triggers_and_other_layers()
    {
        // The face is split along x = z: (2, 8) lies in triangle 0 and (8, 2) in triangle 1.
        var floor = new Ground().Face(new(0, 0, 0), new(0, 0, 10), new(10, 0, 10), new(10, 0, 0)).Stand(world);
        floor.Owner.Layer = 8;
        var trigger = world.AddObject("trigger").Add<SphereCollider>();
        trigger.Owner.Layer = 8;
        trigger.IsTrigger = true;
        // Unlike a move of the transform, a new centre counts without SyncTransforms.
        trigger.Center = new(8, 5, 2);

        Assert.True(space.RayCast(new(8, 3000, 2), -Vector3.UnitY, 5000, 1 << 8, out var hit));
        Assert.Same(trigger, hit.Collider);
        Assert.True(space.RayCast(new(8, 3000, 2), -Vector3.UnitY, 5000, 1 << 8, out hit, ignoreTriggers: true));
        Assert.Equal((floor, 3000f, Vector3.UnitY, 1), (hit.Collider, hit.Distance, hit.Normal, hit.Triangle));
        Assert.True(space.RayCast(new(2, 1, 8), -Vector3.UnitY, 5, 1 << 8, out hit));
        Assert.Equal(0, hit.Triangle);

        // The floor is 1 away and the ray 0.9 long; next, the mask leaves out just layer 8; last,
        // the ray comes from behind the face.
        Assert.False(space.RayCast(new(2, 1, 8), -Vector3.UnitY, 0.9f, 1 << 8, out _));
        Assert.False(space.RayCast(new(2, 1, 8), -Vector3.UnitY, 5, ~(1 << 8), out _));
        Assert.False(space.RayCast(new(2, -1, 8), Vector3.UnitY, 5, 1 << 8, out _));

        // Mirroring reverses the winding and moves the floor to x from -10 to 0, yet its front
        // must still look up.
        floor.Transform.LocalScale = new(-1, 1, 1);
        space.SyncTransforms();
        Assert.True(space.RayCast(new(-2, 1, 8), -Vector3.UnitY, 5, 1 << 8, out hit));
        Assert.Equal(Vector3.UnitY, hit.Normal);
    }

    [Fact]
    public void Colliders_move_only_on_request()
    {
        var ball = world.AddObject("ball").Add<SphereCollider>();
        ball.Transform.Position = new(5, 0, 0);
        Assert.True(space.RayCast(new(0, 5, 0), -Vector3.UnitY, 10, Everything, out _));
        space.SyncTransforms();
        Assert.False(space.RayCast(new(0, 5, 0), -Vector3.UnitY, 10, Everything, out _));
        Assert.True(space.RayCast(new(5, 5, 0), -Vector3.UnitY, 10, Everything, out _));
        // Switching a collider off counts at once, without SyncTransforms.
        ball.Enabled = false;
        Assert.False(space.RayCast(new(5, 5, 0), -Vector3.UnitY, 10, Everything, out _));
    }

    /// <summary>A sphere of radius 1 in or beside a closed block from (0, 0, 0) to (10, 4, 10).</summary>
    [Theory]
    [InlineData(5, 4.75f, 5, 0, 1, 0, 0.25f)]
    [InlineData(5, 3.5f, 5, 0, 1, 0, 1.5f)]
    [InlineData(-0.6f, 2, 5, -1, 0, 0, 0.4f)]
    [InlineData(-0.6f, 4.6f, 5, -0.7071f, 0.7071f, 0, 0.1515f)]
    [InlineData(-0.8f, 4.8f, 5, 0, 0, 0, 0)]
    public void The_way_out_of_a_mesh_is_the_shortest(float x, float y, float z, float outX, float outY, float outZ, float distance)
    {
        // The depth is the radius less the distance to the surface, or plus it when the centre is
        // inside: at y = 3.5 the top is 0.5 away, so 1.5. Beside the edge, 0.6 off in x and y, it
        // is 1 - 0.8485 = 0.1515.
        var block = new Ground().Box(Vector3.Zero, new(10, 4, 10)).Stand(world);
        Assert.Equal(distance > 0, space.Penetration(new(x, y, z), 1f, block, out var direction, out var depth));
        Assert.Equal(distance, depth, 1e-3f);
        Assert.True(Vector3.Distance(new(outX, outY, outZ), direction) < 1e-3f, $"{direction}");
        Assert.Equal(distance > 0 ? 1 : 0, space.OverlapSphere(new(x, y, z), 1f, Everything, new Collider?[4]));
    }

    [Fact]
    public void A_mesh_that_bends_is_met_in_its_new_shape_without_new_memory()
    {
        var block = new Ground().Box(Vector3.Zero, new(10, 4, 10)).Stand(world);
        var mesh = block.Mesh!;
        // The first lift may allocate what the collider then keeps; the second is the one
        // measured.
        Lift();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Lift();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(space.RayCast(new(5, 50, 4), -Vector3.UnitY, 10, Everything, out var hit));
        // Two lifts of 20 raise the top from 4 to 44, within the ray's reach from 50 down to 40.
        Assert.Equal(44, hit.Point.Y, 1e-3f);

        void Lift()
        {
            // The corners change in place, so the same mesh is handed to the collider again after
            // Changed.
            foreach (ref var corner in mesh.Positions.AsSpan()) corner.Y += 20;
            mesh.Changed();
            block.Mesh = mesh;
        }
    }

    [Fact]
    public void Questions_allocate_nothing()
    {
        new Ground().Box(Vector3.Zero, new(10, 4, 10)).Stand(world);
        var buffer = new Collider?[32];
        // One hit from each of the three questions; this call also warms them up before the
        // measurement.
        Assert.Equal(3, Ask());
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Ask();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        int Ask() =>
            (space.RayCast(new(5, 9, 5), -Vector3.UnitY, 10, Everything, out _) ? 1 : 0)
            + (space.SphereCast(new(5, 9, 5), 1, -Vector3.UnitY, 10, Everything, out _) ? 1 : 0)
            + space.OverlapSphere(new(5, 4, 5), 1, Everything, buffer);
    }
}
