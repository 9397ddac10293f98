/*
 * Checks names on two paths: bytes in the core's encodings, which must read back as written, and
 * names sent by others, which are cut down to what a player could have entered.
 */
using Velmor.Game.Text;
using Velmor.Net.Services;

namespace Velmor.Game.Tests.Text;

public class CoreNamesTests
{
    /// <summary>The longest names, and whatever the keyboards offer beyond plain letters, first and last in a name.</summary>
    [Theory]
    [InlineData("はしばみ")]
    [InlineData("ヴォルガー")]
    [InlineData("Ｒｏｗａｎ★")]
    [InlineData("「゛ー～・」")]
    [InlineData("＿×■♪￥")]
    [InlineData("René")]
    [InlineData("Élodie")]
    [InlineData("Weiß")]
    [InlineData("Œil")]
    [InlineData("œœœ")]
    [InlineData("¡Ñu?¿")]
    [InlineData("‹«°»›")]
    [InlineData("Ash")]
    [InlineData("")]
    public void A_name_reads_as_it_was_written_in_whatever_language(string name)
    {
        // The letters choose the encoding for writing only. Read gets nothing but the bytes and
        // has to tell the language from them.
        var isJapanese = name.Any(static letter => letter >= '\u3000' || "★■♪".Contains(letter));
        var bytes = new byte[18];
        if (isJapanese) ConvertUtils.UnicodeToSJIS(name, bytes);
        else ConvertUtils.UnicodeToLatin(name, bytes);
        Assert.Equal(name, CoreNames.Read(bytes));
    }

    /// <summary>
    /// Line breaks are dropped before letters are counted, so seven remain and H is the eighth.
    /// </summary>
    [Fact]
    public void Bytes_that_no_keyboard_writes_break_no_line() => Assert.Equal("ABCDEFG", CoreNames.Read("A\nB\rC\nD\nE\nF\nG\nH"u8));

    /// <summary>
    /// Combining marks and the direction mark U+202E vanish, while an emoji, two chars long,
    /// becomes one box.
    /// </summary>
    [Theory]
    [InlineData("René", "René")]
    [InlineData("はしばみ", "はしばみ")]
    [InlineData(null, "")]
    [InlineData("A\nB\r\0C\u2028D", "ABCD")]
    [InlineData("\u202Enimda", "nimda")]
    [InlineData("a\u0301\u0302\u0303\u0304b", "ab")]
    [InlineData("Somebody with a very long name", "Somebod")]
    [InlineData("Ash😀", "Ash□")]
    public void A_foreign_name_is_shown_only_as_far_as_somebody_can_have_written_it(string? sent, string shown) =>
        Assert.Equal(shown, WrittenName.Clean(sent));
}
