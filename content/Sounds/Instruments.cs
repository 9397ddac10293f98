/*
 * Lists the instruments of the orchestra and makes their tones. Held instruments are described by
 * a function that gives the strength of overtone n at a frequency, shaped by Peak and Below.
 * Plucked and struck ones are drawn on a sketch from the overtones in Bodies and recorded. Both
 * kinds meet in All, where each entry ends with the function that plays it.
 */
using Velmor.ContentBuilder.Scores;
using Velmor.ContentBuilder.Sounds;
using static Velmor.Content.Sounds.Bodies;

namespace Velmor.Content.Sounds;

/// <summary>The orchestra: breath, string, wood and skin.</summary>
static class Instruments
{
    /// <summary>
    /// The drums use this one key as lowest, highest and home, so they have no range of pitches.
    /// </summary>
    const int Drum = Instrument.DrumKey;

    /// <summary>
    /// Entries are positional, so a new one must keep the order of the columns named below. The
    /// drum entries ignore the frequency they are given, as their methods have fixed pitches.
    /// </summary>
    public static Instrument[] All =>
    [
        // name, lowest and highest key, home, volume, pan, depth, release
        new("flute", 59, 93, 60, 0.95f, -0.2f, 0.2f, 0.22f, Flute.Play),
        new("reed", 50, 84, 52, 0.75f, 0.3f, 0.3f, 0.18f, Reed.Play),
        new("horn", 43, 77, 48, 1.2f, -0.55f, 0.75f, 0.35f, Horn.Play),
        new("fiddle", 55, 89, 55, 0.7f, 0.14f, 0.1f, 0.28f, Fiddle.Play),
        new("strings", 43, 84, 48, 0.95f, 0.5f, 0.7f, 1.1f, Strings.Play),
        new("cello", 36, 72, 36, 0.85f, -0.28f, 0.25f, 0.35f, Cello.Play),
        new("choir", 50, 84, 50, 0.8f, -0.1f, 0.8f, 0.9f, Choir.Play),
        new("harp", 45, 93, 48, 1, -0.6f, 0.3f, 2.2f, Harp),
        new("lute", 43, 84, 48, 1, 0.45f, 0.1f, 0.6f, Lute),
        new("bass", 33, 60, 36, 0.9f, 0, 0.2f, 0.3f, Bass),
        new("marimba", 48, 89, 53, 1.05f, -0.4f, 0.35f, 1, Marimba),
        new("bells", 64, 98, 67, 0.7f, 0.65f, 0.55f, 2.5f, Bells),
        new("drum", Drum, Drum, Drum, 1.2f, 0.06f, 0.5f, 1.5f, _ => FrameDrum()),
        new("tap", Drum, Drum, Drum, 0.55f, -0.32f, 0.3f, 1, _ => HandDrum()),
        new("shaker", Drum, Drum, Drum, 0.17f, 0.68f, 0.3f, 1, _ => Shaker()),
        new("block", Drum, Drum, Drum, 0.3f, -0.66f, 0.5f, 1, _ => Block()),
    ];

    /// <summary>
    /// The second overtone is held back to 0.7 of its share: 0.7 / 2.83, about 0.25 of the first,
    /// before Below takes a little more.
    /// </summary>
    static HeldTone Flute => new(
        (n, hertz) => (n == 2 ? 0.7f : 1) / MathF.Pow(n, 1.5f) * Below(hertz, 2200), Onset: 0.06f, Vibrato: 0.11f, Breath: 0.1f);

    // A straight pipe has little of the even overtones, at least of the low ones.
    static HeldTone Reed => new(
        (n, hertz) => (n % 2 == 0 ? MathF.Min(0.7f, 0.06f * n) : 1) / n * Peak(hertz, 1400, 500, 1) * Below(hertz, 2400),
        Onset: 0.04f, Vibrato: 0.05f, Breath: 0.05f);

    /// <summary>
    /// The peak makes overtones near 450 hertz up to 2.5 times as strong, and Below soon darkens
    /// what lies above 850.
    /// </summary>
    static HeldTone Horn => new(
        (n, hertz) => Peak(hertz, 450, 250, 1.5f) / MathF.Pow(n, 0.7f) * Below(hertz, 850), Onset: 0.08f, Vibrato: 0.03f, Breath: 0.02f);

    static HeldTone Fiddle => new(Bowed, Onset: 0.07f, Vibrato: 0.16f, Breath: 0.07f);

    /// <summary>
    /// The fiddle's curve, but darker above 2300 hertz, with a slower onset and four players, so it
    /// sounds as a group.
    /// </summary>
    static HeldTone Strings =>
        new((n, hertz) => Bowed(n, hertz) * Below(hertz, 2300), Onset: 0.28f, Vibrato: 0.09f, Breath: 0.06f, Players: 4);

    /// <summary>
    /// It has peaks of its own, lower than those in Bowed: at 220 hertz the strength is about 1.9 /
    /// n.
    /// </summary>
    static HeldTone Cello => new(
        (n, hertz) => Peak(hertz, 110, 40, 0.8f) * Peak(hertz, 220, 70, 0.9f) * Peak(hertz, 700, 250, 0.4f) * Below(hertz, 1900) / n,
        Onset: 0.1f, Vibrato: 0.12f, Breath: 0.05f);

