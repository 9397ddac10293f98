/*
 * Puts the core's collision questions to MapHitProxy, against a map of one floor and one wall. The
 * map is laid out with x mirrored, so the wall placed at -10 answers at 10. AddRoom lays the
 * planes and starts the map; Near and Slide fill a record, send it through Call and read the
 * answer from that same record. Group masks set on the way outlive the map.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Map;

namespace Velmor.Game.Tests.Map;

/// <summary>The wall stands at the core's x = 10 and is group 5, the floor is group 1.</summary>
public class CollisionQueryTests : MapRun
{
    const int Wall = 5;

    static readonly Vector3 Start = new(2, 5, 0);

    [Fact]
    public void Without_a_map_nothing_is_met()
    {
        Assert.Equal(0, Near().isHit);
        // isHit goes in as 1, so the query itself has to write the 0.
        var asked = new CylinderHitInfo { direction = Vector3.One, isHit = 1, safeMode = 1 };
        Assert.Equal(0, Call(MapHitProxy.CheckHitCylinderPosition, asked).isHit);
        AssertNear(new(20, 0, 3), Slide(new(20, 0, 3), radius: 2));
    }

    [Theory, InlineData(0), InlineData(2)]
    public void The_nearest_surface_comes_back_in_the_cores_coordinates(float radius)
    {
        AddRoom();
        // 0x21 and the asked mask 1 share the lowest bit, and the answer carries the group's whole
        // mask. Its radius is the distance from x = 2 to the surface at x = 10, for the sphere
        // too.
        MapManagerProxy.SetIdGrpMask(Wall, 0x21);
        var hit = Near(radius);
        Assert.Equal((1, Wall, 0x21, 77), (hit.isHit, hit.hitId, hit.mask, hit.handle));
        Assert.Equal(8, hit.radius, 2);
        AssertNear(new(10, 5, 0), hit.pos);
        AssertNear(-Vector3.UnitX, hit.direction);
    }

    [Fact]
    public void A_cast_without_length_writes_numbers()
    {
        AddRoom();
        // The direction stays zero, and scaling that to length 1 would give NaN. The miss returns
        // pos with x mirrored.
        var miss = Call(MapHitProxy.CheckHitCylinderNear, new CylinderHitInfo { pos = Start, mask = 1 });
        Assert.Equal((0, Vector3.Zero, Start with { X = -2 }), (miss.isHit, miss.direction, miss.pos));
    }

    [Fact]
    public void A_cast_sees_only_groups_that_share_a_bit_and_the_masks_outlive_the_map()
    {
        // A second piece of group 5, two units behind the wall: the cast below comes back empty
        // only if the new mask reaches both.
        AddPlane(new(-12, 0, 0), Vector3.UnitX, Wall);
        AddRoom();
        Assert.Equal(1, Near(mask: 1).isHit);
        MapManagerProxy.SetIdGrpMask(Wall, 2);
        Assert.Equal(0, Near(mask: 1).isHit);
        Assert.Equal(1, Near(mask: 6).isHit);

        Root.DestroyNow();
        Root = World.AddObject("Next");
        AddRoom();
        Assert.Equal(0, Near(mask: 1).isHit);
    }

    [Fact]
    public void A_map_that_waits_hidden_takes_no_commands_from_the_shown_one()
    {
        AddRoom();
        var first = Root;
        Root = World.AddObject("Ahead");
        AddRoom();
        Root.Active = false;
        Assert.Same(first, MapSystem.Instance!.Owner);

        first.Active = false;
        Root.Active = true;
        Assert.Equal(1, Near().isHit);
        MapManagerProxy.SetIdGrpMask(Wall, 0);
        Assert.Equal(0, Near().isHit);
    }

    [Fact]
    public void Collision_follows_a_piece_that_moves()
    {
        AddRoom().Transform.Position = new(-15, 0, 0);
        Frames(2);
        Assert.Equal(15, Near().pos.X, 2);
    }

    [Theory]
    [InlineData(2, 20, 0, 9.985f)] // a ray stops by a margin that shrinks with its length
    [InlineData(9.9f, 1, 0, 9.9f)] // nearer than the margin it stays where it is
    [InlineData(2, 20, 2, 7.9f)] // a sphere keeps a little more than its radius
    public void A_body_stops_before_the_wall(float from, float way, float radius, float stop)
    {
        AddRoom();
        var hit = Call(MapHitProxy.CheckHitCylinderPosition,
            new CylinderHitInfo { pos = new(from, 5, 0), direction = new(way, 0, 0), radius = radius, mask = 1 });
        // Here radius comes back as it was asked, not as a distance.
        Assert.Equal((1, Wall, radius), (hit.isHit, hit.hitId, hit.radius));
        AssertNear(new(stop, 5, 0), hit.pos, 0.005f);
    }

    /// <summary>
    /// The ledge spans x = 9 to 10. Without a push out the body at 9.5 lands on it; safeRadius 3
    /// moves it to about x = 7, where the fall from 55 to 45 meets nothing.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(1, 0), InlineData(2, 0)]
    public void After_a_push_out_the_second_cast_decides_even_when_it_misses(int safeMode, int isHit)
    {
        // Down onto a ledge so narrow that a body which is pushed out of the wall falls past it.
        AddPlane(new(-9.5f, 50, 0), Vector3.UnitY, group: 2, halfEdge: 0.5f);
        AddRoom();
        var asked = new CylinderHitInfo
        {
            pos = new(9.5f, 55, 0), direction = new(0, -10, 0), safeRadius = 3, safeMode = safeMode, mask = 1,
        };
        var answer = Call(MapHitProxy.CheckHitCylinderPosition, asked);
        Assert.Equal(isHit, answer.isHit);
        if (isHit == 0) Assert.Equal(asked, answer);
    }

    [Fact]
    public void A_sphere_slides_along_the_wall_unless_that_is_ignored_for_once()
    {
        AddRoom();
        AssertNear(new(20, 0, 10), Slide(new(20, 0, 10), radius: 2, ignore: Wall));
        AssertNear(new(5.95f, 0, 10), Slide(new(20, 0, 10), radius: 2));

        MapManagerProxy.SetIdGrpMask(Wall, 0);
        // Ignoring a group for one slide must leave its mask at 0, or the next cast would meet the
        // wall.
        Slide(Vector3.UnitX, radius: 2, ignore: Wall);
        Assert.Equal(0, Near().isHit);
    }

    /// <summary>
    /// With retryCount 0 the ray passes the wall; with 1, x is cut to the 8 units before it and z
    /// is kept. With flag 1 the answer has length 1: (20, 10) divided by 22.36.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 0, 20, 10)]
    [InlineData(20, 1, 0, 8, 10)]
    [InlineData(8.3f, 1, 0, 0, 0)] // ends less than half a unit behind the wall
    [InlineData(20, 1, 1, 0.894f, 0.447f)]
    public void A_ray_slides_too_but_complains(float way, int retryCount, int flag, float x, float z)
    {
        AddRoom();
        var asked = new HitCylinderSlideParam
        {
            pos = Start, vec = new(way, 0, 10), hitMask = 1, ignore = -1, retryCount = retryCount, flag = flag,
        };
        AssertNear(new(x, 0, z), Call(MapHitProxy.HitCylinderSlide, asked).vec);
        Assert.Single(Complaints);
    }

    /// <summary>
    /// Starting the map gathers what is below Root at that moment, so extra planes are laid before
    /// this call.
    /// </summary>
    MOCollisionObject AddRoom()
    {
        AddPlane(Vector3.Zero, Vector3.UnitY, group: 1);
        var wall = AddPlane(new(-10, 0, 0), Vector3.UnitX, Wall);
        StartMap();
        return wall;
    }

    static CylinderHitInfo Near(float radius = 0, int mask = 1) => Call(MapHitProxy.CheckHitCylinderNear,
        new CylinderHitInfo { pos = Start, direction = new(20, 0, 0), radius = radius, mask = mask, handle = 77 });

    static Vector3 Slide(Vector3 way, float radius, int ignore = -1) => Call(MapHitProxy.HitCylinderSlide,
        new HitCylinderSlideParam { pos = Start, vec = way, radius = radius, hitMask = 1, ignore = ignore }).vec;
}
