using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Gives a model that stands in the last arena another rim light. Copies that are made while playing keep their own.</summary>
public sealed class NaeviRimPowerController : Component
{
    const string Arena = "stg032map004";

    static readonly int RimPower = ShaderProperty.Id("_RimPower");

    [Setting] public float stg032map004RimPower = 1;

    readonly PropertyBlock block = new();
    Renderer? renderer;

    protected override void OnStarted()
    {
        if (Owner.Parent?.Name.Contains("(Clone)") == true) Destroy();
        else renderer = Get<Renderer>();
    }

    protected override void OnFrame()
    {
        if (renderer is null || !World.ActiveScene.Name.Contains(Arena)) return;
        block.SetFloat(RimPower, stg032map004RimPower);
        renderer.Properties = block;
    }
}
