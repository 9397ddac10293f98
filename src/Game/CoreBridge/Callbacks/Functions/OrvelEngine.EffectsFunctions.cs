/*
 * Registers the calls that load, shape, update and delete effects. EffectProxy serves them, apart
 * from the two entries with an int64 result, which GameProxy serves.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Effects;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetEffectsFunctions()
    {
        SetFunction(FuncVP.EffectSetTextureFormat, EffectProxy.EffectSetTextureFormat);
        SetFunction(FuncVP.EffectSetShape, EffectProxy.EffectSetShape);
        SetFunction(FuncVP.EffectSetModelTexture, EffectProxy.EffectSetModelTexture);
        SetFunction(FuncVP.EffectUpdate, EffectProxy.EffectUpdate);
        SetFunction(FuncIP.EffectLoadBinary, EffectProxy.LoadBinary);
        SetFunction(FuncIP.EffectGetEnableStatus, EffectProxy.EffectGetEnableStatus);
        // Deletion gets a bare int, while EffectAdd is handed the address of a record.
        SetFunction(FuncVI.EffectDelete, EffectProxy.EffectDelete);
        SetFunction(FuncVP.EffectAdd, EffectProxy.EffectAdd);
        SetFunction(FuncLP.WaitForEffectLoaded, GameProxy.WaitForEffectLoaded);
        SetFunction(FuncLP.LoadEffectAsync, GameProxy.LoadEffectAsync);
    }
}
