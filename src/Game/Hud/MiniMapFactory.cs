namespace Velmor.Game.Hud;

/// <summary>Sets the minimap up for each new map.</summary>
public sealed class MiniMapFactory
{
    // WAITS: MiniMapFactory.Instance
    public static MiniMapFactory? Instance => null;

    // WAITS: MiniMapFactory.InitializeMiniMap
    public void InitializeMiniMap(int stage, int zone, string nextSceneName, MinimapAsset asset) { }
}
