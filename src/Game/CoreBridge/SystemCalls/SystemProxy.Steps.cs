using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Sync.StageManager.RoomLockFlags;

namespace Velmor.Game.CoreBridge;

// The steps of a script's start and end.
partial class SystemProxy
{
    const int GoOn = 0;
    const int HoldOn = 1;

    /// <summary>The core tells how far its script has come. An answer of 1 makes it wait and tell the same again.</summary>
    public static int OnInitializedStep(int step)
    {
        if (OrvelEngine.Instance is not { } engine) return GoOn;
        switch ((OrvelScriptStep)step)
        {
            case OrvelScriptStep.INIT_STAGE:
                return InitStage(engine, shouldWait: true);
            case OrvelScriptStep.INIT_STAGE_WITHOUT_WAITING:
                return InitStage(engine, shouldWait: false);
            case OrvelScriptStep.IN_GAME_START:
                // In this order: a member who only now counts as ready has the watchdogs switched off by that.
                StageManager.GameStart(isAll: true);
                Connection?.Monitoring = true;
                break;
            case OrvelScriptStep.WAIT_FINISH:
                FinishLoading(engine);
                break;
            case OrvelScriptStep.CHANGE_SCRIPT:
                FollowRoom(engine);
                break;
            case OrvelScriptStep.WAIT_RESTART when !RoomManager.InitContinueMode():
                OrvelEngine.SendSystemMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP,
                    (int)OrvelSyncMessage.MultiContinueSetup.LIQUIDATE_ROOM_CLOSE);
                break;
            case OrvelScriptStep.BEFORE_CLOSE_ROOM:
                RoomManager.InitClosingMode();
                break;
            case OrvelScriptStep.AFTER_CLOSE_ROOM:
                RoomManager.ClearClosingMode();
                break;
            case OrvelScriptStep.START_GAME_OVER:
                RoomManager.Lock = PrivateRoom | GameOverEnd;
                PublishRoomStatus();
                // A party may try again, or go elsewhere.
                StageFlagMessages.Send();
                break;
            case OrvelScriptStep.SEND_STEP_SCRIPT_LOADED:
                engine.NotifyScriptLoaded();
                break;
            case OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED:
                engine.NotifyScriptInitialized();
                break;
            case OrvelScriptStep.BOSS_DETH_STATE_SYNC_FAIL when Connection is { } connection:
                connection.Join_BossDeth_SyncErrorMSG = true;
                connection.LeaveForWorld();
                break;
        }
        return GoOn;
    }

    static int InitStage(OrvelEngine engine, bool shouldWait)
    {
        if (!RoomManager.IsSingleMode && engine.GetCurrentScriptName() != RoomManager.StageName && StageManager.IsFirstLogin) return HoldOn;
        engine.OnInitializedStage(shouldWait);
        NetworkManager.Sequencer?.UserUpdate.ChangeGameStatus(UserManager.GameStatus.InGame);
        return GoOn;
    }

    static void FinishLoading(OrvelEngine engine)
    {
        Current.World.GetOrNull<Bundles>()?.SweepThoroughly();
        // Much of the interface first shows in the middle of a fight.
        Current.World.GetOrNull<UserInterface>()?.Prepare();
        NowLoadingIndicator.Instance?.Hide();
        engine.ScriptLoadCompleteFlgON();
        if (Connection is { IsRoomConnected: true } room) room.Monitoring = true;

        var script = engine.GetCurrentScriptName();
        var isWhereItBelongs = RoomManager.IsSingleMode || script is OrvelScriptFile.qarn_8 or OrvelScriptFile.qarn_9
            || script == RoomManager.StageName;
        if (!isWhereItBelongs) FollowRoom(engine);
        else if (!RoomManager.IsHost) UniqueDataSynchronizer.uniqueDataSynchronizer?.RequestSyncItemParam();
    }

    /// <summary>The room has gone on to another script meanwhile.</summary>
    static void FollowRoom(OrvelEngine engine)
    {
        StageManager.SetRetryStageState();
        engine.ChangeScript(RoomManager.StageName, isNewGame: 0, RoomManager.StageId);
    }
}
