/*
 * Checks how the same bytes read as Japanese or as Latin text, and what writing does when the
 * buffer is too small.
 */
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Text;

public unsafe class ConvertUtilsTests : TestRun
{
    [Fact]
    public void The_same_bytes_differ_by_language()
    {
        fixed (byte* bytes = new byte[] { 0x41, 0xB1, 0x42, 0, 0x43 })
        {
            Assert.Equal("Aｱ", ConvertUtils.SJISStringToUnicode((nint)bytes));
            // Length 0 reads up to the zero byte, while length 5 below reads across it.
            Assert.Equal("A—B", ConvertUtils.LatinToUnicode((nint)bytes, 0));
            Assert.Equal("A—B\0C", ConvertUtils.LatinToUnicode((nint)bytes, 5));
            Assert.Equal("A±B", ConvertUtils.LatinString2Unicode((nint)bytes));
            Assert.Equal("ｱ", ConvertUtils.SJISCharacterToUnicodeCharacter((nint)(bytes + 1)));
            Assert.Equal("", ConvertUtils.SJISToUnicode((nint)bytes, -1, false));
        }
    }

    [Fact]
    public void A_text_that_does_not_fit_is_reported()
    {
        // Each letter takes two bytes, so only the first fits into three.
        Assert.Equal(2, ConvertUtils.UnicodeToSJIS("あい", new byte[3]));
        Assert.Single(Complaints);
    }

    /// <summary>
    /// Most of ASCII shifts by 0xFEE0, as 'A' 0x41 to 0xFF21, but the space and the backslash do
    /// not.
    /// </summary>
    [Theory]
    [InlineData(' ', '\u3000')]
    [InlineData('A', '\uFF21')]
    [InlineData('\\', '\uFFE5')]
    [InlineData('~', '\uFF5E')]
    public void Letters_have_a_full_width_form(char ascii, char wide) => Assert.Equal(wide, ConvertUtils.AsciiToMulti(ascii));
}
