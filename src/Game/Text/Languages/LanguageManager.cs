using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Text;

/// <summary>Hands out the fonts of the text language, and lets font tags name them and the message colours.</summary>
public sealed class LanguageManager : SingletonSkribFast<LanguageManager>
{
    [Setting] Font fontJapaneseMain = null!;
    [Setting] Font fontInternationalMain = null!;
    [Setting] Font fontJapaneseCommandList = null!;
    [Setting] Font fontInternationalCommandList = null!;
    [Setting] Font fontJapanesePlayerName = null!;
    [Setting] Font fontInternationalPlayerName = null!;

    /// <summary>The materials of the message colours, by number.</summary>
    [Setting] Material[] messageColors = [];

    /// <summary>Whether the text language is Japanese; the core's texts are then in Shift-JIS.</summary>
    public static bool IsJapanese => ApplicationController.Instance?.GetTextLanguage() == LanguageType.JP;

    public Font GetFontLocalized(QtxFontType fontType) => fontType switch
    {
        QtxFontType.PLAYER_NAME => IsJapanese ? fontJapanesePlayerName : fontInternationalPlayerName,
        QtxFontType.COMMAND_LIST => IsJapanese ? fontJapaneseCommandList : fontInternationalCommandList,
        _ => IsJapanese ? fontJapaneseMain : fontInternationalMain,
    };

    /// <summary>The tag that switches to a font of the text language in a message colour, until "&lt;/font&gt;".</summary>
    public string GetFontTag(QtxFontType fontType, int color)
    {
        var font = GetFontLocalized(fontType).Name;
        return $"<font=\"{font}\" material=\"{(IsJapanese ? JapaneseMaterialName(color) : MaterialName(font, color))}\">";
    }

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        var library = TextLibrary.Of(World);
        Font[] international = [fontInternationalMain, fontInternationalCommandList, fontInternationalPlayerName];
        Font[] all = [.. international, fontJapaneseMain, fontJapaneseCommandList, fontJapanesePlayerName];
        foreach (var font in all) library.Add(font);

        // A material holds no letters, so one serves all fonts, under the name that each of them gives it.
        foreach (var (color, material) in messageColors.Index())
        {
            library.Add(material);
            library.Add(material, JapaneseMaterialName(color));
            foreach (var font in international) library.Add(material, MaterialName(font.Name, color));
        }
    }

    static string JapaneseMaterialName(int color) => $"Main-W7_SDF_{color}";

    static string MaterialName(string font, int color) => $"{font} {color}";
}
