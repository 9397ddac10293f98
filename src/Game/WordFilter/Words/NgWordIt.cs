namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Italian, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordIt
{
    public static string[] match => ["figa", "mongolo", "negra", "tette"];

    public static string[] begin =>
    [
        .. WorldWords.begin,
        "babbeo", "bocchino", "cagna", "chiappa", "cretin", "culo", "fica", "idiot", "negro", "pirla", "scemo", "somaro",
    ];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "arrapato", "arrusa", "arruso", "bagascia", "baldracca", "bastardo", "battona", "bocchinara", "bordello", "bucaiolo",
        "budiulo", "busone", "cacca", "caciocappella", "cagare", "cagata", "cazzat", "cazzi", "cazzo", "chiavare", "chiavata",
        "citrull", "coglion", "cornuto", "culattina", "culattone", "ditalino", "femminuccia", "figone", "fottere",
        "fottersi", "fracicone", "fregna", "frocio", "froscio", "imbecil", "incazzarsi", "leccaculo", "merda",
        "merdoso", "mignotta", "minchia", "minchione", "nerchia", "palloso", "pecorina", "pippone", "pisciare", "pompino",
        "porcamadonna", "porcamiseria", "porcozio", "puppami", "puttan", "recchione", "rompiballe", "rompipalle", "sborra",
        "sborrone", "scopare", "scopata", "scorreggiare", "slinguare", "slinguata", "smandrappata", "spompinare", "sticchio",
        "stronz", "stupid", "succhiami", "succhione", "sveltina", "sverginare", "terrone", "troia", "vaffanc", "zoccola",
    ];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
