namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Spanish, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordSp
{
    public static string[] match =>
    [
        "asno", "boba", "bobo", "caca", "cono", "culo", "follador", "memo", "negrata", "orina", "panchito", "pedo", "perra",
        "pinche", "pis", "polla", "puta", "puto", "racista", "ramera", "sudaca", "tetas", "tonta", "tonto", "verga", "zoquete",
        "zorra",
    ];

    public static string[] begin => [.. WorldWords.begin, "bollera", "cabron", "cretin", "idiot", "marica", "merluzo"];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "bastardo", "chupapollas", "cojones", "coprofagia", "esperma", "estupid", "follar", "gilipichis", "gilipol",
        "hacerunapaja", "hijadeputa", "hijaputa", "hijodeputa", "hijoputa", "hostiaputa", "idiota", "imbecil", "jilipol",
        "joder", "kapullo", "lameculos", "mamada", "maricon", "mierda", "pendejo", "pervertido", "prostituta",
        "putas", "putos", "sadico", "sexo", "soplagaitas", "soplapollas", "tetasgrandes", "vulva",
    ];

    public static string[,]? beginend => null;

    public static string[,] begincontain => new[,] { { "cara", "culo" } };
}
