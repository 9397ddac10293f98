using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

public static class MorxCameraExtension
{
    /// <summary>Lets a camera draw the effects of one layer and no others.</summary>
    public static void DrawOnlyEffectsOf(this Camera camera, eDrawLayer layer)
    {
        camera.Get<MorxCamera>()?.DrawLayerTable = [layer];
        if (camera.Get<MorxCameraRT>() is not { } effects) return;
        effects.DrawLayersBefore = [];
        effects.DrawLayersSnapshot = [];
        effects.DrawLayersAfter = [layer];
    }

    /// <summary>The place before a camera, and the scale, at which an effect of this size shows under a point of the screen.</summary>
    public static (Vector3 Place, float Scale) PlaceTouch(this Camera camera, Vector2 touch, float distance, float size)
    {
        var screen = DrawingSystem.Of(camera.World).ScreenSize;
        var slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        var (halfHeight, scale) = camera.IsOrthographic
            ? (camera.OrthographicSize, size / camera.OrthographicSize)
            : (slope * MathF.Abs(distance), slope * size);
        var reach = new Vector2(MathF.Max(camera.Aspect, screen.Aspect), MathF.Max(1, camera.Aspect / screen.Aspect)) * halfHeight;
        return (new Vector3((2 * touch / new Vector2(screen.Width, screen.Height) - Vector2.One) * reach, 0), scale);
    }
}
