/*
 * Builds the template "Camp" for the title's scene out of a layout text. The layout gives the
 * terrain, and land, props and figures all take their heights from it, so it is made first. Each
 * step hangs its objects below the same camp object, and Show gives them their meshes. The
 * layout's x axis runs against the scene's: whoever places something from it here must negate x
 * and the heading, as AddCast and AddLight do.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.Content.Title;

/// <summary>The foreground of the title: one of each tribe and the mascot around a fire. Nobody walks here, so it has no walls.</summary>
static class Camp
{
    const string LayoutFile = "Title/camp.layout";
    const int LandPixels = 1024;

    /// <summary>Places and headings as in the layout. The speeds differ, so that they don't breathe in step.</summary>
    static readonly (string Model, string Motions, string Motion, Vector2 At, float Facing, float Speed)[] Cast =
    [
        ("c100", "c100_anim", "talk", new(-22, 14), 52, 0.7f),
        ("c600", "c600_anim", "stand", new(2, -6), -14, 0.8f),
        ("c700", "c700_anim", "stand", new(-15, -4), 22, 0.93f),
        ("c400", "c400_anim", "stand", new(13, 15), -52, 1.1f),
        ("n915", "n915_anim", "stand", new(-36, 14), 42, 1),
    ];

    [Bundle("scenes/title")]
    static void Make(BundleMaker bundle)
    {
        var layout = Layout.Parse(LayoutFile, bundle.ReadText(LayoutFile));
        var terrain = new Terrain(layout);
        var camp = bundle.World.AddTemplate("Camp");
        AddLand(camp, layout, terrain);
        AddProps(camp, layout, new PropMesh(terrain), bundle);
        AddCast(camp, terrain, bundle);
        AddLight(camp, layout.Air.Sun, layout.Air.SunAngles).CastsShadows = true;
        // The second light comes from the other side and 20 degrees steeper: a sun at (40, 30)
        // gives (60, 210). It is left without the shadows that the sun is given.
        AddLight(camp, layout.Air.Back, layout.Air.SunAngles + new Vector2(20, 180));
        bundle.Add(camp);
    }

    static void AddLand(SceneObject camp, Layout layout, Terrain terrain)
    {
        // One picture covers the whole land, so the sectors share this material.
        var painted = new Material(PlaceMaterials.Shader) { Name = "land" };
        painted.SetTexture(ShaderPropertyToID.MainTex, TerrainPicture.Paint(layout, terrain, LandPixels));
        painted.SetFloat(ShaderProperty.Id("_OutlineWidth"), 0);
        foreach (var mesh in new TerrainMesh(layout, terrain).Sectors())
            Show(camp.AddChild("Land"), mesh, [painted]).ShadowCasting = ShadowCasting.Off;
    }

    static void AddProps(SceneObject camp, Layout layout, PropMesh props, BundleMaker bundle)
    {
        foreach (var (mesh, surfaces) in props.Melted(layout.Props)) Show(camp.AddChild("Props"), mesh, MaterialsOf(surfaces));
        foreach (var prop in layout.Props.Where(prop => prop.Name.Length > 0))
        {
            // A prop with a name gets an object of its own under that name, and a light with it.
            var holder = camp.AddChild(prop.Name);
            holder.Transform.LocalPosition = props.PointOf(prop);
            // The mesh is brought into the holder's space, so the holder must have its position
            // before this; otherwise the prop would be shifted by that position once more.
            var (mesh, surfaces) = props.Together([prop], holder.Transform.WorldToLocal);
            Show(holder, mesh, MaterialsOf(surfaces)).ShadowCasting = ShadowCasting.Off;
            var light = holder.AddChild("Light").Add<Light>();
            // Measured from the prop's point, since the light hangs below the holder.
            light.Transform.LocalPosition = prop.Flame;
            light.Kind = LightKind.Point;
            light.Range = prop.Shines;
            light.Color = prop.Light;
        }

        Material[] MaterialsOf(Surface[] surfaces) => [.. surfaces.Select(surface => PlaceMaterials.For(bundle, surface))];
    }

    // Only meshes and bones are taken: the actor above them would wait for the core.
    static void AddCast(SceneObject camp, Terrain terrain, BundleMaker bundle)
    {
        foreach (var (model, motions, motion, at, facing, speed) in Cast)
        {
            var place = camp.AddChild(model);
            // The terrain is asked with the layout's own point, before x is negated. The first of
            // the cast, at (-22, 14) with heading 52, comes to stand at x 22, z 14, turned by -52.
            place.Transform.LocalPosition = new Vector3(-at.X, terrain.HeightAt(at), at.Y);
            place.Transform.LocalEulerAngles = new Vector3(0, -facing, 0);
            // A copy, so that the model's template stays as it is. The figure must be the first
            // child of the template's root.
            var figure = bundle.World.CopyTemplate(bundle.Get<Template>($"{model}:{model}").Root.Children[0]);
            figure.SetParent(place, keepWorldPlacement: false);
            // The Animator would pose the same bones as the ClipPlayer. A model without one fails
            // here.
            figure.Get<Animator>()!.Enabled = false;
            var player = figure.Add<ClipPlayer>();
            player.Clip = bundle.Get<AnimationClip>($"{motions}:{motion}");
            player.Speed = speed;
            player.PlaysAutomatically = true;
        }
    }

    static Light AddLight(SceneObject camp, Color color, Vector2 angles)
    {
        var light = camp.AddChild("Sky").Add<Light>();
        light.Transform.LocalEulerAngles = new Vector3(angles.X, -angles.Y, 0);
        light.Color = color;
        return light;
    }

    /// <summary>
    /// Returns the renderer so that callers can switch off its shadow.
    /// </summary>
    static MeshRenderer Show(SceneObject holder, Mesh mesh, Material[] materials)
    {
        var renderer = holder.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = [.. materials];
        return renderer;
    }
}
