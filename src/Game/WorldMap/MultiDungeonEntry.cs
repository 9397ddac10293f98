using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>Makes an open room for the dungeon that the caravan stands before, or that its ship has reached, and enters it.</summary>
public sealed class MultiDungeonEntry
{
    public const int DUNGEON_SWITCHING_HOUR = 4;
    public const RoomManager.JoinType DEFAULT_JOIN_MODE = RoomManager.JoinType.Anyone;
    public const int DEFAULT_CAPACITY = 4;
    public const int DEFAULT_RESERVE_TIME = 5;
    public const int DEFAULT_COMMENT_ID = 0;

    /// <summary>Frames that the core has for its fade before the stage is loaded.</summary>
    const int delayTime = 60;

    /// <summary>The core waits at the port for a stage, so every way ends in one: the room's, or the same alone.</summary>
    public static void LoadMultiDungeonFromShipMoved(string scriptName)
    {
        // Only the crossing itself takes no resume save: whatever is won from here on is saved when the caravan comes home.
        WorldMapDialog.ResumeSave_OptVAL = 0;
        var stageId = WorldMapDungeonStageIDGetter.GetStageID(scriptName);
        var port = OrvelEngine.Instance?.GetCurrentScriptName();
        Start(stageId, created: () => EnterLater(lost: Retry), failed: Retry);

        // The recovery from a lost room may have taken the player away meanwhile.
        void Retry()
        {
            if (OrvelEngine.Instance?.GetCurrentScriptName() == port) RetryVolcanoEntry(scriptName, stageId);
        }
    }

    /// <summary>Takes the auto-save, then makes the room.</summary>
    public static void StartMultiDungeonLoading(int stageScriptId, Action onSuccess, Action<ErrorCode> onFailure)
    {
        var autoSave = NetworkManager.Sequencer!.CreateAutoSave(isNewStart: true);
        autoSave.OnSaved += (code, api) =>
        {
            api.ClearAllActions();
            if (code == SaveLoadErrCode.OK) CreateRoom(stageScriptId, onSuccess, onFailure);
            else onFailure(ErrorCode.MatchingAutoSaveError);
        };
        autoSave.Save();
    }

    public static void StartSinglePlayOnFailedMultiPlay(string scriptName, int stageScriptId) =>
        OrvelEngine.Instance?.ChangeScript(scriptName, isNewGame: 0, stageScriptId * RoomManager.ScriptsPerStage, fadeOut: true);

    /// <summary>What the player is told when his room can't be made.</summary>
    public static TextId MessageOf(ErrorCode code) => code switch
    {
        ErrorCode.MatchingAutoSaveError => SystemText.AutoSave_CANCEL,
        _ when NetworkManager.IsOtherServer => NetworkManager.Unreachable,
        ErrorCode.MatchingNetworkError => SystemText.A12,
        _ => RoomRefusals.TextOf(code) ?? MultiMatchingText.NetworkError,
    };

    /// <param name="callback">Runs when the room stands.</param>
    /// <param name="onFailed">Runs instead, when the player has read why not.</param>
    public void InitStart(int location, bool isSpecialDungeon, Action callback, Action onFailed)
    {
        if (FindObstacle(location, isSpecialDungeon) is { } reason)
        {
            WorldMapDialogs.Tell(GameConnectionManager.Instance, reason, onFailed);
            return;
        }
        Start(WorldMapDungeonStageIDGetter.GetStageID(location, isSpecialDungeon), failed: onFailed, created: () =>
        {
            callback();
            EnterLater(lost: null);
        });
    }

    internal static void ChangeToRoomsStage() =>
        OrvelEngine.Instance?.ChangeScript(RoomManager.StageName, isNewGame: 0, RoomManager.StageId, fadeOut: true);

    static TextId? FindObstacle(int location, bool isSpecialDungeon)
    {
        if (NetworkManager.WebApi?.ForcedUpdateClient == true) return SystemText.A15;
        if (!NetworkManager.CheckNetwork()) return SystemText.A12;
        if (NetworkManager.IsClosed) return NetworkManager.Unreachable;
        var today = GameDay.Of(NetworkManager.ServerTime);
        if (isSpecialDungeon && SpecialDungeonFreeWeekDays.GetFreeWeekdaysAtLevel(location)?.Contains(today) != true)
            return LevelEntryDialogText.DifferentWeekday;
        return null;
    }

    static void Start(int stageId, Action created, Action failed) => ServiceManager.RequestNetworkConnectionAsync(
        RequestNetworkMode.StartSession, GameConnectionManager.Instance?.Owner,
        _ => StartMultiDungeonLoading(
            stageId, created, code => WorldMapDialogs.Tell(GameConnectionManager.Instance, MessageOf(code), failed)),
        _ => failed());

    static void CreateRoom(int stageId, Action onSuccess, Action<ErrorCode> onFailure)
    {
        // Making the list tells the room's manager how far this caravan has come; after the stage the party chooses by that.
        _ = new StageManager.ReachableStage(bMulti: true);
        var settings = new MatchingManager
        {
            StageId = stageId,
            JoinType = DEFAULT_JOIN_MODE,
            Capacity = DEFAULT_CAPACITY,
            ReserveTime = DEFAULT_RESERVE_TIME,
            CommentId = DEFAULT_COMMENT_ID,
            EasyCreation = true,
        };
        ConnectingDisplay.Display(isDialog: true);
        NetworkManager.GameConnection!.CreateRoom(settings, () => End(ErrorCode.None), errorId => End((ErrorCode)errorId), config: null);

        void End(ErrorCode code)
        {
            ConnectingDisplay.Hide();
            if (code == ErrorCode.None) onSuccess();
            else onFailure(code);
        }
    }

    static void EnterLater(Action? lost) => AnimationUtils.Instance?.CallAfterFrames(delayTime, () =>
    {
        if (NetworkManager.GameConnection is { IsRoomConnected: true }) ChangeToRoomsStage();
        else lost?.Invoke();
    });

    static void RetryVolcanoEntry(string scriptName, int stageId) => WorldMapDialogs.Offer(
        MultiMatchingText.ContinueRetry, remedy: MenuText.Yes, taken: () => LoadMultiDungeonFromShipMoved(scriptName), leave: MenuText.No,
        left: () =>
        {
            ConnectingDisplay.Hide();
            AnimationUtils.Instance?.CallAfterFrames(delayTime, () => StartSinglePlayOnFailedMultiPlay(scriptName, stageId));
        });
}
