/*
 * Applies the core's shadow flags for each record: reception goes through the actor, casting
 * through the renderer groups and on to weapon and shield.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using static Velmor.Boundary.Core.UpdateStatus;

namespace Velmor.Game.Actors;

// The shadows that the core wants of the model and on it.
partial class ObjectAdapter
{
    bool castShadow = true;

    public void UpdateShadowRenderStatus(in SharedParam record, bool isDraw)
    {
        if (actor is null) return;
        if (isDraw && record.HasUpdateFlags(UPDATE_TEX_SHADOW) && MathUtils.Approximately(record.m_alpha, 1))
            TextureShadowManager.Instance?.Activate();
        actor.UpdateRecvShadow(!record.HasUpdateFlags(UPDATE_SHADOW_SELF_OFF));
        // A translucent model casts no shadow, whatever the flags say.
        UpdateShadowCastMode(!record.HasUpdateFlags(UPDATE_SHADOW_OFF) && !isTranslucent);
    }

    public void UpdateShadowCastMode(bool cast)
    {
        // Leaving early also skips the arms; they agree already, because SetArms hands castShadow
        // to each new one.
        if (cast == castShadow) return;
        castShadow = cast;
        foreach (var group in rendererGroups) group.CastShadows(cast);
        foreach (var arm in weaponRefs) arm.OrNull()?.ObjAdapter.UpdateShadowCastMode(cast);
    }
}
