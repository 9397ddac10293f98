using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>Lets the player walk a figure. Where the stick points counts as seen by the camera.</summary>
sealed class Walker : Component
{
    // Units a second at which the feet of the motions "walk" and "run" stand still on the ground.
    const float WalkPace = 24f;
    const float RunPace = 54f;

    // Full speed after an eighth of a second, a stop in less.
    const float Acceleration = RunPace * 8f;
    const float Braking = RunPace * 12f;
    const float TurnsPerSecond = 14f;
    const float Gravity = 240f;

    // Keeps the feet on the ground down a slope.
    const float Hold = 40f;

    static readonly int Pace = Animator.Hash("pace");

    CharacterController body = null!;
    Animator animator = null!;
    VirtualControls controls = null!;
    Vector3 velocity;
    float fall = Hold;
    string motion = "stand";

    /// <summary>Whose view the stick follows.</summary>
    public Transform Eye { get; set; } = null!;

    /// <summary>How fast it really goes over the ground, in parts of full speed.</summary>
    public float Haste { get; private set; }

    protected override void OnStarted()
    {
        body = Get<CharacterController>()!;
        animator = Owner.GetInChildren<Animator>()!;
        controls = World.Get<VirtualControls>();
    }

    protected override void OnFrame()
    {
        var wanted = Wanted();
        velocity = Approach(velocity, wanted, (wanted == Vector3.Zero ? Braking : Acceleration) * World.Clock.Delta);
        if (wanted != Vector3.Zero) Turn(wanted);

        var before = Transform.Position;
        body.Move((velocity - Vector3.UnitY * fall) * World.Clock.Delta);
        fall = body.IsGrounded ? Hold : fall + Gravity * World.Clock.Delta;

        var way = (Transform.Position - before) with { Y = 0f };
        // Against a wall the feet don't run on the spot.
        velocity = Approach(velocity, way / Clock.Step, velocity.Length() * 0.5f);
        Haste = MathF.Min(way.Length() / Clock.Step / RunPace, 1f);
        Animate(way.Length() / Clock.Step);
    }

    Vector3 Wanted()
    {
        // Whoever answers a question stands still.
        if (!FocusStacker.Instance!.IsStackEmpty()) return Vector3.Zero;
        var stick = new Vector2(
            controls.RawAxis("Horizontal") + controls.RawAxis("HorizontalDigit"),
            controls.RawAxis("Vertical") + controls.RawAxis("VerticalDigit"));
        if (stick.Length() > 1f) stick = Vector2.Normalize(stick);
        var forward = Vector3.Normalize(Eye.Forward with { Y = 0f });
        var right = Vector3.Cross(Vector3.UnitY, forward);
        return (right * stick.X + forward * stick.Y) * RunPace;
    }

    void Turn(Vector3 towards) =>
        Transform.Rotation = Quaternion.Slerp(
            Transform.Rotation, Rotations.Look(towards, Vector3.UnitY), 1f - MathF.Exp(-TurnsPerSecond * World.Clock.Delta));

    void Animate(float speed)
    {
        // The border depends on where one comes from, so that a speed near it doesn't flicker.
        var border = motion == "run" ? 0.6f : 0.7f;
        var next = speed < 3f ? "stand" : speed < RunPace * border ? "walk" : "run";
        animator.SetFloat(Pace, next switch { "walk" => speed / WalkPace, "run" => speed / RunPace, _ => 1f });
        if (next == motion) return;
        // Between walking and running the feet keep their rhythm.
        var now = animator.CurrentState();
        var step = motion == "stand" || next == "stand" ? 0f : now.NormalizedTime - MathF.Floor(now.NormalizedTime);
        animator.CrossFade(Animator.Hash(next), 0.15f, step * now.Length);
        motion = next;
    }

    static Vector3 Approach(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        return way.Length() <= step ? to : from + Vector3.Normalize(way) * step;
    }
}
