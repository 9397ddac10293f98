/*
 * Checks the bytes that come out for names and for messages. The name test switches the client's
 * language before it loads a script, then has the core write a name into a buffer and compares
 * what it wrote. The message test needs no client: it goes from source lines straight through
 * MessageText.Encode.
 */
using System.Text;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Tests;

public unsafe class NameTests
{
    /// <summary>
    /// All but TwoLines are values for the kind argument of Orvel_GetName. TwoLines is added to an
    /// index instead: 8 + 1741 asks for 1749.
    /// </summary>
    const int Item = 1, ItemHelp = 7, Items = 9, AnItem = 10, NumberOfItems = 12, ArticleOfItem = 13, ItemHelp2 = 19, TwoLines = 1741;

    // 624 is the apple.
    [Theory]
    [InlineData("us", 624, Item, 1, "apple")]
    [InlineData("us", 624, Items, 1, "apples")]
    [InlineData("us", 624, AnItem, 1, "an apple")]
    [InlineData("us", 624, NumberOfItems, 1, "1 apple")]
    [InlineData("us", 624, NumberOfItems, 3, "3 apples")]
    [InlineData("us", 624, ArticleOfItem, 1, "an ")]
    [InlineData("fr", 624, AnItem, 1, "une pomme")]
    [InlineData("fr", 624, ArticleOfItem, 1, "une_")]
    [InlineData("gr", 624, NumberOfItems, 2, "2 Äpfel")]
    [InlineData("us", 8 + TwoLines, Item, 1, "moonsilver\u00A0sword")]
    [InlineData("us", 261, ItemHelp, 1, "A trinket\n|exbr2|with a small blessing.")]
    [InlineData("us", 261, ItemHelp2, 1, "A trinket\n|exbr|with a small blessing.")]
    public void Names_take_the_form_that_is_asked_for(string language, int index, int kind, int count, string expected)
    {
        using var client = new FakeClient();
        client.Switch(language);
        client.ChangeScript("qarn_9");
        client.Advance(2);

        client.Within(core =>
        {
            var text = stackalloc byte[1024];
            var length = core.Orvel_GetName(index, kind, text, count);
            Assert.Equal(expected, Encoding.Latin1.GetString(text, length));
        });
    }

    [Fact]
    public void Messages_become_text_and_tags()
    {
        var source = Outline.Read("c_system.cfd", """
            1
                Hi {member 2}!
                Go on.
                ---
                {wait 90}
            """u8);

        // Digits are hexadecimal: 90 is 0x5A, which becomes '5' and 0x30 | 10, not the letter A.
        var bytes = MessageText.Encode(source.Below[0], 2);

        // A tag is 0xFF and 0xA0 plus its number; each digit of a number has a byte of its own.
        byte[] expected =
        [
            .. "Hi "u8, 0xFF, 0xA8, .. "0102"u8, (byte)'!', 0xFF, 0xA0, .. "Go on."u8,
            0xFF, 0xC4, 0xFF, 0xA3, (byte)'5', 0x30 | 10, 0xFF, 0xA1, 0,
        ];
        Assert.Equal(expected, bytes);
    }
}
