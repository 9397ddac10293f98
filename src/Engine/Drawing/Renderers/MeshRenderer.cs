namespace Velmor.Engine;

/// <summary>Shows a mesh that keeps its shape, or one that is rewritten at run time.</summary>
public sealed class MeshRenderer : Renderer
{
    [Setting] public Mesh? Mesh { get; set; }

    public override Mesh? Shape => Mesh;
}
