using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.WorldMap.WorldMapDungeonStageIDGetter;

namespace Velmor.Game.Sync;

// Which stages there are, and which of them can be played.
partial class StageManager
{
    /// <summary>What the names of its scripts begin with; empty for a number that no stage has.</summary>
    public static string GetStageFileName(int fileId) => StageFileNames.Find(fileId) ?? "";

    /// <summary>The special stage that belongs to an ordinary one, or -1.</summary>
    public static int NomaToMod_StageNo(int stage) => stage switch
    {
        2 or 3 => stage + 34,
        >= 14 and <= 16 => stage + 24,
        >= 23 and <= 30 => stage + 18,
        _ => -1,
    };

    /// <summary>The stage at a place of the world map, or -1.</summary>
    public static int WM_LocNoToStageNo(int location) => GetDungeonStageID(location);

    /// <summary>The stages that the caravan can reach now. Making the list also tells the room's manager.</summary>
    public sealed class ReachableStage
    {
        const int MostStages = 50;
        const int Closed = -1;

        readonly HashSet<int> activated;

        /// <param name="bMulti">For playing together, where the special stages have their days.</param>
        public ReachableStage(bool bMulti)
        {
            ListupBase = [.. Offered()];
            activated = [.. ListupBase];
            var isCleared = IsGameClear();
            var now = NetworkManager.ServerTime;
            Listup = ListupBase.ConvertAll(stage => IsStagePlayable(stage, isCleared, bMulti, now) ? stage : Closed);

            RoomManager.SetReachableStageFLG(Listup);
            RoomManager.SetClearStageFLG();
            RoomManager.InitPlayerStageFLG(false);
        }

        public List<int> ListupBase { get; }

        /// <summary>The same list, with -1 in the place of each stage that can't be played now.</summary>
        public List<int> Listup { get; }

        /// <summary>What the core has for rooms; the comet only once it is open.</summary>
        public static IEnumerable<int> Offered()
        {
            var stages = new int[MostStages];
            QuendPluginIF.Orvel_GetReachableStage(stages);
            return stages.Where(stage => stage is not (Closed or 0)).Distinct();
        }

        public static bool IsGameClear() => IsSet(GlobalWord.Completed);

        public static bool HasXtalSPChanged() => IsSet(GlobalWord.CometOpen);

        /// <summary>An invitation leads also to where the caravan has not been, but for the last stage and the special ones.</summary>
        public bool EnabledStage(int stageId, bool isInvited) =>
            !isInvited ? activated.Contains(stageId)
            : stageId == (int)ORVELCORE_STAGEID.skyvo ? HasXtalSPChanged()
            : !HasDays(stageId) || IsGameClear();

        internal static bool IsStagePlayable(int stage, bool isCleared, bool bMulti, DateTime now) => HasDays(stage)
            ? isCleared && (!bMulti || SpecialDungeonFreeWeekDays.GetFreeWeekdaysAtStageId(stage)!.Contains(GameDay.Of(now)))
            : stage != (int)ORVELCORE_STAGEID.skyvo_m;

        static bool HasDays(int stage) => (ORVELCORE_STAGEID)stage is >= ORVELCORE_STAGEID.swamp_m and <= ORVELCORE_STAGEID.city_m;

        static bool IsSet(int word)
        {
            Span<long> words = stackalloc long[SaveDataConst.ORVEL_GLOBAL_MAX];
            QuendPluginIF.Orvel_ReadGlobalTBL(words);
            return words[word] == 1;
        }
    }
}
