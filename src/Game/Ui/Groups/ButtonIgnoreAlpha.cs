using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Lets touches pass through the clear parts of a button's image.</summary>
public sealed class ButtonIgnoreAlpha : Component
{
    [Setting] Image? image;
    [Setting] float minimumThreshold = 0.3f;

    protected override void OnEnabled()
    {
        image ??= Get<Image>();
        image?.HitAlpha = minimumThreshold;
        Enabled = false;
    }
}
