namespace Velmor.Game.WorldMap;

/// <summary>Loads the models and screens of the world map.</summary>
public sealed class WorldMapAssetLoader
{
    // WAITS: WorldMapAssetLoader.Instance
    public static WorldMapAssetLoader? Instance => null;

    // WAITS: WorldMapAssetLoader.Initalize
    public static void Initalize() { }

    // WAITS: WorldMapAssetLoader.OnWorldmapInitialized
    public static void OnWorldmapInitialized() { }

    // WAITS: WorldMapAssetLoader.LoadWorldMapData
    public long LoadWorldMapData(nint ptr) => 0;

    // WAITS: WorldMapAssetLoader.InitUserNameKeyboardMake
    public void InitUserNameKeyboardMake() { }

    // WAITS: WorldMapAssetLoader.InitVillageKeyboardMake
    public void InitVillageKeyboardMake() { }
}
