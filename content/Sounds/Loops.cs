/*
 * Draws the sounds that repeat, each paired with its role in the mix. Draw picks the case, and
 * Loop makes a sketch of the loop's length, lets the case draw on it and returns it unrecorded.
 * Most are made of a steady bed with random events scattered over the whole length, while work
 * sounds follow a fixed rhythm. Bubble also serves the footsteps in water.
 */
using Velmor.Boundary.Core;
using Velmor.ContentBuilder.Sounds;
using static Velmor.Content.Sounds.Bodies;
using static Velmor.Content.Sounds.Mix;

namespace Velmor.Content.Sounds;

/// <summary>What goes on until it is stopped: water, weather, fire and work.</summary>
static class Loops
{
    /// <summary>
    /// EffectFiles comes here with the core sounds from River upward that SE does not define. A new
    /// one there needs a case, or the build stops with the exception below.
    /// </summary>
    public static (Role, Sketch) Draw(CoreSound sound) => sound switch
    {
        CoreSound.River => (Air, Loop(
            7, (s, all) => s.Bed(600, 0.25f).Bed(2400, 0.14f).Scatter(0, all, 420, (time, _) => Bubble(s, time, s.Between(0.02f, 0.2f))))),
        CoreSound.Wind => (Air, Loop(12, (s, all) => s.Bed(190, 0.3f)
            .Scatter(0, all, 6,
                (time, _) => s.Hiss(time, s.Between(3, 5), s.Between(280, 520), s.Between(350, 800), s.Between(0.3f, 0.7f), 0.5f, 5)))),
        CoreSound.Flames => (Air, Loop(6, (s, all) => WorldSounds.Crackle(s.Bed(150, 0.2f).Bed(900, 0.03f), 0, all, 70))),
        CoreSound.Waves => (Air with { Decibels = -32 }, Loop(13, (s, all) => s.Bed(220, 0.14f).Scatter(0, all, 3, (time, _) => s
            .Hiss(time, 2.8f, 220, 800, 0.7f, 0.65f, 0.6f)
            .Hiss(time + 1.5f, 4.2f, 1500, 3800, 0.5f, 0.15f, 0.6f)))),
        CoreSound.Lava => (Air, Loop(7, (s, all) => s.Bed(85, 0.5f).Bed(3000, 0.015f)
            .Scatter(0, all, 17,
                (time, _) => s.Slide(time, s.Between(0.1f, 0.22f), s.Between(70, 130), s.Between(190, 340), s.Between(0.3f, 0.9f), 0.3f)))),
        CoreSound.Rain => (Air, Loop(5, (s, all) => s.Bed(3800, 0.3f, 0.5f).Bed(700, 0.12f)
            .Scatter(0, all, 260, (time, _) => s.Ring(time, 0.015f, s.Between(1200, 4500), Plank, s.Between(0.02f, 0.25f))))),
        CoreSound.Winch => (Machine, Loop(2.4f, (s, _) => s.Notes(0, 0.3f, 0.08f, Plank, [62, 60, 62, 60, 62, 60, 62, 60])
            .Creak(0.2f, 0.8f, 40, 75, 480, 0.3f).Creak(1.4f, 0.7f, 65, 38, 430, 0.3f).Bed(140, 0.1f))),
        CoreSound.Hooves => (Tool, Loop(2.4f, (s, all) =>
        {
            // The loop lasts 2.4 seconds, exactly six strides, so the gallop keeps its beat when
            // it starts again. Change one only with the other.
            const float Stride = 0.4f;
            // Stopping half a stride early gives steps at 0, 0.4 and so on to 2.0. With the bare
            // length as limit, rounding in the sum could let in a seventh at the very end.
            for (var time = 0f; time < all - Stride / 2; time += Stride)
                s.Scatter(
                    time, Stride * 0.6f, 4, (step, _) => s.Ring(step, 0.07f, s.Between(190, 330), Plank, 0.6f).Slide(step, 0.08f, 130, 60));
        })),
        CoreSound.Brush => (Tool with { Decibels = -26 }, Loop(
            1, (s, _) => s.Hiss(0, 0.5f, 1800, 3200, 1, 0.45f).Hiss(0.48f, 0.54f, 3000, 1600, 0.8f, 0.45f))),
        CoreSound.Scissors => (Tool, Loop(0.64f, (s, all) => s.Scatter(0, all, 2, (time, _) => s
            .Hiss(time, 0.1f, 3500, 6000, 0.4f, 0.7f, 4)
            .Ring(time + 0.09f, 0.07f, 1900, Iron, 0.5f)))),
        CoreSound.Hum => (Machine with { Decibels = -29 }, Loop(6, (s, all) =>
        {
            // Each tone is drawn twice, the second half a loop later and half a hertz higher.
            // Where both sound they beat once in two seconds, so the hum is never quite still.
            foreach (var (hertz, gain) in new[] { (110f, 1f), (165.3f, 0.6f), (220.7f, 0.4f), (329.5f, 0.2f), (661f, 0.05f) })
                s.Slide(0, all, hertz, hertz, gain, 0.5f).Slide(all / 2, all, hertz + 0.5f, hertz + 0.5f, gain, 0.5f);
        })),
        _ => throw new InvalidOperationException($"nothing is drawn for {sound}"),
    };

    public static Sketch Bubble(Sketch s, float at, float gain)
    {
        // Spreads the pitch evenly by ear between 400 and 2000 hertz: a draw of 0.5 gives about
        // 894.
        var hertz = 400 * MathF.Pow(5, s.Between(0, 1));
        // The length is 35 periods of the starting pitch, so small, high bubbles are short: 0.0875
        // seconds at 400 hertz, 0.0175 at 2000. The pitch rises by half on the way.
        return s.Slide(at, 35 / hertz, hertz, hertz * 1.5f, gain, 0.08f);
    }

    /// <param name="draw">Gets the sketch and its seconds.</param>
    static Sketch Loop(float seconds, Action<Sketch, float> draw)
    {
        // The number comes from the length alone, so loops of equal length, such as River and Lava
        // with 700, get the same one. What draw returns is dropped, so it must work on this sketch
        // itself.
        var sketch = new Sketch((int)(seconds * 100), seconds);
        draw(sketch, seconds);
        return sketch;
    }
}
