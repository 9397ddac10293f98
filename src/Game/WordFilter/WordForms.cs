/*
 * Rewrites a typed text so that plain ordinal comparison with the word tables can find a word in
 * it. ChangeCheckString comes first, since the later steps expect lower case;
 * UtilNGWord.IsImproper then tests its result as it is and once more after GetClearMarkStrings.
 * For Japanese, both of these forms also go through GetWordsHiragana for the hiragana tables. The
 * steps return new strings and keep no state.
 */
using System.Buffers;
using System.Text;
using Velmor.Game.Save;

namespace Velmor.Game.WordFilter;

/// <summary>Brings a typed text into the forms in which the word tables are written.</summary>
static class WordForms
{
    /// <summary>
    /// Full-width digits and letters stand in the same order as the narrow ones, 65248 places
    /// further on, so one offset serves digits and both cases.
    /// </summary>
    const int FullWidthOffset = 'ａ' - 'a';
    /// <summary>
    /// The two kana blocks run in parallel, 96 places apart.
    /// </summary>
    const int KatakanaOffset = 'ア' - 'あ';
    /// <summary>
    /// Paired with Unaccented by position, so both must keep the same length and order: 'é' is at
    /// index 6, and so is its 'e'.
    /// </summary>
    const string Accented = "àáâäçèéêëìíîïñòóôöùúûü";
    const string Unaccented = "aaaaceeeeiiiinoooouuuu";
    /// <summary>
    /// Paired with BigKana in the same way. The last two are katakana because ToHiragana leaves
    /// them alone, as they come after 'ン'.
    /// </summary>
    const string SmallKana = "ぁぃぅぇぉっゃゅょゎヵヶ";
    const string BigKana = "あいうえおつやゆよわかけ";

    /// <summary>
    /// What may stand between the letters of a word without hiding it. Full stop, apostrophe and grave accent do hide it.
    /// </summary>
    static readonly SearchValues<char> Marks = SearchValues.Create(
        " !\"#$%&()*+,-/:;<=>?@[\\]^_{|}~§¨°±´¶×÷‐‘’“”†‡"
        + "‥…‰′″※℃\u212B←↑→↓⇒⇔∀∂∃∇∈∋√∝∞∠∥∧∨∩∪∫∬∮∴∵∽≒≠≡≦≧≪≫⊂⊃⊆"
        + "⊇⊥⌒■□▲△▼▽◆◇○◎●◯★☆♀♂♪♭♯\u3000、。〃々〆〇〈〉《》「」『』【】〒〓〔〕〝〟"
        + "\u309B\u309Cゝゞ・ーヽヾ仝！＃＄％＆（）＊＋，－．／：；＜＝＞？＠［＼］＾＿｀｛｜｝～￠￡￢￣￥");

    /// <summary>Replaced in this order. "si", "ti", "tu", "di", "du", "zi" and "wo" mean the foreign sounds, on purpose.</summary>
    static readonly (string Romaji, string Kana)[] Syllables =
    [
        ("kya", "きゃ"), ("kyu", "きゅ"), ("kyo", "きょ"), ("gya", "ぎゃ"), ("gyu", "ぎゅ"), ("gyo", "ぎょ"),
        ("sha", "しゃ"), ("shu", "しゅ"), ("she", "しぇ"), ("sho", "しょ"), ("cha", "ちゃ"), ("chu", "ちゅ"),
        ("che", "ちぇ"), ("cho", "ちょ"), ("sya", "しゃ"), ("syu", "しゅ"), ("sye", "しぇ"), ("syo", "しょ"),
        ("zya", "じゃ"), ("zyu", "じゅ"), ("zye", "じぇ"), ("zyo", "じょ"), ("cya", "ちゃ"), ("cyu", "ちゅ"),
        ("cye", "ちぇ"), ("cyo", "ちょ"), ("nya", "にゃ"), ("nyu", "にゅ"), ("nye", "にぇ"), ("nyo", "にょ"),
        ("hya", "ひゃ"), ("hyu", "ひゅ"), ("hye", "ひぇ"), ("hyo", "ひょ"), ("bya", "びゃ"), ("byu", "びゅ"),
        ("bye", "びぇ"), ("byo", "びょ"), ("pya", "ぴゃ"), ("pyu", "ぴゅ"), ("pye", "ぴぇ"), ("pyo", "ぴょ"),
        ("mya", "みゃ"), ("myu", "みゅ"), ("mye", "みぇ"), ("myo", "みょ"), ("rya", "りゃ"), ("ryu", "りゅ"),
        ("rye", "りぇ"), ("ryo", "りょ"), ("shi", "し"), ("chi", "ち"), ("tsu", "つ"), ("vyu", "ヴゅ"),
        ("ye", "いぇ"), ("wi", "うぃ"), ("we", "うぇ"), ("wo", "うぉ"), ("va", "ヴぁ"), ("vi", "ヴぃ"),
        ("ve", "ヴぇ"), ("vo", "ヴぉ"), ("si", "すぃ"), ("zi", "ずぃ"), ("je", "じぇ"), ("ti", "てぃ"),
        ("tu", "とぅ"), ("ja", "じゃ"), ("ju", "じゅ"), ("jo", "じょ"), ("di", "でぃ"), ("du", "どぅ"),
        ("fa", "ふぁ"), ("fi", "ふぃ"), ("fe", "ふぇ"), ("fo", "ふぉ"), ("vu", "ヴ"), ("ka", "か"),
        ("ki", "き"), ("ku", "く"), ("ke", "け"), ("ko", "こ"), ("ga", "が"), ("gi", "ぎ"),
        ("gu", "ぐ"), ("ge", "げ"), ("go", "ご"), ("za", "ざ"), ("ji", "じ"), ("zu", "ず"),
        ("ze", "ぜ"), ("zo", "ぞ"), ("da", "だ"), ("de", "で"), ("do", "ど"), ("na", "な"),
        ("ni", "に"), ("nu", "ぬ"), ("ne", "ね"), ("no", "の"), ("ha", "は"), ("hi", "ひ"),
        ("hu", "ふ"), ("fu", "ふ"), ("he", "へ"), ("ho", "ほ"), ("ba", "ば"), ("bi", "び"),
        ("bu", "ぶ"), ("be", "べ"), ("bo", "ぼ"), ("pa", "ぱ"), ("pi", "ぴ"), ("pu", "ぷ"),
        ("pe", "ぺ"), ("po", "ぽ"), ("ma", "ま"), ("mi", "み"), ("mu", "む"), ("me", "め"),
        ("mo", "も"), ("ya", "や"), ("yu", "ゆ"), ("yo", "よ"), ("ra", "ら"), ("ri", "り"),
        ("ru", "る"), ("re", "れ"), ("ro", "ろ"), ("wa", "わ"), ("sa", "さ"), ("su", "す"),
        ("se", "せ"), ("so", "そ"), ("ta", "た"), ("te", "て"), ("to", "と"), ("nn", "ん"),
        ("a", "あ"), ("i", "い"), ("u", "う"), ("e", "え"), ("o", "お"), ("n", "ん"),
    ];

