namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Italian, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordIt
{
    public static string[]? match => null;

    public static string[] begin => ["babbeo", "cacca", "cretin", "idiot", "scemo", "somaro"];

    public static string[] contain => ["citrull", "imbecil", "merda", "stupid"];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
