using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>A map's scene and its bundle have the same name, made of stage and zone.</summary>
static class MapNames
{
    public const int WorldMapStage = 33;

    /// <summary>The stage that the core asks for when it wants no map.</summary>
    public const int EmptyStage = 999;

    public const string EmptyScene = "stg999map000";

    const string Prefix = "stg";

    /// <summary>All zones of this stage play on one map.</summary>
    const int StageWithOneMap = 12;

    public static string Of(int stage, int zone) => $"{Prefix}{stage:D3}map{(stage == StageWithOneMap ? 0 : zone):D3}";

    public static bool IsMap(Scene scene) => scene.Name.StartsWith(Prefix, StringComparison.Ordinal);

    /// <summary>Whether the map joins the game scene. The others replace all scenes.</summary>
    public static bool IsStageMap(int stage) => stage is not (WorldMapStage or EmptyStage);
}
