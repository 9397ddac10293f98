using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>Puts the core's names and the caller's values into a table's text. Only the table's own text is ever interpreted.</summary>
static partial class TextComposer
{
    /// <summary>Stands before one character that tells the kind of a name (low byte) and its index (high byte).</summary>
    const char TagStart = '\uE000';

    /// <summary>Looks like the sign that begins a tag, and begins none.</summary>
    const char HarmlessBracket = '\u2039';

    /// <summary>For a label that may read tags or not: a value that a player wrote is no tag in either.</summary>
    internal static string Plain(string text, ReadOnlySpan<object?> args) => Compose(text, Each(args, WithoutTags), WithoutTags);

    internal static string WithTags(string text, ReadOnlySpan<object?> args)
    {
        if (TextConvertManager.CheckExistTag(text) && TextConvertManager.Instance is { } converter) text = converter.TagConvert(text);
        return Compose(text, Each(args, Label.Literal), Label.Literal);
    }

    static string WithoutTags(string written) => written.Replace('<', HarmlessBracket);

    static object?[] Each(ReadOnlySpan<object?> values, Func<string, string> protect)
    {
        var safe = values.ToArray();
        for (var i = 0; i < safe.Length; i++)
            if (safe[i] is string written) safe[i] = protect(written);
        return safe;
    }

    static string Compose(string text, ReadOnlySpan<object?> args, Func<string, string> protect)
    {
        if (text.Contains(TagStart)) text = InsertNames(text, protect, isFormat: !args.IsEmpty);
        if (args.IsEmpty) return text;
        if (Format(text, args) is { } whole) return whole;
        // The screen that asks must still open.
        Current.Log.Error($"The text \"{text}\" has a place for a value that can't be filled.");
        return text;
    }

    static string? Format(string text, ReadOnlySpan<object?> args)
    {
        try
        {
            return HugePlace().IsMatch(text) ? null : string.Format(CultureInfo.InvariantCulture, text, args);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>A value that is padded to a thousand characters or more.</summary>
    [GeneratedRegex(@"(?<!\{)\{\d+ *[,:][^}]*[1-9]\d{3}")]
    private static partial Regex HugePlace();

    static string InsertNames(string text, Func<string, string> protect, bool isFormat)
    {
        var pieces = text.Split(TagStart);
        var builder = new StringBuilder(pieces[0]);
        foreach (var piece in pieces.Skip(1).Where(p => p.Length > 0))
        {
            var name = protect(NameOf(piece[0]));
            builder.Append(isFormat ? name.Replace("{", "{{").Replace("}", "}}") : name);
            builder.Append(piece.AsSpan(1));
        }
        return builder.ToString();
    }

    static string NameOf(char tag) =>
        OrvelEngine.Instance?.GetName((OrvelEngine.NameType)(tag & 0xFF), tag >> 8, bMobileName: false, num: 1, noCapitalize: true) ?? "";
}
