/*
 * Splits a text such as player.x>3 once into path, sign and constant, then tests them against each
 * state handed to Holds. Find walks the path; the sign decides whether the value is searched,
 * compared for equality or ordered as a number. An unknown name throws, while a null value is an
 * ordinary answer, so a condition can be asked before its subject exists.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Velmor.Desktop.Drive;

/// <summary>
/// A comparison of one value of the client's state with a constant, such as <c>player.x&gt;3</c> or <c>message=null</c>.
/// <c>~</c> asks whether a list holds an item, or a text a part.
/// </summary>
public sealed class Condition
{
    static readonly string[] Operators = ["!=", "!~", "=", "~", "<", ">"];

    readonly string text;
    readonly string[] path;
    readonly string comparison;
    readonly string constant;

    public Condition(string text)
    {
        this.text = text;
        // The sign that begins earliest wins: in a!=b that is != at 1, not = at 2, and in a=b<c
        // the constant is b<c.
        comparison = Operators.Where(text.Contains).MinBy(sign => text.IndexOf(sign, StringComparison.Ordinal))
            ?? throw new DriveException($"'{text}' compares nothing: write name=value, with = != < > ~ or !~");
        var at = text.IndexOf(comparison, StringComparison.Ordinal);
        path = text[..at].Split('.');
        constant = text[(at + comparison.Length)..];
    }

    public bool Holds(JsonObject state)
    {
        var found = Find(state, path);
        // Null contains nothing, so !~ holds for it.
        if (comparison is "~" or "!~") return Contains(found) == (comparison == "~");
        // Null becomes the text null, so message=null can hold, while player.x>3 is false without
        // a player because null is no number.
        var value = found is null ? "null" : TextOf(found);
        if (comparison is "=" or "!=") return Same(value) == (comparison == "=");
        if (!TryNumber(value, out var left) || !TryNumber(constant, out var right)) return false;
        return comparison == "<" ? left < right : left > right;
    }

    public override string ToString() => text;

    /// <summary>Below a value that is null everything is null: "player.x" before there is a player.</summary>
    internal static JsonNode? Find(JsonObject state, string[] path)
    {
        JsonNode? node = state;
        foreach (var name in path)
        {
            // Must come before the check below, which would take a null parent for an unknown name
            // and throw.
            if (node is null) break;
            if (node is not JsonObject values || !values.TryGetPropertyValue(name, out node))
                throw new DriveException($"there is no '{string.Join('.', path)}' in the state");
        }
        return node;
    }

    internal static string TextOf(JsonNode value) => value is JsonArray list ? string.Join(',', list) : value.ToString();

    bool Contains(JsonNode? found) =>
        found is JsonArray list ? list.Any(item => item?.ToString() == constant) : found?.ToString().Contains(constant) == true;

    /// <summary>
    /// Numbers compare by value, so 3 equals 3.0; if either side is no number, the texts must match
    /// exactly.
    /// </summary>
    bool Same(string value) =>
        TryNumber(value, out var left) && TryNumber(constant, out var right) ? left == right : value == constant;

    static bool TryNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
