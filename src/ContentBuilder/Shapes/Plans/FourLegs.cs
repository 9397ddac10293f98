/*
 * Lays out the skeleton of a four-legged beast and describes its motions. Build derives the joints
 * from the measurements, and Clips records each motion through a writer that bends one Pose per
 * key. Most writers first move and turn the body and then plant the feet with Feet or SetFoot,
 * which solve the legs from where the body is by then. That order matters: a body moved afterwards
 * would drag the feet along. Go takes the path of each foot from a Step, while Fall bends the legs
 * directly.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The plan of beasts on four legs.</summary>
public sealed record FourLegs
{
    /// <summary>Each leg: the sign of its x, whether it is a fore leg, and its bones from above.</summary>
    public static readonly (float Side, bool Front, string[] Bones)[] Legs =
    [
        (1, true, ["r_arm", "r_fore", "r_hand"]),
        (-1, true, ["l_arm", "l_fore", "l_hand"]),
        (1, false, ["r_leg", "r_shin", "r_foot"]),
        (-1, false, ["l_leg", "l_shin", "l_foot"]),
    ];

    /// <summary>How high the back carries the legs.</summary>
    public float Hips { get; init; } = 4;

    /// <summary>How far the legs stand before and behind the middle, and to the sides.</summary>
    public float Length { get; init; } = 2.6f;

    public float Width { get; init; } = 1.6f;

    public Vector3 Neck { get; init; } = new(0, 5, 3.4f);

    public Vector3 HeadAt { get; init; } = new(0, 6, 5.4f);

    /// <summary>The joint of the jaw, counted from the middle of the head.</summary>
    public Vector3 Jaw { get; init; } = new(0, -0.8f, 0.4f);

    public float Ankle { get; init; } = 0.7f;

    /// <summary>Units a second while it walks and while it charges.</summary>
    public float Walk { get; init; } = 15;

    public float Run { get; init; } = 36;

    /// <summary>Heavy beasts turn and fall slower.</summary>
    public float Weight { get; init; } = 1;

    public Vector3 Hip(float side, bool front) => new(side * Width, Hips, front ? Length : -Length);

    /// <summary>
    /// Straight below the hip, at the height of the ankle; SetFoot counts its offsets from here.
    /// </summary>
    public Vector3 Foot(float side, bool front) => Hip(side, front) with { Y = Ankle };

    public void Build(Skeleton bones)
    {
        bones.Add("root", null, new(0, Hips, -Length * 0.5f), new(0, Hips, -Length));
        bones.Add("chest1", "root", new(0, Hips, 0), new(0, Hips, Length));
        bones.Add("neck", "chest1", Neck, Vector3.Lerp(Neck, HeadAt, 0.6f));
        bones.Add("head", "neck", Vector3.Lerp(Neck, HeadAt, 0.6f), HeadAt);
        bones.Add("chin", "head", HeadAt + Jaw, HeadAt + Jaw + new Vector3(0, -0.4f, 1.6f));
        foreach (var (side, front, names) in Legs)
        {
            // The middle joint lies halfway between hip and foot, so legs are straight at rest and
            // can only reach a planted foot while the body stays low enough. With the defaults
            // both halves measure 1.65, together 3.3, which is the leg length used in Clips and
            // Go.
            var (hip, foot) = (Hip(side, front), Foot(side, front));
            bones.Add(names[0], front ? "chest1" : "root", hip, (hip + foot) / 2);
            bones.Add(names[1], names[0], (hip + foot) / 2, foot);
            bones.Add(names[2], names[1], foot, foot + new Vector3(0, -Ankle * 0.5f, 0.8f));
        }
        bones.Add("tail1", "root", new(0, Hips + 0.6f, -Length - 1), new(0, Hips + 0.4f, -Length - 2.6f));
    }

    public IEnumerable<AnimationClip> Clips(Skeleton bones)
    {
        var leg = Hips - Ankle;
        // The share of 0.66 on the ground must be the same in both places, since Turn derives from
        // it the seconds in which a standing foot covers the wanted spread.
        var walk = new Step(Walk, Turn(Walk, 0.66f, leg * 0.9f), 0.66f, leg * 0.25f);
        var run = new Step(Run, Turn(Run, 0.36f, leg * 1.05f), 0.36f, leg * 0.45f);
        yield return Record("stand", 2.2f * Weight, true, Stand);
        // A foot lands when time plus offset reaches a whole number, so after the right fore foot
        // at 0 come the right hind at 0.25, the left fore at 0.5 and the left hind at 0.75. In
        // "run" the offsets bring each pair down close together.
        yield return Record("walk", walk.Seconds, true, (p, t) => Go(p, t, walk, [0, 0.5f, 0.75f, 0.25f], 0));
        yield return Record("run", run.Seconds, true, (p, t) => Go(p, t, run, [0, 0.12f, 0.55f, 0.67f], 1));
        yield return Record("attack_1", 28 / 30f * Weight, false, Butt);
        yield return Record("attack_2", 36 / 30f * Weight, false, Stamp);
        yield return Record("magic", 40 / 30f * Weight, false, Roar);
        yield return Record("damage", 14 / 30f * Weight, false, (p, t) =>
        {
            var hit = Course.Through(t, (0, 0), (0.25f, 1), (1, 0));
            p.Move("root", 0, -0.12f * leg * hit, -0.8f * hit);
            p.Turn("root", -6 * hit);
            p.Turn("neck", -22 * hit, 14 * hit);
            Feet(p);
        });
        yield return Record("die", 40 / 30f * Weight, false, Fall);

        AnimationClip Record(string name, float seconds, bool loops, Action<Pose, float> write) =>
            Shapes.Clips.Record(bones, name, seconds, loops, write);
    }

    /// <summary>
    /// Rounds to whole thirtieths, the key rate of Clips.Record, so that the clip lasts exactly as
    /// long as the step; at least 8 keys are kept. Walking, 2.97 / (15 * 0.66) gives 0.3 seconds,
    /// or 9 thirtieths.
    /// </summary>
    static float Turn(float speed, float onGround, float spread) => MathF.Max(8, MathF.Round(spread / (speed * onGround) * 30)) / 30;

    void Stand(Pose p, float t)
    {
        p.Move("root", 0, Hips * 0.012f * Course.Wave(t) - Hips * 0.03f, 0);
        p.Turn("neck", 3 * Course.Wave(t, 1, 0.1f));
        p.Turn("head", -2 * Course.Wave(t), 5 * Course.Wave(t, 1, 0.3f));
        p.Turn("tail1", 0, 14 * Course.Wave(t, 2));
        Feet(p);
    }

    void Go(Pose p, float t, Step step, float[] order, float haste)
    {
        var leg = Hips - Ankle;
        // How far the hips must sink for a straight leg to reach the ground at the end of its
        // stride. Walking, a leg of 3.3 and a Half of about 1.49 give about 0.35. A stride longer
        // than the leg is caught by the 0.
        var low = leg - MathF.Sqrt(MathF.Max(0, leg * leg - step.Half * step.Half));
        p.Move("root", 0, -low - Hips * 0.02f + haste * Hips * 0.08f * Course.Wave(t, 1, 0.1f), 0);
        p.Turn("root", haste * 7 * Course.Wave(t, 1, 0.3f), 0, 2.5f * Course.Wave(t));
        p.Turn("chest1", haste * -9 * Course.Wave(t, 1, 0.3f), 0, -2 * Course.Wave(t));
        p.Turn("neck", 4 * Course.Wave(t, haste > 0 ? 1 : 2) + haste * 8);
        p.Turn("tail1", -20 * haste, 16 * Course.Wave(t));
        for (var i = 0; i < 4; i++)
        {
            var (foot, toes) = step.Foot(t + order[i]);
            SetFoot(p, Legs[i], foot, toes * 0.6f);
        }
    }

    void Butt(Pose p, float t)
    {
        var push = Course.Through(t, (0, 0), (0.3f, -1), (0.46f, 1), (0.6f, 0.9f), (1, 0));
        // The dip lets the planted legs reach: a push of 1.56 would need 3.65 from a leg of 3.3,
        // but with the hips 0.4 lower about 3.29 is enough.
        p.Move("root", 0, -Hips * 0.1f * MathF.Abs(push), Length * 0.6f * push);
        p.Turn("chest1", 6 * push);
        p.Turn("neck", Course.Through(t, (0, 0), (0.3f, 34), (0.46f, -14), (0.7f, -8), (1, 0)));
        p.Turn("head", Course.Through(t, (0, 0), (0.3f, 20), (0.46f, -20), (1, 0)));
        Feet(p);
    }

    void Stamp(Pose p, float t)
    {
        // Rears up on the hind legs and comes down with all its weight.
        var up = Course.Through(t, (0, 0), (0.38f, 1), (0.45f, 1), (0.56f, 0), (1, 0));
        var down = Course.Hump(t, 0.53f, 0.8f);
        p.Move("root", 0, -Hips * 0.12f * up - Hips * 0.14f * down, -Length * 0.25f * up);
        p.Turn("root", -34 * up);
        p.Turn("neck", 12 * up + 16 * down);
        foreach (var leg in Legs)
        {
            // The fore legs fold freely while the body is up; near the ground they are planted
            // again like the hind legs, which stand throughout.
            if (leg.Front && up > 0.02f)
            {
                p.Turn(leg.Bones[0], -10 * up);
                p.Turn(leg.Bones[1], 50 * up);
            }
            else
            {
                SetFoot(p, leg, default, 0);
            }
        }
    }

    void Roar(Pose p, float t)
    {
        var breath = Course.Hump(t, 0, 0.4f);
        var roar = Course.Through(t, (0.35f, 0), (0.45f, 1), (0.8f, 1), (1, 0));
        p.Move("root", 0, -Hips * 0.06f * (breath + roar), -0.1f * Length * breath + 0.1f * Length * roar);
        // The trembling is scaled by the roar, so it swells and fades with it.
        p.Turn("neck", -20 * breath + 4 * roar + roar * 2 * Course.Wave(t, 14));
        p.Turn("head", -14 * roar);
        p.Turn("chin", 34 * roar);
        Feet(p);
    }

    void Fall(Pose p, float t)
    {
        var knees = Course.Through(t, (0, 0), (0.35f, 1));
        var over = Course.Through(t, (0.3f, 0), (0.7f, 1), (0.8f, 0.94f), (0.88f, 1));
        // The sinking of the knees gives way to the fall on the side, which leaves the root at
        // Width * 1.15, or 1.84 by default. The short drop to 0.94 in the course of the fall makes
        // the body rebound once.
        p.Move("root", 0, -Hips * 0.4f * knees * (1 - over) - (Hips - Width * 1.15f) * over, 0);
        p.Turn("root", 0, 0, 86 * over);
        p.Turn("neck", 24 * knees, 0, 8 * over);
        foreach (var leg in Legs)
        {
            p.Turn(leg.Bones[0], (leg.Front ? -24 : 24) * MathF.Max(knees * 0.8f, over));
            p.Turn(leg.Bones[1], (leg.Front ? 50 : -30) * MathF.Max(knees, over));
        }
    }

    void Feet(Pose p)
    {
        foreach (var leg in Legs) SetFoot(p, leg, default, 0);
    }

    void SetFoot(Pose p, (float Side, bool Front, string[] Bones) leg, Vector3 from, float toes)
    {
        // Reach replaces earlier turns of the two upper bones. Fore legs bend their middle joint
        // backward, hind legs forward. Level has to follow, because it works out the foot's turn
        // against the leg as it is now bent.
        p.Reach(leg.Bones[0], leg.Bones[1], leg.Bones[2], Foot(leg.Side, leg.Front) + from, leg.Front ? -Vector3.UnitZ
            : Vector3.UnitZ);
        p.Level(leg.Bones[2], toes);
    }
}
