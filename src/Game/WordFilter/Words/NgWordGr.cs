/*
 * Supplies the German word lists for WordTables.Of, and besides them pairs of a beginning and an
 * end. An umlaut loses its dots before IsImproper compares, so "blöd" is sought as "blod".
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in German, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordGr
{
    /// <summary>
    /// Where an umlaut may also be typed with an e, both spellings are listed: "vögeln" arrives as
    /// "vogeln", "voegeln" as it is.
    /// </summary>
    public static string[] match =>
    [
        "bastard", "behindert", "blod", "blode", "bloder", "blodi", "bordell", "depp", "doof", "dumm", "fick", "ficker", "fickt",
        "fresse", "furz", "gefickt", "inzest", "kacke", "kacken", "kotze", "kruppel", "milf", "mist", "moese", "mongo", "mose",
        "nackt", "nippel", "penis", "penner", "pipi", "piss", "pisser", "popel", "popo", "poppen", "porno", "sau", "schwanz",
        "schwein", "schwuch", "spacko", "tolpel", "tussi", "voegeln", "vogeln",
    ];

    public static string[] begin =>
    [
        .. WorldWords.begin,
        "arsch", "blodian", "blodmann", "blodsinn", "hure", "idiot", "pissen", "schlampe", "stinker", "wichse",
    ];

    /// <summary>
    /// "scheiss" and "scheiß" are both needed, because WordForms does not change "ß".
    /// </summary>
    public static string[] contain =>
    [
        .. WorldWords.contain,
        "analritter", "arschficker", "arschlecker", "arschloch", "bumsen", "drecks", "fickdich", "ficken", "flittchen", "fotze",
        "hackfresse", "heilhitler", "hurensohn", "judensau", "kackwurst", "kampflesbe", "kanake", "kinderficker", "leckmich",
        "lutschmich", "missgeburt", "miststuck", "muschi", "neger", "nutte", "onanieren", "orgasmus", "pimmel", "pimpern",
        "pinkeln", "pissnelke", "scheiss", "scheiß", "schwanzlutscher", "schwuchtel", "spast", "tittchen", "titten", "trottel",
        "untermensch", "vergewaltig", "vollidiot", "vollpfosten", "votze", "wichser", "wixer", "wixxer", "zigeuner",
    ];

    /// <summary>
    /// Each row is a beginning and an end with anything between them: "dummkopf" and "dummerkopf"
    /// are hits, "kopf" alone is not. WordTables.Finds reads these rows; NGWordChecker does not
    /// mask by them.
    /// </summary>
    public static string[,] beginend => new[,] { { "dumm", "kopf" }, { "hohl", "kopf" } };

    public static string[,]? begincontain => null;
}
