using System.Globalization;

namespace Velmor.Orvel.Scripts;

/// <summary>One statement of a source: its words from left to right, and the lines indented below it.</summary>
sealed class Line(string file, int number, int indent, string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    int next;

    /// <summary>Number of the line in its file.</summary>
    public int Place => number;

    public int Indent => indent;

    public string Text => text;

    public List<Line> Below { get; } = [];

    public bool AtEnd => next == words.Length;

    /// <summary>The next word, left in place; only before the end.</summary>
    public string Peek => words[next];

    public SourceError Error(string what) => new(file, number, what);

    /// <summary>A word is none of those that can stand here.</summary>
    public SourceError Unknown(string meaning, string word, ReadOnlySpan<string> set) =>
        Error($"{meaning} is one of {string.Join(", ", set)}, not \"{word}\"");

    public string Word(string meaning) => AtEnd ? throw Error($"{meaning} is missing") : words[next++];

    public int Number(string meaning)
    {
        var word = Word(meaning);
        return int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Error($"{meaning} must be a whole number, not \"{word}\"");
    }

    public int Number(string meaning, int least, int most)
    {
        var value = Number(meaning);
        return value >= least && value <= most ? value : throw Error($"{meaning} must lie from {least} to {most}, not at {value}");
    }

    public float Real(string meaning)
    {
        var word = Word(meaning);
        return float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value)
            ? value
            : throw Error($"{meaning} must be a number, not \"{word}\"");
    }

    /// <summary>One word out of a fixed set; answers its place in the set.</summary>
    public int OneOf(string meaning, params ReadOnlySpan<string> set)
    {
        var word = Word(meaning);
        var index = set.IndexOf(word);
        return index >= 0 ? index : throw Unknown(meaning, word, set);
    }

    /// <summary>A member of an enumeration, written in small letters and with hyphens between its words.</summary>
    public T Name<T>(string meaning) where T : struct, Enum
    {
        var word = Word(meaning);
        return Enum.TryParse<T>(word.Replace("-", ""), ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw Unknown(meaning, word, [.. Enum.GetNames<T>().Select(Written)]);

        static string Written(string name) => string.Concat(
            name.Select((letter, place) => (place > 0 && char.IsUpper(letter) ? "-" : "") + char.ToLowerInvariant(letter)));
    }

    public bool IsOn() => OneOf("on or off", "off", "on") == 1;

    /// <summary>Takes the next word if it is this one.</summary>
    public bool Has(string word)
    {
        if (AtEnd || words[next] != word) return false;
        next++;
        return true;
    }

    /// <summary>Takes the next word, which must be this one.</summary>
    public void Expect(string word)
    {
        if (!Has(word)) throw Error($"\"{word}\" is missing");
    }

    public void End()
    {
        if (!AtEnd) throw Error($"\"{words[next]}\" is too much here");
    }

    /// <summary>End of a statement that has nothing indented below it.</summary>
    public void EndAlone()
    {
        End();
        if (Below.Count > 0) throw Below[0].Error($"nothing can stand below \"{words[0]}\"");
    }
}
