/*
 * Registers the core's calls for depth of field, rain, sepia, texture shadows and blur with
 * CameraProxy, GameProxy and ScreenProxy.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Effects;
using Velmor.Game.Map;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetImageEffectsFunctions()
    {
        SetFunction(FuncVP.SetDoF, CameraProxy.SetDepthOfFieldParam);
        SetFunction(FuncVP.SetRainFilter, CameraProxy.SetRainFilter);
        SetFunction(FuncVI.SetSepiaFilter, CameraProxy.SetSepiaFilter);

        SetFunction(FuncVP.SetTexShadowParam, GameProxy.SetTexShadowParam);
        // VIF is an int followed by a float, in that order.
        SetFunction(FuncVIF.SetTexShadowSize, GameProxy.SetTexShadowSize);

        SetFunction(FuncVP.SetBlur, ScreenProxy.SetBlur);
    }
}
