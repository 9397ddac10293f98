/*
 * Gives the core handlers that do nothing, so that these indexes still have a function behind
 * them. The lambdas ignore their arguments, and a record passed to them is left unchanged.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    // What the game has no use for.
    static void SetUnusedFunctions()
    {
        SetFunction(FuncVP.GetChangePanParam, _ => { });
        SetFunction(FuncVP.NotifyDebugParam, _ => { });
        SetFunction(FuncII.GetEndingSelectChara, _ => 0);
        SetFunction(FuncIV.IsAutoVarlinJump, () => 0);
        SetFunction(FuncIV.GetForceKaidoEvent, () => 0);
        SetFunction(FuncIP.CaptureTrophyScreenShot, _ => 0);
        // The one answer here that isn't 0; the result is an int64, so the core receives -1 in
        // full width.
        SetFunction(FuncLP.UnlockTrophy, _ => -1);
        SetFunction(FuncV.EndProfile, () => { });
        SetFunction(FuncVI.ProfileBegin, _ => { });
        SetFunction(FuncVI.BeginStopWatch, _ => { });
        SetFunction(FuncVI.EndStopWatch, _ => { });
        SetFunction(FuncVOP.ObjectSetAttachOffset, (_, _) => { });
        SetFunction(FuncVOP.ObjectDumpDebugInfo, (_, _) => { });
        SetFunction(FuncVT.BeginProfile, _ => { });
    }
}
