/*
 * Appends values to a builder: AppendEx chooses by runtime type and adds nothing for null, while
 * AppendNumber formats in a stack buffer.
 */
using System.Globalization;
using System.Text;

namespace Velmor.Game.Effects;

/// <summary>Builds the names of nodes without strings in between.</summary>
public static class EffectStringBuilderExtension
{
    public static StringBuilder AppendEx<T>(this StringBuilder builder, T value) => value switch
    {
        char letter => builder.Append(letter),
        StringBuilder other => builder.Append(other),
        _ => builder.Append(value?.ToString()),
    };

    public static StringBuilder AppendNumber(this StringBuilder builder, long value)
    {
        // Twenty characters hold the longest value, -9223372036854775808, so the formatting cannot
        // run out of room.
        Span<char> digits = stackalloc char[20];
        value.TryFormat(digits, out var length, provider: CultureInfo.InvariantCulture);
        return builder.Append(digits[..length]);
    }
}
