/*
 * Registers the calls that open the bonus menu and add an artifact, the latter with two ints.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Hud;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetResultsFunctions()
    {
        SetFunction(FuncV.OpenBonusMenu, BonusMenuProxy.OpenBonusMenu);
        SetFunction(FuncVII.AddArtifact, GameProxy.AddArtifact);
    }
}
