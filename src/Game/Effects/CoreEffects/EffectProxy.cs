using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Effects;

/// <summary>The core's callbacks for effects, and the records by which the client reads them.</summary>
public static unsafe partial class EffectProxy
{
    // WAITS: EffectProxy.EffectAdd (the choice of the back end by effect type, and the renderer's share)
    public static void EffectAdd(nint ptr)
    {
        var param = (EffectAddParam*)ptr;
        var record = new progMngSt();
        record.ParseFrom(param->manager);
        var isRenderersAlone = record is { m_pdtID: 1, m_fpno: 9 or >= 29 and <= 32 };
        if (OrvelEngine.EffectType != EffectType.Velin && !isRenderersAlone) EffectAdd(record, param->particleNo);
    }
}
