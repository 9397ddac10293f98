/*
 * Builds a disc and a flat arrow at the start, then turns the whole object and scales the arrow
 * each frame. Speed of turning and greatest force come from WindController, so changing them there
 * changes this mark too.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>A mark on the ground that the directions of the pad turn and size. It moves nothing else.</summary>
public sealed class HeadingController : Component
{
    [Setting] Material cylinderMat = null!;
    [Setting] Material arrowMat = null!;

    Transform arrowTransform = null!;
    float force;

    protected override void OnStarted()
    {
        RigMeshes.Add(Owner, "Cylinder", RigMeshes.MakeCylinder(default, 0.5f, 0.1f), cylinderMat);
        arrowTransform = RigMeshes.Add(Owner, "Arrow", RigMeshes.MakeFan(default, 0.75f, 0.1f), arrowMat);
        // MakeFan points along x; this quarter turn lays the arrow along local z.
        arrowTransform.LocalEulerAngles = new Vector3(0, -90, 0);
    }

    protected override void OnFrame()
    {
        var (input, seconds) = (World.Get<InputState>(), World.Clock.Delta);
        Transform.LocalEulerAngles += Vector3.UnitY * input.Axis("HorizontalDigit") * WindController.DegreesASecond * seconds;
        force = Math.Clamp(force + input.Axis("VerticalDigit") * seconds, 0, WindController.MostForce);
        // Force 0 gives half size and the greatest force, 2, gives full size; the thickness in y
        // stays.
        var size = force / 4 + 0.5f;
        arrowTransform.LocalScale = arrowTransform.LocalScale with { X = size, Z = size };
    }
}
