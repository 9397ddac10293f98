using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>A button that is grey until the terms are read. It can be pressed even so: its screen answers with a refusal.</summary>
public sealed class TermsButton : Button
{
    const float FadedText = 0.45f;

    static readonly int GrayscaleAmount = ShaderProperty.Id("_GrayscaleAmount");

    [Setting] Label text = null!;

    /// <summary>Shows only while the button works.</summary>
    [Setting] SceneObject? invitation;

    public bool IsEnabled
    {
        get;
        set
        {
            field = value;
            Look.SetFloat(GrayscaleAmount, value ? 0 : 1);
            text.Color = text.Color with { A = value ? 1 : FadedText };
            invitation?.Active = value;
        }
    }

    Material Look => field ??= Target!.Material = new Material("UI/Default");

    public void SetText(TermsText id) => text.SetGameText(id);
}
