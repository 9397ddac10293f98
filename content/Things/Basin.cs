/*
 * Packs a stone basin with a gold rim and, once its scene root exists, hangs five hidden renderers
 * below it, obj1 to obj5. AddWater and AddLevel both get their renderer from AddPart; the first
 * gives it a mesh and a scale, the second only a place and a turn. Water and surface share Middle,
 * Depth and Third, so their heights stay matched.
 */
using System.Numerics;
using Velmor.Content.Effects;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>
/// A basin on a foot. Its water stays unseen until an effect fills it to one of three levels.
/// </summary>
static class Basin
{
    const float Radius = 3.8f, Depth = 0.6f, Middle = 7.4f, Third = 0.3f;

    [Bundle("f130"), Bundle("f130_anim")]
    static void Pack(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.3f, (4.4f, 0), (4, 1.2f), (1.7f, 2.4f), (1.5f, 5), (3.8f, 7.2f)), Palette.Stone);
        figure.Add(Ring(new(0, 7.4f, 0), 3.7f, 0.45f).Fine(0.5f), Palette.Gold);
        figure.Finish = root =>
        {
            AddWater(root, "obj1", 1);
            // A Third of 0.3 puts this surface at 7.4 + 0.3 * 0.6 = 7.58; the negative one below
            // comes to 7.22.
            AddLevel(root, "obj2", Third);
            AddWater(root, "obj3", Third);
            AddLevel(root, "obj4", -Third);
            AddWater(root, "obj5", -Third);
        };
    }).Pack(bundle);

    static void AddWater(SceneObject root, string name, float level)
    {
        var water = AddPart(root, name);
        water.Mesh = EffectModels.Ball(level);
        water.Transform.SetLocal(Vector3.UnitY * Middle, Quaternion.Identity, new Vector3(Radius, Depth, Radius));
    }

    // The effect lays its surface a quarter turn from the part.
    static void AddLevel(SceneObject root, string name, float level) =>
        AddPart(root, name).Owner.Parent!.Transform.SetLocal(
            Vector3.UnitY * (Middle + level * Depth), Rotations.FromEuler(new(0, 0, -90)));

    static SkinnedMeshRenderer AddPart(SceneObject root, string name)
    {
        var renderer = root.AddChild(name).AddChild($"mesh_{name}").Add<SkinnedMeshRenderer>();
        renderer.ShadowCasting = ShadowCasting.Off;
        // The part stays invisible until something enables its renderer.
        renderer.Enabled = false;
        return renderer;
    }
}
