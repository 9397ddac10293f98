/*
 * Moves a character over ground built from boxes and faces and checks where it ends up. A test
 * first puts its Ground into the world with Stand, then places a character and calls Move, once or
 * frame by frame. Flat, Stair and Slope build the common grounds, and Character makes a figure
 * whose position is at its feet, so a height of 0 means standing on flat ground.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class CharacterControllerTests
{
    /// <summary>
    /// So far out, neighbouring float values lie about 0.001 apart, which shows whether collision
    /// depends on being near the origin.
    /// </summary>
    static readonly Vector3 FarOff = new(12000, 0, 12000);

    readonly World world = new(new FrameTime());

    /// <summary>Where a character of radius 0.4 and height 1.6 is after two seconds of walking along x at 3 units a second.</summary>
    public static TheoryData<string, Ground, float, float> Walks => new()
    {
        { "flat ground", Flat(), 6f, 0f },
        { "a wall", Flat().Box(new(2, 0, -9), new(3, 9, 9)), 1.6f, 0f },
        { "a step of 0.25", Flat().Box(new(2, 0, -9), new(30, 0.25f, 9)), 6f, 0.25f },
        { "a stair of four steps", Stair(), 6f, 1f },
        { "a step of 0.5", Flat().Box(new(2, 0, -9), new(30, 0.5f, 9)), 1.6f, 0f },
        { "a low sill", Flat().Box(new(2, 0, -9), new(2.1f, 0.25f, 9)), 6f, 0f },
        { "a slope of 30 degrees", Slope(30), 5f, 1.8f },
        { "a slope of 60 degrees", Slope(60), 1.8f, 0f },
        { "a drop", new Ground().Box(new(-9, -1, -9), new(2, 0, 9)).Box(new(-9, -4, -9), new(30, -3, 9)), 6f, -3f },
    };

    [Theory]
    [MemberData(nameof(Walks))]
    public void Walks_over_slopes_and_steps(string what, Ground ground, float x, float y)
    {
        foreach (var far in new[] { Vector3.Zero, FarOff })
        {
            var collider = ground.Stand(world, far);
            var character = Character(far);
            // Sixty moves of 0.1 make 6 units when nothing is in the way. The downward part keeps
            // the character on the ground behind a drop or on a slope.
            for (var frame = 0; frame < 60; frame++) character.Move(new(0.1f, -0.2f, 0));
            var end = character.Transform.Position - far;
            Assert.True(MathF.Abs(end.X - x) < 0.2f && MathF.Abs(end.Y - y) < 0.05f && MathF.Abs(end.Z) < 0.05f, $"{what}: {end}");
            Assert.True(character.IsGrounded, what);
            // Both rounds share one world, so the ground is removed before the next is set up.
            collider.Owner.DestroyNow();
        }
    }

    [Theory]
    [InlineData(60, 0, 0, 9.6f, 0)]
    [InlineData(60, 0, 10, 9.6f, 10)]
    [InlineData(1000, -900, 0, 9.6f, 0)]
    [InlineData(-60, 0, 3, -60, 3)]
    public void Cannot_be_pushed_through_a_thin_wall_and_slides_along_it(float x, float y, float z, float endX, float endZ)
    {
        // The wall is only 0.01 thick and the whole way is done in a single move. The character
        // stops a radius before it, at 10 - 0.4 = 9.6, but keeps its full way along z.
        new Ground().Box(new(-100, -1, -100), new(100, 0, 100)).Box(new(10, 0, -100), new(10.01f, 50, 100)).Stand(world);
        var character = Character(Vector3.Zero);
        CharacterHit? met = null;
        // The ground is reported as well; only hits whose normal does not point upwards are kept.
        character.Hit += hit => met = hit.Normal.Y < 0.5f ? hit : met;
        character.Move(new(x, y, z));
        Assert.Equal(new(endX, 0, endZ), character.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.03f);
        // The move to -60 leads away from the wall and must not report a side.
        Assert.Equal(x > 0, (character.Touched & CharacterSides.Sides) != 0);
        if (x > 0) Assert.Equal(-Vector3.UnitX, met!.Value.Normal, (a, b) => Vector3.Distance(a, b) < 1e-3f);
    }

    [Fact]
    public void Stays_in_a_corner_without_trembling_and_leaves_what_it_stands_in()
    {
        Flat().Box(new(2, 0, -9), new(3, 9, 9)).Box(new(-9, 0, 2), new(9, 9, 3)).Stand(world);
        // Starts 0.2 and 0.3 too close to the walls and 0.1 below the ground, so it has to be
        // pushed out to 1.6, 0, 1.6.
        var character = Character(new(1.8f, -0.1f, 1.9f));
        for (var frame = 0; frame < 10; frame++) character.Move(new(0.2f, -0.2f, 0.1f));
        var settled = character.Transform.Position;
        Assert.Equal(new(1.6f, 0, 1.6f), settled, (a, b) => Vector3.Distance(a, b) < 0.05f);
        // Pressing on into the corner for 100 more moves may shift it by less than 0.001 in all.
        for (var frame = 0; frame < 100; frame++) character.Move(new(0.2f, -0.2f, 0.1f));
        Assert.True(Vector3.Distance(settled, character.Transform.Position) < 1e-3f);
    }

    // One corner is off by a rounding, and the feet stand exactly on the ground: there this way was stopped by the mere touch.
    [Fact]
    public void Ground_that_is_all_but_flat_holds_nobody()
    {
        Vector3 end = new(-125, -6, 75), start = new(-124.64058f, -5.9999976f, 73.11486f), way = new(1.205656f, 0, 1.5957423f);
        // The last corner is given twice, which makes the face a triangle.
        new Ground().Face(new(-120, -5.999969f, 70), new(-125, -6, 70), end, end).Stand(world);
        var character = Character(start);
        (character.Radius, character.Height, character.Center, character.SkinWidth) = (4, 4, new(0, 4, 0), 0.005f);
        character.Move(way);
        Assert.Equal(start + way, character.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Layers_that_do_not_collide_let_it_pass()
    {
        Flat().Stand(world).Owner.Layer = 8;
        // Switches off this one pair of layers. The character on layer 2 falls from 1 to -1
        // through the ground; on layer 18 it is stopped at 0.
        CollisionSpace.Of(world).SetLayersCollide(2, 8, false);
        var character = Character(new(0, 1, 0));
        character.Owner.Layer = 2;
        character.Move(new(0, -2, 0));
        Assert.Equal(-1, character.Transform.Position.Y, 1e-4f);
        character.Owner.Layer = 18;
        character.Transform.Position = new(0, 1, 0);
        character.Move(new(0, -2, 0));
        Assert.Equal(0, character.Transform.Position.Y, 0.02f);
    }

    static Ground Flat() => new Ground().Box(new(-9, -1, -9), new(30, 0, 9));

    static Ground Stair()
    {
        var ground = Flat();
        // Steps start at x = 1, 1.5, 2 and 2.5 with tops at 0.25, 0.5, 0.75 and 1. The boxes
        // overlap, as each reaches to the far end.
        for (var i = 0; i < 4; i++) ground.Box(new(1 + i * 0.5f, 0, -9), new(30, 0.25f * (i + 1), 9));
        return ground;
    }

    static Ground Slope(float degrees)
    {
        // The slope is 20 long in x, from 2 to 22; at 30 degrees it rises to about 11.5.
        var height = 20 * MathF.Tan(degrees * MathF.PI / 180);
        return Flat().Face(new(2, 0, -9), new(2, 0, 9), new(22, height, 9), new(22, height, -9));
    }

    CharacterController Character(Vector3 at)
    {
        var o = world.AddObject("character");
        o.Transform.Position = at;
        var character = o.Add<CharacterController>();
        character.Radius = 0.4f;
        character.Height = 1.6f;
        // Half the height, which puts the feet at the object's position.
        character.Center = new(0, 0.8f, 0);
        return character;
    }
}
