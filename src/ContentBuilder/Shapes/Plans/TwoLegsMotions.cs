/*
 * Turns the measures of a TwoLegs plan into the named animation clips of an upright figure. All
 * pairs each clip name with a length and a writer, and Loop or Once hands these to Clips.Record,
 * which receives the skeleton too. A writer poses the figure for one time t, shaping its values
 * with Course curves and passing them to shared helpers for body, arms and feet. Writers settle
 * the root before they place the feet, because the legs hang from the root and must reach the
 * ground from wherever it ends up.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The motions of somebody on two legs. Times are parts of a motion.</summary>
sealed class TwoLegsMotions(TwoLegs plan, Skeleton bones)
{
    Manner Manner => plan.Manner;

    /// <summary>
    /// Length of the straight leg from hip joint to ankle. With the default plan that is 5.6 - 0.3
    /// - 0.9 = 4.4 units; stride length, foot lift and hip drop all scale with it.
    /// </summary>
    float LegLength => plan.Hip(1).Y - plan.Ankle;

    /// <summary>
    /// "rise" and "unload" play Fall and Lift backwards, so a change to either shows in two clips.
    /// "carry" takes its length and step from the run, but its haste of 0.4 keeps it on the walking
    /// side of the tests in Go.
    /// </summary>
    public IEnumerable<AnimationClip> All() =>
    [
        Loop("stand", 2.4f, Stand),
        Loop("walk", WalkStep.Seconds, (p, t) => Go(p, t, WalkStep, haste: 0)),
        Loop("run", RunStep.Seconds, (p, t) => Go(p, t, RunStep, haste: 1)),
        Once("attack_1", 20, Strike1),
        Once("attack_2", 20, Strike2),
        Once("attack_3", 24, Strike3),
        Loop("charge", 0.8f, Charge),
        Once("magic", 24, Cast),
        Loop("shield", 1.2f, Shield),
        Once("damage", 14, Hurt),
        Once("die", 36, Fall),
        Once("rise", 30, (p, t) => Fall(p, 1 - t)),
        Loop("glad", 1, Glad),
        Loop("talk", 2, Talk),
        Loop("angry", 1, Angry),
        Loop("sleep", 3.2f, Sleep),
        Once("lift", 20, Lift),
        Once("unload", 20, (p, t) => Lift(p, 1 - t)),
        Loop("lift_idle", 2.4f, (p, t) => { Stand(p, t); Load(p, 1); }),
        Loop("carry", RunStep.Seconds, (p, t) => { Go(p, t, RunStep, haste: 0.4f, arms: false); Load(p, 1); }),
        Once("throw", 18, Throw),
    ];

    Step WalkStep => Gait(plan.Walk, 0.58f, 0.2f);

    Step RunStep => Gait(plan.Run, 0.32f, 0.42f);

    /// <summary>Steps as long as the legs allow; legs too short to keep up stand for a shorter part of each turn.</summary>
    Step Gait(float speed, float onGround, float lift)
    {
        // Counted in thirtieths of a second, like the floored value it is compared with below.
        const float ShortestTurn = 8;
        // The longest way a foot may travel on the ground, 5.456 units for the default legs.
        var spread = LegLength * 1.24f;
        // Rounding down to whole frames keeps the stride within the spread. The default walk gives
        // 5.456 / (24 * 0.58) * 30 = 11.8, so 11 frames, and the ground part stays 0.58. With legs
        // of 3 units the run would get 6 frames and is held at 8; its ground part then drops from
        // 0.32 to 3.72 / (54 * 8 / 30) = 0.26, so that the feet need not slide.
        var seconds = MathF.Max(ShortestTurn, MathF.Floor(spread / (speed * onGround) * 30)) / 30;
        return new(speed, seconds, MathF.Min(onGround, spread / (speed * seconds)), LegLength * lift);
    }

    /// <summary>
    /// A looping writer must give the same pose at t = 1 as at t = 0, which is why the waves in
    /// them run a whole number of times.
    /// </summary>
    AnimationClip Loop(string name, float seconds, Action<Pose, float> write) => Clips.Record(bones, name, seconds, true, write);

    /// <summary>
    /// Takes the length in frames at thirty a second, so 24 frames last 0.8 seconds.
    /// </summary>
    AnimationClip Once(string name, int frames, Action<Pose, float> write) => Clips.Record(bones, name, frames / 30f, false, write);

    void Stand(Pose p, float t)
    {
        var breath = Course.Wave(t);
        // The hips stay a little under their rest height even at the top of the breath, which
        // leaves the knees some bend.
        Body(p, 0, -0.12f - 0.06f * breath, 0);
        p.Turn("chest2", -1.2f * breath);
        p.Turn("head", 1.2f * breath, 2 * Course.Wave(t, 1, 0.1f));
        Arms(p, (2 + breath, 2 + breath, 12), (2 + breath, 2 + breath, 12));
        Tail(p, 3 * breath, 9 * Course.Wave(t, 1, 0.2f));
        Feet(p);
    }

    void Go(Pose p, float t, Step step, float haste, bool arms = true)
    {
        // This must stay below reach, or the square root below gives NaN; the cap on ground travel
        // in Gait provides for that.
        var spread = step.Half;
        var reach = LegLength * 0.998f;
        // The hips sink so far that both legs reach the ground, and rise when one foot passes below them or both fly.
        var low = reach - MathF.Sqrt(reach * reach - spread * spread);
        // Beats twice a cycle, once for each foot, and peaks at half of the ground part. The walk
        // adds it, so the hips are highest there; the run multiplies it by -0.3, so they are
        // lowest there.
        var bob = MathF.Cos((t - step.OnGround / 2) * 2 * MathF.Tau);
        Body(p, Course.Wave(t, 1, 0.25f - step.OnGround / 2) * 0.22f * Manner.Sway,
            -low * (haste > 0.9f ? 0.75f : 0.5f) + bob * (haste > 0.9f ? -0.3f : low * 0.42f) * Manner.Bounce - 0.12f, 0);
        // Down the spine the sideways turns of -7, 5, 6 and -4 add up to 0: hips and shoulders
        // twist against each other while the head keeps facing ahead. Change one and another has
        // to make up for it.
        p.Turn("root", Manner.Lean * haste * 0.5f, -7 * Course.Wave(t, 1, 0.25f) * (1 + haste), -3 * Course.Wave(t) * Manner.Sway);
        p.Turn("chest1", Manner.Lean * haste * 0.4f, 5 * Course.Wave(t, 1, 0.25f) * (1 + haste));
        p.Turn("chest2", Manner.Lean * haste * 0.2f + 2, 6 * Course.Wave(t, 1, 0.25f) * (1 + haste));
        p.Turn("head", -Manner.Lean * haste * 0.8f + 2 * bob, -4 * Course.Wave(t, 1, 0.25f) * (1 + haste),
            3 * Course.Wave(t) * Manner.Sway);
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            // The left foot runs half a cycle behind the right, so Foot is handed values up to
            // 1.5.
            var (foot, toes) = step.Foot(side > 0 ? t : t + 0.5f);
            SetFoot(p, letter, side, foot, toes);
        }
        Tail(p, -10 * haste + 5 * bob, 16 * Course.Wave(t, 1, 0.1f));
        // Leaves the arms to the caller, as "carry" needs for its Load.
        if (!arms) return;
        // The arms get opposite signs and so swing in turn. At a Manner.ArmSwing of 1 the swing
        // reaches 22 degrees in the walk and 48 in the run.
        var swing = Course.Wave(t, 1, 0.25f) * (22 + 26 * haste) * Manner.ArmSwing;
        var bend = 18 + 62 * haste;
        Arms(p, (-swing, 6 + 6 * haste, bend), (swing, 6 + 6 * haste, bend));
    }

    void Strike1(Pose p, float t)
    {
        // Winds back to -1, then cuts to 1. Meanwhile the right arm goes from 72 degrees out with
        // the elbow bent 60 to 4 degrees out and bent 8, so it straightens as it crosses.
        var swing = Course.Through(t, (0, 0), (0.22f, -1), (0.45f, 1), (0.65f, 0.9f), (1, 0));
        Lunge(p, t, swing, 1.8f);
        p.Turn("chest2", 6, -34 * swing);
        Arms(p, (62 + 20 * swing, 38 - 34 * swing, 34 - 26 * swing), (-14 * swing, 22, 50));
        Point(p, t, 64);
        p.Turn("head", 0, 20 * swing);
    }

    void Strike2(Pose p, float t)
    {
        // The backhand of Strike1: the arm starts across the body at -10 degrees and sweeps out to
        // 70. Lunge gets the swing negated, so the weight still goes back first and then forward.
        var swing = Course.Through(t, (0, 0), (0.22f, 1), (0.45f, -1), (0.65f, -0.9f), (1, 0));
        Lunge(p, t, -swing, 1.8f);
        p.Turn("chest2", 6, -32 * swing);
        Arms(p, (70, 30 - 40 * swing, 30 + 10 * swing), (12 * swing, 22, 50));
        Point(p, t, 64);
        p.Turn("head", 0, 20 * swing);
    }

    void Strike3(Pose p, float t)
    {
        // The two curves hand over between 0.25 and 0.42, one falling as the other rises, so chop
        // - raise carries the weight from -1 to 1.
        var raise = Course.Through(t, (0, 0), (0.25f, 1), (0.42f, 0), (1, 0));
        var chop = Course.Through(t, (0.25f, 0), (0.42f, 1), (0.7f, 1), (1, 0));
        Lunge(p, t, chop - raise, 2.4f, hop: 1.4f * Course.Hump(t, 0.1f, 0.45f));
        p.Turn("chest2", -16 * raise + 26 * chop);
        Arms(p, (165 * raise + 50 * chop, 10, 30 * raise + 8 * chop), (150 * raise + 46 * chop, -4, 36 * raise + 20 * chop));
        p.Turn("r_hand", 48 * chop);
        p.Turn("head", 10 * raise - 18 * chop);
    }

    /// <summary>Turns the wrist so that a blade reaches out instead of up.</summary>
    static void Point(Pose p, float t, float degrees) =>
        p.Turn("r_hand", degrees * Course.Through(t, (0, 0), (0.25f, 1), (0.7f, 1), (1, 0)));

    void Charge(Pose p, float t)
    {
        var shiver = Course.Wave(t, 2);
        Body(p, 0, -0.9f + 0.08f * shiver, -0.2f);
        // Root and chest turn 42 degrees aside together, and the head turns back 38 to keep
        // looking nearly ahead.
        p.Turn("root", 4, 28);
        p.Turn("chest2", 4, 14);
        p.Turn("head", -4, -38);
        Arms(p, (-46 + 3 * shiver, 26, 52), (52, 18, 62));
        Feet(p, apart: 0.7f, stride: 1.3f);
    }

    void Cast(Pose p, float t)
    {
        // Begins at 0.5, so the arms are already 35 degrees forward in the first frame.
        var gather = Course.Through(t, (0, 0.5f), (0.3f, 1), (0.48f, 0), (1, 0));
        var loose = Course.Through(t, (0.3f, 0), (0.48f, 1), (0.72f, 1), (1, 0));
        Body(p, 0, -0.3f - 0.6f * gather + 0.2f * loose, 0.5f * loose);
        p.Turn("chest2", 12 * gather - 10 * loose);
        p.Turn("head", 8 * gather - 12 * loose);
        Arms(p, (70 * gather + 118 * loose, 6 + 26 * loose, 84 * gather + 10 * loose),
            (70 * gather + 118 * loose, 6 + 26 * loose, 84 * gather + 10 * loose));
        Feet(p, apart: 0.3f);
    }

    void Shield(Pose p, float t)
    {
        var breath = Course.Wave(t);
        Body(p, 0, -1 - 0.05f * breath, 0);
        p.Turn("root", 8, 24);
        p.Turn("head", -6, -22);
        Arms(p, (-16, 18, 60), (66 + breath, -12, 74));
        // Cancels the heading that TwoLegs.Build gives the item bone at rest, so the shield faces
        // ahead; both use the one constant.
        p.Level("l_item", -8, -TwoLegs.ShieldHeading);
        Feet(p, apart: 0.6f, stride: 1);
    }

    void Hurt(Pose p, float t)
    {
        var back = Course.Through(t, (0, 0), (0.25f, 1), (1, 0));
        Body(p, 0, -0.3f - 0.5f * back, -0.8f * back);
        p.Turn("root", -12 * back);
        p.Turn("chest2", 26 * back, 10 * back);
        p.Turn("head", 20 * back, -10 * back, 8 * back);
        Arms(p, (40 * back, 8 + 34 * back, 20 + 40 * back), (30 * back, 8 + 40 * back, 20 + 40 * back));
        Feet(p, apart: 0.4f * back);
    }

    void Fall(Pose p, float t)
    {
        var knees = Course.Through(t, (0, 0), (0.35f, 1));
        // The dip to 0.95 is a small bounce as the back meets the ground.
        var down = Course.Through(t, (0.3f, 0), (0.72f, 1), (0.82f, 0.95f), (0.9f, 1));
        // On the back: the hips lie as high as the body is deep.
        var height = -plan.Hips * 0.35f * knees * (1 - down) - (plan.Hips - 1.9f) * down;
        p.Move("root", 0, height, -1.2f * down);
        p.Turn("root", -84 * down, 0, 0);
        p.Turn("chest2", 16 * knees * (1 - down));
        p.Turn("head", 24 * knees * (1 - down) - 4 * down, 22 * down);
        Arms(p, (30 * knees * (1 - down), 10 + 50 * down, 24), (30 * knees * (1 - down), 10 + 38 * down, 30));
        // A tail would lie under the back: it goes to the side.
        p.Turn("tail1", 0, 84 * down);
        // The feet are held in place only until the body tips over; from then on the legs are
        // posed by angles, since they leave the ground with it.
        if (down < 0.02f) Feet(p);
        else
        {
            foreach (var (letter, side) in TwoLegs.Sides)
            {
                p.Turn(letter + "_leg", -18 * down - 40 * knees * (1 - down), 0, side * 10 * down);
                p.Turn(letter + "_shin", 30 * down + 80 * knees * (1 - down));
            }
        }
    }

    void Glad(Pose p, float t)
    {
        // Hop and crouch are the two halves of one wave, so one of them is 0 at any moment.
        var hop = MathF.Max(0, Course.Wave(t, 2, -0.1f));
        var crouch = MathF.Max(0, -Course.Wave(t, 2, -0.1f));
        Body(p, 0, 1.5f * hop - 0.7f * crouch - 0.1f, 0);
        p.Turn("chest2", -8 * hop, 0, 5 * Course.Wave(t));
        p.Turn("head", -10 * hop, 0, -7 * Course.Wave(t));
        Arms(p, (150 + 14 * hop, 24 + 14 * hop, 24), (150 + 14 * hop, 24 + 14 * hop, 24));
        // The feet rise by the same 1.5 * hop as the body, or the legs would be stretched towards
        // the ground.
        Feet(p, height: 1.5f * hop, toes: 30 * hop);
    }

    void Talk(Pose p, float t)
    {
        Stand(p, t);
        // The right arm gestures in the first half and the left in the second, with rests at both
        // ends that let the loop close.
        var beat = Course.Hump(t, 0.05f, 0.5f);
        var other = Course.Hump(t, 0.5f, 0.95f);
        p.Turn("head", 5 * Course.Wave(t, 3), 0, 6 * beat - 6 * other);
        p.Turn("r_arm", -30 * beat, 0, 10 * beat);
        p.Turn("r_fore", -58 * beat);
        p.Turn("l_arm", -24 * other, 0, -10 * other);
        p.Turn("l_fore", -52 * other);
    }

    void Angry(Pose p, float t)
    {
        var stamp = MathF.Max(0, Course.Wave(t, 2));
        Body(p, 0, -0.35f, 0);
        p.Turn("chest2", 12 + 3 * Course.Wave(t, 4));
        p.Turn("head", -4, 5 * Course.Wave(t, 4));
        Arms(p, (-10, 24, 70 + 14 * stamp), (-10, 24, 70 + 14 * stamp));
        SetFoot(p, "r", 1, new(0, 1.1f * stamp, 0.3f), 0);
        SetFoot(p, "l", -1, Vector3.Zero, 0);
    }

    void Sleep(Pose p, float t)
    {
        var breath = Course.Wave(t);
        Body(p, 0, -0.3f - 0.08f * breath, 0);
        p.Turn("chest2", 10 - 3 * breath);
        p.Turn("head", 22 - 5 * breath, 0, 9 + 2 * breath);
        Arms(p, (4, 2, 8), (4, 2, 8));
        Feet(p);
    }

    void Lift(Pose p, float t)
    {
        // The bow is over by 0.9 while the hold grows to 1, so the clip ends in the arm pose that
        // "lift_idle" and "carry" keep.
        var bow = Course.Hump(t, 0, 0.9f);
        Body(p, 0, -0.2f - 1.9f * bow, -0.5f * bow);
        p.Turn("root", 22 * bow);
        p.Turn("chest2", 26 * bow);
        p.Turn("head", -16 * bow);
        var held = Course.Through(t, (0, 0), (0.45f, 0.6f), (1, 1));
        Load(p, held);
        Feet(p, apart: 0.4f * bow);
    }

    void Throw(Pose p, float t)
    {
        var back = Course.Through(t, (0, 0), (0.3f, 1), (0.5f, 0));
        var loose = Course.Through(t, (0.3f, 0), (0.5f, 1), (1, 0));
        Body(p, 0, -0.3f - 0.3f * back, 0.8f * loose - 0.4f * back);
        p.Turn("chest2", -14 * back + 22 * loose);
        var arms = 62 + 60 * back - 30 * loose * (t > 0.7f ? 2 : 1) * (t > 0.7f ? (1 - t) / 0.3f : 1);
        // Stays 1 until 0.6 and reaches 0 at the end, which brings the arms down from the throw.
        var fade = 1 - Course.Through(t, (0.6f, 0), (1, 1));
        Arms(p, (arms * fade, 6, 30 * fade), (arms * fade, 6, 30 * fade));
        Feet(p, apart: 0.2f, stride: loose);
    }

    /// <summary>Both arms hold something before the chest.</summary>
    void Load(Pose p, float held) => Arms(p, (58 * held, -6 * held, 34 * held), (58 * held, -6 * held, 34 * held));

    void Lunge(Pose p, float t, float weight, float stride, float hop = 0)
    {
        // Leans back to -0.3 before the step. The feet take only the positive part, so they stay
        // planted while the body winds up.
        var forward = Course.Through(t, (0, 0), (0.2f, -0.3f), (0.45f, 1), (0.7f, 1), (1, 0));
        Body(p, 0, -0.35f - 0.55f * MathF.Abs(forward) + hop, 0.7f * stride * forward * 0.6f);
        p.Turn("root", 5 * forward, -10 * weight);
        SetFoot(p, "l", -1, new(-0.2f, hop + 0.9f * Course.Hump(t, 0.2f, 0.45f) + 0.5f * Course.Hump(t, 0.75f, 1),
            stride * MathF.Max(0, forward)), 0);
        SetFoot(p, "r", 1, new(0.3f, hop, -0.5f * stride * MathF.Max(0, forward)), 18 * MathF.Max(0, forward));
    }

    void Body(Pose p, float x, float y, float z) => p.Move("root", x, y, z);

    /// <summary>Lifts a tail and swings it to the side; its tip follows later. A figure without one is left alone.</summary>
    static void Tail(Pose p, float lift, float swing)
    {
        p.Turn("tail1", lift, swing);
        p.Turn("tail2", lift * 1.4f, swing * 0.8f);
    }

    /// <summary>Each arm: degrees forward, degrees out to the side, and degrees of the elbow.</summary>
    void Arms(Pose p, (float Forward, float Out, float Bend) right, (float Forward, float Out, float Bend) left)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            var (forward, sideways, bend) = side > 0 ? right : left;
            // An Out of 8 leaves the arm at its slope at rest; smaller values bring it closer to
            // the body. The side mirrors the angle, so callers give both arms the same sign.
            p.Turn(letter + "_arm", -forward, 0, side * (sideways - 8 + Manner.Elbows));
            p.Turn(letter + "_fore", -bend);
        }
    }

    void Feet(Pose p, float apart = 0, float stride = 0, float height = 0, float toes = 0)
    {
        // A positive stride puts the right foot back and the left one forward.
        SetFoot(p, "r", 1, new(apart, height, -stride), toes);
        SetFoot(p, "l", -1, new(-apart, height, stride), toes);
    }

    /// <summary>Puts a foot beside its place at rest; the toes stay where they are while the heel rises.</summary>
    void SetFoot(Pose p, string letter, float side, Vector3 from, float toes)
    {
        // Lifts the ankle as the heel rises: 30 degrees give 0.5 * 1.1 = 0.55 units, and negative
        // angles give none.
        var raised = MathF.Sin(float.DegreesToRadians(MathF.Max(0, toes))) * 1.1f;
        p.Reach(letter + "_leg", letter + "_shin", letter + "_foot", plan.Foot(side) + from + new Vector3(0, raised, 0), Vector3.UnitZ);
        // Comes after Reach, because the foot hangs from the shin that Reach has just turned.
        p.Level(letter + "_foot", toes);
    }
}
