using System.Numerics;
using System.Runtime.CompilerServices;
using NWaves.Filters.BiQuad;

namespace Velmor.ContentBuilder.Sounds;

/// <summary>A voice that says syllables: a buzz and some breath, through a mouth of three resonances.</summary>
/// <param name="Hertz">The pitch that it speaks at.</param>
/// <param name="Mouth">How much higher its resonances lie than a tall man's.</param>
/// <param name="Breath">How much air is in it, from 0 to about 0.5.</param>
/// <param name="Rough">How uneven its buzz is, from 0 to about 0.1.</param>
public sealed record Throat(float Hertz, float Mouth, float Breath, float Rough)
{
    const int Rate = 16000, Step = 16;
    const float ConsonantSeconds = 0.055f;

    static readonly Dictionary<char, Shape> Letters = new()
    {
        ['a'] = new(new(740, 1200, 2550), 1, 0),
        ['e'] = new(new(480, 1850, 2550), 0.9f, 0),
        ['i'] = new(new(300, 2200, 2950), 0.75f, 0),
        ['o'] = new(new(470, 830, 2500), 0.95f, 0),
        ['u'] = new(new(330, 780, 2350), 0.75f, 0),
        ['m'] = new(new(240, 950, 2200), 0.3f, 0),
        ['n'] = new(new(250, 1550, 2600), 0.3f, 0),
        ['l'] = new(new(340, 1250, 2800), 0.5f, 0),
        ['y'] = new(new(270, 2250, 3000), 0.5f, 0),
        ['w'] = new(new(290, 640, 2250), 0.45f, 0),
        ['b'] = new(new(200, 800, 2200), 0.06f, 0),
        ['d'] = new(new(220, 1700, 2650), 0.06f, 0.05f),
        ['h'] = new(new(650, 1400, 2550), 0, 0.55f),
        ['k'] = new(new(400, 1900, 2300), 0, 0.4f),
        ['t'] = new(new(400, 2000, 3600), 0, 0.35f),
        [' '] = new(new(500, 1500, 2500), 0, 0),
    };

    /// <summary>Says the letters within some seconds; a blank is a pause. The tune's semitones are spread over the whole.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Recording Say(string letters, float seconds, params float[] tune)
    {
        var luck = new Random(letters.Sum(letter => letter) + (int)Hertz);
        var samples = new float[(int)(seconds * Rate)];
        var ends = Ends(letters, samples.Length);
        BandPassFilter[] mouth = [new(0.1), new(0.1), new(0.1)];
        var (resonances, buzz, air) = (Letters[letters[0]].Resonances, 0f, 0f);
        var (phase, stride, uneven, letter) = (0f, 0f, 1f, 0);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Step == 0)
            {
                while (i >= ends[letter] && letter < letters.Length - 1) letter++;
                resonances = Vector3.Lerp(resonances, Letters[letters[letter]].Resonances, 0.045f);
                for (var n = 0; n < mouth.Length; n++) mouth[n].Change(resonances[n] * Mouth / Rate, 4 + 3 * n);
                stride = Hertz * MathF.Pow(2, Along(tune, (float)i / samples.Length) / 12) / Rate;
            }
            var shape = Letters[letters[letter]];
            buzz += (shape.Buzz - buzz) * 0.006f;
            air += (shape.Air + shape.Buzz * Breath - air) * 0.008f;
            if ((phase += stride * uneven) >= 1)
            {
                phase -= 1;
                uneven = 1 + (Rough + 0.008f) * (luck.NextSingle() * 2 - 1);
            }
            var source = Flow(phase) * buzz + (luck.NextSingle() * 2 - 1) * air * 0.35f;
            var voiced = mouth[0].Process(source) - mouth[1].Process(source) * 1.3f + mouth[2].Process(source) * 0.9f;
            samples[i] = (voiced + source * 0.02f) * MathF.Min(1, (samples.Length - i) / (Rate * 0.09f));
        }
        return new(samples, Rate);
    }

    /// <summary>How the air between the cords changes in one cycle: they open slowly and snap shut.</summary>
    static float Flow(float phase)
    {
        const float Open = 0.62f, Closing = 0.07f;
        var part = phase / Open;
        return part < 1 ? part * (2 - 3 * part) : -MathF.Max(0, 1 - (phase - Open) / Closing) + Closing / (2 * (1 - Open));
    }

    static float Along(float[] tune, float part)
    {
        var place = part * (tune.Length - 1);
        return float.Lerp(tune[(int)place], tune[Math.Min((int)place + 1, tune.Length - 1)], place % 1);
    }

    /// <summary>Where each letter ends: consonants are short, the others share what is left.</summary>
    static int[] Ends(string letters, int length)
    {
        var consonants = letters.Count(IsConsonant);
        var brief = consonants == letters.Length ? length / consonants : (int)(ConsonantSeconds * Rate);
        var held = (length - consonants * brief) / Math.Max(1, letters.Length - consonants);
        var end = 0;
        return [.. letters.Select(letter => end += IsConsonant(letter) ? brief : held)];
    }

    static bool IsConsonant(char letter) => !"aeiou ".Contains(letter);

    readonly record struct Shape(Vector3 Resonances, float Buzz, float Air);
}
