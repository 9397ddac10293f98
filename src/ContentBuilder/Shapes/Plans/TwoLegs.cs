using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// The plan of everybody who walks upright: measures give the bones, and the bones all the motions. Clay for the body is
/// then laid around the joints, which the plan tells.
/// </summary>
public sealed record TwoLegs
{
    /// <summary>The letter that begins the names of a side's bones, and the sign of its x.</summary>
    public static readonly (string Letter, float Side)[] Sides = [("r", 1), ("l", -1)];

    public float Hips { get; init; } = 5.6f;
    public float HipWidth { get; init; } = 1.15f;
    public float Shoulders { get; init; } = 10.4f;
    public float ShoulderWidth { get; init; } = 2.2f;

    /// <summary>The middle of the head.</summary>
    public float Head { get; init; } = 15;

    /// <summary>How far the head is carried before the hips.</summary>
    public float Stoop { get; init; }

    public float Arm { get; init; } = 5.4f;
    public float Ankle { get; init; } = 0.9f;

    /// <summary>Units a second.</summary>
    public float Walk { get; init; } = Pace.Walk;

    public float Run { get; init; } = Pace.Run;

    public Manner Manner { get; init; } = new();

    public Vector3 Neck => new(0, Shoulders + 0.9f, Stoop * 0.75f);

    public Vector3 HeadAt => new(0, Head, Stoop);

    public Vector3 Chest => new(0, Hips + (Shoulders - Hips) * 0.72f, Stoop * 0.5f);

    public Vector3 Shoulder(float side) => new(side * ShoulderWidth, Shoulders, Stoop * 0.6f);

    public Vector3 Elbow(float side) => Shoulder(side) + ArmWay(side) * (Arm * 0.5f);

    public Vector3 Hand(float side) => Shoulder(side) + ArmWay(side) * Arm;

    public Vector3 Hip(float side) => new(side * HipWidth, Hips - 0.3f, 0);

    public Vector3 Knee(float side) => new(side * HipWidth, (Hips - 0.3f + Ankle) / 2, 0);

    public Vector3 Foot(float side) => new(side * HipWidth, Ankle, 0);

    /// <summary>Gives the figure its bones. Call it first.</summary>
    public void Build(Skeleton bones)
    {
        bones.Add("root", null, new(0, Hips, 0), new(0, Hips + 0.8f, 0));
        bones.Add("chest1", "root", new(0, Hips + (Shoulders - Hips) * 0.35f, Stoop * 0.2f), Chest);
        bones.Add("chest2", "chest1", Chest, Neck with { Y = Shoulders });
        bones.Add("neck", "chest2", Neck, HeadAt - new Vector3(0, 1.6f, 0));
        bones.Add("head", "neck", HeadAt - new Vector3(0, 1.6f, 0), HeadAt + new Vector3(0, 1.5f, 0));
        bones.Add("chin", "head", HeadAt + new Vector3(0, -1.6f, 1));
        foreach (var (letter, side) in Sides)
        {
            bones.Add(letter + "_arm", "chest2", Shoulder(side), Elbow(side));
            bones.Add(letter + "_fore", letter + "_arm", Elbow(side), Hand(side));
            bones.Add(letter + "_hand", letter + "_fore", Hand(side), Hand(side) + ArmWay(side) * 0.8f);
            // From a hanging arm a blade points forward and a little up, and a shield looks outward.
            bones.Add(letter + "_item", letter + "_hand", Hand(side) + ArmWay(side) * 0.5f, rest: side > 0 ? Turn.By(70, 8, 0)
                : Turn.By(0, ShieldHeading, 0));
        }
        foreach (var (letter, side) in Sides)
        {
            bones.Add(letter + "_leg", "root", Hip(side), Knee(side));
            bones.Add(letter + "_shin", letter + "_leg", Knee(side), Foot(side));
            bones.Add(letter + "_foot", letter + "_shin", Foot(side), Foot(side) + new Vector3(0, -0.4f, 1.4f));
        }
        // Loads are carried before the chest on both hands.
        bones.Add("carry", "chest2", new(0, Shoulders - 0.6f, Stoop * 0.6f + 4.4f));
    }

    /// <summary>Everything that somebody on two legs can do.</summary>
    public IEnumerable<AnimationClip> Clips(Skeleton bones) => new TwoLegsMotions(this, bones).All();

    internal const float ShieldHeading = -62;

    static Vector3 ArmWay(float side) => Vector3.Normalize(new(side * 0.42f, -1, 0.08f));
}

/// <summary>What makes two people walk differently with the same legs.</summary>
public sealed record Manner
{
    /// <summary>How much the body rises and sinks.</summary>
    public float Bounce { get; init; } = 1;

    /// <summary>How much the hips and the head swing from side to side.</summary>
    public float Sway { get; init; } = 1;

    public float ArmSwing { get; init; } = 1;

    /// <summary>Degrees by which the body leans forward in haste.</summary>
    public float Lean { get; init; } = 12;

    /// <summary>Degrees by which the arms are held away from the body.</summary>
    public float Elbows { get; init; }
}
