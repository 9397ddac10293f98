using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>The caravan's mascot turns in the sun above the name of the game and the keys of the gallery.</summary>
public sealed class Welcome : GalleryScene
{
    const float DegreesPerSecond = 40;

    public override string Name => "Welcome";

    public override void Build(World world)
    {
        var camera = world.AddObject("Camera").Add<Camera>();
        camera.Background = Meadow.Sky;
        camera.FieldOfView = 30;
        camera.Transform.LocalPosition = new Vector3(0, 17, -46);
        camera.Transform.LookAt(new Vector3(0, 5, 0));
        Meadow.SetLight(world);

        var stage = world.AddObject("Stage");
        Meadow.AddGround(stage);
        var mascot = stage.AddFigure("n915", 0, 0);
        mascot.Animate("stand");
        mascot.Add<Turning>();
        AddTitle(world);
    }

    static void AddTitle(World world)
    {
        var kit = new PaperKit(world);
        var canvas = world.AddObject("Title").Add<Canvas>().Owner;
        canvas.Add<CanvasScaler>();
        var sheet = kit.AddImage(canvas, "Sheet", "Sheet", 480, 770, 960, 250).Owner;
        var name = kit.AddLabel(sheet, "Velmor ヴェルモア", 76, 40, 40, 880, 100);
        name.Font = kit.Strong;
        name.Align = HorizontalAlign.Center;
        var keys = kit.AddLabel(sheet, "Turn the pages with Q and E, walk with W A S D", 34, 40, 140, 880, 60);
        keys.Align = HorizontalAlign.Center;
        keys.Color = PaperKit.FadedInk;
    }

    sealed class Turning : Component
    {
        protected override void OnFrame() => Transform.LocalEulerAngles += new Vector3(0, DegreesPerSecond * World.Clock.Delta, 0);
    }
}
