namespace Velmor.Game.WordFilter;

/// <summary>Improper words in English, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordEn
{
    public static string[] match =>
    [
        "arse", "ass", "bum", "butt", "crap", "damn", "dolt", "dumb", "dunce", "fart", "jerk", "loser", "poo", "scum", "turd",
        "twit", "ugly",
    ];

    public static string[] begin => ["dumbo", "idiot", "moron", "piss", "poop", "smelly"];

    public static string[] contain => ["butthead", "dimwit", "imbecil", "nitwit", "shutup", "stinker", "stupid"];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
