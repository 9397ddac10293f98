using Velmor.Engine;

namespace Velmor.Game.Hud;

static class Sliding
{
    /// <summary>Moves along the parent's x alone.</summary>
    internal static Tween SlideTo(this Transform place, float x, float seconds) =>
        place.Owner.Tween(() => place.LocalPosition.X, at => place.LocalPosition = place.LocalPosition with { X = at }, x, seconds);
}
