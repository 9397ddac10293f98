namespace Velmor.Game.WordFilter;

/// <summary>Improper words in English, in lower case and without accents. Each call makes a new array.</summary>
public static class NgWordEn
{
    public static string[] match =>
    [
        "anal", "anus", "arse", "ass", "bollock", "boob", "bum", "butt", "chink", "clit", "cock", "cocks", "coon", "coons",
        "crap", "cum", "damn", "dick", "dolt", "dumb", "dunce", "dyke", "erotic", "erotism", "fag", "fart", "gook", "gooks",
        "honkey", "intercourse", "jerk", "kike", "loser", "milf", "negro", "nude", "orgasm", "orgy", "paki", "penis", "pikey",
        "poo", "poof", "porn", "prick", "pubes", "rape", "raping", "retard", "rimming", "scum", "sex", "sexual", "sexuality",
        "shit", "shite", "slut", "smut", "spastic", "spic", "spics", "suck", "tit", "tits", "tranny", "turd", "twat", "twit",
        "ugly", "vagina", "vibrator", "wetback", "xxx",
    ];

    public static string[] begin =>
    [
        .. WorldWords.begin,
        "cunt", "dumbo", "idiot", "moron", "piss", "poop", "rapist", "smelly", "wank",
    ];

    public static string[] contain =>
    [
        .. WorldWords.contain,
        "acrotomophilia", "anilingus", "apeshit", "arsehol", "asshol", "assmunch", "autoerotic", "ballgag", "ballkicking",
        "balllicking", "ballsack", "ballsucking", "barelylegal", "bastard", "bbw", "bdsm", "beaner", "beastiality",
        "bestiality", "bigbreasts", "bigknockers", "bigtits", "bimbos", "bitch", "blackcock", "blowjob", "blowyourload",
        "bollocks", "boner", "boobs", "bootycall", "bulldyke", "bullshit", "bunghole", "busty", "buttcheeks", "butthead",
        "butthole", "cameltoe", "camslut", "circlejerk", "clitoris", "cocksuck", "coprolagnia", "coprophilia", "cornhole",
        "creampie", "cumshot", "cunnilingus", "darkie", "daterape", "deepthroat", "dendrophilia", "dickhead", "dildo",
        "dimwit", "dingleberries", "dingleberry", "doggiestyle", "doggystyle", "dominatrix", "doublepenetration", "dryhump",
        "dumbass", "dvda", "eatmyass", "ejaculation", "faggot", "felch", "fellatio", "feltch", "femdom", "fingerbang",
        "fisting", "footfetish", "footjob", "fudgepacker", "gangbang", "gaysex", "giantcock", "girlsgonewild", "goddamn",
        "goodpoop", "groupsex", "gspot", "handjob", "homoerotic", "hooker", "imbecil", "incest", "jackoff", "jailbait",
        "jerkoff", "jigaboo", "jiggaboo", "jiggerboo", "jizz", "kinkster", "kinky", "knobbing", "livesex", "masturbate",
        "masturbating", "masturbation", "menageatrois", "muffdiver", "muffdiving", "nambla", "nignog",
        "nimphomania", "nipple", "nitwit", "nsfw", "nudity", "nympho", "paedophile", "panties", "panty", "pedobear",
        "pedophile", "phonesex", "pieceofshit", "pisspig", "polesmoker", "ponyplay", "poontang", "poopchute", "porno",
        "punany", "pussy", "queaf", "queef", "raghead", "rimjob", "sadism", "schlong", "sexcam", "sexy", "shavedbeaver",
        "shemale", "shithead", "shitty", "shutup", "slanteye", "sodomize", "sodomy", "splooge", "spreadlegs", "spunk",
        "stinker", "strapon", "stupid", "sucks", "swastika", "teabagging", "titties", "titty", "tosser", "towelhead", "tranny",
        "tribadism", "tubgirl", "tushy", "twink", "upskirt", "urethraplay", "urophilia", "venusmound", "vorarephilia",
        "voyeur", "voyuer", "vulva", "wetdream", "whitepower", "whore", "yiffy", "zoophilia",
    ];

    public static string[,]? beginend => null;

    public static string[,]? begincontain => null;
}
