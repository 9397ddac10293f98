using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Map;
using Velmor.Game.Sound;

namespace Velmor.ContentBuilder.Places;

/// <summary>Puts the scene of a place together: land, props, walls and lights, with the ids by which the core finds them.</summary>
public sealed class PlaceScene
{
    const int LargestPicture = 2400;
    const float PixelsPerUnit = 6;

    readonly BundleMaker bundle;
    readonly Layout layout;
    readonly Terrain terrain;
    readonly PropMesh props;
    readonly SceneObject root;
    readonly List<Piece> pieces = [];

    PlaceScene(BundleMaker bundle, Layout layout)
    {
        (this.bundle, this.layout, terrain) = (bundle, layout, new Terrain(layout));
        props = new PropMesh(terrain);
        root = bundle.World.AddTemplate(bundle.Bundle);
    }

    /// <summary>Adds the scene that a layout file draws; the scene is called like the bundle.</summary>
    public static void Pack(BundleMaker bundle, string file)
    {
        var scene = new PlaceScene(bundle, Layout.Parse(file, bundle.ReadText(file)));
        scene.AddLand();
        scene.AddWater();
        scene.AddProps();
        scene.AddWalls();
        scene.AddTouchPlaces();
        scene.AddHearer();
        scene.AddCamera();
        scene.AddLightsAndTables();
        bundle.Add(bundle.Bundle, new SceneContent([scene.root, EffectProfile.Of(bundle, scene.layout.Air)]));
    }

    void AddLand()
    {
        var painted = new Material(PlaceMaterials.Shader) { Name = "land" };
        painted.SetTexture(ShaderPropertyToID.MainTex,
            TerrainPicture.Paint(layout, terrain, (int)MathF.Min(LargestPicture, layout.Seen.Size.X * PixelsPerUnit)));
        painted.SetFloat(ShaderProperty.Id("_OutlineWidth"), 0);
        var land = root.AddChild("land");
        Show(land.AddChild("beyond"), Horizon.Around(layout, terrain), [PlaceMaterials.Land(bundle)], ShadowCasting.Off);
        var meshes = new TerrainMesh(layout, terrain);
        foreach (var mesh in meshes.Sectors()) pieces.Add(new(AddSector(land, mesh, [painted])) { IsLand = true });
        if (meshes.Reflecting() is { } floor) MirrorFloor.Add(land, floor, painted);
    }

    void AddWater()
    {
        if (Shallow.Over(layout, terrain) is { } shallow)
            Show(root.AddChild("shallow"), shallow, [Shallow.Material(bundle)], ShadowCasting.Off);
        if (layout.IsOlder || Ripples.Over(layout, terrain) is not { } mesh) return;
        var water = root.AddChild("tex_animation");
        Show(water, mesh, [Ripples.Material(bundle)], ShadowCasting.Off);
        pieces.Add(new(water) { IsLand = true, Pictures = Ripples.Animation(bundle) });
    }

    void AddProps()
    {
        var ornaments = root.AddChild("ornaments");
        foreach (var (mesh, surfaces) in props.Melted(layout.Props))
            pieces.Add(new(AddSector(ornaments, mesh, MaterialsOf(surfaces))) { MeshId = Piece.FadingMesh });
        var named = root.AddChild("orvel_objects");
        foreach (var same in layout.Props.Where(p => p.Name.Length > 0).GroupBy(p => p.Name)) AddNamed(named.AddChild(same.Key), [.. same]);
    }

    /// <summary>The holder stands where the first prop does; the body below it is what moves, and takes its walls along.</summary>
    void AddNamed(SceneObject holder, Prop[] parts)
    {
        var first = parts[0];
        holder.Transform.LocalPosition = props.PointOf(first);
        holder.Transform.LocalEulerAngles = new Vector3(0, -first.Facing, 0);
        var body = holder.AddChild($"obj_{first.Name}_at");
        var (mesh, surfaces) = props.Together(parts, holder.Transform.WorldToLocal);
        Show(body, mesh, MaterialsOf(surfaces), ShadowCasting.On);
        pieces.Add(new(body) { Id = first.Id, MeshId = Piece.FadingMesh, Effect = first.Effect, Motion = first.Motion, Spin = first.Spin });
        AddWallsOf(parts, body, first.Name);
    }

    /// <summary>The map switches off what the camera doesn't see. The shadow stands apart, so that it stays.</summary>
    static SceneObject AddSector(SceneObject parent, Mesh mesh, Material[] materials)
    {
        var sector = parent.AddChild(parent.Name);
        Show(sector, mesh, materials, ShadowCasting.Off);
        Show(sector.AddChild("shadow"), mesh, materials, ShadowCasting.Only);
        return sector;
    }

