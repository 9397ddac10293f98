/*
 * Turns an emitter's line and the lines below it into an EmitterRecord. Parse starts from a copy
 * of Plain, lets Set apply the named fields, then works out the count and lets Describe apply the
 * bare words. Defaults that depend on other fields come after those fields are set. The list of
 * texture labels is shared with the caller and grows as emitters name new ones. Input that doesn't
 * fit ends in an error tied to its source line.
 */
using Velmor.Boundary.Morx;

namespace Velmor.ContentBuilder.Effects;

/// <summary>Reads an emitter's line: "Flat Disc * 3 size: 10, life: 0.5".</summary>
static class EmitterParser
{
    const float Degree = MathF.PI / 180;

    /// <summary>
    /// EmitterRecord is a struct, so Parse changes its own copy and these values hold for the next
    /// emitter.
    /// </summary>
    static readonly EmitterRecord Plain = new()
    {
        Life = 0.5f, Size = 1, Stretch = 1, Trail = 0.2f, Bias = 1, Grow = new(1), Tall = new(1), Alpha = new(1), Hollow = new(0),
        Color = new(default, OfTint: 1), Fade = new(default, OfTint: 1), Core = new(default, OfLight: 1), CoreShare = 0.6f,
    };

    /// <param name="line">With further fields on the lines below it.</param>
    /// <param name="textureLabels">Gains the label that the emitter names.</param>
    public static EmitterRecord Parse(SourceLine line, List<string> textureLabels)
    {
        var (words, fields) = EffectBook.Split(line);
        var emitter = Plain;
        // Fields from the lines below come last, so they win when the first line sets the same
        // field.
        fields = [.. fields, .. line.Children.SelectMany(below => Field.Inline(below.Text, below))];
        foreach (var field in fields) Set(ref emitter, field, textureLabels);
        // Needs the rate, so it follows the fields. A steady flow starts with no particles of its
        // own, anything else with one; a written count replaces either.
        emitter.Count = emitter.Rate > 0 ? 0 : 1;
        // The star and the count must be the last two words: "Flat Disc * 3" leaves Flat and Disc
        // to describe and sets the count to 3.
        if (words is [.. var before, "*", var count])
        {
            emitter.Count = new EffectValue(new("*", count, line)).Whole(1, 1000);
            words = before;
        }
        foreach (var word in words) Describe(ref emitter, word, line);
        // A rate without a duration goes on for good, and EffectScore.FramesOf then reports its
        // trigger as endless.
        if (emitter is { Rate: > 0, Duration: 0 }) emitter.Duration = EmitterRecord.Lasting;
        // The least life is what counts, so "0..2" is refused although most of its particles would
        // live.
        return emitter.Life.Least > 0 ? emitter : throw line.Error("particles need a life longer than 0");
    }

    /// <summary>
    /// The enums are tried in turn, so a name found in two of them goes to the earlier one. Traits
    /// add up, while a second form, figure, blend or aim replaces the first.
    /// </summary>
    static void Describe(ref EmitterRecord emitter, string word, SourceLine line)
    {
        if (Enum.TryParse<ParticleForm>(word, out var form)) emitter.Form = form;
        else if (Enum.TryParse<ParticleFigure>(word, out var figure)) emitter.Figure = figure;
        else if (Enum.TryParse<ParticleBlend>(word, out var blend)) emitter.Blend = blend;
        else if (Enum.TryParse<ParticleAim>(word, out var aim)) emitter.Aim = aim;
        else if (Enum.TryParse<EmitterTraits>(word, out var trait)) emitter.Traits |= trait;
        else throw line.Error($"\"{word}\" is none of {string.Join(", ", Words())}");

        static IEnumerable<string> Words() =>
        [
            .. Enum.GetNames<ParticleForm>(), .. Enum.GetNames<ParticleFigure>(), .. Enum.GetNames<ParticleBlend>(),
            .. Enum.GetNames<ParticleAim>(), .. Enum.GetNames<EmitterTraits>(),
        ];
    }

    /// <summary>
    /// A case whose condition on the words fails falls through to the default, so "color" with
    /// three words is reported as an unknown field.
    /// </summary>
    static void Set(ref EmitterRecord emitter, Field field, List<string> textureLabels)
    {
        var value = new EffectValue(field);
        switch (field.Name)
        {
            // Starts at 2, since EffectScore writes trigger 1 itself under the name "end".
            case "on": emitter.Trigger = value.Whole(2, (int)CountOf.Trigger); break;
            case "part": emitter.Part = value.Whole(0, 15); break;
            case "after": emitter.Delay = value.Number(); break;
            case "rate": emitter.Rate = value.Number(); break;
            case "for": emitter.Duration = value.Number(); break;
            case "life": emitter.Life = value.Spread(); break;
            case "at": emitter.Place = value.Vector(); break;
            case "radius": emitter.Radius = value.Spread(); break;
            case "height": emitter.Height = value.Spread(); break;
            case "speed": emitter.Speed = value.Spread(); break;
            case "rise": emitter.Rise = value.Spread(); break;
            case "drift": emitter.Drift = value.Vector(); break;
            case "drag": emitter.Drag = value.Number(); break;
            case "gravity": emitter.Gravity = value.Number(); break;
            // Number takes no factor as Spread does, so the change from degrees to radians is made
            // here.
            case "orbit": emitter.Orbit = value.Number() * Degree; break;
            case "size": emitter.Size = value.Spread(); break;
            case "stretch": emitter.Stretch = value.Number(); break;
            case "angle": emitter.Angle = value.Spread(Degree); break;
            case "spin": emitter.Spin = value.Spread(Degree); break;
            case "trail": emitter.Trail = value.Number(); break;
            case "reach": emitter.Reach = value.Vector(); break;
            case "grow": emitter.Grow = value.Course(); break;
            case "tall": emitter.Tall = value.Course(); break;
            case "alpha": emitter.Alpha = value.Course(); break;
            case "hollow": emitter.Hollow = value.Course(); break;
            case "soft": emitter.Softness = value.Number(); break;
            case "bias": emitter.Bias = value.Number(); break;
            // With one word, the first and the last are the same, so the colour doesn't change as
            // it fades.
            case "color" when value.Words is [_] or [_, _]:
                (emitter.Color, emitter.Fade) = (value.Shade(value.Words[0]), value.Shade(value.Words[^1]));
                break;
            // Must stand before the plain "core" case, which would look for a colour called none.
            // A later "fill" sets the share again.
            case "core" when field.Value == "none": emitter.CoreShare = 0; break;
            case "core": emitter.Core = value.Shade(field.Value); break;
            case "fill": emitter.CoreShare = value.Number(); break;
            // The word after the anchor is its name and may be missing; words after that are not
            // read.
            case "tied" when value.Words is [var anchor, .. var name]:
                (emitter.Anchor, emitter.AnchorName) = (value.Member<EmitterAnchor>(anchor), name.FirstOrDefault());
                break;
            case "tells" when value.Words is [var signal, .. var text]:
                (emitter.Signal, emitter.SignalText) = (value.Member<EmitterSignal>(signal), text.FirstOrDefault());
                break;
            case "texture":
                if (!textureLabels.Contains(field.Value)) textureLabels.Add(field.Value);
                // The label is in the list by now, so the result is at least 1. Emitters that name
                // the same label get the same number.
                emitter.Texture = textureLabels.IndexOf(field.Value) + 1;
                break;
            default: throw value.Unknown();
        }
    }
}
