using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets its camera draw effects.</summary>
// WAITS: MorxCamera
public sealed class MorxCamera : Component
{
    public List<eDrawLayer> DrawLayerTable { get; set; } = [eDrawLayer._04];
}
