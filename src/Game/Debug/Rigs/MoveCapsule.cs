using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>An obstacle that swings to and fro along x.</summary>
public sealed class MoveCapsule : Component
{
    const float Limit = 3;
    const float Force = 3;

    float addForce = Force;

    protected override void OnFrame()
    {
        if (Math.Abs(Transform.Position.X) > Limit) addForce = -Force * Math.Sign(Transform.Position.X);
        Owner.GetOrAdd<Rigidbody>().Velocity += Vector3.UnitX * addForce * World.Clock.Delta;
    }
}
