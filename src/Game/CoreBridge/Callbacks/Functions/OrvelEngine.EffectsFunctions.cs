using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetEffectsFunctions()
    {
        Await(FuncVP.EffectSetTextureFormat, "EffectProxy.EffectSetTextureFormat");
        Await(FuncVP.EffectSetShape, "EffectProxy.EffectSetShape");
        Await(FuncVP.EffectSetModelTexture, "EffectProxy.EffectSetModelTexture");
        Await(FuncVP.EffectAdd, "EffectProxy.EffectAdd");
        Await(FuncVP.EffectUpdate, "EffectProxy.EffectUpdate");
        Await(FuncIP.EffectLoadBinary, "EffectProxy.LoadBinary");
        Await(FuncIP.EffectGetEnableStatus, "EffectProxy.EffectGetEnableStatus");
        Await(FuncVI.EffectDelete, "EffectProxy.EffectDelete");

        SetFunction(FuncLP.WaitForEffectLoaded, GameProxy.WaitForEffectLoaded);
        SetFunction(FuncLP.LoadEffectAsync, GameProxy.LoadEffectAsync);
    }
}
