/*
 * Turns the text of one source field into numbers, ranges, enum members, truth values or colours.
 * Most readers check the number of words or the bounds first and then convert; on failure they
 * throw the error that Wrong builds from the field's name, its text and what was expected.
 * EmitterParser chooses the reader for each field.
 */
using System.Globalization;
using System.Numerics;
using Velmor.Boundary.Morx;

namespace Velmor.ContentBuilder.Effects;

/// <summary>Reads the value of a field in an effect's source.</summary>
readonly struct EffectValue(Field field)
{
    public string[] Words => Source.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    Field Source { get; } = field;

    public float Number() => Numbers(1, 1)[0];

    public int Whole(int least, int most) =>
        int.TryParse(Source.Value, out var number) && number >= least && number <= most ? number : throw Wrong($"{least} to {most}");

    /// <summary>
    /// Both bounds are allowed, and the count is checked before a word is parsed.
    /// </summary>
    public float[] Numbers(int least, int most) =>
        Words.Length >= least && Words.Length <= most ? [.. Words.Select(Number)] : throw Wrong($"{least} to {most} numbers");

    public Vector3 Vector() => new(Numbers(3, 3));

    public Course Course() => new(Numbers(1, Boundary.Morx.Course.Capacity));

    /// <summary>"3", or "2..5".</summary>
    public Spread Spread(float factor = 1) => Source.Value.Split("..") switch
    {
        [var only] => Number(only) * factor,
        [var least, var most] when Number(least) <= Number(most) => new Spread(Number(least) * factor, Number(most) * factor),
        _ => throw Wrong("a number, or the least and the most as in 2..5"),
    };

    public T Member<T>() where T : struct, Enum => Member<T>(Source.Value);

    /// <summary>
    /// TryParse accepts digits too, so IsDefined is needed to refuse a number that no member has.
    /// </summary>
    public T Member<T>(string word) where T : struct, Enum =>
        Enum.TryParse<T>(word, out var member) && Enum.IsDefined(member) ? member : throw Wrong(string.Join(", ", Enum.GetNames<T>()));

    public bool Truth() => bool.TryParse(Source.Value, out var truth) ? truth : throw Wrong("true or false");

    /// <summary>
    /// Tint and Light are matched before the palette, so a palette colour of either name would not
    /// be reached. Case counts for these two.
    /// </summary>
    public Shade Shade(string word) => word switch
    {
        "Tint" => new(default, OfTint: 1),
        "Light" => new(default, OfLight: 1),
        _ => new(EffectDesign.Rgb(ColorNames.Parse(word) ?? throw Wrong("colours of the palette, Tint or Light"))),
    };

    public VariantRecord Tint(VariantRecord variant) =>
        Words is [var tint, var light] ? variant with { Tint = Shade(tint).Own, Light = Shade(light).Own } : throw Wrong("two colours");

    /// <summary>
    /// Returned and not thrown, so that callers can throw it inside a conditional or switch
    /// expression.
    /// </summary>
    public SourceError Wrong(string expected) => Source.Line.Error($"\"{Source.Name}\" takes {expected}, not \"{Source.Value}\"");

    public SourceError Unknown() => Source.Line.Error($"there is no field \"{Source.Name}\" here");

    /// <summary>
    /// The invariant culture reads 0.5 alike on every machine. NaN and infinity would parse, so
    /// they are refused separately.
    /// </summary>
    float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : throw Wrong("numbers");
}
