using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Puts the scene of a place together: land, props, walls and lights, with the names by which the game finds them.</summary>
public sealed class PlaceScene
{
    const int CollisionLayer = 8;
    const int TouchLayer = 20;
    const int LargestPicture = 2048;
    const float PixelsPerUnit = 6;

    readonly BundleMaker bundle;
    readonly Layout layout;
    readonly Terrain terrain;
    readonly SceneObject root;

    PlaceScene(BundleMaker bundle, Layout layout)
    {
        (this.bundle, this.layout, terrain) = (bundle, layout, new Terrain(layout));
        root = bundle.World.AddTemplate(bundle.Bundle);
    }

    /// <summary>Adds the scene that a layout file draws; the scene is called like the bundle.</summary>
    public static void Pack(BundleMaker bundle, string file)
    {
        var scene = new PlaceScene(bundle, Layout.Parse(file, bundle.ReadText(file)));
        scene.AddLand();
        scene.AddProps();
        scene.AddWalls();
        scene.AddTouchPlaces();
        scene.AddLights();
        bundle.Add(bundle.Bundle, new SceneContent([scene.root]));
    }

    void AddLand()
    {
        var painted = new Material(PlaceMaterials.Shader) { Name = "land" };
        painted.SetTexture(ShaderProperty.Id("_MainTex"),
            TerrainPicture.Paint(layout, terrain, (int)MathF.Min(LargestPicture, layout.Size.X * PixelsPerUnit)));
        painted.SetFloat(ShaderProperty.Id("_OutlineWidth"), 0);
        var land = root.AddChild("land");
        var beyond = land.AddChild("beyond").Add<MeshRenderer>();
        (beyond.Mesh, beyond.Materials, beyond.ShadowCasting) = (Horizon.Around(layout, terrain), [PlaceMaterials.Land(bundle)], ShadowCasting.Off);
        foreach (var mesh in new TerrainMesh(layout, terrain).Sectors())
        {
            var renderer = land.AddChild("land").Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Materials = [painted];
        }
    }

    void AddProps()
    {
        var props = new PropMesh(terrain);
        var ornaments = root.AddChild("ornaments");
        foreach (var (mesh, surfaces) in props.Melted(layout.Props)) Show(ornaments.AddChild("ornaments"), mesh, surfaces);
        foreach (var prop in layout.Props.Where(p => p.Name.Length > 0))
        {
            var o = ornaments.AddChild(prop.Name);
            o.Transform.LocalPosition = props.PointOf(prop);
            o.Transform.LocalEulerAngles = new Vector3(0, -prop.Facing, 0);
            var (mesh, surfaces) = PropMesh.Single(prop);
            Show(o, mesh, surfaces);
        }
    }

    void Show(SceneObject o, Mesh mesh, Surface[] surfaces)
    {
        var renderer = o.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = [.. surfaces.Select(s => PlaceMaterials.For(bundle, s))];
    }

    /// <summary>The game reads the collision group from the three digits behind the name.</summary>
    void AddWalls()
    {
        var collision = root.AddChild("collision");
        foreach (var (group, mesh) in new TerrainMesh(layout, terrain).Collisions()) AddCollider(collision, $"obj_ground#{group:000}",
            mesh);
        var props = new PropMesh(terrain);
        foreach (var group in layout.Props.GroupBy(p => (p.Name, p.Group)))
        {
            var walls = new Shell();
            foreach (var prop in group)
                if (prop.Wall is { } wall) walls.Add(wall, props.PlaceOf(prop));
            var name = group.Key.Name.Length > 0 ? group.Key.Name : "props";
            if (walls.Positions.Count > 0) AddCollider(collision, $"obj_{name}#{group.Key.Group:000}", walls.ToMesh("walls"));
        }
    }

    void AddTouchPlaces()
    {
        const float Reach = 18;
        var props = new PropMesh(terrain);
        foreach (var prop in layout.Props.Where(p => p.Touch >= 0))
        {
            var place = root.AddChild($"Town_{prop.Touch}");
            place.Layer = TouchLayer;
            place.Transform.LocalPosition = props.PointOf(prop);
            place.Add<SphereCollider>().Radius = Reach;
        }
    }

    static void AddCollider(SceneObject parent, string name, Mesh mesh)
    {
        var o = parent.AddChild(name);
        o.Layer = CollisionLayer;
        o.Add<MeshCollider>().Mesh = mesh;
    }

    void AddLights()
    {
        var lights = root.AddChild("Light").AddChild("Diffuse Lights");
        var air = layout.Air;
        AddLight(lights, "Key Light", air.Sun, air.SunAngles.X, -air.SunAngles.Y).CastsShadows = true;
        AddLight(lights, "Back Light", air.Back, 30, 180 - air.SunAngles.Y);
        AddLight(lights, "Fill Light", air.Back * new Color(0.6f, 0.6f, 0.6f), 20, 90 - air.SunAngles.Y);
        var props = new PropMesh(terrain);
        foreach (var prop in layout.Props.Where(p => p.Shines > 0))
        {
            var light = AddLight(lights.Parent!, "Flame", prop.Light, 0, 0);
            light.Transform.LocalPosition = Vector3.Transform(prop.Flame, props.PlaceOf(prop));
            (light.Kind, light.Range) = (LightKind.Point, prop.Shines);
        }
    }

    static Light AddLight(SceneObject parent, string name, Color color, float height, float heading)
    {
        var light = parent.AddChild(name).Add<Light>();
        light.Transform.LocalEulerAngles = new Vector3(height, heading, 0);
        light.Color = color;
        return light;
    }
}
