namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Spanish, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordSp
{
    public static string[] match => ["bobo", "boba", "caca", "culo", "memo", "pedo", "pis", "tonto", "tonta", "zoquete"];

    public static string[] begin => ["cretin", "idiot", "merluzo"];

    public static string[] contain => ["estupid", "imbecil", "mierda"];

    public static string[,]? beginend => null;

    public static string[,] begincontain => new[,] { { "cara", "culo" } };
}
