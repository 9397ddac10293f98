/*
 * Registers the calls for the cow race, the Varlin jump, Monomane and Zib painting; the last two
 * have proxies of their own.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Caravan;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMiniGamesFunctions()
    {
        SetFunction(FuncIP.OpenCowRaceUI, MiniGameProxy.OpenCowRaceUI);
        // Opening takes a record and returns an int64; closing has neither argument nor result.
        SetFunction(FuncLP.OpenVarlinJumpUI, MiniGameProxy.OpenVarlinJumpUI);
        SetFunction(FuncV.CloseVarlinJumpUI, MiniGameProxy.CloseVarlinJumpUI);

        SetFunction(FuncII.OpenMonomane, MonomaneProxy.OpenMonomane);
        SetFunction(FuncIV.IsMonomanePossible, MonomaneProxy.IsMonomanePossible);
        SetFunction(FuncV.MonomaneCancellation, MonomaneProxy.MonomaneCancellation);
        SetFunction(FuncV.MonomaneUpdate, MonomaneProxy.MonomaneUpdate);

        SetFunction(FuncVP.ControlZibPaint, ZibPaintProxy.ControlZibPaint);
        SetFunction(FuncIV.GetZibboPaintCloseState, ZibPaintProxy.GetZibboPaintCloseState);
        SetFunction(FuncIP.PickZibFur, ZibPaintProxy.PickZibFur);
        // The handler's name ends in Async, but the delegate hands the core an int64, not a Task.
        SetFunction(FuncLP.LoadZibPaintUI, ZibPaintProxy.LoadZibPaintUIAsync);
    }
}
