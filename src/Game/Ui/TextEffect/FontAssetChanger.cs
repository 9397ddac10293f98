using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>Gives the label on its object a font of the text language, and that language's material if there is one.</summary>
public class FontAssetChanger : Component
{
    [Setting] QtxFontType fontType;
    [Setting] Material? fontMaterialJapanese;
    [Setting] Material? fontMaterialInternational;

    protected override void OnStarted()
    {
        if (Get<Label>() is not { } qtxText) return;
        qtxText.Font = LanguageManager.Instance?.GetFontLocalized(fontType) ?? qtxText.Font;
        Dress(qtxText);
    }

    protected virtual void Dress(Label qtxText)
    {
        if ((LanguageManager.IsJapanese ? fontMaterialJapanese : fontMaterialInternational) is { } material) qtxText.Material = material;
    }
}
