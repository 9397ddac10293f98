using Velmor.Boundary.Core;
using Velmor.Game.Effects;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetEffectsFunctions()
    {
        Await(FuncVP.EffectSetTextureFormat, "EffectProxy.EffectSetTextureFormat");
        Await(FuncVP.EffectSetShape, "EffectProxy.EffectSetShape");
        Await(FuncVP.EffectSetModelTexture, "EffectProxy.EffectSetModelTexture");
        Await(FuncVP.EffectUpdate, "EffectProxy.EffectUpdate");
        Await(FuncIP.EffectLoadBinary, "EffectProxy.LoadBinary");
        Await(FuncIP.EffectGetEnableStatus, "EffectProxy.EffectGetEnableStatus");
        Await(FuncVI.EffectDelete, "EffectProxy.EffectDelete");

        SetFunction(FuncVP.EffectAdd, EffectProxy.EffectAdd);
        SetFunction(FuncLP.WaitForEffectLoaded, GameProxy.WaitForEffectLoaded);
        SetFunction(FuncLP.LoadEffectAsync, GameProxy.LoadEffectAsync);
    }
}
