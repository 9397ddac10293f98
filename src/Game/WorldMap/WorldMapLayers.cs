namespace Velmor.Game.WorldMap;

/// <summary>The layers of the models that the world map's screens show through cameras of their own. The main camera sees none.</summary>
public static class WorldMapLayers
{
    public const int Diary = 17;
    public const int Ring = 19;

    /// <summary>The small pictures of the balloon, and all that waits to be shown.</summary>
    public const int Pictures = 21;
}
