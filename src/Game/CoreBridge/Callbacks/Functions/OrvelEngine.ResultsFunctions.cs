using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetResultsFunctions()
    {
        Await(FuncV.OpenBonusMenu, "BonusMenuProxy.OpenBonusMenu");

        SetFunction(FuncVII.AddArtifact, GameProxy.AddArtifact);
    }
}
