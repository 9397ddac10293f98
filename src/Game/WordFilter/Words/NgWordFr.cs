/*
 * Supplies the French word lists for WordTables.Of, each list standing for one way in which a word
 * must stand in the text. Entries go without accents because WordForms strips them from the text
 * before IsImproper compares: "bâtard" is found as "batard".
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in French, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordFr
{
    /// <summary>
    /// Short words stay here so that longer harmless ones pass: "con" does not hit "conte", nor
    /// "viol" hit "violet".
    /// </summary>
    public static string[] match =>
    [
        "andouil", "baiser", "bander", "batard", "bete", "bicot", "bite", "bordel", "bougnou", "branler", "caca", "chatte",
        "chier", "chieur", "chiotte", "clito", "con", "connasse", "conne", "couille", "couilles", "crotte", "cul", "ducon", "fdp",
        "foutre", "garce", "gouine", "mongol", "naze", "negre", "nichon", "nichons", "nique", "niquer", "ntm", "nul", "nulle",
        "pd", "pedale", "pede", "pipi", "pisse", "pisser", "pouffe", "prout", "pute", "putes", "sperme", "suce", "tapette", "teub",
        "troncher", "vagin", "viol", "youpin", "youpine", "zizi", "zob", "zut",
    ];

    /// <summary>
    /// Catches endings as well, so "cretin" also finds "cretins" and "cretine".
    /// </summary>
    public static string[] begin => [.. WorldWords.begin, "abruti", "cretin", "debile", "idiot"];

    /// <summary>
    /// Longer forms can be sought anywhere, such as "violeur", whose short form is matched whole.
    /// "filsdepute" finds "fils de pute" once the spaces are removed.
    /// </summary>
    public static string[] contain =>
    [
        .. WorldWords.contain,
        "bloblos", "brackmard", "branlage", "branlette", "branleur", "branleuse", "chiasse", "chiottes", "clitoris", "connard",
        "couilles", "couillon", "cramouille", "ejacul", "emmerdant", "encule", "enfoire", "filledepute", "filsdepute", "grognasse",
        "grogniasse", "imbecil", "merde", "mongolien", "niquetamere", "niquetarace", "palucher", "partouz", "pedophil", "petasse",
        "pouffiasse", "poufiasse", "putain", "sacafoutre", "salaud", "salop", "sodomi", "suceuse", "tagueule", "teuch",
        "trouducul", "turlute", "violeur", "zigounette",
    ];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
