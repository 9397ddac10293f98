using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// Puts a figure together as the game expects its models: the topmost object, below it "NAME_root", which is animated, and
/// below that the parts and the bones.
/// </summary>
static class FigureTemplate
{
    public static SceneObject Of(Figure figure, BundleMaker bundle)
    {
        var top = bundle.World.AddTemplate(bundle.Bundle);
        (top.Layer, top.Tag) = (figure.Layer, figure.Tag);
        var root = top.AddChild(bundle.Bundle + "_root");
        if (bundle.Bundle[0] != 'w') root.Add<Animator>().Controller = bundle.Get<AnimatorController>($"resources:{SlotController.Name}");
        var materials = new FigureMaterials(figure, bundle);
        var parts = figure.Bake().Select(p => (p.Part, p.Mesh, Object: root.AddChild(p.Part.Name))).ToList();
        var bones = new Transform[figure.Bones.Bones.Count];
        foreach (var bone in figure.Bones.Bones)
        {
            var o = (bone.Parent is null ? root : bones[bone.Parent.Index].Owner).AddChild(bone.Name);
            o.Transform.LocalPosition = bone.LocalAt;
            o.Transform.LocalRotation = bone.LocalRest;
            bones[bone.Index] = o.Transform;
        }
        foreach (var (part, mesh, o) in parts)
        {
            if (part.CanBeTouched) o.Add<MeshCollider>();
            var renderer = o.Add<SkinnedMeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Materials = [.. part.Surfaces.Select(materials.For)];
            renderer.Bones = bones;
            renderer.RootBone = bones[0];
            // Arms and jumps reach beyond the shape at rest.
            var reach = mesh.Bounds.Size.Length() * 0.35f;
            var box = mesh.Bounds.Transformed(mesh.BindPoses[0]);
            renderer.OwnBounds = new Bounds(box.Min - new Vector3(reach), box.Max + new Vector3(reach));
        }
        return top;
    }
}
