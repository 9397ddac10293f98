/*
 * Registers the GameProxy handlers for scripts, maps, battle stages and the game-over check.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetStagesFunctions()
    {
        SetFunction(FuncVP.ChangeScript, GameProxy.ChangeScript);
        // VPI is a record address followed by an int.
        SetFunction(FuncVPI.RegisterWork, GameProxy.RegisterWork);
        SetFunction(FuncIV.CheckGameOver, GameProxy.OnCheckGameOver);
        SetFunction(FuncIV.NeedsToChangeMap, GameProxy.NeedsToChangeMap);
        // The three FuncLP entries return an int64, while NeedsToChangeMap answers with an int32
        // and takes no record.
        SetFunction(FuncLP.ChangeMap, GameProxy.ChangeMap);
        SetFunction(FuncLP.LoadWorldMapData, GameProxy.LoadWorldMapData);
        SetFunction(FuncLP.LoadMapAsync, GameProxy.LoadMapAsync);
        SetFunction(FuncVII.SetActiveScene, GameProxy.SetActiveScene);
        SetFunction(FuncVII.SetBattleStageInfo, GameProxy.SetBattleStageInfo);
    }
}
