/*
 * Pins how text crosses to and from the core's byte encodings, including what happens to bytes and
 * characters without a counterpart. Reading and writing are tested apart, then against each other
 * over the whole range above ASCII. The last tests cover buffers that are too short.
 */
using Velmor.Boundary.Core;

namespace Velmor.Boundary.Tests;

public class CoreTextTests
{
    /// <summary>
    /// Without the stop at zero, a zero is a character like others. In the last row 80, A0 and FD
    /// each swallow the byte after them, so eight bytes give four characters.
    /// </summary>
    [Theory]
    [InlineData("82A041", "あA")]
    [InlineData("8140", "\u3000")]
    [InlineData("81FF", "\u30FB")] // undefined
    [InlineData("B141", "ｱ")] // the second byte is swallowed
    [InlineData("4182", "A\u30FB")] // cut short
    [InlineData("41004B", "A\0K")]
    [InlineData("F0408054A041FD00", "\uE000\u0080\uF8F0\uF8F1")]
    public void Shift_JIS_reads(string bytes, string text) =>
        Assert.Equal(text, ToEncoding.SJIS2Unicode(Convert.FromHexString(bytes), false));

    [Fact]
    public void Shift_JIS_reads_up_to_the_zero()
    {
        Assert.Equal("あ", ToEncoding.SJIS2Unicode([0x82, 0xA0, 0, 0x41], true));
        // The zero ends the text even after B1, which swallows other bytes; were it swallowed, 41
        // would follow as A.
        Assert.Equal("ｱ", ToEncoding.SJIS2Unicode([0xB1, 0, 0x41], true));
    }

    /// <summary>
    /// What has no code becomes a similar ASCII character, as ® becomes R (52), or else a question
    /// mark (3F).
    /// </summary>
    [Theory]
    [InlineData("ｱ", "B100")]
    [InlineData("À®ß¥", "4152735C")]
    [InlineData("\u2014\u2016", "3F3F")]
    [InlineData("～", "8160")]
    [InlineData("ⅰⅠ纊¬∵・×", "FA408754FA5C81CA81E68145817E")] // the preferred one of several codes
    [InlineData("\u3094\uE757", "8394F9FC")]
    public void Shift_JIS_writes(string text, string bytes)
    {
        byte[] buffer = new byte[32];
        int length = ToEncoding.Unicode2SJIS(text, buffer, out _);
        Assert.Equal(bytes, Convert.ToHexString(buffer, 0, length));
    }

    [Fact]
    public void Every_character_that_Shift_JIS_has_comes_back()
    {
        byte[] buffer = new byte[2];
        int characters = 0;
        for (int c = 0x80; c <= 0xFFFF; c++)
        {
            string text = ((char)c).ToString();
            // A question mark takes one byte and a lookalike reads back differently, so neither is
            // counted.
            if (ToEncoding.Unicode2SJIS(text, buffer, out _) == 2 && ToEncoding.SJIS2Unicode(buffer, false) == text)
                characters++;
        }
        // The loop leaves out the 128 characters below 0x80, so 9274 remain.
        Assert.Equal(9402 - 0x80, characters);
    }

    [Fact]
    public void Shift_JIS_cuts_no_character_in_half()
    {
        // The nines show that the byte left over is cleared.
        byte[] buffer = [9, 9];
        Assert.Equal(1, ToEncoding.Unicode2SJIS("Aあ", buffer, out char? cut));
        Assert.Equal([0x41, 0], buffer);
        Assert.Equal('あ', cut);
    }

    [Fact]
    public void Western_dashes_have_two_codes()
    {
        Assert.Equal("A—B€", ToEncoding.Latin2Unicode([0x41, 0xB1, 0x42, 0x80]));
        byte[] buffer = new byte[3];
        // A dash is written as 97, though B1 reads as one too, for B1 is what ± gets. The fourth
        // character finds no room and is dropped.
        Assert.Equal(3, ToEncoding.Unicode2Latin("—±éé", buffer));
        Assert.Equal([0x97, 0xB1, 0xE9], buffer);
    }

    [Fact]
    public void A_fixed_text_leaves_room_for_its_zero()
    {
        byte[] field = new byte[4];
        FixedText.Write(field, "abcdef");
        Assert.Equal([0x61, 0x62, 0x63, 0], field);
        // Even with its last byte filled, the field reads as three characters.
        field[3] = 0x64;
        Assert.Equal("abc", FixedText.Read(field));
        Assert.Equal("a", FixedText.Read([0x61, 0, 0x62, 0]));
    }
}
