using System.Numerics;

namespace Velmor.Engine;

/// <summary>What all parts of an object share while it is drawn for one camera.</summary>
readonly struct SeenObject
{
    static readonly int OutlineWidth = ShaderProperty.Id("_OutlineWidth");

    readonly Renderer renderer;
    readonly Mesh mesh;
    readonly Matrix4x4 placement;
    readonly bool isMirrored;
    readonly int lights;
    readonly int pose;

    internal SeenObject(Renderer renderer, Mesh mesh, Vector3 eye, int lights, PoseList poses)
    {
        this.renderer = renderer;
        this.mesh = mesh;
        this.lights = lights;
        placement = renderer.PlacementFrom(eye);
        isMirrored = renderer.IsMirrored;
        pose = renderer is SkinnedMeshRenderer { IsSkinned: true } skinned ? poses.PlaceOf(skinned) : -1;
    }

    /// <summary>Draws a part with every pass of its shader but the one for shadows, and without an outline that is 0 wide.</summary>
    internal void Draw(IDrawingDevice device, int part, Material material, Shader shader)
    {
        foreach (var pass in shader.Passes)
        {
            if (pass.IsLeftOut || pass.Name == ShaderPass.Shadow) continue;
            if (pass.Name == ShaderPass.Outline && material.Properties.TryGet(OutlineWidth, out Vector4 width) && width.X <= 0) continue;
            Draw(device, part, material, pass);
        }
    }

    internal void Draw(IDrawingDevice device, int part, Material material, ShaderPass pass) => device.Draw(new MeshDraw
    {
        Mesh = mesh,
        Submesh = part,
        Pass = pass,
        Material = material,
        Properties = renderer.Properties,
        Placement = placement,
        Pose = pose,
        IsMirrored = isMirrored,
        Lights = lights,
        ReceivesShadows = renderer.ReceivesShadows,
    });
}
