/*
 * Walks the cursors of the two on-screen entry panels through strings of direction letters and
 * compares every stop, not just the last one.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Text;

public sealed class EntryCursorTests
{
    /// <summary>
    /// A row has twelve keys, so left from 0 wraps to 11. With text entered, OK lies between the
    /// bottom and top rows: up from 3 gives OK, and up again gives 51, which is column 3 of the
    /// last row.
    /// </summary>
    [Theory]
    [InlineData(0, false, "LRR", "11 0 1")]
    [InlineData(23, false, "RL", "12 23")]
    [InlineData(3, false, "UD", "51 3")]
    [InlineData(3, true, "ULRUU", "OK OK OK 51 39")]
    [InlineData(39, true, "DDD", "51 OK 3")]
    public void The_keyboard_wraps_and_OK_keeps_its_column(int start, bool hasText, string moves, string expected)
    {
        var cursor = new KeyboardCursor();
        cursor.SelectKey(start);
        Assert.Equal(expected, Walk(moves, direction =>
        {
            cursor.Move(direction, hasText);
            return cursor.IsOnOk ? "OK" : $"{cursor.Key}";
        }));
    }

    /// <summary>
    /// Delete stands beside the top row and Zero beside the other two. Without Delete, left from 0
    /// reaches Zero.
    /// </summary>
    [Theory]
    [InlineData(-1, false, true, "DDDD", "2 5 8 2")]
    [InlineData(-1, false, true, "U", "5")]
    [InlineData(-1, true, true, "UD", "OK 2")]
    [InlineData(-1, true, true, "UU", "OK 8")]
    [InlineData(-1, false, true, "R", "0")]
    [InlineData(3, false, true, "LRRRRL", "Zero 3 4 5 Zero 5")]
    [InlineData(0, false, true, "LLRR", "Delete 2 Delete 0")]
    [InlineData(0, true, true, "ULUDD", "OK OK 6 OK 0")]
    [InlineData(0, false, true, "LUUDDL", "Delete Zero Delete Zero Delete 2")]
    [InlineData(6, true, true, "LDDUUR", "Zero OK Delete OK Zero 3")]
    [InlineData(0, true, false, "LUDR", "Zero Zero Zero 0")]
    public void The_keypad_has_an_extra_column(int start, bool hasText, bool hasDelete, string moves, string expected)
    {
        var cursor = new KeypadCursor();
        // Rows with -1 test the first move of a cursor on which nothing was selected.
        if (start >= 0) cursor.SelectDigit(start);
        Assert.Equal(expected, Walk(moves, direction =>
        {
            cursor.Move(direction, hasText, hasDelete);
            return cursor.IsOnOk ? "OK" : cursor.At == KeypadCursor.Place.Digit ? $"{cursor.Key}" : $"{cursor.At}";
        }));
    }

    /// <summary>
    /// Single throws unless exactly one direction starts with the letter.
    /// </summary>
    static string Walk(string moves, Func<MoveDirection, string> step) =>
        string.Join(' ', moves.Select(letter => step(Enum.GetValues<MoveDirection>().Single(d => $"{d}"[0] == letter))));
}
