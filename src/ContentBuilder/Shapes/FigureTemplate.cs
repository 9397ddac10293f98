/*
 * Packs a shaped figure into its bundle: one template for texture index 0, and one more for each
 * tint. Pack turns away a figure that has both a face and tints, then creates one instance, whose
 * constructor bakes the parts and makes the parts list, textures and dynamics that all templates
 * share. Make then runs once per texture index and builds from the top down: components of the
 * actor, nodes of the parts, bones, skins, and last the figure's own Finish, which therefore finds
 * everything in place.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// Puts a figure together as the game expects its models: the topmost object with the actor, below it "NAME_root", which is
/// animated, and below that the parts and the bones. Each of its textures is a template of its own.
/// </summary>
sealed class FigureTemplate
{
    readonly Figure figure;
    readonly BundleMaker bundle;
    readonly ModelType type;
    readonly IReadOnlyList<(FigurePart Part, Mesh Mesh)> parts;
    readonly PartsListAsset partsList;
    readonly Texture[] textures;
    readonly DynamicsAsset? dynamics;

    FigureTemplate(Figure figure, BundleMaker bundle)
    {
        this.figure = figure;
        this.bundle = bundle;
        type = GetModelType(bundle.Bundle);
        parts = figure.Bake();
        partsList = new() { Name = $"{bundle.Bundle}_parts" };
        partsList.meshGroups = [.. parts.Select(p => new MeshGroup { meshNames = [p.Part.Name] })];
        // White comes first, so two tints give three textures, with names ending in a, b and c.
        // Their count must match the loop in Pack, which runs from 0 up to and including the
        // number of tints.
        textures = figure.Tints.Count == 0 ? [] : [.. figure.Tints.Prepend(new Color32(255, 255, 255)).Select(Flat)];
        dynamics = Swing.AssetOf(figure.Bones, bundle.Bundle);
    }

    public static void Pack(Figure figure, BundleMaker bundle)
    {
        if (figure is { Face: not null, Tints.Count: > 0 })
            throw new InvalidOperationException($"{bundle.Bundle} has a face, which a change of its texture would paint over");
        var template = new FigureTemplate(figure, bundle);
        for (var texture = 0; texture <= figure.Tints.Count; texture++) bundle.Add(template.Make(texture));
    }

    Picture Flat(Color32 tint, int texture) => new(1, 1, [tint]) { Name = $"{bundle.Bundle}_{(char)('a' + texture)}" };

    SceneObject Make(int texture)
    {
        var top = bundle.World.AddTemplate(GetModelName(type, GetModelId(bundle.Bundle), texture));
        top.Layer = type == ModelType.MODEL_PC ? Player.Layer : figure.Layer;
        top.Tag = figure.Tag;
        var root = top.AddChild(bundle.Bundle + "_root");
        // A figure without a controller of its own shares the slot controller and gets a
        // DynamicAnimationController beside its actor; a weapon without one gets no Animator at
        // all.
        if (figure.Controller is not null)
        {
            root.Add<Animator>().Controller = figure.Controller;
        }
        else if (type != ModelType.MODEL_WEAPON)
        {
            root.Add<Animator>().Controller = bundle.Get<AnimatorController>($"resources:{SlotController.Name}");
            top.Add<DynamicAnimationController>();
        }
        top.Add(ActorClass());
        top.Get<Zib>()?.paintMaterialMB = bundle.Get<Material>("resources:paintedfur");
        top.Add<ObjectAdapter>().originalMeshOrder = partsList;
        if (textures.Length > 0) top.Add<TextureHolder>().textures = textures;
        if (figure.Face is not null) top.Add<TexAnimator>().tamAsset = Expressions.Of(FigureMaterials.FaceName(bundle));
        if (dynamics is not null) top.Add<DynamicsController>().dynAsset = dynamics;

        var nodes = parts.Select(p => root.AddChild(p.Part.Name)).ToList();
        var bones = AddBones(root);
        // Without tints the list is empty and the texture is null here, but the one template is
        // still made.
        var materials = new FigureMaterials(figure, bundle, textures.ElementAtOrDefault(texture));
        foreach (var ((part, mesh), node) in parts.Zip(nodes)) AddSkin(node, part, mesh, bones, materials);
        figure.Finish?.Invoke(root);
        return top;
    }

    Type ActorClass() => type switch
    {
        ModelType.MODEL_PC => typeof(Player),
        ModelType.MODEL_MON => typeof(Enemy),
        ModelType.MODEL_NPC when figure.Tag == Actor.MascotTag => typeof(Zib),
        ModelType.MODEL_NPC => typeof(Npc),
        ModelType.MODEL_FA => typeof(Item),
        ModelType.MODEL_WEAPON => typeof(Weapon),
        _ => typeof(Actor),
    };

    /// <summary>
    /// A parent has to come before its children in the skeleton, because its node is looked up here
    /// by index. Positions and turns go through the same NodeAxes conversion as the keys in
    /// Clips.Record; if only one of them changed, the clips would no longer fit the nodes.
    /// </summary>
    Transform[] AddBones(SceneObject root)
    {
        var bones = new Transform[figure.Bones.Bones.Count];
        foreach (var bone in figure.Bones.Bones)
        {
            var node = (bone.Parent is null ? root : bones[bone.Parent.Index].Owner).AddChild(bone.Name);
            node.Transform.SetLocal(bone.NodePosition(bone.LocalAt), bone.NodeRotation(bone.LocalRest));
            bones[bone.Index] = node.Transform;
        }
        return bones;
    }

    static void AddSkin(SceneObject node, FigurePart part, Mesh mesh, Transform[] bones, FigureMaterials materials)
    {
        if (part.CanBeTouched) node.Add<MeshCollider>();
        var renderer = node.Add<SkinnedMeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = [.. part.Surfaces.Select(materials.For)];
        renderer.Bones = bones;
        renderer.RootBone = bones[0];
        // Arms and jumps reach beyond the shape at rest.
        var reach = mesh.Bounds.Size.Length() * 0.35f;
        var box = mesh.Bounds.Transformed(mesh.BindPoses[0]);
        renderer.OwnBounds = new Bounds(box.Min - new Vector3(reach), box.Max + new Vector3(reach));
    }
}
