using Velmor.Game.CoreBridge;

namespace Velmor.Game.Hud;

/// <summary>The scripts in which the HUD differs, asked of the running one.</summary>
static class HudScripts
{
    public static bool IsPort => Script is "port_0" or "port_1" or "port_2";

    public static bool IsZibNest => Script is "zib_0";

    public static bool IsTutorial => Script is "tutorial_0";

    public static bool IsStream => Script is "stream_0" or "stream_1";

    public static bool IsLastArea => Script is "last_0" or "last_1" or "last_2" or "last_3" or "last_4" or "last_5";

    /// <summary>Where a member alone can send the mascot for the crystal.</summary>
    public static bool HasWorkForZib => Script is "river_0" or "skyvo_0";

    static string? Script => OrvelEngine.Instance?.GetCurrentScriptName();
}
