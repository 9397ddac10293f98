/*
 * Flashes a rank badge by tweening the colour of a material that it creates for that badge in
 * OnStarted. Until then Show has no material and does nothing. StartFlash repeats without end, so
 * StopFlash, or disabling the component, has to finish it.
 */
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Lets the badge of the member whose turn it is grow bright and dim again.</summary>
public sealed class BonusRankColorFlash : Component
{
    const string shaderPropertyName = "_Color";

    static readonly int colorPropertyId = ShaderProperty.Id(shaderPropertyName);

    [Setting] string shader = null!;
    [Setting] Image rankImage = null!;
    [Setting] Color defaultColor = new(0.666f, 0.666f, 0.666f);
    [Setting] Color maxColor = new(0.9f, 0.9f, 0.9f);
    [Setting] float flashTime = 1;

    Material? material;
    Tween? sequence;

    public void StartFlash()
    {
        // Ends an earlier flash, so that two tweens never write the colour in turn.
        StopFlash();
        sequence = Owner.Tween(() => defaultColor, Show, maxColor, flashTime).Repeat(backAndForth: true);
    }

    public void StopFlash()
    {
        sequence?.Kill();
        Show(defaultColor);
    }

    protected override void OnStarted()
    {
        material = new Material(shader);
        rankImage.Material = material;
        Show(defaultColor);
    }

    protected override void OnDisabled() => StopFlash();

    /// <summary>
    /// The material was created here, so it is destroyed here too.
    /// </summary>
    protected override void OnDestroyed() => material?.Destroy();

    void Show(Color color) => material?.SetColor(colorPropertyId, color);
}
