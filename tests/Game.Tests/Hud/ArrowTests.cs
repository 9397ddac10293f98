/*
 * Checks where the arrows that point at members outside the view are placed, on a screen of 2000
 * by 1000. ArrowPlacement works on plain values, so no world or frame is needed. Positions are
 * measured from the middle of the screen, with Y upwards.
 */
using System.Numerics;
using Velmor.Game.Hud;

namespace Velmor.Game.Tests.Hud;

public class ArrowTests
{
    static readonly Vector2 Screen = new(2000, 1000);

    // The arrows keep within 910 and 425 of the middle. The member is far to the right; the camera's axes say "up" too.
    [Theory]
    [InlineData(300, 910, 0, 0)]
    [InlineData(105, 667.5f, 212.5f, -9.1f)]
    [InlineData(5, 425, 425, 45)]
    [InlineData(-50, 425, 425, 45)]
    public void Far_members_are_pointed_at_by_their_projection_and_near_ones_by_their_direction(float depth, float x, float y, float angle)
    {
        // At depth 300 the projection alone decides, giving (910, 0). At 5 and below, the
        // direction (30, 30) decides and meets the limit of 425 first, giving (425, 425). Depth
        // 105 lies halfway between the two: (910 + 425) / 2 = 667.5 and 425 / 2 = 212.5.
        var (position, direction) = ArrowPlacement.Find(new(1.5f, 0.5f), new(30, 30, depth), Screen)!.Value;
        Assert.Equal(x, position.X, 0.1f);
        Assert.Equal(y, position.Y, 0.1f);
        Assert.Equal(angle, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)), 0.1f);
    }

    [Fact]
    public void Arrows_that_would_cover_each_other_stand_side_by_side_along_the_edge()
    {
        ArrowPlacement corner = new(new(910, 425), Vector2.UnitX);
        var second = corner.Beside([corner], Screen);
        // The arrows placed so far must all be passed in. Each step along the edge is 110, so the
        // third passes the second as well: 425, 315, 205.
        var third = corner.Beside([corner, second], Screen);
        Assert.Equal([new(910, 315), new(910, 205)], [second.Position, third.Position]);
    }

    [Theory]
    [InlineData(-910, -425, -910, -280)]
    [InlineData(-470, -425, -450, -425)]
    [InlineData(-440, -425, -440, -425)]
    [InlineData(-910, 0, -910, 0)]
    public void An_arrow_stands_beside_the_command_in_the_lower_left_corner(float x, float y, float clearX, float clearY)
    {
        ArrowPlacement edge = new(new(x, y), -Vector2.UnitY);
        // The command covers 550 by 220 from the corner (-1000, -500), so it ends at x = -450 and
        // y = -280. An arrow inside takes the shorter way out: (-910, -425) goes up by 145 instead
        // of right by 460, and (-470, -425) goes right by 20.
        Assert.Equal(new(clearX, clearY), edge.OutOfCorner(new(550, 220), Screen).Position);
    }

    /// <summary>
    /// The border value 1 still counts as on the screen. The last case projects inside the view,
    /// but its negative depth puts it behind the camera, so the position alone is not enough.
    /// </summary>
    [Theory]
    [InlineData(1, 20, true)]
    [InlineData(1.01f, 20, false)]
    [InlineData(0.5f, -20, false)]
    public void The_border_is_on_the_screen_and_what_is_behind_the_camera_is_not(float x, float depth, bool isOnScreen) =>
        Assert.Equal(isOnScreen, ArrowPlacement.IsOnScreen(new(x, 0.5f), new(1, 1, depth)));
}
