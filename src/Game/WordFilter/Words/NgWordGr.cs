namespace Velmor.Game.WordFilter;

/// <summary>Improper words in German, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordGr
{
    public static string[] match => ["depp", "doof", "dumm", "furz", "kacke", "mist", "pipi", "popo", "sau", "tolpel"];

    public static string[] begin => ["arsch", "blod", "idiot", "stinker"];

    public static string[] contain => ["drecks", "scheiß", "scheiss", "trottel"];

    public static string[,] beginend => new[,] { { "dumm", "kopf" }, { "hohl", "kopf" } };

    public static string[,]? begincontain => null;
}
