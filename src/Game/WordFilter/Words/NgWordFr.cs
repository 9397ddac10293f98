namespace Velmor.Game.WordFilter;

/// <summary>Improper words in French, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordFr
{
    public static string[] match => ["andouil", "bete", "caca", "con", "conne", "cul", "naze", "nul", "nulle", "pipi", "prout", "zut"];

    public static string[] begin => ["abruti", "cretin", "debile", "idiot"];

    public static string[] contain => ["connard", "crotte", "imbecil", "merde", "salaud", "tagueule"];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
