/*
 * Turns stick and trigger input into a wind vector and hands it each frame to the
 * DynamicsControllers collected from the model at the start. The object's own forward is the
 * wind's direction and `force` its length; the arrow shows both. The second stick turns the parent
 * of the main camera in the same way, if there is one.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>A wind for the hair and cloth of the scene's "model". The left stick turns it, the triggers change its force.</summary>
public sealed class WindController : Component
{
    /// <summary>
    /// Shared with HeadingController, as is MostForce.
    /// </summary>
    internal const float DegreesASecond = 180;
    internal const float MostForce = 2;

    const float ShortestArrow = 0.5f;

    readonly List<DynamicsController> dynamicsControllers = [];

    [Setting] Material sphereMat = null!;
    [Setting] Material arrowMat = null!;

    Transform arrowTransform = null!;
    Transform? cameraRoot;

    public float force { get; private set; } = 0.5f;

    InputState Input => World.Get<InputState>();

    protected override void OnStarted()
    {
        RigMeshes.Add(Owner, "Sphere", RigMeshes.MakeSphere(), sphereMat).LocalScale = new Vector3(10);
        // The shaft runs from y -3.5 to 0 and the cone from there to 1.5, so the arrow scales
        // about the place where they meet.
        var arrow = RigMeshes.MakeCylinder(new(0, -3.5f, 0), 0.5f, 3.5f).Concat(RigMeshes.MakeCone(default, 0.75f, 1.5f));
        arrowTransform = RigMeshes.Add(Owner, "Arrow", arrow, arrowMat);
        // Tips the arrow from y onto z, the wind's direction. Its length is still its own y, which
        // OnFrame scales.
        arrowTransform.LocalEulerAngles = new Vector3(90, 0, 0);
        FindModel(Owner.Scene!.Roots)?.Collect(dynamicsControllers, includeInactive: true);
        Transform.Rotation = Rotations.Look(-Vector3.UnitX, Vector3.UnitY);
        cameraRoot = Current.MainCamera?.Owner.Parent?.Transform;
    }

    protected override void OnFrame()
    {
        ControlWind();
        if (cameraRoot is not null) Turn(cameraRoot, Input.Axis("HorizontalSub"), Input.Axis("VerticalSub"));
        var wind = Transform.Forward * force;
        foreach (var dynamics in dynamicsControllers) dynamics.SetDynaVector(wind.X, wind.Y, wind.Z);
        arrowTransform.LocalScale = arrowTransform.LocalScale with { Y = force + ShortestArrow };
    }

    // A model that is still hidden feels the wind once it is shown.
    static SceneObject? FindModel(IReadOnlyList<SceneObject> among)
    {
        // Looks into an object's children before its next sibling, and the first match wins.
        // Without a match the list of controllers stays empty and the wind moves nothing.
        foreach (var o in among)
            if ((o.Name == "model" ? o : FindModel(o.Children)) is { } found) return found;
        return null;
    }

    void ControlWind()
    {
        Turn(Transform, Input.Axis("Horizontal"), Input.Axis("Vertical"));
        // Both triggers together cancel out; one alone changes the force by one unit a second.
        var change = (Input.IsHeld("TriggerR") ? 1 : 0) - (Input.IsHeld("TriggerL") ? 1 : 0);
        force = Math.Clamp(force + change * World.Clock.Delta, 0, MostForce);
    }

    // The tilt stops at straight up and straight down.
    void Turn(Transform turned, float aside, float up)
    {
        if (aside == 0 && up == 0) return;
        var step = DegreesASecond * World.Clock.Delta;
        var angles = turned.LocalEulerAngles;
        // Adding 90 and taking the remainder brings 350 and -10 degrees to the same 80, so the
        // clamp from 0 to 180 works for either form. With a step of 3.6 and the stick fully up, 80
        // becomes 76.4, a tilt of -13.6.
        turned.LocalEulerAngles = new(Math.Clamp((angles.X + 90) % 360 - up * step, 0, 180) - 90, angles.Y + aside * step, angles.Z);
    }
}
