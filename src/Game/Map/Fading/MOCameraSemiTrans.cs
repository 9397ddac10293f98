using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A map object that fades where the camera looks through it. The shader of its materials does that; this feeds it.</summary>
public sealed class MOCameraSemiTrans : MOMapObject
{
    /// <summary>The one alpha that switches fading on; every other makes the object solid.</summary>
    public const int IS_TRANSPARENT_OFF = FadeRange.FullAlpha;

    /// <summary>By <see cref="SemiTransType"/>.</summary>
    public static readonly IReadOnlyList<string> MAP_SEMI_TRANS_SHADER_NAMES =
        ["qarn/map/semi_trans/MapSemiTransCutoutShader", "qarn/map/semi_trans/MapSemiTransShader"];

    readonly MaterialCopies copies = new();
    readonly FadeStrength strength = new();
    FadeRange range = FadeRange.NotGiven;
    bool fades = true;

    public enum SemiTransType
    {
        MapSemiTransCutoutShader = 0,
        MapSemiTransShader = 1,
    }

    [Setting] public SemiTransType SemiTrans { get; set; }

    /// <summary>How strongly it fades now, from 0 to 1.</summary>
    [Setting]
    public float TransCurrent
    {
        get => strength.Current;
        set => strength.Set(value);
    }

    /// <summary>The copies that its renderer draws with.</summary>
    public Material?[] Materials => copies.For(Renderer);

    public void BCSetSemiTransRange(float rangeSta, float rangeEnd, float rangeNoDrawSta, float rangeNoDrawEnd, float radAngle)
    {
        range = FadeRange.FromCore(rangeSta, rangeEnd, rangeNoDrawSta, rangeNoDrawEnd, radAngle);
        strength.Set(1);
        UpdateShaderProperties();
    }

    /// <param name="time">The frames until it fades with full strength.</param>
    public void BCSetAlpha(int alpha, int time)
    {
        fades = alpha == IS_TRANSPARENT_OFF;
        if (!fades)
        {
            FadeRange.Nowhere.WriteTo(Materials, strength: 1);
            return;
        }
        strength.MoveTo(1, time);
        UpdateShaderProperties();
    }

    public void EnableVertexColorKeywordImpl() => copies.EnableVertexColorKeyword();

    public override void OnGimmickUpdate()
    {
        if (Renderer is null) return;
        if (strength.IsMoving) strength.Step(World.Clock.Delta);
        else if (strength.IsZero) strength.Set(1);
        else return;
        UpdateShaderProperties();
    }

    protected override void OnStarted() => copies.For(Renderer);

    protected override void OnDestroyed() => copies.Destroy();

    void UpdateShaderProperties()
    {
        if (fades) range.WriteTo(Materials, strength.IsZero ? 0 : strength.Current * FadeRange.MAX_TRANS);
    }
}
