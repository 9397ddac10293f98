using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>
/// Follows a figure from behind: swings round with its walk, lets the player look about, and comes nearer rather than into
/// a wall.
/// </summary>
sealed class FollowCamera : Component
{
    const float Distance = 64f;
    const float Nearest = 30f;
    const float EyeHeight = 13f;
    const float Radius = 2f;

    // Degrees a second.
    const float LookSpeed = 150f;
    const float SwingSpeed = 75f;
    const float EscapeSpeed = 220f;

    // Degrees downward: in the open, and from close above when there is no room behind.
    const float Pitch = 14f;
    const float SteepPitch = 62f;

    VirtualControls controls = null!;
    CollisionSpace space = null!;
    Vector3 middle;
    float yaw;
    float pitch = Pitch;
    float free = Distance;
    float rest;

    public Walker Figure { get; set; } = null!;

    public TouchStick Touch { get; set; } = null!;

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
        var look = new Vector2(controls.RawAxis("HorizontalSub"), controls.RawAxis("VerticalSub")) * (LookSpeed * Clock.Step) + Touch.Drag * 0.25f;
        yaw += look.X;
        pitch = Math.Clamp(pitch - look.Y, -8f, 55f);
        rest = look == Vector2.Zero ? rest + Clock.Step : 0f;
        // A wall behind lifts the camera over the figure and lets it slip to the freer side.
        var press = Math.Clamp(1.2f - 2f * free / Distance, 0f, 1f);
        if (press > 0f) pitch = Ease(pitch, MathF.Max(pitch, float.Lerp(Pitch, SteepPitch, press)), 6f);
        if (rest < 0.8f) return;
        // Whoever walks across the picture is followed round; whoever comes towards it isn't.
        var heading = (Figure.Transform.EulerAngles.Y - yaw) * MathF.PI / 180f;
        yaw += MathF.Sin(heading) * SwingSpeed * Figure.Haste * Clock.Step;
        yaw += (MathF.Sin(heading) < 0f ? -press : press) * EscapeSpeed * Clock.Step * MathF.Max(-MathF.Cos(heading), 0f);
        if (press == 0f) pitch = Ease(pitch, Pitch, 1.2f * Figure.Haste);
    }

    void Place()
    {
        var rotation = Rotations.FromEuler(new(pitch, yaw, 0f));
        var back = Vector3.Transform(-Vector3.UnitZ, rotation);
        var room = space.SphereCast(middle, Radius, back, Distance, -1, out var hit, ignoreTriggers: true) ? hit.Distance : Distance;
        free = room < free ? room : Ease(free, room, 4f);
        // Never so near that the head fills the picture: what is missing behind is taken above.
        Transform.Position = middle + back * free + Vector3.UnitY * MathF.Max(Nearest - free, 0f);
        Transform.LookAt(middle);
    }

    static float Ease(float from, float to, float rate) => from + (to - from) * (1f - MathF.Exp(-rate * Clock.Step));
}
