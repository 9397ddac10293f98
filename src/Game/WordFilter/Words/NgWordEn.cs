/*
 * Supplies the English word lists that WordTables.Of takes for both US and UK. The list a word
 * stands in decides how it is found: as the whole text, at its beginning or anywhere in it.
 * UtilNGWord.IsImproper tests a text already brought into lower case without accents, so an entry
 * with a capital or such an accent would not be found there; NGWordChecker masks the raw text with
 * the first three lists.
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in English, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordEn
{
    /// <summary>
    /// Holds words that also occur inside harmless ones: "ass" must not hit "class", nor "poo" hit
    /// "pool". As the whole text has to be equal, a plural needs its own entry, like "cock" and
    /// "cocks".
    /// </summary>
    public static string[] match =>
    [
        "anal", "anus", "arse", "ass", "bimbo", "boob", "bum", "butt", "chink", "clit", "cock", "cocks", "coon", "coons", "crap",
        "cum", "dago", "damn", "dick", "dolt", "douche", "dumb", "dunce", "dyke", "erotic", "erotism", "fag", "fart", "fck", "fuk",
        "fuq", "gook", "gooks", "honkey", "horny", "intercourse", "jerk", "kike", "kys", "loser", "milf", "moron", "morons",
        "negro", "nude", "orgasm", "orgy", "paedo", "paki", "pedo", "penis", "phuck", "pikey", "poo", "poof", "porn", "prick",
        "pubes", "rape", "raping", "rectum", "retard", "rimming", "scum", "semen", "sex", "sexual", "sexuality", "shit", "shite",
        "shits", "slag", "slut", "smut", "spastic", "spic", "spics", "suck", "suicide", "tit", "tits", "tranny", "turd", "twat",
        "twink", "twit", "ugly", "vagina", "wank", "wetback", "wop", "xxx",
    ];

    /// <summary>
    /// Hits whatever follows the word: "idiot" finds "idiots" and "idiotic", but not a text that
    /// has it further in. The words shared between languages come first.
    /// </summary>
    public static string[] begin =>
    [
        .. WorldWords.begin,
        "cunt", "dumbo", "idiot", "piss", "poop", "rapist", "smelly", "wanker",
    ];

    /// <summary>
    /// The widest test, so an entry here must be one that harmless words do not contain. Stems
    /// cover several endings: "imbecil" finds "imbecile" too. Phrases are written without spaces,
    /// because IsImproper also tests the text with its marks removed: "kill yourself" is found as
    /// "killyourself". No entry may be empty, as an empty string is contained in every text and
    /// makes string.Replace throw.
    /// </summary>
    public static string[] contain =>
    [
        .. WorldWords.contain,
        "acrotomophilia", "anilingus", "apeshit", "arsehol", "asshat", "asshol", "assmunch", "autoerotic", "ballgag",
        "ballkicking", "balllicking", "ballsack", "ballsucking", "barelylegal", "bastard", "bbw", "bdsm", "beaner", "beastiality",
        "bellend", "bestiality", "bigbreasts", "bigknockers", "bigtits", "bimbos", "bitch", "blowjob", "blowyourload", "bollocks",
        "boner", "boobs", "bootycall", "bukkake", "bulldyke", "bullshit", "bunghole", "busty", "buttcheeks", "butthead",
        "butthole", "cameltoe", "camslut", "camwhore", "circlejerk", "clitoris", "cocksuck", "coprolagnia", "coprophilia",
        "cornhole", "creampie", "cumshot", "cunnilingus", "darkie", "daterape", "deepthroat", "dendrophilia", "dickhead", "dildo",
        "dimwit", "dingleberries", "dingleberry", "doggiestyle", "doggystyle", "doublepenetration", "douchebag", "dryhump",
        "dumbass", "dvda", "eatmyass", "ejaculation", "faggot", "felch", "fellatio", "feltch", "femdom", "fingerbang", "fisting",
        "footfetish", "footjob", "fudgepacker", "gangbang", "gaysex", "genitals", "giantcock", "girlsgonewild", "goddamn",
        "goodpoop", "groupsex", "gspot", "handjob", "hentai", "homoerotic", "hooker", "imbecil", "incest", "jackoff", "jailbait",
        "jerkoff", "jigaboo", "jiggaboo", "jiggerboo", "jizz", "killyourself", "kinkster", "kinky", "knobbing", "livesex",
        "masturbate", "masturbating", "masturbation", "menageatrois", "motherfucker", "muffdiver", "muffdiving", "nambla",
        "nignog", "nimphomania", "nipple", "nitwit", "nsfw", "nudity", "nutsack", "nympho", "paedophil", "panties", "panty",
        "pedobear", "pedophil", "phonesex", "pieceofshit", "pisspig", "polesmoker", "ponyplay", "poontang", "poopchute", "porno",
        "punany", "pussy", "queaf", "queef", "raghead", "rimjob", "sadism", "schlong", "scrotum", "sexcam", "sexy", "shavedbeaver",
        "shemale", "shitface", "shithead", "shitty", "shutup", "slanteye", "sodomize", "sodomy", "splooge", "spreadlegs", "spunk",
        "stinker", "strapon", "stupid", "sucks", "swastika", "teabagging", "terrorist", "threesome", "titties", "titty", "tosser",
        "towelhead", "tranny", "tribadism", "tubgirl", "tushy", "upskirt", "urethraplay", "urophilia", "venusmound",
        "vorarephilia", "voyeur", "voyuer", "vulva", "wetdream", "whitepower", "whore", "yiffy", "zoophilia",
    ];

    /// <summary>
    /// Null means no rows: WordTables.Rows makes an empty sequence of it, so this test finds
    /// nothing.
    /// </summary>
    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
