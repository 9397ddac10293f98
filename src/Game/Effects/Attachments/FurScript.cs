/*
 * On start it sets the material's render queue and gives the renderer a mesh copy of its own. Each
 * frame then writes the body's velocity into the material and, with cullCorrection, moves the mesh
 * bounds in front of the camera. The copy belongs to this component, which destroys it at the end.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Tells a fur's material how its object moves, and can keep the fur from being culled.</summary>
public sealed class FurScript : Component
{
    const int TransparentQueue = 3000;

    static readonly int Velocity = ShaderProperty.Id("_Velocity");

    [Setting] public Material furMaterial = null!;
    [Setting] public bool simulateMovement;
    [Setting] public bool cullCorrection;
    [Setting] public int transparentDepth;

    Rigidbody? body;
    Mesh? mesh;
    Bounds startBounds;

    protected override void OnStarted()
    {
        body = Get<Rigidbody>();
        if (body is null && simulateMovement) World.Log.Info($"The fur of {Owner.Name} needs a rigid body to follow its movement.");
        furMaterial.RenderQueue = TransparentQueue + transparentDepth;
        if (Get<MeshRenderer>() is not { Mesh: { } shared } renderer) return;
        // The bounds are rewritten later, which on the shared mesh would change every object that
        // uses it.
        mesh = shared.Copy();
        renderer.Mesh = mesh;
        startBounds = mesh.Bounds;
    }

    protected override void OnFrame()
    {
        var velocity = simulateMovement && body is not null ? body.Velocity : Vector3.Zero;
        // Brings the world velocity into the object's own axes: turned half round about Y and
        // moving along +Z, it sends -Z.
        furMaterial.SetVector(Velocity, new(Vector3.Transform(velocity, Quaternion.Inverse(Transform.Rotation)), 0));

        var bounds = cullCorrection && Current.MainCamera is { } camera ? InSightOf(camera) : startBounds;
        if (mesh is null || mesh.Bounds == bounds) return;
        mesh.Bounds = bounds;
        mesh.Changed();
    }

    protected override void OnDestroyed() => mesh?.Destroy();

    Bounds InSightOf(Camera camera)
    {
        // Halfway between the clip planes: near 1 and far 99 give a point 50 units ahead, around
        // which a one-unit box is laid in local space.
        var middle = Transform.InverseTransformPoint(camera.Transform.Position + camera.Transform.Forward * (camera.Near + camera.Far) / 2);
        return new(middle - new Vector3(0.5f), middle + new Vector3(0.5f));
    }
}
