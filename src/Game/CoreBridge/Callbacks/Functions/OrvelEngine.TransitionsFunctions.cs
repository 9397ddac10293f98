/*
 * Registers layer drawing and loading with LayerProxy, and screen fades with ScreenProxy.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Effects;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetTransitionsFunctions()
    {
        SetFunction(FuncVP.DrawLayer, LayerProxy.DrawLayer);
        SetFunction(FuncLP.LoadLayer, LayerProxy.LoadLayer);

        SetFunction(FuncVP.SetScreenFade, ScreenProxy.SetScreenFade);
        // Returns an int32 to the core; the calls that set a fade return nothing.
        SetFunction(FuncIV.GetScreenFadeExecutingBit, ScreenProxy.GetScreenFadeExecutingBit);
        SetFunction(FuncVII.SetFadeSetting, ScreenProxy.SetScreenFadeSetting);
    }
}
