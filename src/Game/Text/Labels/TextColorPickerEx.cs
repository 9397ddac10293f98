namespace Velmor.Game.Text;

/// <summary>A colour picker that also gives its label the main font of the text language.</summary>
public sealed class TextColorPickerEx : TextColorPicker
{
    public const QtxFontType DEFAULT_FONT_MODE = QtxFontType.MAIN;

    bool hasFont;

    public override void AppearanceChange()
    {
        if (!hasFont && LanguageManager.Instance is { } languages) text.Font = languages.GetFontLocalized(DEFAULT_FONT_MODE);
        hasFont = true;
        base.AppearanceChange();
    }
}
