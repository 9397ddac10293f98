namespace Velmor.Game.WordFilter;

/// <summary>Improper words in German, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordGr
{
    public static string[] match =>
    [
        "bastard", "depp", "doof", "dumm", "fick", "ficker", "fickt", "furz", "kacke", "kruppel", "mist", "mongo", "mose", "nackt",
        "nippel", "penis", "pipi", "pisser", "popel", "popo", "poppen", "porno", "sau", "schwuch", "tolpel",
    ];

    public static string[] begin =>
    [
        .. WorldWords.begin,
        "arsch", "blod", "hure", "idiot", "pissen", "schlampe", "stinker", "wichse",
    ];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "analritter", "arschficker", "arschlecker", "arschloch", "bumsen", "drecks", "ficken", "flittchen", "fotze",
        "hurensohn", "kackwurst", "kampflesbe", "kanake", "milf", "missgeburt", "morgenlatte", "muschi", "neger", "nutte",
        "onanieren", "orgasmus", "pimmel", "pimpern", "pinkeln", "scheiss", "scheiß", "schwanzlutscher", "schwuchtel", "spast",
        "tittchen", "titten", "trottel", "vollpfosten", "votze", "wichser", "wixer",
    ];

    public static string[,] beginend => new[,] { { "dumm", "kopf" }, { "hohl", "kopf" } };

    public static string[,]? begincontain => null;
}
