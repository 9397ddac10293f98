/*
 * Checks a parser for the number at the end of a text and three comparisons between a string and
 * zero-terminated bytes from native memory.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public unsafe class StringExtensionTests
{
    /// <summary>
    /// Parsing starts at index 3, behind "ab_", and has to use up the whole rest. A minus sign is
    /// accepted and a plus sign is not, a sign needs a digit after it, and a failure yields 0.
    /// </summary>
    [Theory]
    [InlineData("ab_12", true, 12)]
    [InlineData("ab_-7", true, -7)]
    [InlineData("ab_1x", false, 0)]
    [InlineData("ab_+1", false, 0)]
    [InlineData("ab_-", false, 0)]
    [InlineData("ab_", false, 0)]
    public void A_number_is_all_the_rest_of_a_text(string text, bool isNumber, int value) =>
        Assert.Equal((isNumber, value), (text.TryParseInteger(3, out var read), read));

    /// <summary>
    /// An empty native text matches nothing, not even as a beginning or an end, which differs from
    /// string.StartsWith and string.EndsWith.
    /// </summary>
    [Theory]
    [InlineData("hand", "hand", true, true, true)]
    [InlineData("hand", "handle", true, false, false)]
    [InlineData("handle", "hand", false, true, false)]
    [InlineData("r_hand", "hand", false, false, true)]
    [InlineData("hand", "", false, false, false)]
    public void Texts_are_compared_with_those_of_the_core(string text, string native, bool equals, bool starts, bool ends)
    {
        // The added zero marks the end for the comparisons, and fixed keeps the array in place
        // while they read it.
        fixed (byte* bytes = System.Text.Encoding.ASCII.GetBytes(native + "\0"))
        {
            Assert.Equal(equals, StringExtension.Equals(text, bytes));
            Assert.Equal(starts, StringExtension.StartsWith(text, bytes));
            Assert.Equal(ends, StringExtension.EndsWith(text, bytes));
        }
    }
}
