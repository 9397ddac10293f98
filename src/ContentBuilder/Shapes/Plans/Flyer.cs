/*
 * Lays out the skeleton of a winged figure and describes its motions. Build places the bones
 * around Height, and Clips records each motion by handing Clips.Record a writer that bends a fresh
 * Pose for every key. The looping motions share Hover, which itself calls Flap; the others call
 * Flap or, for the fall, move the wings themselves.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The plan of what hovers on two wings.</summary>
public sealed record Flyer
{
    public float Height { get; init; } = 9;

    /// <summary>From the middle of the body to the root of a wing, and from there to its tip.</summary>
    public float Body { get; init; } = 1.4f;

    public float Wing { get; init; } = 5;

    /// <summary>
    /// Should be even: "run" lasts one second and takes half of this plus 1, so 10 gives 6 beats,
    /// and only whole beats bring a loop back to its first pose.
    /// </summary>
    public int BeatsInTwoSeconds { get; init; } = 10;

    /// <summary>
    /// Parents are added before their children. With the default sizes a wing reaches from 0.84 to
    /// 6.4 to the side.
    /// </summary>
    public void Build(Skeleton bones)
    {
        bones.Add("root", null, new(0, Height, 0), new(0, Height - Body, 0));
        bones.Add("chest1", "root", new(0, Height + Body * 0.3f, 0), new(0, Height + Body, 0));
        bones.Add("head", "chest1", new(0, Height + Body, 0.3f), new(0, Height + Body * 2, 0.3f));
        bones.Add("tail1", "root", new(0, Height - Body, -0.3f), new(0, Height - Body * 3, -1));
        foreach (var (letter, side) in TwoLegs.Sides)
            bones.Add(letter + "_wing", "chest1", new(side * Body * 0.6f, Height + Body * 0.5f, -0.4f),
                new(side * (Body + Wing), Height + Body, -0.8f));
    }

    public IEnumerable<AnimationClip> Clips(Skeleton bones)
    {
        yield return Record("stand", 2, true, (p, t) => Hover(p, t, BeatsInTwoSeconds, 0));
        yield return Record("walk", 2, true, (p, t) => Hover(p, t, BeatsInTwoSeconds, 10));
        yield return Record("run", 1, true, (p, t) => Hover(p, t, BeatsInTwoSeconds * 0.5f + 1, 26));
        yield return Record("attack_1", 28 / 30f, false, (p, t) =>
        {
            Flap(p, t, 5);
            p.Move("root", 0, Course.Through(t, (0, 0), (0.3f, 2), (0.48f, -4), (0.65f, -3), (1, 0)),
                Course.Through(t, (0, 0), (0.3f, -2), (0.48f, 4), (0.65f, 3), (1, 0)));
            p.Turn("root", Course.Through(t, (0, 0), (0.3f, -24), (0.45f, 46), (1, 0)));
        });
        yield return Record("magic", 1.2f, false, (p, t) =>
        {
            Flap(p, t, 9);
            p.Move("root", 0, 2 * Course.Hump(t), 0);
            // The full turn ends facing the way it began, so the last pose matches the first.
            p.Turn("root", -18 * Course.Hump(t), Course.Through(t, (0.2f, 0), (0.8f, 360)));
        });
        yield return Record("damage", 14 / 30f, false, (p, t) =>
        {
            var hit = Course.Through(t, (0, 0), (0.25f, 1), (1, 0));
            Flap(p, t, 2);
            p.Move("root", 0, hit, -2.4f * hit);
            p.Turn("root", -36 * hit, 0, 14 * hit);
        });
        yield return Record("die", 1.1f, false, (p, t) =>
        {
            // Flutters down in a turn and stays on the ground with spread wings.
            var down = Course.Through(t, (0, 0), (0.75f, 1));
            // The root sinks by 7.6 from a height of 9 and comes to rest at 1.4, which is Body.
            // Squaring makes the fall begin slowly.
            p.Move("root", 0, -(Height - Body) * down * down, 0);
            p.Turn("root", 78 * down, 200 * down);
            foreach (var (letter, side) in TwoLegs.Sides) p.Turn(letter + "_wing", 0, 0,
                side * (40 * Course.Wave(t, 4) * (1 - down) + 12 * down));
        });

        AnimationClip Record(string name, float seconds, bool loops, Action<Pose, float> write) =>
            Shapes.Clips.Record(bones, name, seconds, loops, write);
    }

    static void Hover(Pose p, float t, float beats, float lean)
    {
        Flap(p, t, beats);
        // The last wave runs half a beat apart from the wings, so the body sinks while they are
        // raised.
        p.Move("root", 0.25f * Course.Wave(t), 0.6f * Course.Wave(t, 2) + 0.15f * Course.Wave(t, beats, 0.5f), 0);
        p.Turn("root", lean, 0, 4 * Course.Wave(t));
        // Takes back most of the lean: of 26 degrees in "run", the head keeps about 5.
        p.Turn("head", -lean * 0.8f);
        p.Turn("tail1", lean + 6 * Course.Wave(t, 2, 0.25f));
    }

    static void Flap(Pose p, float t, float beats)
    {
        // The sideways sweep runs a quarter beat ahead of the stroke, so the tips circle instead
        // of going up and down on one line. The stroke itself goes from -26 to 50 degrees.
        foreach (var (letter, side) in TwoLegs.Sides) p.Turn(letter + "_wing", 0, side * 8 * Course.Wave(t, beats, 0.25f),
            side * (12 + 38 * Course.Wave(t, beats)));
    }
}
