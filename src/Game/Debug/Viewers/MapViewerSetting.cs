using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>What the map viewer's first screen hands on to the viewer.</summary>
public sealed class MapViewerSetting : Singleton<MapViewerSetting>
{
    /// <summary>Units a frame.</summary>
    public float PlayerSpeed { get; set; } = 0.8f;

    /// <summary>The scene of the map; empty while none is chosen.</summary>
    public string Stage { get; set; } = "";
}