    /// <summary>Lower case; in Japanese with narrow letters and digits, in all other languages without the usual accents.</summary>
    internal static string ChangeCheckString(string text, LanguageType lang)
    {
        // Lower case comes first because Accented, Syllables and the tables hold no capitals: in
        // Japanese "ＡＳＳ" becomes "ａｓｓ" and then "ass".
        var lower = text.ToLowerInvariant();
        if (lang == LanguageType.JP) return Map(lower, Narrow);
        // "œ" becomes two letters, which the one-for-one Swap cannot do, so it is replaced
        // beforehand: "CŒUR" gives "coeur".
        return Map(lower.Replace("œ", "oe", StringComparison.Ordinal), static letter => Swap(letter, Accented, Unaccented));
    }

    /// <summary>
    /// Turns "a-s s" into "ass" but leaves "a.s.s" as it is. A text of nothing but marks comes out
    /// empty.
    /// </summary>
    internal static string GetClearMarkStrings(string text) => string.Concat(text.Where(static letter => !Marks.Contains(letter)));

    /// <summary>Latin spellings and katakana as hiragana, and all of those big.</summary>
    internal static string GetWordsHiragana(string text)
    {
        // Edited in place, so each replacement sees what the earlier ones have left.
        var spelt = new StringBuilder(text);
        // Long spellings must go before the short ones they contain: were "hi" replaced before
        // "shi", a stray "s" would be left. In "konna", "na" goes first and the "n" left over
        // becomes "ん", which gives "こんな".
        foreach (var (romaji, kana) in Syllables) spelt.Replace(romaji, kana);
        // Letters turn to hiragana before small ones turn big, so "sha" and "シャ" both end as "しや".
        return Map(spelt.ToString(), static letter => Swap(ToHiragana(letter), SmallKana, BigKana));
    }

    /// <summary>
    /// 'ｂ' is 65346, and less 65248 it is 98, which is 'b'. What lies outside the three ranges
    /// stays.
    /// </summary>
    static char Narrow(char letter) =>
        letter is (>= '０' and <= '９') or (>= 'ａ' and <= 'ｚ') or (>= 'Ａ' and <= 'Ｚ') ? (char)(letter - FullWidthOffset) : letter;

    /// <summary>
    /// 'カ' becomes 'か'. 'ヴ' comes after 'ン' and stays katakana, just as Syllables writes it.
    /// </summary>
    static char ToHiragana(char letter) => letter is >= 'ァ' and <= 'ン' and not ('ヰ' or 'ヱ') ? (char)(letter - KatakanaOffset) : letter;

    /// <summary>
    /// A letter that is not in the first string gives index -1 and is returned unchanged.
    /// </summary>
    static char Swap(char letter, string from, string to) => from.IndexOf(letter) is >= 0 and var at ? to[at] : letter;

    /// <summary>
    /// Works on single chars, one for one, so the length of the text stays the same.
    /// </summary>
    static string Map(string text, Func<char, char> change) => string.Concat(text.Select(change));
}
