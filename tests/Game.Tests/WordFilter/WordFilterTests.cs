/*
 * Checks two word filters. UtilNGWord.IsImproper judges a name and folds its spelling by language,
 * while NGWordChecker replaces listed words in a text by asterisks and hands the result to a
 * callback. The tests pin both directions: words that must be caught, and near misses or harmless
 * names that must pass.
 */
using Velmor.Game.Save;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.WordFilter;
using Velmor.Net.Services;
using static Velmor.Game.Save.LanguageType;

namespace Velmor.Game.Tests.WordFilter;

public class WordFilterTests : TestRun
{
    /// <summary>
    /// Folding depends on the language. In US, case, a hyphen, an exclamation mark or a space does
    /// not hide a word, but a dot, an apostrophe or full-width letters do. In JP, hiragana,
    /// katakana, Latin and full-width letters lead to the same word, as the spellings of ばか show.
    /// The word must also belong to the language: "twit" is caught in US and passes in IT.
    /// </summary>
    [Theory]
    [InlineData(US, "Dumb", true)]
    [InlineData(US, "Dumbar", false)]
    [InlineData(UK, "IDIOTS", true)]
    [InlineData(US, "Anidiot", false)]
    [InlineData(US, "MrStupid1", true)]
    [InlineData(US, "t-w!i t", true)]
    [InlineData(US, "t.wit", false)]
    [InlineData(US, "t'wit", false)]
    [InlineData(US, "t`wit", false)]
    [InlineData(US, "ｔｗｉｔ", false)]
    [InlineData(FR, "BÉTE", true)]
    [InlineData(FR, "Conan", false)]
    [InlineData(FR, "cãca", false)]
    [InlineData(GR, "Blödian", true)]
    [InlineData(GR, "SCHEIß", true)]
    [InlineData(GR, "Hohlerkopf", true)]
    [InlineData(GR, "Hohlkopfe", false)]
    [InlineData(IT, "Babbeo2", true)]
    [InlineData(IT, "twit", false)]
    [InlineData(SP, "Caradeculos", true)]
    [InlineData(SP, "Deculos", false)]
    [InlineData(JP, "ばか", true)]
    [InlineData(JP, "バカ", true)]
    [InlineData(JP, "BAKA", true)]
    [InlineData(JP, "ｂａｋａ", true)]
    [InlineData(JP, "ば　か", true)]
    [InlineData(JP, "おしっこ", true)]
    [InlineData(JP, "oshitsuko", true)]
    [InlineData(JP, "ositsuko", false)]
    [InlineData(JP, "バーロー", true)]
    [InlineData(JP, "ばろ", false)]
    [InlineData(JP, "ＦＡＲＴ", true)]
    [InlineData(JP, "ばかり", false)]
    [InlineData(NONE, "idiot", false)]
    [InlineData(US, "Asshole", true)]
    [InlineData(US, "xFuckYou", true)]
    [InlineData(FR, "Salope", true)]
    [InlineData(GR, "Hurensohn", true)]
    [InlineData(IT, "Stronzo", true)]
    [InlineData(IT, "Vaffanc", true)]
    [InlineData(IT, "Figa", true)]
    [InlineData(GR, "Schlamp", true)]
    [InlineData(GR, "Schlam", false)]
    [InlineData(JP, "マスターベーシ", true)]
    [InlineData(SP, "Gilipollas", true)]
    [InlineData(JP, "セックス", true)]
    [InlineData(FR, "Nègre", true)]
    [InlineData(FR, "Hitler", true)]
    [InlineData(IT, "Ignazio", false)]
    public void A_word_is_found_in_every_spelling_that_its_language_folds(LanguageType language, string text, bool isImproper) =>
        Assert.Equal(isImproper, UtilNGWord.IsImproper(text, language));

    /// <summary>Short words hide in many harmless names.</summary>
    [Fact]
    public void Common_first_names_towns_and_the_names_of_the_game_pass_in_every_language()
    {
        using var file = new StreamReader(typeof(WordFilterTests).Assembly.GetManifestResourceStream("HarmlessNames.txt")!);
        // Lines that begin with # are skipped; the others hold names parted by spaces.
        var names = file.ReadToEnd().Split('\n').Where(static line => !line.StartsWith('#')).SelectMany(static line => line.Split(' '));
        LanguageType[] languages = [JP, US, FR, GR, IT, SP];
        // Each name is also tried cut to WrittenName.MostLetters, since the shortened form could
        // end as an improper word. A failure lists each name with its language.
        Assert.Empty(
            from whole in names.Where(static name => name.Length > 0)
            from name in new[] { whole, whole[..Math.Min(whole.Length, WrittenName.MostLetters)] }
            from language in languages
            where UtilNGWord.IsImproper(name, language)
            select $"{name} ({language})");
    }

    /// <summary>
    /// Unlike the name check, masking is sensitive to case: "Stupid" stays. Each masked letter
    /// gives one asterisk, so うんこnitwit turns into 3 + 6 = 9.
    /// </summary>
    [Theory]
    [InlineData(US, "twit", "****")]
    [InlineData(US, "twitty", "twitty")]
    [InlineData(UK, "idiot idiot", "***** idiot")]
    [InlineData(US, "stupid2stupid", "******2******")]
    [InlineData(US, "Stupid", "Stupid")]
    [InlineData(JP, "うんこnitwit", "*********")]
    [InlineData(IT, "babbeo!", "******!")]
    [InlineData(SP, "tonto", "tonto")]
    [InlineData(US, "", "")]
    public void Masking_takes_the_text_as_it_is_and_keeps_its_length(LanguageType language, string text, string masked)
    {
        (string, bool, bool)? result = null;
        // No frame is run here, so the callback has to come within Start; otherwise result stays
        // null and the check fails.
        World.Routines.Start(new NGWordChecker(language).WordFIlter(text, (filtered, changed, bad) => result = (filtered, changed, bad)));
        Assert.Equal((masked, masked != text, false), result);
    }

    /// <summary>
    /// Read as a regular expression, sno*t would match "snooot"; it has to match only its own five
    /// characters.
    /// </summary>
    [Theory]
    [InlineData("sno*t", "*****")]
    [InlineData("snooot", "snooot")]
    public void A_listed_word_is_no_pattern(string text, string masked)
    {
        var result = "";
        NGWordChecker.CheckContain(text, ["sno*t"], (filtered, _) => result = filtered);
        Assert.Equal(masked, result);
    }
}
