using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>
/// Follows a figure from behind: swings round with its walk, lets the player look about, and rises over what would stand
/// between the two.
/// </summary>
sealed class FollowCamera : Component
{
    const float Distance = 64f;
    const float Nearest = 14f;
    const float EyeHeight = 13f;
    const float Radius = 5f;

    // Degrees a second.
    const float LookSpeed = 150f;
    const float SwingSpeed = 75f;

    // Degrees downward.
    const float Pitch = 14f;
    const float SteepestPitch = 74f;

    // Ways round an obstacle, the nearest first.
    static readonly float[] SideSteps = [0f, -30f, 30f, -60f, 60f, -90f, 90f, -130f, 130f, 180f];

    VirtualControls controls = null!;
    CollisionSpace space = null!;
    Vector3 middle;
    float yaw;
    float pitch = Pitch;
    float free = Distance;
    float rest;

    public Walker Figure { get; set; } = null!;

    public LookFinger Finger { get; set; } = null!;

    /// <summary>The layers that it doesn't look through.</summary>
    public int Obstacles { get; set; }

    /// <summary>Stands behind the figure at once.</summary>
    public void Settle()
    {
        middle = Figure.Transform.Position + Vector3.UnitY * EyeHeight;
        yaw = Figure.Transform.EulerAngles.Y;
        Place();
    }

    protected override void OnCreated() => (controls, space) = (World.Get<VirtualControls>(), CollisionSpace.Of(World));

    protected override void OnLateFrame()
    {
        Look();
        // Steps and kerbs lift the picture gently, while it keeps up sideways.
        var to = Figure.Transform.Position + Vector3.UnitY * EyeHeight;
        middle = new(Ease(middle.X, to.X, 16f), Ease(middle.Y, to.Y, 7f), Ease(middle.Z, to.Z, 16f));
        Place();
    }

    void Look()
    {
        var look = new Vector2(controls.RawAxis("HorizontalSub"), controls.RawAxis("VerticalSub")) * (LookSpeed * Clock.Step)
            + Finger.Drag * 0.25f;
        yaw += look.X;
        pitch = Math.Clamp(pitch - look.Y, -8f, SteepestPitch);
        rest = look == Vector2.Zero ? rest + Clock.Step : 0f;
        if (rest < 0.8f) return;
        // Whoever walks across the picture is followed round; whoever comes towards it isn't.
        var heading = (Figure.Transform.EulerAngles.Y - yaw) * MathF.PI / 180f;
        yaw += MathF.Sin(heading) * SwingSpeed * Figure.Haste * Clock.Step;
        var (side, clear) = ClearView();
        if (Room(0f, pitch) < Nearest)
        {
            // Better a cut than a roof before the eye.
            yaw = yaw + side;
            pitch = clear;
            free = Room(0f, pitch);
            return;
        }
        yaw = Ease(yaw, yaw + side, 4f);
        pitch = Ease(pitch, clear, clear > pitch ? 5f : 1.5f * Figure.Haste);
    }

    // The least turn, and then the flattest view, that isn't blocked; or else the one that is blocked last.
    (float Side, float Pitch) ClearView()
    {
        var (best, most) = ((0f, Pitch), 0f);
        foreach (var side in SideSteps)
            for (var tried = Pitch; tried <= SteepestPitch; tried += 12f)
            {
                var room = Room(side, tried);
                if (room >= Distance * 0.8f) return (side, tried);
                if (room > most) (best, most) = ((side, tried), room);
            }
        return best;
    }

    void Place()
    {
        // In quickly and out slowly: a lamp post that passes behind hardly moves the picture. Only what stands right in the
        // line of sight, such as a wall, is never gone through.
        var back = Back(0f, pitch);
        var room = MathF.Max(Room(0f, pitch), Nearest);
        free = Ease(free, room, room < free ? 12f : 4f);
        if (space.RayCast(middle, back, free + Radius, Obstacles, out var wall)) free = MathF.Max(wall.Distance - Radius, Radius);
        Transform.Position = middle + back * free;
        Transform.LookAt(middle);
    }

    float Room(float side, float down)
    {
        var back = Back(side, down);
        var room = space.SphereCast(middle, Radius, back, Distance, Obstacles, out var hit) ? hit.Distance : Distance;
        // Ground is solid from above only: standing below its edge the figure doesn't meet what hides it.
        return space.RayCast(middle + back * room, -back, room, Obstacles, out hit) ? room - hit.Distance : room;
    }

    Vector3 Back(float side, float down) => Vector3.Transform(-Vector3.UnitZ, Rotations.FromEuler(new(down, yaw + side, 0f)));

    static float Ease(float from, float to, float rate) => from + (to - from) * (1f - MathF.Exp(-rate * Clock.Step));
}
