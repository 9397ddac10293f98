/*
 * Shows four groups of animated figures at once, each as a picture on its own sheet. AddStage lays
 * a patch of ground in the world, gives it a camera that draws into a render texture, and hangs
 * that texture on a sheet of the table. It returns the stage, so what Build adds beneath it
 * appears in that picture. Light and fog are set once for the whole world.
 */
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
        Meadow.SetLight(world);

        var runner = AddStage(world, table, "Under way", 40, 40);
        runner.AddFigure("c100", 0, 60).Animate("run");

        var pond = AddStage(world, table, "A large guest", 980, 40);
        var guest = pond.AddFigure("m020", 0, 20);
        guest.Transform.LocalScale = new Vector3(0.65f);
        guest.Animate("stand");

        var mirror = AddStage(world, table, "Left and right", 40, 555);
        mirror.AddFigure("c300", -9, 60).Animate("walk");
        var twin = mirror.AddFigure("c300", 9, -60);
        twin.Animate("walk");
        // Scaling X by -1 mirrors the figure, which otherwise has the model and walk of its
        // neighbour.
        twin.Transform.LocalScale = new Vector3(-1, 1, 1);

        var ghosts = AddStage(world, table, "Nearly gone", 980, 555);
        for (var i = 0; i < 4; i++)
        {
            var ghost = ghosts.AddFigure("c200", i * 9 - 14, 30);
            ghost.Transform.LocalPosition += new Vector3(0, 0, i * 7 - 10);
            ghost.Animate("stand");
            // The alphas run 1, 0.75, 0.5 and 0.25, so the first figure keeps the opaque shader.
            Fade(ghost, 1 - i * 0.25f);
        }
    }

    /// <summary>A piece of ground far from the others, and the picture in which it shows.</summary>
    SceneObject AddStage(World world, SceneObject table, string heading, float x, float y)
    {
        var stage = world.AddObject(heading);
        // Five times the sheet's place keeps stages at least 2575 units apart (515 x 5), while
        // each ground reaches only 400 from its middle.
        stage.Transform.Position = new Vector3(x * 5, 0, y * 5);
        Meadow.AddGround(stage);

        var camera = stage.AddChild("Camera").Add<Camera>();
        // The same 820 x 360 as the picture below; another ratio would stretch the view.
        camera.Target = new RenderTexture(820, 360) { Samples = 4 };
        camera.Background = Meadow.Sky;
        camera.FieldOfView = 30;
        camera.Transform.LocalPosition = new Vector3(0, 24, -62);
        camera.Transform.LookAt(stage.Transform.Position + new Vector3(0, 8, 0));

        var shown = kit.AddSheet(table, heading, x, y, 900, 480).AddChild("Picture").Add<RawImage>();
        shown.Texture = camera.Target;
        PaperKit.PlaceFromTop(shown.Rect, 40, 80, 820, 360);
        return stage;
    }

    static void Fade(SceneObject figure, float alpha)
    {
        var renderers = new List<Renderer>();
        figure.Collect(renderers);
        // OfType also drops null entries, so an empty material slot is passed over.
        foreach (var material in renderers.SelectMany(r => r.OwnMaterials()).OfType<Material>())
        {
            material.Shader = alpha < 1
                ? "qarn/Character/CharacterBaseShader_Phong_Translucent"
                : "qarn/Character/CharacterBaseShader_Phong";
            material.SetFloat(AlphaRatio, alpha);
        }
    }
}
