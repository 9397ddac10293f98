using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetStagesFunctions()
    {
        Await(FuncVP.ChangeScript, "GameProxy.ChangeScript");
        SetFunction(FuncVPI.RegisterWork, GameProxy.RegisterWork);
        Await(FuncIV.CheckGameOver, "GameProxy.OnCheckGameOver");
        Await(FuncIV.NeedsToChangeMap, "GameProxy.NeedsToChangeMap");
        Await(FuncLP.ChangeMap, "GameProxy.ChangeMap");
        Await(FuncLP.LoadWorldMapData, "GameProxy.LoadWorldMapData");
        Await(FuncLP.LoadMapAsync, "GameProxy.LoadMapAsync");
        Await(FuncVII.SetActiveScene, "GameProxy.SetActiveScene");
        Await(FuncVII.SetBattleStageInfo, "GameProxy.SetBattleStageInfo");
    }
}
