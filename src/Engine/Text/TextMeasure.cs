using System.Numerics;

namespace Velmor.Engine;

/// <summary>Measures texts that are not shown, and remembers the last answer: layouts ask for the same one many times.</summary>
sealed class TextMeasure
{
    readonly Answer[] answers = new Answer[2];
    char[] text = [];
    int length;

    internal Vector2 Measure(ReadOnlySpan<char> of, in TextFormat format, float width, TextLibrary library)
    {
        if (!text.AsSpan(0, length).SequenceEqual(of)) Remember(of);
        // The full width is asked for as often as the height in the present one.
        ref var answer = ref answers[float.IsInfinity(width) ? 0 : 1];
        if (answer.IsKnown && answer.Width == width && answer.Format == format) return answer.Size;
        library.Scratch.Lay(of, format, width, library);
        answer = new Answer(true, width, format, library.Scratch.Size);
        return answer.Size;
    }

    void Remember(ReadOnlySpan<char> of)
    {
        if (text.Length < of.Length) text = new char[of.Length];
        of.CopyTo(text);
        length = of.Length;
        Array.Clear(answers);
    }

    readonly record struct Answer(bool IsKnown, float Width, TextFormat Format, Vector2 Size);
}
