using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Below the effect of the crystal's sphere: lets it breathe, and keeps the filter on as long as it is drawn.</summary>
public sealed class VelinSpirtAreaEffectSphereController : Component
{
    const float offsetScaleArea = 0.03f, speed = 2.2f;

    [Setting] public Transform offsetTransform = null!;

    MorxInstance? effect;

    protected override void OnStarted() => effect = Owner.Parent?.Get<MorxInstance>();

    protected override void OnFrame()
    {
        if (effect.OrNull()?.progMngStList is not [var record, ..]) return;
        offsetTransform.LocalScale = new Vector3(1 + offsetScaleArea * (float)Math.Sin(World.Clock.Now * speed));
        if (record.IsDraw) VelinSpiritAreaEffectFilterController.Instance?.StartFilter();
        else VelinSpiritAreaEffectFilterController.Instance?.EndFilter();
    }

    // An effect that has ended may only be switched off, with the model that it hangs on.
    protected override void OnDisabled()
    {
        if (effect is not null) VelinSpiritAreaEffectFilterController.Instance?.EndFilter();
    }
}
