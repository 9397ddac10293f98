/*
 * Checks the camera and the boss's transparency in an arena with one boss. Each test pins boss and
 * member to fixed places before every step, so that only the picture can change, and then looks at
 * the last frame: that both are in view, that the boss does not block the sight, or that he is
 * drawn see-through.
 */
using System.Numerics;

namespace Velmor.Orvel.Tests;

public unsafe class FramingTests
{
    const int Foe = 125;

    const string Arena = """
        battle
        zone arena
            map 1 1
            start 20 0 0 facing 180
            view 180
            monster foe
                is 20
                at 0 0 200
        """;

    // The boss stands so far to the east and to the south of the member.
    [Theory]
    [InlineData(0, 30)]
    [InlineData(10, 45)]
    [InlineData(0, 110)]
    [InlineData(0, -120)]
    [InlineData(120, 0)]
    [InlineData(-100, 70)]
    public void The_picture_shows_the_member_and_the_boss_and_neither_hides_him(float east, float south)
    {
        using var client = FakeClient.Begin(Arena);
        for (var frame = 0; frame < 120; frame++)
        {
            client.Body(Foe)->m_pos = new Vector3(20 + east, 0, south);
            client.Hero->m_pos = new Vector3(20, 0, 0);
            client.Step();
        }

        var (eye, head) = (client.Camera.pos, new Vector3(20, 14, 0));
        AssertShown(head);
        AssertShown(new Vector3(20 + east, 10, south));
        const float Width = 14, Height = 26;
        // Walks the line from the member's head to the eye in a hundred steps. No point may lie in
        // a box around the boss that reaches 14 to each side and 26 up.
        for (var part = 0f; part < 1; part += 0.01f)
        {
            var sight = Vector3.Lerp(head, eye, part);
            var isInside = MathF.Abs(sight.X - 20 - east) < Width && MathF.Abs(sight.Z - south) < Width && sight.Y < Height;
            Assert.False(isInside, $"the boss hides the member at {sight}");
        }

        void AssertShown(Vector3 point)
        {
            // Limits for the slope of a point against the line of sight: 0.38 up or down, and 0.38
            // * 16 / 9, about 0.68, to the sides.
            const float Upright = 0.38f, Wide = Upright * 16 / 9;
            var seen = Vector3.Transform(point, Matrix4x4.CreateLookAt(eye, client.Camera.posRef, Vector3.UnitY));
            Assert.True(MathF.Abs(seen.Y / seen.Z) < Upright && MathF.Abs(seen.X / seen.Z) < Wide, $"{point} is at {seen}");
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-3, true)]
    [InlineData(-30, false)]
    public void A_boss_that_has_leapt_on_the_member_is_seen_through_and_one_behind_him_is_not(float south, bool hides)
    {
        using var client = FakeClient.Begin(Arena);
        for (var frame = 0; frame < 60; frame++)
        {
            client.Body(Foe)->m_pos = new Vector3(20, 0, south);
            client.Hero->m_pos = new Vector3(20, 0, 0);
            client.Step();
        }
        // Full opacity is 1, so anything below it means that the boss is drawn see-through.
        Assert.Equal(hides, client.Body(Foe)->m_alphaWork < 1);
    }
}
