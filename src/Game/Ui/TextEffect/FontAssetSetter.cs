using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>A <see cref="FontAssetChanger"/> with fonts of its own. A language without one doesn't get its material either.</summary>
public sealed class FontAssetSetter : FontAssetChanger
{
    [Setting] Font? fontAssetJapanese;
    [Setting] Font? fontAssetInternational;

    protected override void Dress(Label qtxText)
    {
        if ((LanguageManager.IsJapanese ? fontAssetJapanese : fontAssetInternational) is not { } font) return;
        qtxText.Font = font;
        base.Dress(qtxText);
    }
}
