/*
 * Unpacks the core's requests for scripts, maps and effects and forwards them to the engine or the
 * world map loader. Each record is a pointer into a fixed layout and is read during the call.
 * Methods that return a long pass back the number of the task, or 0 when the object that would do
 * the work doesn't exist.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.WorldMap;

namespace Velmor.Game.CoreBridge;

// Scripts, maps and effects. What takes time answers with a task, which the core asks about in later frames.
unsafe partial class GameProxy
{
    public static void ChangeScript(nint record)
    {
        var change = (ChangeScriptParam*)record;
        OrvelEngine.Instance?.ChangeScript(FixedText.Read(change->filename), change->isNewGame, change->stageId);
    }

    public static long ChangeMap(nint record)
    {
        var map = (ChangeMapParam*)record;
        // Any value other than 0 asks for the effects as well.
        return OrvelEngine.Instance?.ChangeMap(map->stage, map->zone, map->shouldLoadEffect != 0) ?? 0;
    }

    public static long LoadMapAsync(nint record)
    {
        var map = (LoadMapParam*)record;
        return OrvelEngine.Instance?.LoadMapAsync(map->stage, map->zone) ?? 0;
    }

    public static void SetActiveScene(int stage, int zone) => OrvelEngine.Instance?.SetActiveScene(stage, zone);

    public static long LoadEffectAsync(nint record)
    {
        var map = (LoadEffectParam*)record;
        return OrvelEngine.Instance?.LoadEffect(map->stage, map->zone) ?? 0;
    }

    public static long WaitForEffectLoaded(nint _) => OrvelEngine.Instance?.WaitForEffectLoaded() ?? 0;

    public static long LoadWorldMapData(nint record) => WorldMapAssetLoader.Instance?.LoadWorldMapData(record) ?? 0;

    /// <summary>1 when the room plays another script than this client.</summary>
    public static int NeedsToChangeMap()
    {
        // While the party restarts, the answer is 0 whatever the script names are. Without party
        // info the pattern doesn't match and the names are compared.
        if (RoomManager.MyPartyInfo is { status: RoomManager.RoomStatus.Restart }) return 0;
        return OrvelEngine.Instance?.GetCurrentScriptName() != RoomManager.StageName ? 1 : 0;
    }

    public static void SetBattleStageInfo(int type, int info) => OrvelEngine.Instance?.SetBattleStageInfo(type, info);
}
