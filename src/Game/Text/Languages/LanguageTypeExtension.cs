using Velmor.Game.Save;

namespace Velmor.Game.Text;

public static class LanguageTypeExtension
{
    /// <summary>The code that ends the names of a language's bundles and names its folder of core files.</summary>
    public static string AsString(this LanguageType value) => value switch
    {
        LanguageType.JP => "jp",
        LanguageType.US => "us",
        LanguageType.UK => "uk",
        LanguageType.FR => "fr",
        LanguageType.GR => "gr",
        LanguageType.IT => "it",
        LanguageType.SP => "sp",
        _ => throw new InvalidOperationException("Unknown language"),
    };
}