    // They sing "oo".
    static HeldTone Choir => new(
        (n, hertz) => (Peak(hertz, 370, 130, 2.5f) * Below(hertz, 520) + Peak(hertz, 870, 160, 0.5f) * 0.12f) / MathF.Sqrt(n),
        Onset: 0.3f, Vibrato: 0.14f, Breath: 0.09f, Players: 4);

    /// <summary>A bowed string through the air, the wood and the bridge of a fiddle.</summary>
    static float Bowed(int n, float hertz) =>
        Peak(hertz, 290, 60, 0.7f) * Peak(hertz, 500, 120, 0.8f) * Peak(hertz, 1500, 350, -0.55f) * Peak(hertz, 2600, 700, 0.9f)
        * Below(hertz, 3400) / n;

    /// <summary>
    /// A factor that is 1 + height at the peak and falls back to 1 on both sides; one width away,
    /// about 0.37 of the height is left. A negative height makes a dip: -0.55 leaves 0.45. Keep it
    /// above -1, or the factor turns negative.
    /// </summary>
    static float Peak(float hertz, float at, float width, float height) => 1 + height * MathF.Exp(-MathF.Pow((hertz - at) / width, 2));

    /// <summary>
    /// Close to 1 well below the edge, 0.71 at the edge and 0.24 an octave above it. The edge must
    /// not be zero.
    /// </summary>
    static float Below(float hertz, float edge) => 1 / MathF.Sqrt(1 + MathF.Pow(hertz / edge, 4));

    /// <summary>The seconds that a note rings, given those of middle C: low ones ring longer.</summary>
    static float Rings(float hertz, float seconds) => seconds * MathF.Sqrt(262 / hertz);

    /// <summary>
    /// The second string is 0.2 percent sharp and beats slowly against the first, once a second at
    /// 500 hertz. Rings halves the time for four times the frequency, so the first string gets 4
    /// seconds at 262 hertz and 2 at 1048. The recording is held to 2.2 seconds, which applies to
    /// notes below about 312 hertz.
    /// </summary>
    static Recording Harp(float hertz) => new Sketch(1)
        .Ring(0, Rings(hertz, 4), hertz, String(16, 0.36f, 1.45f, 0.55f))
        .Ring(0, Rings(hertz, 5), hertz * 1.002f, String(3, 0.36f, 1.45f, 0.55f), 0.25f)
        .Ring(0, 0.09f, 170, Plank, 0.1f)
        .Record(MathF.Min(2.2f, Rings(hertz, 2.4f)));

    // Its strings come in pairs.
    static Recording Lute(float hertz) => new Sketch(2)
        .Ring(0, Rings(hertz, 2.4f), hertz * 0.9992f, String(26, 0.17f, 1.15f, 0.3f))
        .Ring(0.004f, Rings(hertz, 2.2f), hertz * 1.0012f, String(26, 0.2f, 1.2f, 0.32f), 0.6f)
        .Ring(0, 0.12f, 120, Plank, 0.22f)
        .Hiss(0, 0.015f, 3000, 2000, 0.08f)
        .Record(MathF.Min(1.6f, Rings(hertz, 1.5f)));

    /// <summary>
    /// Unlike the harp, the times do not depend on the pitch: each note rings for 4.5 seconds and
    /// is recorded for 2.4.
    /// </summary>
    static Recording Bass(float hertz) => new Sketch(3)
        .Ring(0, 4.5f, hertz, String(20, 0.2f, 1.2f, 0.6f))
        .Ring(0, 0.1f, 95, Plank, 0.18f)
        .Record(2.4f);

    /// <summary>
    /// The recording follows the pitch without an upper limit: 1.1 seconds at 262 hertz, about 1.56
    /// an octave lower.
    /// </summary>
    static Recording Marimba(float hertz) =>
        new Sketch(4).Ring(0, Rings(hertz, 1.5f), hertz, Bar).Hiss(0, 0.012f, 1100, 700, 0.18f).Record(Rings(hertz, 1.1f));

    /// <summary>
    /// At 1048 hertz the bell rings for 2.5 seconds and is recorded for 1.5.
    /// </summary>
    static Recording Bells(float hertz) => new Sketch(5).Ring(0, Rings(hertz, 5), hertz, Chime).Record(Rings(hertz, 3));

    static Recording FrameDrum() =>
        new Sketch(6).Slide(0, 0.3f, 105, 62).Ring(0, 0.55f, 88, Skin, 0.8f).Hiss(0, 0.05f, 900, 400, 0.3f).Record();

    static Recording HandDrum() => new Sketch(7).Ring(0, 0.26f, 235, Skin).Hiss(0, 0.06f, 2400, 1500, 0.45f).Record();

    static Recording Shaker() => new Sketch(8).Hiss(0, 0.11f, 5500, 7000, swell: 0.16f, sharp: 1.4f).Record();

    static Recording Block() => new Sketch(9).Ring(0, 0.11f, 820, Plank).Record();
}
