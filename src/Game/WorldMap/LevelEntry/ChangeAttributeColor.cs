using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>Colours the label beside it by an element.</summary>
public sealed class ChangeAttributeColor : Component
{
    const float DEFAULT_OUTLINE_THICKNESS = 0.3f;

    [Setting] Color32 fireColor = new(242, 57, 8);
    [Setting] Color32 fireOutlineColor = new(130, 7, 19);
    [Setting] Color32 waterColor = new(132, 174, 222);
    [Setting] Color32 waterOutlineColor = new(16, 62, 145);
    [Setting] Color32 windColor = new(127, 174, 97);
    [Setting] Color32 windOutlineColor = new(27, 82, 23);
    [Setting] Color32 soilColor = new(228, 184, 79);
    [Setting] Color32 soilOutlineColor = new(70, 53, 26);

    Label Text => field ??= Get<Label>()!;

    public void ChangeColor(int element)
    {
        var (face, outline) = element switch
        {
            WorldMapDialog.OPTIONVALUE_WATER => (waterColor, waterOutlineColor),
            WorldMapDialog.OPTIONVALUE_WIND => (windColor, windOutlineColor),
            WorldMapDialog.OPTIONVALUE_EARTH => (soilColor, soilOutlineColor),
            _ => (fireColor, fireOutlineColor),
        };
        Text.OwnMaterial.SetColor(TextMaterial.FaceColor, face);
        Text.OwnMaterial.SetColor(TextMaterial.OutlineColor, outline);
        Text.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, DEFAULT_OUTLINE_THICKNESS);
    }

    public void SetText(string str) => Text.Text = str;

    protected override void OnCreated()
    {
        if (LanguageManager.Instance is { } fonts) Text.Font = fonts.GetFontLocalized(QtxFontType.MAIN);
    }
}
