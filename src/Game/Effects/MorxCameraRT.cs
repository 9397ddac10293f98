using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets a camera that draws into a texture draw effects.</summary>
// WAITS: MorxCameraRT
public sealed class MorxCameraRT : Component
{
    public List<eDrawLayer> DrawLayersBefore { get; set; } = [];

    public List<eDrawLayer> DrawLayersSnapshot { get; set; } = [];

    public List<eDrawLayer> DrawLayersAfter { get; set; } = [];
}
