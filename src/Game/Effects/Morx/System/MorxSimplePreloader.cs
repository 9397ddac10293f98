using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Makes effects once and puts them aside, so that they are there when they are first asked for.</summary>
public sealed class MorxSimplePreloader : Component
{
    [Setting] public string HolderObjectName = "";
    [Setting] public List<string>? EffectNames;

    protected override void OnStarted()
    {
        if (EffectNames is null) return;
        var holder = HolderObjectName.Length > 0 ? World.Find(HolderObjectName) : null;
        foreach (var name in EffectNames)
            MorxInstance.CreateEffectAsync(name, Vector3.Zero, Vector3.Zero, (holder ?? Owner).Transform, MorxInstance.PutAside, false);
        if (holder is null) Enabled = false;
        else Owner.Active = false;
    }
}
