/*
 * Gives the Italian words as one list for each way of comparing: the whole name, its beginning,
 * any part of it, or two words together. The two lists with content start with the shared words of
 * WorldWords, so a word known everywhere is added there once and not again here.
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Italian, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordIt
{
    /// <summary>
    /// Null and not an empty array, so a caller has to test it before looping.
    /// </summary>
    public static string[]? match => null;

    public static string[] begin =>
    [
        .. WorldWords.begin,
        "babbeo", "bocchino", "cretin", "culo", "idiot", "pirla", "scemo", "somaro", "troia",
    ];

    /// <summary>
    /// Some entries stop before the ending, so that one covers several forms: "coglion" lies in
    /// both coglione and coglioni.
    /// </summary>
    public static string[] contain =>
    [
        .. WorldWords.contain,
        "arrapato", "arrusa", "arruso", "bagascia", "baldracca", "bastardo", "battona", "bocchinara", "bordello", "bucaiolo",
        "budiulo", "busone", "caciocappella", "cagare", "cagasotto", "cagata", "cazzat", "cazzi", "cazzo", "chiavare", "chiavata",
        "citrull", "coglion", "cornuto", "culattina", "culattone", "deficiente", "diocane", "dioporco", "ditalino", "fancu",
        "femminuccia", "figliodiputtana", "figone", "finocchio", "fottere", "fottersi", "fottiti", "fracicone", "fregna", "frocio",
        "froscio", "handicappato", "imbecil", "incazzarsi", "incula", "leccaculo", "merda", "merdoso", "mignotta", "minchia",
        "minchione", "nazista", "nerchia", "palloso", "pecorina", "pedofil", "pippone", "pisciare", "pompino", "porcamadonna",
        "porcamiseria", "porcaputtana", "porcodio", "porcozio", "puppami", "puttan", "recchione", "ricchione", "rincoglionire",
        "rompiballe", "rompicoglioni", "rompipalle", "rottinculo", "sborra", "sborrone", "scopare", "scopata", "scorreggiare",
        "segaiolo", "slinguare", "slinguata", "smandrappata", "spompinare", "sticchio", "stronz", "stupid", "stupratore", "stupro",
        "succhiami", "succhione", "sveltina", "sverginare", "terrone", "testadicazzo", "tettona", "troione", "vaffanc", "zoccola",
    ];

    public static string[,]? beginend => null;

    /// <summary>
    /// The type is that of NgWordSp.begincontain, where a row holds two words.
    /// </summary>
    public static string[,]? begincontain => null;
}
