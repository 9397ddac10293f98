using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetTransitionsFunctions()
    {
        Await(FuncVP.DrawLayer, "LayerProxy.DrawLayer");
        Await(FuncLP.LoadLayer, "LayerProxy.LoadLayer");

        Await(FuncVP.SetScreenFade, "ScreenProxy.SetScreenFade");
        Await(FuncIV.GetScreenFadeExecutingBit, "ScreenProxy.GetScreenFadeExecutingBit");
        Await(FuncVII.SetFadeSetting, "ScreenProxy.SetScreenFadeSetting");
    }
}
