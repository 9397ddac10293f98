using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The plan of everything that is one soft body and gets about by hopping. Add more bones below "head" as you like.</summary>
public sealed record Hopper
{
    /// <summary>How high the middle of the body is.</summary>
    public float Middle { get; init; } = 3;

    public float Top { get; init; } = 6;

    /// <summary>Units a second while it hurries, and how high it then leaps.</summary>
    public float Speed { get; init; } = 30;

    public float Leap { get; init; } = 4;

    public void Build(Skeleton bones)
    {
        bones.Add("root", null, default, new(0, Middle * 0.4f, 0));
        bones.Add("chest1", "root", new(0, Middle * 0.6f, 0), new(0, Middle, 0));
        bones.Add("head", "chest1", new(0, Middle, 0), new(0, Top, 0));
        bones.Add("chin", "head", new(0, Middle * 0.8f, Middle * 0.6f));
    }

    public IEnumerable<AnimationClip> Clips(Skeleton bones)
    {
        var hop = new Step(Speed, MathF.Max(10, MathF.Round(14 * MathF.Sqrt(Leap / 4))) / 30, 0.34f, Leap);
        yield return Record("stand", 1.6f, true, (p, t) => Squash(p, 0.04f * Course.Wave(t), 3 * Course.Wave(t, 1, 0.2f)));
        yield return Record("walk", hop.Seconds * 1.6f, true,
            (p, t) => Hop(p, t, hop with { Speed = Speed / 2, Seconds = hop.Seconds * 1.6f, Lift = Leap * 0.6f }));
        yield return Record("run", hop.Seconds, true, (p, t) => Hop(p, t, hop));
        yield return Record("attack_1", 26 / 30f, false, Strike);
        yield return Record("magic", 30 / 30f, false, (p, t) =>
        {
            Squash(p, Course.Through(t, (0, 0), (0.35f, -0.3f), (0.5f, 0.35f), (1, 0)), 0);
            p.Turn("root", 0, Course.Through(t, (0.35f, 0), (0.9f, 360)));
        });
        yield return Record("damage", 14 / 30f, false, (p, t) =>
        {
            var hit = Course.Through(t, (0, 0), (0.25f, 1), (1, 0));
            Squash(p, -0.25f * hit, -22 * hit);
            p.Move("root", 0, 0, -1.2f * hit);
        });
        yield return Record("die", 30 / 30f, false, (p, t) =>
        {
            p.Move("root", 0, Course.Hump(t, 0, 0.45f) * 3, -2 * Course.Through(t, (0, 0), (0.5f, 1)));
            Squash(p, Course.Through(t, (0, 0), (0.2f, 0.2f), (0.5f, -0.35f), (0.65f, -0.5f), (1, -0.6f)), 0);
        });

        AnimationClip Record(string name, float seconds, bool loops, Action<Pose, float> write) =>
            Shapes.Clips.Record(bones, name, seconds, loops, write);
    }

    void Strike(Pose p, float t)
    {
        // Crouches, throws itself forward with its whole weight, and rolls back.
        var jump = Course.Hump(t, 0.25f, 0.5f);
        p.Move("root", 0, 2.4f * jump, Course.Through(t, (0.25f, 0), (0.48f, 4.5f), (0.6f, 4.5f), (1, 0)));
        Squash(p, Course.Through(t, (0, 0), (0.2f, -0.34f), (0.35f, 0.25f), (0.52f, -0.3f), (0.7f, 0.05f), (1, 0)),
            Course.Through(t, (0, 0), (0.2f, -14), (0.42f, 34), (0.7f, 4), (1, 0)));
    }

    static void Hop(Pose p, float t, Step step)
    {
        var (foot, _) = step.Foot(t);
        p.Move("root", foot.X, foot.Y, foot.Z);
        var landed = step.OnGround;
        Squash(p, Course.Through(t, (0, 0.05f), (landed * 0.4f, -0.26f), (landed, 0.2f), (landed + 0.25f, 0.06f), (0.85f, 0.1f),
            (1, 0.05f)), Course.Through(t, (0, 6), (landed * 0.5f, 0), (landed, 16), (0.75f, -10), (1, 6)));
    }

    /// <summary>Taller and thinner, or flatter and wider; what there is of it stays the same.</summary>
    static void Squash(Pose p, float taller, float nod)
    {
        var wide = 1 / MathF.Sqrt(1 + taller);
        p.Stretch("root", wide, 1 + taller, wide);
        p.Turn("head", nod);
    }
}
