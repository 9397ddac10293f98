/*
 * Moves the opacity of the map's content to 1 or 0 and returns the Tween, so that the opening and
 * closing routines can wait for its end.
 */
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>Fades the flat map in and out.</summary>
public sealed class WorldMap2DAnimeController : Component
{
    const float alphaTime = 0.5f;
    const float DelaySeconds = 0.2f;

    [Setting] CanvasGroup contentGroup = null!;

    public Tween Show()
    {
        Owner.Active = true;
        return FadeTo(1);
    }

    public Tween Hide() => FadeTo(0);

    Tween FadeTo(float alpha) => contentGroup.FadeTo(alpha, alphaTime).After(DelaySeconds);
}
