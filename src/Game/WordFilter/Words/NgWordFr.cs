namespace Velmor.Game.WordFilter;

/// <summary>Improper words in French, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordFr
{
    public static string[] match =>
    [
        "andouil", "baiser", "bander", "batard", "bete", "bicot", "bite", "bougnou", "branler", "caca", "chatte", "chier",
        "clito", "con", "connasse", "conne", "couille", "couilles", "cul", "ducon", "fdp", "foutre", "gouine", "naze", "negre", "negro",
        "nique", "niquer", "nul", "nulle", "pd", "pedale", "pede", "pipi", "pisser", "pouffe", "prout", "pute", "putes", "suce",
        "tapette", "troncher", "youpin", "youpine", "zizi", "zut",
    ];

    public static string[] begin => [.. WorldWords.begin, "abruti", "cretin", "debile", "idiot"];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "bloblos", "brackmard", "branlage", "branlette", "branleur", "branleuse", "chiasse", "chiottes", "clitoris", "connard",
        "couilles", "cramouille", "crotte", "emmerdant", "encule", "enfoire", "filledepute", "filsdepute", "grogniasse",
        "imbecil", "merde", "niquetamere", "niquetarace", "palucher", "petasse", "pouffiasse", "putain", "sacafoutre",
        "salaud", "salop", "tagueule", "teuch", "trouducul", "turlute", "zigounette",
    ];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
