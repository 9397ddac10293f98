using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Effects;

/// <summary>Marks a sphere on layer 23 behind which effects change their draw layer. Its size depends on the script.</summary>
public sealed class EffectChangeDrawLayerCollider : Component
{
    /// <summary>The first whose name is a part of the script's counts.</summary>
    [Setting] public SetData[] data = [];

    protected override void OnCreated()
    {
        var script = OrvelEngine.Instance?.GetCurrentScriptName() ?? "";
        if (Array.Find(data, entry => script.Contains(entry.scriptName)) is { } size && Get<SphereCollider>() is { } sphere)
            (sphere.Radius, sphere.Center) = (size.radius, size.offsetPos);
    }

    public sealed class SetData
    {
        [Setting] public string scriptName = "";
        [Setting] public float radius;
        [Setting] public Vector3 offsetPos;
    }
}
