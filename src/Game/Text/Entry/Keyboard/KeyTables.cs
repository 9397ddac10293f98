/*
 * Maps a key's number in an input mode to the character it types, and decides which characters
 * from elsewhere a set of modes can accept. Both Of and Offered go through TableOf, which asks for
 * the text language at each call, so the password modes switch between half-width and full-width
 * tables with it.
 */
using static Velmor.Game.Text.KeyboardController;

namespace Velmor.Game.Text;

/// <summary>What the keys type in each input mode, a row of the keyboard a line. Keys behind the end of a table are dead.</summary>
static class KeyTables
{
    internal const char Dead = '\0';

    /// <summary>
    /// Twelve keys make a row, so key 13 is the second of the second row, き. Adding or removing a
    /// sign shifts all the keys after it.
    /// </summary>
    const string hiraTbl =
        "あかさたなはまやらわぁっ" +
        "いきしちにひみ゛りをぃゃ" +
        "うくすつぬふむゆるんぅゅ" +
        "えけせてねへめ°れーぇょ" +
        "おこそとのほもよろ～ぉ";

    const string kataTbl =
        "アカサタナハマヤラワァッ" +
        "イキシチニヒミ゛リヲィャ" +
        "ウクスツヌフムユルンゥュ" +
        "エケセテネヘメ°レーェョ" +
        "オコソトノホモヨロ～ォ";

    const string alphaTbl =
        "ＡＢＣＤＥＦＧＨＩＪＫＬ" +
        "ＭＮＯＰＱＲＳＴＵＶＷＸ" +
        "ＹＺａｂｃｄｅｆｇｈｉｊ" +
        "ｋｌｍｎｏｐｑｒｓｔｕｖ" +
        "ｗｘｙｚ，．’”－！？";

    const string charaTbl =
        "０１２３４５６７８９．＠" +
        "＋－＊／＝＜＞＾＆｜，％" +
        "（）｛｝［］￥：；！？×" +
        "「」『』ー～゜゛、。・＿" +
        "’”♪★■　　　　　　";

    const string en1Tbl =
        "ABCDEFGHIJKL" +
        "MNOPQRSTUVWX" +
        "YZ ÀÁÂÄŒÇÈÉÊ" +
        "ËÌÍÎÏÑÒÓÔÖÙÚ" +
        "ÛÜß        ";

    const string en2Tbl =
        "abcdefghijkl" +
        "mnopqrstuvwx" +
        "yz àáâäœçèéê" +
        "ëìíîïñòóôöùú" +
        "ûüß        ";

    const string en3Tbl =
        "0123456789-#" +
        "!¡?¿%&°\"'()@" +
        "*,./:;‹=›[]_" +
        "|«»         " +
        "           ";

    /// <summary>
    /// The zero character holds key 26 dead, between the capitals and the small letters. The blanks
    /// in the tables above are live keys that type a blank.
    /// </summary>
    const string passEnTbl =
        "ABCDEFGHIJKL" +
        "MNOPQRSTUVWX" +
        "YZ\0abcdefghi" +
        "jklmnopqrstu" +
        "vwxyz";

    const string passEnJpTbl =
        "ＡＢＣＤＥＦＧＨＩＪＫＬ" +
        "ＭＮＯＰＱＲＳＴＵＶＷＸ" +
        "ＹＺ\0ａｂｃｄｅｆｇｈｉ" +
        "ｊｋｌｍｎｏｐｑｒｓｔｕ" +
        "ｖｗｘｙｚ";

    const string passNumTbl = "0123456789";

    const string passNumJpTbl = "０１２３４５６７８９";

    internal static char Of(InputMode mode, int key) => TableOf(mode) is var table && key < table.Length ? table[key] : Dead;

    /// <summary>The character, or else its full-width form, if the keys of these modes can make it.</summary>
    internal static char? Offered(List<InputMode> modes, char c)
    {
        // Comes first because the password tables contain the zero character, which would
        // otherwise be found there.
        if (char.IsControl(c)) return null;
        var all = string.Concat(modes.Select(TableOf));
        // The tables hold no ready-voiced kana, so the search uses the form without the mark, but
        // the answer is c itself.
        if (all.Contains(Voicing.WithoutMark(c))) return c;
        // 'A' lies 32 above '!' and becomes 'Ａ', 32 above '！'. The blank needs its own case, as
        // its wide form lies outside that range.
        var wide = c == ' ' ? '\u3000' : (char)(c - '!' + '！');
        return char.IsAscii(c) && all.Contains(wide) ? wide : null;
    }

    static string TableOf(InputMode mode) => mode switch
    {
        InputMode.HIRA => hiraTbl,
        InputMode.KATA => kataTbl,
        InputMode.ALPHA => alphaTbl,
        InputMode.CHARA => charaTbl,
        InputMode.EN1 => en1Tbl,
        InputMode.EN2 => en2Tbl,
        InputMode.EN3 => en3Tbl,
        InputMode.PASS_EN => LanguageManager.IsJapanese ? passEnJpTbl : passEnTbl,
        InputMode.PASS_NUM => LanguageManager.IsJapanese ? passNumJpTbl : passNumTbl,
        _ => "",
    };
}
