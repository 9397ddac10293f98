/*
 * Gathers the lines of the effect files by name, then builds a design when one is asked for. The
 * constructor only checks names; Find starts from a model's design or an empty one, applies the
 * line's own fields with Set, then its child lines with Add. Find and Add call each other for
 * models and parts, and share the designs already built.
 */
using Velmor.Boundary.Morx;
using Velmor.Game.Effects;

namespace Velmor.ContentBuilder.Effects;

/// <summary>The effects of the ".effects" files. Names that begin with a capital are only parts of others.</summary>
sealed class EffectBook
{
    const string Folder = "Effects", Ending = ".effects";

    readonly Dictionary<string, SourceLine> sources = [];
    /// <summary>
    /// Null marks a design that is still being built, which is how Find notices a circle.
    /// </summary>
    readonly Dictionary<string, EffectDesign?> designs = [];

    public EffectBook(IEnumerable<SourceLine> lines)
    {
        foreach (var line in lines)
        {
            // One line may define several names: "spark flash = Glow" files the same line under
            // "spark" and "flash", and Find later builds a design for each.
            foreach (var name in Split(line).Words.TakeWhile(word => word != "="))
                if (!sources.TryAdd(name, line)) throw line.Error($"there is another effect {name}");
        }
        // A finished effect serves the next request for any name that its own contains.
        foreach (var name in Names)
        {
            // With "fire" and "campfire" the error falls on "fire". Names with a capital take no
            // part, since Names leaves them out.
            if (Names.FirstOrDefault(other => other != name && other.Contains(name)) is { } longer)
                throw sources[name].Error($"{name} is contained in {longer}");
        }
    }

    public IEnumerable<string> Names => sources.Keys.Where(name => !char.IsUpper(name[0]));

    public EffectDesign this[string name] => Find(name, sources[name]);

    /// <summary>
    /// Listing and reading through the maker notes folder and files as inputs, so a new effect file
    /// counts as a change too.
    /// </summary>
    public static EffectBook Read(Maker maker) =>
        new(maker.FilesIn(Folder).Where(file => file.EndsWith(Ending)).SelectMany(file => SourceLine.Parse(file, maker.ReadText(file))));

    /// <summary>The words that a line begins with, and the fields behind them.</summary>
    internal static (string[] Words, Field[] Fields) Split(SourceLine line)
    {
        var colon = line.Text.IndexOf(':');
        // Fields begin at the word before the first colon: "spark = Glow scale: 2" gives the words
        // "spark", "=", "Glow" and the field text "scale: 2". Without a colon the whole line is
        // words.
        var start = colon < 0 ? line.Text.Length : line.Text.LastIndexOf(' ', colon) + 1;
        return (line.Text[..start].Split(' ', StringSplitOptions.RemoveEmptyEntries), [.. Field.Inline(line.Text[start..], line)]);
    }

    static EffectDesign Set(EffectDesign design, Field field)
    {
        var value = new EffectValue(field);
        // Each case answers a changed copy, so a model's design stays as it was. Layers are
        // written from 1 to 16 and stored from 0 to 15.
        return field.Name switch
        {
            "tint" => design with { Score = design.Score with { First = value.Tint(design.Score.First) } },
            "scale" => design with { Scale = value.Number() },
            "lift" => design with { Lift = value.Number() },
            "kind" => design with { Kind = value.Member<MorxInstance.EffectType>() },
            "layer" => design with { Layer = (eDrawLayer)(value.Whole(1, 16) - 1) },
            "follows" => design with { Follows = value.Member<MorxInstanceBase.eTransformType>() },
            "head" => design with { Head = value.Number() },
            "blur" => design with { Blur = (value.Numbers(2, 2)[0], value.Numbers(2, 2)[1]) },
            "once" => design with { IsOnce = value.Truth() },
            "qualities" => design with { HasQualities = value.Truth() },
            _ => throw value.Unknown(),
        };
    }

    static (string, VariantRecord) Variant(VariantRecord variant, string trigger, string name, SourceLine line)
    {
        variant = variant with { Trigger = new EffectValue(new("on", trigger, line)).Whole(2, (int)CountOf.Trigger) };
        foreach (var field in Split(line).Fields)
        {
            var value = new EffectValue(field);
            variant = field.Name switch
            {
                "tint" => value.Tint(variant),
                "density" => variant with { Density = value.Number() },
                _ => throw value.Unknown(),
            };
        }
        return (name, variant);
    }

    EffectDesign Find(string name, SourceLine asking)
    {
        if (designs.TryGetValue(name, out var known)) return known ?? throw asking.Error($"{name} is made of itself");
        var line = sources.GetValueOrDefault(name) ?? throw asking.Error($"there is no effect {name}");
        // Must stand before the search for the model: with "a = b" and "b = a", the second request
        // for "a" meets this null and fails instead of recursing without end.
        designs[name] = null;
        var (words, fields) = Split(line);
        // A copy of the model carries the model's name, so it is replaced here.
        var design = words is [.., "=", var model] ? Find(model, line) with { Name = name } : new EffectDesign(name);
        design = fields.Aggregate(design, Set);
        // Child lines come after the fields, because an "on" line starts from First, which "tint"
        // may have changed.
        return designs[name] = design with { Score = line.Children.Aggregate(design.Score, Add) };
    }

    EffectScore Add(EffectScore score, SourceLine line)
    {
        switch (Split(line).Words)
        {
            case ["=", var name]:
                // A part gives only its emitters and variants; the score keeps its own First.
                var part = Find(name, line).Score;
                return score with { Emitters = score.Emitters.AddRange(part.Emitters), Variants = score.Variants.AddRange(part.Variants) };
            case ["on", var trigger, var name]:
                return score with { Variants = score.Variants.Add(Variant(score.First, trigger, name, line)) };
            default:
                // The parser gets a fresh list, since the score may still share its labels with a
                // cached model.
                List<string> labels = [.. score.TextureLabels];
                return score with { Emitters = score.Emitters.Add(EmitterParser.Parse(line, labels)), TextureLabels = [.. labels] };
        }
    }
}
