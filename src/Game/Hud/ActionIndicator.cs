using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The prompt that floats over the spot where the player can act.</summary>
public sealed class ActionIndicator : Component
{
    // WAITS: ActionIndicator.Instance
    public static ActionIndicator? Instance => null;

    /// <summary>In the core's coordinates.</summary>
    // WAITS: ActionIndicator.SetPosition
    public void SetPosition(Vector3 position) { }
}
