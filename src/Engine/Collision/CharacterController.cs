using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Moves its object as an upright capsule that slides along obstacles, climbs slopes and steps, and can't be pushed
/// through anything. It moves only when asked, knows no gravity, and characters don't stop each other.
/// </summary>
public sealed class CharacterController : Component
{
    const int MostRecoveries = 8;

    // Without a limit only what stands nearly upright is a wall.
    const float UnlimitedSlope = 89f;

    readonly List<CharacterHit> hits = new(8);
    CollisionSpace space = null!;

    /// <summary>Raised for everything that a move ran into, once the move is done.</summary>
    public event Action<CharacterHit>? Hit;

    /// <summary>The capsule's middle, in the object's space.</summary>
    [Setting]
    public Vector3 Center { get; set; }

    [Setting]
    public float Radius { get; set; } = 0.5f;

    /// <summary>With both round ends; below twice the radius the capsule is a sphere.</summary>
    [Setting]
    public float Height { get; set; } = 2f;

    /// <summary>Degrees; steeper ground is a wall to whoever walks against it, and slippery. 0 sets no limit.</summary>
    [Setting]
    public float SlopeLimit { get; set; } = 45f;

    /// <summary>The highest step that is climbed in walking.</summary>
    [Setting]
    public float StepOffset { get; set; } = 0.3f;

    /// <summary>The gap that is kept to everything.</summary>
    [Setting]
    public float SkinWidth { get; set; } = 0.01f;

    /// <summary>Shorter moves are left out.</summary>
    [Setting]
    public float MinMoveDistance { get; set; }

    /// <summary>Whether a character that stands in something is pushed out before it moves.</summary>
    [Setting]
    public bool RecoversFromOverlap { get; set; } = true;

    /// <summary>Where the latest move met something.</summary>
    public CharacterSides Touched { get; private set; }

    /// <summary>True when the latest move ended on the ground; a move that doesn't go down can't tell.</summary>
    public bool IsGrounded => (Touched & CharacterSides.Below) != 0;

    /// <summary>Moves by a distance in the world, first up, then sideways, then down.</summary>
    public CharacterSides Move(Vector3 motion)
    {
        hits.Clear();
        var scale = Vector3.Abs(Transform.WorldScale);
        var radius = MathF.Max(Radius * MathF.Max(scale.X, scale.Z), 1e-4f);
        var start = Transform.TransformPoint(Center);
        var capsule = new WalkingCapsule(space, space.ObstaclesOf(Owner.Layer), hits)
        {
            Start = start,
            Position = start,
            Radius = radius,
            HalfLength = MathF.Max(Height * scale.Y * 0.5f - radius, 0f),
            Skin = SkinWidth,
            StepOffset = StepOffset,
            FlattestWall = MathF.Cos((SlopeLimit > 0f ? SlopeLimit : UnlimitedSlope) * MathF.PI / 180f),
        };
        for (var i = 0; RecoversFromOverlap && i < MostRecoveries && capsule.LeaveOverlap(); i++) { }
        if (motion.Length() >= MinMoveDistance)
        {
            if (motion.Y > 0f) capsule.Rise(motion.Y);
            if (motion.X != 0f || motion.Z != 0f) capsule.Walk(motion with { Y = 0f });
            if (motion.Y < 0f) capsule.Fall(-motion.Y);
        }
        Touched = capsule.Touched;
        if (capsule.Position != start) Transform.Position += capsule.Position - start;
        for (var i = 0; i < hits.Count; i++) Hit?.Invoke(hits[i]);
        // Who doesn't move for long would keep the map on which he did.
        hits.Clear();
        return Touched;
    }

    protected internal override void OnCreated() => space = CollisionSpace.Of(World);
}
