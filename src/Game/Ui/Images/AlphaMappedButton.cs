using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A button that takes presses only where its map is opaque. Its pivot lies in its middle.</summary>
public sealed class AlphaMappedButton : Button, IHitFilter
{
    [Setting] SpriteAlphaMapAsset alphaMap = null!;

    public bool Accepts(Vector2 screen, Canvas canvas)
    {
        if (!canvas.TryScreenToLocal(screen, Rect, out var local)) return false;
        var part = (local + Rect.Size / 2) / Rect.Size;
        return alphaMap.IsHit((int)(part.X * alphaMap.width), (int)(part.Y * alphaMap.height));
    }
}
