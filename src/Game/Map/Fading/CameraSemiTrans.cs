using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Fades a mesh of an older map where the camera looks through it. Here the core's alpha is the strength, 128 for full.</summary>
public sealed class CameraSemiTrans : Component
{
    public const string MAP_OBJECT_SEMITRANS_SHADER = "Map/ObjectSemiTrans";

    readonly FadeStrength strength = new();
    FadeRange range = FadeRange.NotGiven;
    byte originalAlpha = byte.MaxValue;
    Material?[]? oldMaterials;
    Material?[] materials = [];

    public void SetRange(float rangeSta, float rangeEnd, float rangeNoDrawSta, float rangeNoDrawEnd, float radAngle)
    {
        range = FadeRange.FromCore(rangeSta, rangeEnd, rangeNoDrawSta, rangeNoDrawEnd, radAngle);
        strength.Set(1);
        SetShaderProperties();
    }

    /// <param name="time">The frames until the strength is reached.</param>
    public void SetAlpha(int alpha, int time)
    {
        strength.MoveTo(alpha / (float)FadeRange.FullAlpha, time);
        if (!strength.IsMoving) SetShaderProperties();
    }

    /// <summary>How solid the mesh is while the strength is 0.</summary>
    public void SetOriginalAlpha(byte originalAlpha) => this.originalAlpha = originalAlpha;

    /// <summary>Forgets the range and the materials; the renderer keeps what it has.</summary>
    public void Reset()
    {
        range = FadeRange.NotGiven;
        oldMaterials = null;
        materials = [];
    }

    public void RevertMaterials()
    {
        if (oldMaterials is not null) Get<Renderer>()?.Materials = oldMaterials;
    }

    public void SetShaderProperties() =>
        range.WriteTo(materials, strength.IsZero ? 1 - originalAlpha / (float)byte.MaxValue : strength.Current * FadeRange.MAX_TRANS);

    protected override void OnCreated()
    {
        if (Get<Renderer>() is not { } renderer) return;
        oldMaterials = renderer.Materials;
        materials = renderer.OwnMaterials();
        foreach (var material in materials) material?.Shader = MAP_OBJECT_SEMITRANS_SHADER;
    }

    protected override void OnFrame()
    {
        if (!strength.IsMoving) return;
        strength.Step(World.Clock.Delta);
        SetShaderProperties();
    }

    protected override void OnDestroyed()
    {
        RevertMaterials();
        foreach (var material in materials) material?.Destroy();
    }
}
