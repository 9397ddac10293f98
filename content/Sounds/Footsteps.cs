/*
 * Draws the footsteps for each kind of ground. All walks through the table, draws a heel on a new
 * sketch for each foot, and hands that sketch to the ground's function, which adds its own noise
 * on top. The query is lazy, so a step is drawn when the caller reaches it.
 */
using Velmor.ContentBuilder.Sounds;
using static Velmor.Content.Sounds.Bodies;

namespace Velmor.Content.Sounds;

/// <summary>A heel, and what the ground adds to it. Each ground has the number of the right foot; the left is the one before.</summary>
static class Footsteps
{
    /// <summary>
    /// This ground has a single number, so 999, which would fall into another bank, is not used as
    /// its left foot.
    /// </summary>
    const int Plain = 1000;

    static (int Right, string Name, Func<Sketch, Sketch> Draw)[] Grounds =>
    [
        (Plain, "plain", s => s.Hiss(0, 0.06f, 700, 400, 0.5f)),
        (1002, "earth", s => Crunch(s.Hiss(0, 0.08f, 500, 300, 0.6f), 4, 1600, 0.2f)),
        (1004, "sand", s => s.Hiss(0, 0.17f, 2400, 1300, 0.45f, 0.2f)),
        (1006, "boards", s => s.Ring(0, 0.12f, s.Between(150, 180), Plank, 0.9f)),
        (1008, "metal", s => s.Ring(0, 0.2f, s.Between(330, 380), Iron, 0.3f)),
        (1010, "stone", s => s.Ring(0, 0.04f, s.Between(620, 760), Plank, 0.5f).Hiss(0.02f, 0.05f, 3200, 2200, 0.25f)),
        (1012, "gravel", s => Crunch(s, 12, 2300, 0.5f)),
        (1014, "grass", s => Crunch(s.Hiss(0, 0.15f, 2600, 3600, 0.22f, 0.25f), 5, 4200, 0.12f)),
        (1016, "mud", s => s.Hiss(0, 0.14f, 350, 900, 0.5f, 0.2f, 3).Slide(0.09f, 0.06f, 240, 520, 0.4f)),
        (1018, "snow", s => s.Creak(0, 0.13f, 160, 110, 950, 0.4f).Hiss(0, 0.14f, 1500, 1000, 0.3f, 0.3f)),
        (1020, "water", s =>
            s.Hiss(0, 0.24f, 1300, 3200, 0.5f, 0.12f).Scatter(0.03f, 0.18f, 5, (time, left) => Loops.Bubble(s, time, left * 0.4f))),
        (1022, "cloth", s => s.Hiss(0, 0.1f, 450, 300, 0.4f, 0.2f)),
        (1024, "leaves", s => Crunch(s.Hiss(0, 0.18f, 3500, 2500, 0.2f, 0.2f), 10, 3600, 0.4f)),
        (1026, "crystal", s => s.Ring(0, 0.25f, s.Between(1500, 1900), Glass, 0.25f).Hiss(0, 0.03f, 3500, 2500, 0.2f)),
    ];

    /// <summary>
    /// Right foot 1002 gives 1001 and 1002, both named "earth"; plain gives 1000 alone. Right
    /// numbers must stay two apart, or two grounds would claim the same number.
    /// </summary>
    public static IEnumerable<(int Number, string Name, Sketch Step)> All() =>
        from ground in Grounds
        from number in ground.Right == Plain ? [Plain] : new[] { ground.Right - 1, ground.Right }
        /// <summary>
        /// Even numbers, the right feet and plain, start the heel at 150, odd ones at 135, so left
        /// and right differ a little.
        /// </summary>
        select (number, ground.Name, ground.Draw(new Sketch(number).Slide(0, 0.07f, number % 2 == 0 ? 150 : 135, 70, 0.7f, 0.05f)));

    /// <summary>
    /// Scatters short hisses over 0.12 seconds. Each starts at 0.6 to 1.5 times the given pitch,
    /// and its gain never falls below 0.3 of the given one as long as left is not negative.
    /// </summary>
    static Sketch Crunch(Sketch s, int grains, float hertz, float gain) => s.Scatter(0, 0.12f, grains, (time, left) =>
        s.Hiss(time, 0.02f, hertz * s.Between(0.6f, 1.5f), hertz, gain * (0.3f + left), sharp: 2));
}
