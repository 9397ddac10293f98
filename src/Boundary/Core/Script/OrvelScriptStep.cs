/*
 * Numbers the steps from 0 by their order, so a default value reads as INIT_STAGE.
 */
namespace Velmor.Boundary.Core;

/// <summary>How far a script has come.</summary>
public enum OrvelScriptStep
{
    INIT_STAGE,
    IN_GAME_START,
    WAIT_LOAD,
    WAIT_FINISH,
    CHANGE_SCRIPT,
    WAIT_RESTART,
    BEFORE_CLOSE_ROOM,
    AFTER_CLOSE_ROOM,
    START_GAME_OVER,
    END_GAME_OVER,
    INIT_STAGE_WITHOUT_WAITING,
    SEND_STEP_SCRIPT_LOADED,
    SEND_STEP_SCRIPT_INITIALIZED,
    /// <summary>
    /// Set by hand; the entry before it is 12, so 13 to 98 stay free.
    /// </summary>
    BOSS_DETH_STATE_SYNC_FAIL = 99,
}
