using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Finds the points of the stage in the HUD that lies over its picture.</summary>
static class StagePicture
{
    /// <summary>Where a point of the scene is seen, in the units of a part of the HUD; null without a camera or beside its eye.</summary>
    public static Vector2? Find(Vector3 point, Transform part)
    {
        if (Current.MainCamera is not { } camera) return null;
        var screen = Current.World.Get<UserInterface>().ScreenSize;
        var picture = UICamera.Instance?.View?.Rect.Size ?? screen;
        var onScreen = Fit(camera.WorldToViewport(point).AsVector2(), picture.X / picture.Y, screen.X / screen.Y) * screen;
        return float.IsFinite(onScreen.X + onScreen.Y) ? part.InverseTransformPoint(new Vector3(onScreen, 0)).AsVector2() : null;
    }

    /// <summary>From parts of the picture to parts of a screen of another shape, on which it stands between bars.</summary>
    public static Vector2 Fit(Vector2 point, float pictureRatio, float screenRatio)
    {
        var covered = Vector2.Min(new(pictureRatio / screenRatio, screenRatio / pictureRatio), Vector2.One);
        return point * covered + (Vector2.One - covered) / 2;
    }
}
