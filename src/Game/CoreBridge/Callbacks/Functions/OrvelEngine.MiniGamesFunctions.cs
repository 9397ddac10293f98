using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMiniGamesFunctions()
    {
        Await(FuncIP.OpenCowRaceUI, "MiniGameProxy.OpenCowRaceUI");
        Await(FuncLP.OpenVarlinJumpUI, "MiniGameProxy.OpenVarlinJumpUI");
        Await(FuncV.CloseVarlinJumpUI, "MiniGameProxy.CloseVarlinJumpUI");

        Await(FuncII.OpenMonomane, "MonomaneProxy.OpenMonomane");
        Await(FuncIV.IsMonomanePossible, "MonomaneProxy.IsMonomanePossible");
        Await(FuncV.MonomaneCancellation, "MonomaneProxy.MonomaneCancellation");
        Await(FuncV.MonomaneUpdate, "MonomaneProxy.MonomaneUpdate");

        Await(FuncVP.ControlZibPaint, "ZibPaintProxy.ControlZibPaint");
        Await(FuncIV.GetZibboPaintCloseState, "ZibPaintProxy.GetZibboPaintCloseState");
        Await(FuncIP.PickZibFur, "ZibPaintProxy.PickZibFur");
        Await(FuncLP.LoadZibPaintUI, "ZibPaintProxy.LoadZibPaintUIAsync");
    }
}
