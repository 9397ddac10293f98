/*
 * Checks which place id a touch in the middle of the screen yields, with a tagged camera looking
 * at one touchable sphere named after its place. The situation text switches the tutorial, loading
 * and interface states by the words it contains, before the touch is sent and the answer read.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;
using Velmor.Game.Save;
using Velmor.Game.Tests.Ui;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Tests.Map;

public class TouchedPlaceTests : HandsRun
{
    /// <summary>
    /// Place 7 is blocked by the interface or the tutorial and then gives -1. Place 100 gets
    /// through both at once, but not while the tutorial is loading.
    /// </summary>
    [Theory]
    [InlineData(7, "", 7)]
    [InlineData(7, "on the interface", -1)]
    [InlineData(7, "tutorial", -1)]
    [InlineData(100, "tutorial, on the interface", 100)]
    [InlineData(100, "tutorial, loading", -1)]
    public void A_touch_tells_the_place_below_it(int place, string situation, int answer)
    {
        var application = Controller.Add<ApplicationController>();
        application.SetTutorialFlag(situation.Contains("tutorial"));
        application.SetTutorialLoadingFlag(situation.Contains("loading"));
        Controller.Add<GetTouchObjectRay>();
        Controller.Add<WorldMapUIController>();
        Stick.Owner.Active = situation.Contains("interface");

        var camera = World.AddObject("Camera").Add<Camera>();
        camera.Owner.Tag = "MainCamera";
        camera.Target = new RenderTexture(320, 180);
        var town = World.AddObject($"Town_{place}");
        (town.Layer, town.Transform.Position) = (MapLayers.Touchable, new(0, 0, 50));
        OrvelEngine.AddTouchCollider(town.Add<SphereCollider>());

        var screen = DrawingSystem.Of(World).ScreenSize;
        Touch(WindowEventKind.TouchDown, screen.Width / 2f, screen.Height / 2f);
        Assert.Equal(answer, MapHitProxy.GetTouchObjectId());
    }
}
