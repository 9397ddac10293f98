using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>An obstacle that swings to and fro along x.</summary>
public sealed class MoveCapsule : Component
{
    const float Limit = 3;
    const float Force = 3;

    /// <summary>The share of its speed that it loses in a second. Without any, each swing is wider than the last.</summary>
    [Setting] float drag = 1;

    float addForce = Force;

    protected override void OnFrame()
    {
        if (Math.Abs(Transform.Position.X) > Limit) addForce = -Force * Math.Sign(Transform.Position.X);
        var body = Owner.GetOrAdd<Rigidbody>();
        body.Velocity += (Vector3.UnitX * addForce - body.Velocity * drag) * World.Clock.Delta;
    }
}