    static void Show(SceneObject o, Mesh mesh, Material[] materials, ShadowCasting shadow)
    {
        var renderer = o.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Materials, renderer.ShadowCasting) = (mesh, [.. materials], shadow);
    }

    Material[] MaterialsOf(Surface[] surfaces) => [.. surfaces.Select(s => PlaceMaterials.For(bundle, s))];

    void AddWalls()
    {
        var collision = root.AddChild("collision");
        foreach (var (group, mesh) in new TerrainMesh(layout, terrain).Collisions()) AddCollider(collision, "ground", group, mesh);
        AddWallsOf(layout.Props.Where(p => p.Name.Length == 0), collision, "props");
    }

    void AddWallsOf(IEnumerable<Prop> standing, SceneObject parent, string name)
    {
        foreach (var group in standing.GroupBy(p => p.Group))
        {
            var walls = new Shell();
            foreach (var prop in group)
                if (prop.Wall is { } wall) walls.Add(wall, props.PlaceOf(prop) * parent.Transform.WorldToLocal);
            if (walls.Positions.Count > 0) AddCollider(parent, name, group.Key, walls.ToMesh("walls"));
        }
    }

    /// <summary>Older maps read the collision group from the three digits behind the name.</summary>
    void AddCollider(SceneObject parent, string name, int group, Mesh mesh)
    {
        var o = parent.AddChild($"obj_{name}#{group:000}");
        o.Layer = MapLayers.Solid;
        o.Add<MeshCollider>().Mesh = mesh;
        pieces.Add(new(o) { Group = group });
    }

    void AddTouchPlaces()
    {
        const float Reach = 18;
        foreach (var prop in layout.Props.Where(p => p.Touch >= 0))
        {
            var place = root.AddChild($"Town_{prop.Touch}");
            place.Layer = MapLayers.Touchable;
            place.Transform.LocalPosition = props.PointOf(prop);
            place.Add<SphereCollider>().Radius = Reach;
        }
    }

    /// <summary>In a staged scene, the loops that reach the middle of the place are heard there, wherever the camera goes.</summary>
    void AddHearer()
    {
        const float EarHeight = 10;
        var hearer = root.AddChild(AudioManager.HearerName);
        hearer.Tag = AudioManager.HearerTag;
        hearer.Transform.LocalPosition = new Vector3(0, EarHeight, 0);
    }

    /// <summary>Stages join the game's scene and only add to its camera; the world map replaces all scenes, and brings its own.</summary>
    void AddCamera()
    {
        var isWorldMap = bundle.Bundle.StartsWith($"stg{Define.WorldMapStgId:000}", StringComparison.Ordinal);
        var camera = bundle.Get<Template>(isWorldMap ? "resources:MainCamera" : "resources:HintMeterCamera");
        bundle.World.CopyTemplate(camera.Root).SetParent(root, keepWorldPlacement: false);
    }

    void AddLightsAndTables()
    {
        var lights = root.AddChild("Light");
        var diffuse = AddDiffuseLights(lights.AddChild("Diffuse Lights"), layout.Air);
        Light[] flames = [.. layout.Props.Where(p => p.Shines > 0).Select(p => AddFlame(lights, p))];
        if (layout.IsOlder) OlderMapTable.Add(root, pieces, diffuse, flames);
        else MapObjectTable.Add(root, pieces, diffuse, flames.Zip(layout.Props.Where(p => p.Shines > 0).Select(p => p.Id)));
    }

    static Light[] AddDiffuseLights(SceneObject parent, Air air)
    {
        var key = Add(Define.DiffuseLightType.Key, air.Sun, air.SunAngles.X, 0);
        key.CastsShadows = true;
        var fill = air.Back * new Color(0.6f, 0.6f, 0.6f);
        return [key, Add(Define.DiffuseLightType.Back, air.Back, 30, 180), Add(Define.DiffuseLightType.Fill, fill, 20, 90)];

        Light Add(Define.DiffuseLightType type, Color color, float height, float fromSun)
        {
            var light = parent.AddChild(Define.GetDiffuseLightName(type)).Add<Light>();
            light.Transform.LocalEulerAngles = new Vector3(height, fromSun - air.SunAngles.Y, 0);
            light.Color = color;
            return light;
        }
    }

    Light AddFlame(SceneObject parent, Prop prop)
    {
        var light = parent.AddChild("Flame").Add<Light>();
        light.Transform.LocalPosition = Vector3.Transform(prop.Flame, props.PlaceOf(prop));
        (light.Kind, light.Range, light.Color) = (LightKind.Point, prop.Shines, prop.Light);
        return light;
    }
}
