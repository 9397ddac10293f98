using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Four small stages, each seen by a camera that draws into a picture on the table.</summary>
public sealed class FourCameras : GalleryScene
{
    static readonly int AlphaRatio = ShaderProperty.Id("_AlphaRatio");

    PaperKit kit = null!;

    public override string Name => "Cameras";

    public override void Build(World world)
    {
        kit = new PaperKit(world);
        var table = kit.AddTable(world);
        // The cameras draw the pictures; this one only wipes the screen.
        world.AddObject("Screen").Add<Camera>().CullingMask = 0;
        SetLight(world);

        var runner = AddStage(world, table, "Under way", 40, 40);
        Animate(AddFigure(runner, "c100", 0, 60), "run");

        var pond = AddStage(world, table, "A large guest", 980, 40);
        var guest = AddFigure(pond, "m020", 0, 20);
        guest.Transform.LocalScale = new Vector3(0.65f);
        Animate(guest, "stand");

        var mirror = AddStage(world, table, "Left and right", 40, 555);
        Animate(AddFigure(mirror, "c300", -9, 60), "walk");
        var twin = AddFigure(mirror, "c300", 9, -60);
        Animate(twin, "walk");
        twin.Transform.LocalScale = new Vector3(-1, 1, 1);

        var ghosts = AddStage(world, table, "Nearly gone", 980, 555);
        for (var i = 0; i < 4; i++)
        {
            var ghost = AddFigure(ghosts, "c200", i * 9 - 14, 30);
            ghost.Transform.LocalPosition += new Vector3(0, 0, i * 7 - 10);
            Animate(ghost, "stand");
            Fade(ghost, 1 - i * 0.25f);
        }
    }

    static void SetLight(World world)
    {
        var sun = world.AddObject("Sun").Add<Light>();
        (sun.CastsShadows, sun.Color) = (true, new Color32(0x9C, 0x8C, 0x6C));
        sun.Transform.LocalEulerAngles = new Vector3(42, -35, 0);
        var air = DrawingSystem.Of(world).Surroundings;
        (air.Ambient, air.FogColor) = (new Color32(0x71, 0x6C, 0x82), new Color32(0xBF, 0xDC, 0xE0));
        (air.HasFog, air.FogStart, air.FogEnd, air.ShadowDistance) = (true, 70, 170, 170);
    }

    /// <summary>A piece of ground far from the others, and the picture in which it shows.</summary>
    SceneObject AddStage(World world, SceneObject table, string heading, float x, float y)
    {
        var stage = world.AddObject(heading);
        stage.Transform.Position = new Vector3(x * 5, 0, y * 5);
        var ground = stage.AddChild("Ground").Add<MeshRenderer>();
        (ground.Mesh, ground.Materials) = (Ground(), [new Material("Standard")]);
        ground.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), new Color32(0x9C, 0xBF, 0x6A));

        var camera = stage.AddChild("Camera").Add<Camera>();
        (camera.Target, camera.Background, camera.FieldOfView) = (new RenderTexture(820, 360) { Samples = 4 }, new Color32(0xBF, 0xDC, 0xE0), 30);
        camera.Transform.LocalPosition = new Vector3(0, 24, -62);
        camera.Transform.LookAt(stage.Transform.Position + new Vector3(0, 8, 0));

        var shown = kit.AddSheet(table, heading, x, y, 900, 480).AddChild("Picture").Add<RawImage>();
        shown.Texture = camera.Target;
        PaperKit.PlaceFromTop(shown.Rect, 40, 80, 820, 360);
        return stage;
    }

    static SceneObject AddFigure(SceneObject stage, string model, float x, float heading)
    {
        var world = stage.World;
        var figure = world.Copy(world.Get<Bundles>().Load(model).Load<Template>(model)!.Root, stage);
        figure.Transform.LocalPosition = new Vector3(x, 0, 0);
        figure.Transform.LocalEulerAngles = new Vector3(0, 180 + heading, 0);
        return figure;
    }

    /// <summary>Lets a figure move; each tribe shares the motions of its first.</summary>
    static void Animate(SceneObject figure, string motion)
    {
        var (bundles, model) = (figure.World.Get<Bundles>(), figure.Name[..4]);
        var clips = bundles.Load(bundles.Exists($"{model}_anim") ? $"{model}_anim" : $"{model[..2]}00_anim");
        var player = figure.Children[0].Add<ClipPlayer>();
        player.Clip = clips.Load<AnimationClip>(motion);
        player.Play();
    }

    static void Fade(SceneObject figure, float alpha)
    {
        var renderers = new List<Renderer>();
        figure.Collect(renderers);
        foreach (var material in renderers.SelectMany(r => r.OwnMaterials()).OfType<Material>())
        {
            material.Shader = alpha < 1 ? "qarn/Character/CharacterBaseShader_Phong_Translucent" : "qarn/Character/CharacterBaseShader_Phong";
            material.SetFloat(AlphaRatio, alpha);
        }
    }

    static Mesh Ground()
    {
        const float half = 400;
        Vector3[] corners = [new(-half, 0, -half), new(-half, 0, half), new(half, 0, half), new(half, 0, -half)];
        return new Mesh
        {
            Name = "Ground",
            Positions = corners,
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            Submeshes = [[0, 1, 2, 0, 2, 3]],
            Bounds = Bounds.Around(corners),
        };
    }
}
