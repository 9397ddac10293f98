using Velmor.Game.CoreBridge;
using Velmor.Game.Session;

namespace Velmor.Game.Actors;

/// <summary>Where monsters go without swinging hair and tails, to save the work.</summary>
static class SecondaryMotionCut
{
    /// <summary>A script without models means all of its monsters.</summary>
    static readonly (string Script, string[] Models)[] DynCut_BlackList_PLS =
    [
        ("gob_m_0", []),
        ("gob_m_1", []),
        ("city_1", ["m005"]),
    ];

    public static bool Applies(string monster)
    {
        if (OrvelEngine.Instance is not { } driver) return false;
        var inRoom = !RoomManager.IsSingleMode;
        foreach (var (script, models) in DynCut_BlackList_PLS)
            if (script == driver.GetCurrentScriptName()) return inRoom || models.Length == 0 || models.Contains(monster);
        return inRoom && !driver.CheckBossStage();
    }
}
