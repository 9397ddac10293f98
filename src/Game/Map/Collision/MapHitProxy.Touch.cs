/*
 * Answers with the id of the touched place on the world map, or NoPlace. A place clicked in the
 * interface goes before a ray cast from the finger, and a running tutorial filters the result.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Map;

// Which place of the world map the player touches.
partial class MapHitProxy
{
    const int NoPlace = -1;
    const int TutorialPlace = 100;
    const float TouchReach = 5000;

    public static int GetTouchObjectId()
    {
        var hud = WorldMapUIController.Instance;
        var clicked = hud?.TakeClickedPlace();
        if (ApplicationController.Instance is { } application && application.GetTutorialFlag())
            return TouchedInTutorial(application, clicked);
        // Without a clicked place, a touch on the interface stops the ray, so nothing behind it is
        // picked.
        return clicked ?? (hud?.IsTouchUI() == true ? NoPlace : TouchedPlace());
    }

    static int TouchedInTutorial(ApplicationController application, int? clicked)
    {
        if (application.GetTutorialLoadingFlag())
        {
            Current.Log.Info("チュートリアル表示前のため判定無効");
            return NoPlace;
        }
        var id = clicked ?? TouchedPlace();
        // During the tutorial 100 passes, while 7 is logged and becomes -1.
        if (id is NoPlace or TutorialPlace) return id;
        Current.Log.Info($"入力値:{id} チュートリアル中のため100以外は無効");
        return NoPlace;
    }

    static int TouchedPlace()
    {
        if (GetTouchObjectRay.Instance is not { } finger || !finger.GetRay(out var ray)) return NoPlace;
        if (!MapLayers.Space.RayCast(ray.Origin, ray.Direction, TouchReach, MapLayers.TouchableMask, out var hit)) return NoPlace;
        // A missing engine gives NoPlace, and ids below -1 are raised to -1.
        return Math.Max(OrvelEngine.Instance?.GetTouchObjectId(hit.Collider) ?? NoPlace, NoPlace);
    }
}
