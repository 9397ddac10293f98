using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Drives its object forwards and back by the movement axes, and turns it on the spot.</summary>
public sealed class PlayerMove : Component
{
    [Setting] float movementSpeed;

    /// <summary>Degrees a second.</summary>
    [Setting] float rotationSpeed;

    protected override void OnFrame()
    {
        var (input, seconds) = (World.Get<InputState>(), World.Clock.Delta);
        Owner.GetOrAdd<CharacterController>().Move(Transform.Forward * input.Axis("Vertical") * movementSpeed * seconds);
        var turn = float.DegreesToRadians(input.Axis("Horizontal") * rotationSpeed * seconds);
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
    }
}
