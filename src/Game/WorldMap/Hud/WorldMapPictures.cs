using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.WorldMap;

/// <summary>The pictures of the world map's HUD that differ by language.</summary>
public sealed class WorldMapPictures : DataAsset
{
    /// <summary>A name plate for each area.</summary>
    [Setting] public Sprite[] areaTextSprites { get; set; } = [];

    /// <summary>The endings of ordinal numbers, as <see cref="YearSuffix"/> counts them.</summary>
    [Setting] public Sprite[] yearModifiers { get; set; } = [];

    /// <summary>Those of the text language.</summary>
    public static WorldMapPictures Load() =>
        AssetBundleManager.LoadAssetBlock(ScreenSource.HudPictures, nameof(WorldMapPictures), typeof(WorldMapPictures)) as WorldMapPictures
        ?? throw new InvalidOperationException($"{ScreenSource.HudPictures} has no {nameof(WorldMapPictures)}");
}
