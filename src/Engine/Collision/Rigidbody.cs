using System.Numerics;

namespace Velmor.Engine;

/// <summary>Lets its object move and turn on by itself in every fixed step. Nothing pulls at it and nothing stops it.</summary>
public sealed class Rigidbody : Component
{
    /// <summary>Units a second.</summary>
    [Setting] public Vector3 Velocity { get; set; }

    /// <summary>Along the axis of the turn, in radians a second.</summary>
    [Setting] public Vector3 AngularVelocity { get; set; }

    /// <summary>A rotation turned a little further: around the direction of <paramref name="angle"/>, by its length in radians.</summary>
    public static Quaternion Turn(Quaternion rotation, Vector3 angle) => Quaternion.Normalize(new Quaternion(angle / 2, 1) * rotation);

    protected internal override void OnFixedStep()
    {
        Transform.Position += Velocity * Clock.Step;
        Transform.Rotation = Turn(Transform.Rotation, AngularVelocity * Clock.Step);
    }
}
