using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The rain before the main camera.</summary>
public sealed class RainEffect : Component
{
    /// <summary>The core asks for rain.</summary>
    // WAITS: RainEffect.eventRainFlag
    public bool eventRainFlag;
}
