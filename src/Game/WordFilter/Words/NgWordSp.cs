/*
 * Gives the Spanish words by way of comparing, as NgWordIt does for Italian, with the shared words
 * of WorldWords at the head of two lists. Unlike there, whole-name words and one pair of words are
 * filled in.
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Spanish, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordSp
{
    /// <summary>
    /// Whole names, since many of these lie inside harmless words: "puta" is in diputado and "pis"
    /// in pista.
    /// </summary>
    public static string[] match =>
    [
        "asno", "boba", "bobo", "caca", "cagada", "cagar", "cagon", "capullo", "cono", "culero", "culo", "follador", "forro",
        "hostia", "huevon", "mamon", "marica", "maricas", "memo", "negrata", "orina", "panchito", "pedo", "perra", "pinche", "pis",
        "polla", "pollas", "puta", "puto", "racista", "ramera", "sudaca", "teta", "tetas", "tonta", "tonto", "verga", "weon",
        "zoquete", "zorra",
    ];

    /// <summary>
    /// "cretin" has no ending, so it covers cretino and cretina.
    /// </summary>
    public static string[] begin =>
    [
        .. WorldWords.begin,
        "bollera", "cabron", "cretin", "idiot", "merluzo",
    ];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "bastardo", "boludo", "carajo", "chinga", "chupapollas", "cojon", "comemierda", "conchatumadre", "conchuda", "coprofagia",
        "culiao", "esperma", "estupid", "follada", "follar", "gilipichis", "gilipol", "gonorrea", "hacerunapaja", "hijadeputa",
        "hijaputa", "hijodeputa", "hijoputa", "hijueputa", "hostiaputa", "imbecil", "jilipol", "joder", "jodete", "jodido",
        "joputa", "kapullo", "lameculos", "malparido", "mamada", "mamaguevo", "mamahuevo", "mamapollas", "maricon", "mierda",
        "pederast", "pedofil", "pelotudo", "pendeja", "pendejo", "pervertido", "prostituta", "putas", "putos", "retrasado",
        "sadico", "sexo", "soplagaitas", "soplapollas", "subnormal", "tetasgrandes", "travelo", "violador", "vulva",
    ];

    public static string[,]? beginend => null;

    /// <summary>
    /// A row is one pair: the first word for the beginning, the second for what follows.
    /// "caradeculo" has both, "cara" alone has not.
    /// </summary>
    public static string[,] begincontain => new[,] { { "cara", "culo" } };
}
