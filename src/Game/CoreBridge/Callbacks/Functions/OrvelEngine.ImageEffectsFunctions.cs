using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetImageEffectsFunctions()
    {
        Await(FuncVP.SetDoF, "CameraProxy.SetDepthOfFieldParam");
        Await(FuncVP.SetRainFilter, "CameraProxy.SetRainFilter");
        Await(FuncVI.SetSepiaFilter, "CameraProxy.SetSepiaFilter");

        SetFunction(FuncVP.SetTexShadowParam, GameProxy.SetTexShadowParam);
        SetFunction(FuncVIF.SetTexShadowSize, GameProxy.SetTexShadowSize);

        Await(FuncVP.SetBlur, "ScreenProxy.SetBlur");
    }
}
