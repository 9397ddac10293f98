/*
 * Casts a ray from the cursor through the main camera against the painting layer and answers
 * whether it met fur, something else or nothing. A hit gives the core its point; with the Paint
 * flag, a hit on fur is also turned into texture coordinates, brushed and shown.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// Where the cursor meets the mascot.
partial class ZibPaintController
{
    /// <summary>
    /// ZibPaintProxy hands these numbers to the core as integers.
    /// </summary>
    public enum Pick
    {
        Nothing = -1,
        Elsewhere = 0,
        Fur = 1,
    }

    public Pick PickZibFur(ref ZibPaintPickParam param)
    {
        var flags = (PaintFlag)param.flags;
        // Comes before the checks, so the scissors move even where the ray meets nothing.
        if ((flags & PaintFlag.Alpha) != 0) UpdateScissorsAnime();
        if (touchIgnore || currentMode == Mode.ViewMode || UICamera.Instance is null || Current.MainCamera is not { } camera)
            return Pick.Nothing;
        var ray = camera.ViewportRay(CursorInView);
        if (!CollisionSpace.Of(World).RayCast(ray.Origin, ray.Direction, camera.Far, Zib.PaintingMask, out var hit, ignoreTriggers: true))
            return Pick.Nothing;

        param.point = hit.Point;
        param.point.CorrectPositionForOrvel();
        if (targetZibbo is not { } mascot || !mascot.IsPaintFurObject(hit.Collider)) return Pick.Elsewhere;
        if (hit.Triangle < 0 || mascot.GetPaintFurMesh() is not { } mesh)
        {
            World.Log.Error("三角形Indexを取得できない！");
            return Pick.Elsewhere;
        }
        if ((flags & PaintFlag.Paint) == 0) return Pick.Fur;

        var color = new FurPixel(param.color[0], param.color[1], param.color[2], param.color[3]);
        mascot.UpdateZibboTexture(FurBrush.Brush(ref param, color, TriangleTexture.GetTextureUV(hit, mesh)));
        return Pick.Fur;
    }
}
